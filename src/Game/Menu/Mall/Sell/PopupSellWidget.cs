using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Everything that can be sold, on a tab for clothes and one for materials.</summary>
public class PopupSellWidget : MallPopup
{
    private const string Window = "mcPopupWin/";
    private const int TAB_TYPE_AVATER = 0,
        TAB_TYPE_MATERIAL = 1;

    private static readonly (string Name, Func<SellAvatarData, long> Key)[] sSorts =
    [
        ("入手順", piece => piece.CreatedAt.Ticks),
        ("レアリティ", piece => piece.Rarity),
        ("ID", piece => piece.AvatarId),
    ];

    private readonly MallSellManager mSale;
    private readonly TabRow<int> mTabs;
    private readonly ListWidget<SellAvatarData> sellAvatarScroll;
    private readonly ListWidget<SellMaterialData> sellMaterialScroll;
    private readonly ButtonWidget mcResetBtn,
        mcSellBtn;
    private Action? onBackCallback;
    private SellMaterialData? mCounted;
    private int sortState;

    public PopupSellWidget(MallSellManager sale)
        : base("mcPopupSell", sale)
    {
        mSale = sale;
        sellAvatarScroll = Grid<SellAvatarData>("mcScrollParent00", columns: 4, "売却できるアバターはありません", Mark);
        sellAvatarScroll.Rows.Add(() => new SellAvaterPanelWidget(), (cell, piece) => cell.SetData(piece, Basket.Holds(piece)));
        sellMaterialScroll = Grid<SellMaterialData>(
            "mcScrollParent01",
            columns: 3,
            "売却できる素材はありません",
            material => Count(material, 0)
        );
        sellMaterialScroll.Rows.Add(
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
        mcResetBtn = BindButton(Window + "mcResetBtn", SystemSound.Cancel, () => SetView(Basket.Stock));
        mcSellBtn = BindButton(Window + "mcSellBtn", SystemSound.Open, OnSellButtonClickedCallback);
        ChangeTab(TAB_TYPE_AVATER);
    }

    public SellBasket Basket { get; private set; } = null!;

    private IEnumerable<SellAvatarData> Pieces =>
        Basket.Stock.AvatarListList.OrderBy(sSorts[sortState].Key).ThenBy(piece => piece.AvatarId);
    private IEnumerable<SellMaterialData> Materials => Basket.Stock.MaterialListList.OrderBy(material => material.MaterialId);

    public void SetPopTitle(string title) => SetText("mcTitle/txtTitle", title);

    public void SetOnBackButtonCallback(Action onBack) => onBackCallback = onBack;

    public void Request() => Guard.Send(Calls.GetSellItems, SetView, GoToPrePopup);

    protected override void GoToPrePopup() => onBackCallback?.Invoke();

    private ListWidget<T> Grid<T>(string name, int columns, string emptyMessage, Action<T> onTapped)
        where T : notnull
    {
        var grid = Bind<ListWidget<T>>(Window + name);
        (grid.ScrollArea.ItemNumberInOneLine, grid.EmptyMessage) = (columns, emptyMessage);
        grid.Rows.OnClicked = item =>
        {
            SystemSound.Play(SystemSound.Confirm);
            onTapped(item);
        };
        return grid;
    }

    private void SetView(UserSellItemDetails stock)
    {
        (Basket, mCounted) = (new SellBasket(stock), null);
        ShowSorted();
        sellMaterialScroll.Show(Materials);
        AddPrice();
        OpenPopup();
    }

    private void ChangeTab(int tab)
    {
        mTabs.Mark(tab);
        bool showsClothes = tab == TAB_TYPE_AVATER;
        (sellAvatarScroll.IsVisible, sellMaterialScroll.IsVisible) = (showsClothes, !showsClothes);
        SetVisible(Window + "mcSortBtn", showsClothes);
    }

    private void OnSortButtonClickedCallback()
    {
        sortState = (sortState + 1) % sSorts.Length;
        ShowSorted();
    }

    private void ShowSorted()
    {
        SetText(Window + "mcSortBtn/txtSortBtn", sSorts[sortState].Name);
        sellAvatarScroll.Show(Pieces);
    }

    private void Mark(SellAvatarData piece)
    {
        Basket.Toggle(piece);
        sellAvatarScroll.Rows.Redraw();
        AddPrice();
    }

    private void Count(SellMaterialData material, int step)
    {
        Basket.Add(mCounted = material, step);
        sellMaterialScroll.Rows.Redraw();
        AddPrice();
    }

    private void AddPrice()
    {
        SetNumber("mcGoldMedalStatus/txtGoldMedalStatus", Basket.TotalPrice);
        mcResetBtn.IsButtonEnabled = mcSellBtn.IsButtonEnabled = Basket.TotalPrice > 0;
    }

    private void OnSellButtonClickedCallback()
    {
        if (Basket.HoldsEquipped)
        {
            Messages.Refuse("売却不可", "装備中アバターは売却できません");
            return;
        }
        HidePopup();
        mSale.popupSellCheckWidget.SetView(Basket);
    }
}
