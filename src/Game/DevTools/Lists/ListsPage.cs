/*
 * Demonstrates lists in several shapes and reports each tap in a line of text. One vertical list
 * serves all four tabs: its entries are just numbers, and the current tab decides which kind of
 * row draws them. ShowTab switches the tab, the number of items per line and the entries together.
 * A horizontal list of films and a paged one of dolls are set up once in the constructor.
 */
using System.Diagnostics.CodeAnalysis;
using Menu;
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.DevTools;

/// <summary>
/// Every shape of list: a long one, a grid, a short and an empty one behind tabs, one that runs across, and pages.
/// </summary>
public class ListsPage : GalleryPage
{
    private const string Library = "ListGallery.swf:";
    private const int Materials = 18;

    private static readonly (string Name, int Count)[] sTabs =
    [
        ("1,000行", 1000),
        ("グリッド", 200),
        ("短い", 2),
        ("からっぽ", 0),
    ];

    private readonly List<int> mDolls = ViewerOffers.Dolls;
    private ListWidget<int> mList;
    private TabRow<int> mTabs;
    private int mTab;

    public ListsPage()
        : base("リスト", Library + "mcLists")
    {
        BindTabs();

        var across = Bind<ListWidget<int>>("mcAcross");
        across.ScrollArea.IsHorizontalScroll = true;
        across.Rows.Add<ItemCellWidget>(Library + "mcCell", (cell, film) => cell.Show(Icon.Film(film)));
        across.Rows.OnClicked = film => Report($"フィルム {film} を選びました");
        across.Show(ViewerOffers.Films);

        var pages = Bind<Carousel<int>>("mcPages");
        pages.Rows.Add<ItemCellWidget>(Library + "mcCell", (cell, doll) => cell.Show(Icon.Doll(doll)));
        pages.Rows.OnClicked = doll => Report($"ピノ {doll} を選びました");
        pages.OnPageChangedCallback += (_, page) => Report($"{page + 1}ページ目");
        // The range needs at least 23 dolls on offer and throws if there are fewer.
        pages.Show(mDolls[..23]);
    }

    /// <summary>
    /// Wraps the number into 1 to 18: number 17 gives 18, and number 18 gives 1 again.
    /// </summary>
    private static Icon Material(int number) => Icon.Item(GenericItemType.Ico_EnhanceItem, 1 + number % Materials);

    /// <summary>
    /// The attribute tells the compiler that both fields are set here, so the constructor may leave
    /// them to this method.
    /// </summary>
    [MemberNotNull(nameof(mList), nameof(mTabs))]
    private void BindTabs()
    {
        mList = Bind<ListWidget<int>>("mcList");
        mList.Rows.Add(
            () => new DollRow { OnAsked = number => Report($"No.{number} の詳細") },
            (row, number) => row.Show(number, mDolls[(number - 1) % mDolls.Count]),
            InTab(0)
        );
        mList.Rows.Add<ItemCellWidget>(
            Library + "mcCell",
            (cell, number) => cell.Show(Material(number), number * 7, isNew: number % 9 == 1),
            InTab(1)
        );
        // Has no condition, unlike the two kinds above, and so is what remains for the short and
        // the empty tab.
        mList.Rows.Add<RewardRowWidget>(
            Library + "mcReward",
            (row, number) => row.Show(Material(number), $"ごほうび その{number}", number * 1500, isNew: number == 1)
        );
        mList.Rows.OnClicked = number => Report($"No.{number} を選びました");
        mTabs = new(this, Enumerable.Range(0, sTabs.Length), tab => $"mcTabs/mcTab{tab}", SystemSound.Choose, ShowTab);
        foreach (var (tab, (name, _)) in sTabs.Index())
            mTabs[tab].SetText("txtTab", name);
        // Must follow the creation of both the list and the tab row, as ShowTab uses both.
        ShowTab(0);
    }

    /// <summary>
    /// The returned test ignores the entry and reads mTab when it is called, not when it is made,
    /// so one registration stays right as tabs change.
    /// </summary>
    private Predicate<int> InTab(int tab) => _ => mTab == tab;

    private void ShowTab(int tab)
    {
        // Set before the list is refilled, since the row conditions read it while choosing how to
        // draw the entries.
        mTab = tab;
        mTabs.Mark(tab);
        mList.ScrollArea.ItemNumberInOneLine = tab == 1 ? 5 : 1;
        // Entries run from 1 to the tab's count; a count of 0 gives an empty sequence, which is
        // the case of the empty list.
        mList.ShowTab(tab, Enumerable.Range(1, sTabs[tab].Count));
    }

    private void Report(string text) => SetText("txtReport", text);

    private sealed class DollRow : ButtonWidget
    {
        /// <summary>
        /// The number shown last, kept so that the detail button reports the current entry even
        /// when the row is filled again with another.
        /// </summary>
        private int mNumber;

        public DollRow()
            : base(Library + "mcDollRow")
        {
            // The cell ignores the mouse so that a tap on it counts for the whole row.
            Bind<ItemCellWidget>("mcCell").MouseEnabled = false;
            BindButton("mcDetailBtn", Ask);
        }

        public required Action<int> OnAsked { get; init; }

        public void Show(int number, int doll)
        {
            mNumber = number;
            Bind<ItemCellWidget>("mcCell").Show(Icon.Doll(doll), isNew: number % 7 == 1);
            SetText("txtName", $"No.{number}");
            // Varies the look by number alone: attributes run through frames 0 to 4, and rarities
            // through 3, 6, 9 and 0 for numbers 1 to 4.
            SetFrame("mcAttribute", (number - 1) % 5);
            SetFrame("mcRarity", number * 3 % 12);
        }

        private void Ask() => OnAsked(mNumber);
    }
}
