/*
 * Shows a single item at a time: the tab's number travels through the scroll area as the item type
 * and comes back in OnCreateItemWidget as the key of the window to show.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>Lets one tab of a doll's details scroll. The panels are its owner's and outlive its items.</summary>
public class DollDetailScroll : ScrollParentWidget
{
    private IReadOnlyDictionary<TabState, IDollDetailWindow> mDicWindow = new Dictionary<TabState, IDollDetailWindow>();

    /// <summary>
    /// Must run before the first MakeParameterWindow with a real tab, as the lookup of a missing
    /// tab throws.
    /// </summary>
    public void SetWindows(IReadOnlyDictionary<TabState, IDollDetailWindow> windows) => mDicWindow = windows;

    public void MakeParameterWindow(TabState tab, DollDetailInfo doll)
    {
        if (tab == TabState.None)
            return;
        ScrollArea.ClearItem();
        ScrollArea.AddItem(doll, (int)tab);
        ScrollArea.GotoHeadPosition();
    }

    protected override Widget OnCreateItemWidget(int itemType) => (Widget)mDicWindow[(TabState)itemType];

    protected override bool OnDrawItem(object reference, Widget widget)
    {
        ((IDollDetailWindow)widget).SetData((DollDetailInfo)reference);
        return true;
    }

    protected override void OnDestroyItemWidget(int itemType, Widget widget) { }
}
