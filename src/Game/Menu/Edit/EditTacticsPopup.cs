/*
 * Shows a list of tactics that the caller has already worked out; the popup reads nothing from the
 * team itself. OpenPopup fills the list before the window opens, and SetInformation draws one row
 * for one tactic.
 */
using Vantrel.Assets;
using Vantrel.Gui;

namespace Menu;

/// <summary>Lists the tactics of the team in hand.</summary>
public class EditTacticsPopup : FrontPopupBaseWidget
{
    private const int IconSize = 96;

    private readonly ListWidget<EditTacticsDataModel> mScrollParent;

    public EditTacticsPopup()
        : base("TeamEdit.swf:mcPopupTactics")
    {
        BindButton("mcWin/mcCloseBtn", ClosePopup);
        mScrollParent = Bind<ListWidget<EditTacticsDataModel>>("mcWin/mcScrollParent");
        mScrollParent.Rows.Add<FrameImage>("TeamEdit.swf:mcTacticsPnl", SetInformation);
        mScrollParent.EmptyMessage = "";
    }

    /// <summary>
    /// EditTop keeps one popup and opens it again, so the list is handed over at every opening and
    /// follows changes to the team that are not saved yet.
    /// </summary>
    public void OpenPopup(IEnumerable<EditTacticsDataModel> tactics)
    {
        mScrollParent.Show(tactics);
        OpenPopup();
    }

    protected override void OnBackKeyPressed() => HidePopup();

    private static void SetInformation(FrameImage panel, EditTacticsDataModel tactics)
    {
        // The picture arrives through a callback, so the texts below are set without waiting for
        // it.
        panel
            .Bind<FrameImage>("mcTacticsIconPosition")
            .ShowPicture(done => ResourceManager.Instance.GetTacticsIconAsync(tactics.SkillId, done), size: IconSize);
        panel.SetText("txtTacticsName", tactics.Name);
        panel.SetText("txtTacDetail", tactics.Desc);
        panel.SetText("txtTacticsLv", $"Lv {tactics.Level}");
        panel.SetNumber("txtTacticsTP", tactics.Tp);
    }
}
