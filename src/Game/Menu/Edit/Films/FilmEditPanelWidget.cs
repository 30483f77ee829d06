/*
 * Draws one row of the team's films and reports taps on its two slots by index. The three
 * Set...View methods put the slots into their state first and then call SetTexts, which derives
 * from that state whether they take touches.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>One row of the films of a team: a doll, her two film slots and what they add.</summary>
public class FilmEditPanelWidget : FrameImage
{
    private const int DollLook = 0;
    private const int HelperLook = 1;
    private const int IconSize = 104;
    private const string Row = "mcPinoPnlNormal/";

    private readonly FilmIconWidget[] mSlots;

    /// <param name="onSlot">Is told which of the two open slots was tapped.</param>
    public FilmEditPanelWidget(Action<int> onSlot)
        : base("TeamEdit.swf:mcPnlPinoPosition")
    {
        mSlots = [Bind<FilmIconWidget>(Row + "mcFilmPosition01"), Bind<FilmIconWidget>(Row + "mcFilmPosition02")];
        foreach (var (index, slot) in mSlots.Index())
            slot.OnMouseClickCallback += _ =>
            {
                // Asked at the moment of the tap, as the same row may show another doll by then.
                if (slot.IsOpen)
                    onSlot(index);
            };
    }

    public void SetView(EditDollListData doll, EnhanceFilmInfo? film1, EnhanceFilmInfo? film2)
    {
        CurrentFrame = DollLook;
        Bind<FrameImage>(Row + "mcIconPosition").ShowIcon(Icon.Doll(doll.DollId, doll.Rarity), size: IconSize);
        mSlots[0].SetView(film1, isBonus: false, isOpen: true);
        // The second slot is open if CheckAwakeFilmFrame says so for this doll; the first is open
        // for any doll.
        mSlots[1].SetView(film2, isBonus: false, EditUtil.CheckAwakeFilmFrame(doll));
        // Counts the films alone, so the figures can be lower than on the doll's panel, which adds
        // avatars.
        var bonus = EditUtil.CalcDollAndFilm(film1, film2);
        SetTexts($"{doll.DollLevel}", $"+{bonus.Hp}", $"+{bonus.Atk}", $"+{bonus.Def}");
    }

    public void SetEmptyView()
    {
        CurrentFrame = DollLook;
        // The row may have shown a doll before, whose picture would otherwise remain.
        Bind<FrameImage>(Row + "mcIconPosition").ClearPicture();
        foreach (var slot in mSlots)
            slot.SetNoDollView();
        SetTexts("", "", "", "");
    }

    public void SetHelperView()
    {
        SetEmptyView();
        // Must follow SetEmptyView, which sets the doll look itself.
        CurrentFrame = HelperLook;
    }

    private void SetTexts(string level, string hp, string atk, string def)
    {
        // Needs the slots' new frames, so callers update the slots before the texts.
        foreach (var slot in mSlots)
            slot.MouseEnabled = slot.IsOpen;
        // An empty level stands for a row without a doll and hides the labels too.
        SetVisible(Row + "mcLabels", level != "");
        SetText(Row + "txtLv", level);
        SetText(Row + "txtHP", hp);
        SetText(Row + "txtATK", atk);
        SetText(Row + "txtDEF", def);
    }
}
