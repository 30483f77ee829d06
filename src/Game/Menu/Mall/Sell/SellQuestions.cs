/*
 * Takes a sale from the question to its result. The check popup shows the count, the price and the
 * gold that would follow, then either returns to the sell list or hands its basket to
 * PopupSoldWidget. That one sends the sale and opens only once the server has accepted it. Leaving
 * it, or a refusal, loads the sell list afresh.
 */
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Says what a sale will bring, and asks whether it is meant.</summary>
public class PopupSellCheckWidget : MallPopup
{
    private const string Window = "mcPopupWin00/";

    private readonly MallSellManager mSale;

    public PopupSellCheckWidget(MallSellManager sale)
        : base("mcPopupSmall00", sale)
    {
        mSale = sale;
        BindBackButton(Window + "mcCloseBtn");
        BindButton(Window + "mcSaleBtn", SystemSound.Confirm, OnSellButtonClickedCallback);
    }

    public void SetView(SellBasket basket)
    {
        SetText(Window + "txtMessege", $"{basket.ItemCount}個の選択したアイテムを\n売却してもよろしいですか？");
        SetText(Window + "txtCounts1", $"＋{basket.TotalPrice}");
        SetNumber(Window + "txtCounts0", basket.GoldAfterwards);
        OpenPopup();
    }

    /// <summary>
    /// Opens the list again without a request, so the basket and its marks are still there.
    /// </summary>
    protected override void GoToPrePopup() => mSale.popupSellWidget.OpenPopup();

    private void OnSellButtonClickedCallback()
    {
        HidePopup();
        mSale.popupSoldWidget.Request(mSale.popupSellWidget.Basket);
    }
}

/// <summary>Carries a sale out and shows the money afterwards.</summary>
public class PopupSoldWidget : MallPopup
{
    private const string Window = "mcPopupWin00/";

    private readonly MallSellManager mSale;

    public PopupSoldWidget(MallSellManager sale)
        : base("mcPopupSmall01", sale)
    {
        mSale = sale;
        BindBackButton(Window + "mcCloseBtn");
    }

    public void Request(SellBasket basket) =>
        Guard.Send(
            Calls.Sell,
            basket.GetSellData(),
            () =>
            {
                // Worked out from the gold in the basket's stock list plus the total, not taken
                // from the reply: 1000 held and 120 earned shows 1120.
                SetNumber(Window + "txtCounts1", basket.GoldAfterwards);
                OpenPopup();
            },
            GoToPrePopup
        );

    /// <summary>
    /// Asks for a new list instead of reopening the old one, which would still offer what has just
    /// been sold.
    /// </summary>
    protected override void GoToPrePopup() => mSale.popupSellWidget.Request();
}
