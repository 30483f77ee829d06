using GameEngine.SharedData;
using Vantrel.Gui;

namespace Menu;

/// <summary>The sort and filter buttons of a list. They save the player's choice and tell the list what to show.</summary>
public sealed class ListControls<T>
{
    private readonly Widget mWindow;
    private readonly ListRules<T> mRules;
    private readonly Action<List<T>> mShow;
    private ListFilterPopup? mListFilterPopup;
    private IReadOnlyList<T> mAll = [];
    private List<T> mShown = [];
    private RefineValueBundle? mFixedFilter;

    /// <param name="window">Holds mcSwitchingBtn, mcRefineBtn and, for as long as a filter is set, mcRefineBtn2.</param>
    public ListControls(Widget window, ListRules<T> rules, Action<List<T>> show)
    {
        mWindow = window;
        mRules = rules;
        mShow = show;
        Key = rules.Keys[0];
        window.BindButton("mcSwitchingBtn", rules.SortSound, StatusChangeBtnSwitch);
        window.BindButton("mcRefineBtn", OpenFilter);
        window.BindButton("mcRefineBtn2", OpenFilter);
    }

    public SortKey<T> Key { get; private set; }

    private RefineValueBundle SavedFilter => SaveChannel.Get<RefineValueBundle>(SharedDataKey.RefineValue, mRules.FilterChannel);

    /// <summary>Shows things as the player has last sorted and filtered them.</summary>
    /// <param name="fixedFilter">Takes the place of his filter and of its buttons.</param>
    public void Show(IReadOnlyList<T> all, RefineValueBundle? fixedFilter = null)
    {
        mAll = all;
        mFixedFilter = fixedFilter;
        Key = mRules.KeyOf(SaveChannel.Get<int>(SharedDataKey.SortValue, mRules.SortChannel));
        ListFilter(fixedFilter ?? SavedFilter);
    }

    private void ListFilter(RefineValueBundle filter)
    {
        bool isSet = filter != new RefineValueBundle();
        mWindow.SetVisible("mcRefineBtn", mFixedFilter == null && !isSet);
        mWindow.SetVisible("mcRefineBtn2", mFixedFilter == null && isSet);
        ListSort(mRules.Filter(mAll, filter));
    }

    private void ListSort(IEnumerable<T> items)
    {
        mWindow.SetText("mcSwitchingBtn/txtSwitcingBtn", Key.Label);
        mShown = mRules.Sort(items, Key);
        mShow(mShown);
    }

    private void StatusChangeBtnSwitch()
    {
        Key = mRules.KeyAfter(Key);
        SaveChannel.Set(SharedDataKey.SortValue, mRules.SortChannel, Key.Id);
        ListSort(mRules.SortsAnew ? mRules.Filter(mAll, mFixedFilter ?? SavedFilter) : mShown);
    }

    private void OpenFilter() =>
        (mListFilterPopup ??= mRules.FilterPopup()).OpenPopup(
            SavedFilter,
            filter =>
            {
                SaveChannel.Set(SharedDataKey.RefineValue, mRules.FilterChannel, filter);
                ListFilter(filter);
            }
        );
}
