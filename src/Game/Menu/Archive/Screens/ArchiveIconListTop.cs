using GameEngine.SharedData;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The dolls, persons or enemies as icons among empty frames: all of them, or those that were never opened.</summary>
public sealed class ArchiveIconListTop : AbstractArchivePopup
{
    /// <summary>The frames of a chosen and a resting tab, which also stand for the tab of all and that of the new.</summary>
    private const int ON_FRAME = 1,
        OFF_FRAME = 0;

    private const string AllTab = "mc00Popup00_Tab00",
        NewTab = "mc00Popup00_Tab01";
    private const int IconsInALine = 4;

    private readonly ListWidget<ArchiveIcon> listWidget;
    private IReadOnlyList<ArchiveIcon> mIcons = [];
    private int frameNum;

    public ArchiveIconListTop()
        : base("mc02IconSelect")
    {
        listWidget = Bind<ListWidget<ArchiveIcon>>("mc02_ScrollArea00");
        listWidget.ScrollArea.ItemNumberInOneLine = IconsInALine;
        listWidget.EmptyMessage = "新しい項目はありません";
        listWidget.Rows.Add<ButtonWidget>("Archive.swf:mc02Icon", DrawIcon);
        listWidget.Rows.OnClicked = OnClickIcon;
        BindTab(AllTab, ON_FRAME);
        BindTab(NewTab, OFF_FRAME);
    }

    private static SharedData Store => ServiceLocator.Require<SharedDataManager>().RuntimeData;

    protected override void Request()
    {
        frameNum = Store.Get(SharedDataKey.ArchiveIconListTab, ON_FRAME);
        Store.DeleteKey(SharedDataKey.ArchiveIconListTab);
        Calls.GetArchiveIconListInfo.Send(
            new() { ArchiveType = (int)Selection.archiveType },
            WhileOpen<ArchiveIconListInfo>(OnPutResult),
            OnRefused()
        );
    }

    private static void DrawIcon(ButtonWidget cell, ArchiveIcon icon)
    {
        cell.IsButtonEnabled = icon.EnableFlg == 1;
        cell.SetVisible("mcNew", icon.ArchiveVisitedFlg == 0);
        var position = cell.Bind<FrameImage>("PositionIcon");
        if (cell.IsButtonEnabled)
            position.ShowPicture(ArchiveUtil.IconOf(icon.ModelId), size: 116);
        else
            position.ClearPicture();
    }

    private void BindTab(string name, int tab)
    {
        var button = Bind<FrameImage>(name);
        button.MouseEnabled = true;
        button.SetSoundEffect(SystemSound.Confirm);
        button.OnMouseClickCallback += _ => ChangeTabDisp(tab);
    }

    private void OnPutResult(ArchiveIconListInfo info)
    {
        mIcons = info.ArchiveIconListList;
        Appear(info.CommonArchiveTopHeader);
        ChangeTabDisp(frameNum);
    }

    private void ChangeTabDisp(int tab)
    {
        frameNum = tab;
        SetFrame(AllTab, tab == ON_FRAME ? ON_FRAME : OFF_FRAME);
        SetFrame(NewTab, tab == ON_FRAME ? OFF_FRAME : ON_FRAME);
        listWidget.Show(tab == ON_FRAME ? mIcons : ArchiveUtil.SearchNewIconList(mIcons));
    }

    private void OnClickIcon(ArchiveIcon icon)
    {
        SystemSound.Play(SystemSound.Confirm);
        Store.Set(SharedDataKey.ArchiveIconListTab, frameNum);
        Manager.OpenDetail(Selection.archiveType, icon.ModelId, icon.ArchiveId);
    }
}
