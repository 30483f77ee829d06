using Vantrel.Assets;
using Vantrel.Gui;

namespace Menu;

/// <summary>Lists the tactics of the team in hand.</summary>
public class EditTacticsPopup : FrontPopupBaseWidget
{
    private const int IconSize = 96;

    private readonly ListWidget<EditTacticsDataModel> mcScrollParent;

    public EditTacticsPopup()
        : base("TeamEdit.swf:mcPopupTactics")
    {
        BindButton("mcWin/mcCloseBtn", ClosePopup);
        mcScrollParent = Bind<ListWidget<EditTacticsDataModel>>("mcWin/mcScrollParent");
        mcScrollParent.Rows.Add<FrameImage>("TeamEdit.swf:mcTacticsPnl", SetInformation);
        mcScrollParent.EmptyMessage = "使えるタクティクスがありません。";
    }

    public void OpenPopup(IEnumerable<EditTacticsDataModel> tactics)
    {
        mcScrollParent.Show(tactics);
        OpenPopup();
        PushPressedCallback(HidePopup);
    }

    private static void SetInformation(FrameImage panel, EditTacticsDataModel tactics)
    {
        panel
            .Bind<FrameImage>("mcTacticsIconPosition")
            .ShowPicture(done => ResourceManager.Instance.GetTacticsIconAsync(tactics.SkillId, done), size: IconSize);
        panel.SetText("txtTacticsName", tactics.Name);
        panel.SetText("txtTacDetail", tactics.Desc);
        panel.SetText("txtTacticsLv", $"Lv {tactics.Level}");
        panel.SetNumber("txtTacticsTP", tactics.Tp);
    }
}
