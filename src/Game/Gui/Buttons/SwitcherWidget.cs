/*
 * Keeps one panel per item type in an array and shows the chosen one. The subclass gives the
 * number of types, OnInitialize sizes the array by it, and RegisterItem fills it, so registering
 * must wait until after initialization. SetActiveItem then exits the other panels and enters the
 * chosen one.
 */
namespace Vantrel.Gui;

/// <summary>Shows one of several panels at a time.</summary>
public abstract class SwitcherWidget : FrameImage
{
    private AbstractStatefulAnimationWidget?[] mSwitchItemList = [];

    protected SwitcherWidget() { }

    protected SwitcherWidget(string path)
        : base(path) { }

    public int ActiveItemType { get; set; }

    /// <summary>How many kinds of panels there are.</summary>
    public abstract int SwitchItemNumber { get; }

    public void RegisterItem(int itemType, AbstractStatefulAnimationWidget? item) => mSwitchItemList[itemType] = item;

    public T? GetItem<T>(int itemType)
        where T : class => mSwitchItemList[itemType] as T;

    public void SetActiveItem(int itemType)
    {
        IsVisible = true;
        // With three panels, choosing 1 exits 0 and 2 and then enters 1. An index outside the
        // array, such as -1, exits all of them and enters none.
        for (int other = 0; other < mSwitchItemList.Length; other++)
            if (other != itemType)
                ExitItem(other);
        EnterItem(itemType);
        ActiveItemType = itemType;
    }

    public void EnterItem(int itemType)
    {
        if (Item(itemType) is not { } item)
            return;
        (item as IPopupWidget)?.Open(false, false);
        item.TriggerEnter();
        item.MouseChildrenEnabled = true;
    }

    public void ExitItem(int itemType)
    {
        if (Item(itemType) is not { } item)
            return;
        item.TriggerExit();
        (item as IPopupWidget)?.Close();
        item.MouseChildrenEnabled = false;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        mSwitchItemList = new AbstractStatefulAnimationWidget?[SwitchItemNumber];
    }

    protected override void OnDestroy()
    {
        foreach (var item in mSwitchItemList)
            item?.RemoveAllChildren(true);
    }

    /// <summary>
    /// Gives null for an empty slot or an index out of range, which makes entering and exiting such
    /// a type do nothing; RegisterItem and GetItem index directly and throw instead.
    /// </summary>
    private AbstractStatefulAnimationWidget? Item(int itemType) =>
        itemType >= 0 && itemType < mSwitchItemList.Length ? mSwitchItemList[itemType] : null;
}
