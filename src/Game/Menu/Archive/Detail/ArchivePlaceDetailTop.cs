/*
 * Shows one island's picture and leads to its introduction. OpenPopup keeps the name, which the
 * later steps take from here and not from the answer; Request clears the page and asks for the
 * island, and SetView fills it. While the introduction is open the page's own controls are hidden,
 * and the popup's OnBack brings them back.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>An island's picture, with the way to its introduction.</summary>
public sealed class ArchivePlaceDetailTop : ArchiveDetailPopupBase
{
    private ArchiveIslandInfo mIsland = new();
    private string mIslandName = "";

    protected override Widget Layer => Gui.Root_Background;

    private FrameImage BackGround => Bind<FrameImage>("mcIsland/mcPosition");

    public void OpenPopup(string islandName)
    {
        // Stored before the page opens, as both SetView and OnTabBtn use it.
        mIslandName = islandName;
        OpenPopUp();
    }

    public override void Clear()
    {
        base.Clear();
        BackGround.ClearPicture();
    }

    protected override void Request()
    {
        Clear();
        Calls.GetArchiveIslandInfo.Send(
            new() { IslandId = Selection.archiveId },
            WhileOpen<ArchiveIslandInfo>(SetView),
            OnRefused()
        );
    }

    protected override void OnBackBtn() => Manager.GetArchivePlaceTop().OpenPopUp();

    /// <summary>
    /// The number is ignored, because SetView shows a single tab.
    /// </summary>
    protected override void OnTabBtn(int tab)
    {
        var popup = Manager.GetArchivePlaceIntroducePopup();
        // Set before the popup opens, so that its way back to these controls is in place once they
        // are hidden.
        popup.OnBack = () => ShowControls(true);
        popup.OpenPopup(mIslandName, mIsland);
        ShowControls(false);
    }

    private void SetView(ArchiveIslandInfo info)
    {
        mIsland = info;
        BackGround.ShowPicture(done => done(ResourceManager.Instance.GetIslandTopImage(Selection.archiveId)));
        SetVisible("mcIsland", true);
        SetText("mc03Title01/txtDeburiName", mIslandName);
        // Uses the last of the four buttons, number 3; the others stay hidden by Clear.
        ShowTab(TabCount - 1, ArchiveLocalizeKey.ArchiveDetailIntroduction);
        // Makes the title visible, which SetText alone did not, and restores a back button that an
        // earlier introduction may have left hidden, since Clear does not touch it.
        ShowControls(true);
        Appear();
    }

    private void ShowControls(bool areShown)
    {
        foreach (string part in new[] { "mcBackBtn", "mc03Title01", TabButtons })
            SetVisible(part, areShown);
    }
}
