/*
 * Holds what the character page and the island page share: one clip, its parts and its four tab
 * buttons. A derived page calls Clear before it asks for its data, then fills itself with ShowTab
 * and ShowText, which set a text and make its part visible. A click on a tab comes back through
 * OnTabBtn with the tab's number.
 */
using Vantrel.Localize;
using Vantrel.Media;

namespace Menu;

/// <summary>The page of one entry, of which a character and an island each show their parts.</summary>
public abstract class ArchiveDetailPopupBase : AbstractArchivePopup
{
    protected const string TabButtons = "mcDetailBtnArea";
    protected const int TabCount = 4;

    /// <summary>
    /// Lists the parts of both kinds of page. One that is missing here would survive Clear and show
    /// beside the next entry.
    /// </summary>
    private static readonly string[] sParts =
    [
        "mc03Title00",
        "mc03Title01",
        "mc03Risk_Deburi",
        "mc03Parts_CV",
        "mcBtnIllust",
        "mcBtn3D",
        "mc03Parts_SelfIntro00",
        "mc03Parts_SelfIntro01",
        "mc04Area_Touch00",
        "mcIsland",
    ];

    protected ArchiveDetailPopupBase()
        : base("mc03CharaTop00")
    {
        foreach (int tab in Enumerable.Range(0, TabCount))
            BindButton(TabButton(tab), SystemSound.Open, () => OnTabBtn(tab));
    }

    protected override bool HasFooter => false;

    /// <summary>Leaves nothing but the back button.</summary>
    public override void Clear()
    {
        base.Clear();
        ClearCharacter();
        foreach (string part in sParts.Concat(Enumerable.Range(0, TabCount).Select(TabButton)))
            SetVisible(part, false);
        // A long self-introduction or an island's introduction may have hidden the whole row, so
        // it is shown again; its buttons have just been hidden one by one.
        SetVisible(TabButtons, true);
    }

    protected abstract void OnTabBtn(int tab);

    protected void ShowTab(int tab, DisplayText caption)
    {
        SetText(TabButton(tab) + "/Txt_Btn", caption);
        SetVisible(TabButton(tab), true);
    }

    protected void ShowText(string part, string field, string text)
    {
        SetText($"{part}/{field}", text);
        SetVisible(part, true);
    }

    private static string TabButton(int tab) => $"{TabButtons}/mcBtn{tab}";
}
