/*
 * Shows the player's sellable stock in two grids and keeps the basket that the rest of the sale
 * works on. Request fetches the stock, and SetView wraps it in a new SellBasket, fills both grids
 * and opens the popup. A tap changes the basket first, then redraws the cells and the sum, since
 * the cells hold no marks of their own. The sell button passes the basket on to the check popup,
 * which comes back here if the player declines.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Everything that can be sold, on a tab for clothes and one for materials.</summary>
public class PopupSellWidget : MallPopup
{
    private const string Window = "mcPopupWin/";
    private const int TAB_TYPE_AVATER = 0;
    private const int TAB_TYPE_MATERIAL = 1;
    private const int SORT_TYPE_CREATED = 0;
    private const int SORT_TYPE_RARITY = 1;
    private const int SORT_TYPE_ID = 2;

    /// <summary>
    /// The keys must run from 0 without a gap, because the sort button steps through them by a
    /// remainder of the count. Each entry pairs the button's text with the value to sort by, lowest
    /// first.
    /// </summary>
    private static readonly Dictionary<int, (string Name, Func<SellAvatarData, long> Key)> sSorts = new()
    {
        [SORT_TYPE_CREATED] = ("入手順", piece => piece.CreatedAt.Ticks),
        [SORT_TYPE_RARITY] = ("レアリティ", piece => piece.Rarity),
        [SORT_TYPE_ID] = ("ID", piece => piece.AvatarId),
    };

    private readonly MallSellManager mSale;
    private readonly TabRow<int> mTabs;
    private readonly ListWidget<SellAvatarData> mSellAvatarScroll;
    private readonly ListWidget<SellMaterialData> mSellMaterialScroll;
    private readonly ButtonWidget mResetButton;
    private readonly ButtonWidget mSellButton;
    private Action? mOnBackCallback;
    /// <summary>
    /// The material tapped or stepped last. Its cell alone shows the plus and minus buttons, and
    /// null means that no cell does.
    /// </summary>
    private SellMaterialData? mCounted;
    private int mSortState = SORT_TYPE_CREATED;

    public PopupSellWidget(MallSellManager sale)
        : base("mcPopupSell", sale)
    {
        mSale = sale;
        mSellAvatarScroll = Grid<SellAvatarData>("mcScrollParent00", columns: 4, Mark);
        mSellAvatarScroll.Rows.Add(() => new SellAvaterPanelWidget(), (cell, piece) => cell.SetData(piece, Basket.Holds(piece)));
        // A tap passes a step of 0, which moves the buttons to this cell and leaves its count as
        // it was.
        mSellMaterialScroll = Grid<SellMaterialData>("mcScrollParent01", columns: 3, material => Count(material, 0));
        mSellMaterialScroll.Rows.Add(
            () => new SellMaterialPanelWidget(Count),
            (cell, material) => cell.SetData(material, Basket.CountOf(material), material == mCounted)
        );
        mTabs = new(
            this,
            [TAB_TYPE_AVATER, TAB_TYPE_MATERIAL],
            tab => $"{Window}mcTabs/mcTab{tab:D2}",
            SystemSound.Confirm,
            ChangeTab
        );
        BindButton(Window + "mcSortBtn", SystemSound.Confirm, OnSortButtonClickedCallback);
        BindBackButton(Window + "mcBackBtn");
        // Starts an empty basket over the stock already received, so nothing is asked of the
        // server and marks on both tabs are dropped.
        mResetButton = BindButton(Window + "mcResetBtn", SystemSound.Cancel, () => SetView(Basket.Stock));
        mSellButton = BindButton(Window + "mcSellBtn", SystemSound.Open, OnSellButtonClickedCallback);
        ChangeTab(TAB_TYPE_AVATER);
    }

    public SellBasket Basket { get; private set; } = new(new UserSellItemDetails());

    /// <summary>
    /// Pieces with an equal sort value fall back to their AvatarId, which keeps the order steady
    /// between equal rarities.
    /// </summary>
    private IEnumerable<SellAvatarData> Pieces =>
        Basket.Stock.AvatarListList.OrderBy(sSorts[mSortState].Key).ThenBy(piece => piece.AvatarId);
    private IEnumerable<SellMaterialData> Materials => Basket.Stock.MaterialListList.OrderBy(material => material.MaterialId);

    public void SetPopTitle(string title) => SetText("mcTitle/txtTitle", title);

    public void SetOnBackButtonCallback(Action onBack) => mOnBackCallback = onBack;

    public void Request() => Guard.Send(Calls.GetSellItems, SetView, GoToPrePopup);

    /// <summary>
    /// Without a callback from the screen that opened the sale, this does nothing.
    /// </summary>
    protected override void GoToPrePopup() => mOnBackCallback?.Invoke();

    private ListWidget<T> Grid<T>(string name, int columns, Action<T> onTapped)
        where T : notnull
    {
        var grid = Bind<ListWidget<T>>(Window + name);
        grid.ScrollArea.ItemNumberInOneLine = columns;
        grid.EmptyMessage = "";
        grid.Rows.OnClicked = item =>
        {
            SystemSound.Play(SystemSound.Confirm);
            onTapped(item);
        };
        return grid;
    }

    private void SetView(UserSellItemDetails stock)
    {
        // Has to come before the grids are shown, because their cells and the sorted lists read
        // Basket. The marks of the old basket go with it.
        Basket = new SellBasket(stock);
        mCounted = null;
        ShowSorted();
        mSellMaterialScroll.Show(Materials);
        AddPrice();
        OpenPopup();
    }

    private void ChangeTab(int tab)
    {
        // Only visibility changes here, so marks made on one tab still count while the other is
        // shown. Sorting applies to clothes alone, hence the button goes with them.
        mTabs.Mark(tab);
        bool showsClothes = tab == TAB_TYPE_AVATER;
        mSellAvatarScroll.IsVisible = showsClothes;
        mSellMaterialScroll.IsVisible = !showsClothes;
        SetVisible(Window + "mcSortBtn", showsClothes);
    }

    private void OnSortButtonClickedCallback()
    {
        // With three sorts the state runs 0, 1, 2 and then (2 + 1) % 3 = 0 again.
        mSortState = (mSortState + 1) % sSorts.Count;
        ShowSorted();
    }

    private void ShowSorted()
    {
        SetText(Window + "mcSortBtn/txtSortBtn", sSorts[mSortState].Name);
        mSellAvatarScroll.Show(Pieces);
    }

    private void Mark(SellAvatarData piece)
    {
        Basket.Toggle(piece);
        mSellAvatarScroll.Rows.Redraw();
        AddPrice();
    }

    private void Count(SellMaterialData material, int step)
    {
        // Set before the redraw, which compares each cell's material with it to place the buttons.
        mCounted = material;
        Basket.Add(material, step);
        mSellMaterialScroll.Rows.Redraw();
        AddPrice();
    }

    private void AddPrice()
    {
        SetNumber("mcGoldMedalStatus/txtGoldMedalStatus", Basket.TotalPrice);
        bool hasChosen = Basket.TotalPrice > 0;
        mResetButton.IsButtonEnabled = hasChosen;
        mSellButton.IsButtonEnabled = hasChosen;
    }

    private void OnSellButtonClickedCallback()
    {
        // Checked while this popup is still up, so after the refusal the player can unmark the
        // piece here.
        if (Basket.HoldsEquipped)
        {
            Messages.Refuse("売却不可", "装備中アバターは売却できません");
            return;
        }
        HidePopup();
        mSale.popupSellCheckWidget.SetView(Basket);
    }
}
