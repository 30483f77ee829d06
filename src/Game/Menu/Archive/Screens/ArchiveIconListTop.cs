/*
 * Lists the entries of the selected kind and opens the one that is clicked. Request asks for the
 * icons, OnPutResult keeps them, and ChangeTabDisp shows all or only the unvisited ones from that
 * same list, so changing tabs needs no new call. The chosen tab travels through the shared data:
 * OnClickIcon writes it before leaving, and the next Request takes it out again.
 */
using GameEngine.SharedData;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The dolls, persons or enemies as icons among empty frames: all of them, or those that were never opened.</summary>
public sealed class ArchiveIconListTop : AbstractArchivePopup
{
    private const int NewTab = 0;
    private const int AllTab = 1;
    private const int IconsInALine = 4;

    private readonly TabRow<int> mTabs;
    private readonly ListWidget<ArchiveIcon> mListWidget;
    private IReadOnlyList<ArchiveIcon> mIcons = [];
    private int mTab;

    public ArchiveIconListTop()
        : base("mc02IconSelect")
    {
        mListWidget = Bind<ListWidget<ArchiveIcon>>("mc02_ScrollArea00");
        mListWidget.ScrollArea.ItemNumberInOneLine = IconsInALine;
        mListWidget.EmptyMessage = "";
        mListWidget.Rows.Add<ButtonWidget>("Archive.swf:mc02Icon", DrawIcon);
        mListWidget.Rows.OnClicked = OnClickIcon;
        mTabs = new(this, [AllTab, NewTab], PathOf, SystemSound.Confirm, ChangeTabDisp);
    }

    private static SharedData Store => ServiceLocator.Require<SharedDataManager>().RuntimeData;

    protected override void Request()
    {
        mTab = Store.Get(SharedDataKey.ArchiveIconListTab, AllTab);
        // The stored tab serves for one return only; without it the list starts on all icons.
        Store.DeleteKey(SharedDataKey.ArchiveIconListTab);
        Calls.GetArchiveIconListInfo.Send(
            new() { ArchiveType = (int)Selection.archiveType },
            WhileOpen<ArchiveIconListInfo>(OnPutResult),
            OnRefused()
        );
    }

    /// <summary>
    /// The numbers in the paths run against the constants: AllTab is 1 but has Tab00, and NewTab is
    /// 0 but has Tab01.
    /// </summary>
    private static string PathOf(int tab) => tab == AllTab ? "mc00Popup00_Tab00" : "mc00Popup00_Tab01";

    private static void DrawIcon(ButtonWidget cell, ArchiveIcon icon)
    {
        cell.IsButtonEnabled = icon.EnableFlg == 1;
        // The mark depends only on the visit, so a locked icon can carry it as well.
        cell.SetVisible("mcNew", icon.ArchiveVisitedFlg == 0);
        var position = cell.Bind<FrameImage>("PositionIcon");
        if (cell.IsButtonEnabled)
            position.ShowPicture(ArchiveUtil.IconOf(icon.ModelId), size: 116);
        else
            position.ClearPicture();
    }

    private void OnPutResult(ArchiveIconListInfo info)
    {
        // Kept before ChangeTabDisp runs, which reads the list from this field.
        mIcons = info.ArchiveIconListList;
        Appear(info.CommonArchiveTopHeader);
        ChangeTabDisp(mTab);
    }

    private void ChangeTabDisp(int tab)
    {
        mTab = tab;
        mTabs.Mark(tab);
        // Of three icons with visited flags 0, 1 and 0, the new tab shows two and the other tab
        // all three.
        mListWidget.Show(tab == AllTab ? mIcons : ArchiveUtil.SearchNewIconList(mIcons));
    }

    private void OnClickIcon(ArchiveIcon icon)
    {
        SystemSound.Play(SystemSound.Confirm);
        // Has to happen before OpenDetail leaves the list, so that coming back opens the same tab.
        Store.Set(SharedDataKey.ArchiveIconListTab, mTab);
        Manager.OpenDetail(Selection.archiveType, icon.ModelId, icon.ArchiveId);
    }
}
