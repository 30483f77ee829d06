/*
 * Lets the player choose a count for one shop item and shows what it costs in gems.
 * ShopItemPanelWidget opens it through SetView with the item and the gems held. Each of the four
 * count buttons goes through SetItemCount, which limits the count and brings the cost, the
 * shortage notice and the green button into line. The green button passes item, count and gems on
 * to the detail popup.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The choice of how many pieces to buy.</summary>
public class PopupShopPrizeAdvancedWidget : MallPopup
{
    private const string Window = "mcCookingAdvanceWin/";

    private readonly ShopManager mShop;
    private readonly ShopItemPanelWidget mShopItemPanelWidget = new(OfferPanelWidget.InQuestion);
    private readonly ButtonWidget mGreenButton;
    private ShopItemData mShopItemData = new();
    private int mCurrentSelectCount;
    private int mCurrentPayItemCount;

    public PopupShopPrizeAdvancedWidget(ShopManager shop)
        : base("mcPopupSmall02", shop)
    {
        mShop = shop;
        Bind<FrameImage>(Window + "mcPnl01Position").AddChild(mShopItemPanelWidget);
        ShowCurrency(Bind<FrameImage>(Window + "mcTotalMoney01/mc00IconMoney_Img"), ShopManager.GemItemId);
        BindButton(Window + "mc_Btn_Sky01", SystemSound.Confirm, () => SetItemCount(0));
        // Asks for the full limit and relies on SetItemCount to cut it down to what can still be
        // bought.
        BindButton(Window + "mc_Btn_Sky02", SystemSound.Confirm, () => SetItemCount(mShopItemData.MaxExchangeLimit));
        BindButton(Window + "mc02Btn00_Minus", SystemSound.Confirm, () => SetItemCount(mCurrentSelectCount - 1));
        BindButton(Window + "mc02Btn00_Plus", SystemSound.Confirm, () => SetItemCount(mCurrentSelectCount + 1));
        BindBackButton(Window + "Btn_Double00/mcRedBtn");
        mGreenButton = BindButton(Window + "Btn_Double00/mcGreenBtn", SystemSound.Open, OnGreenButtonClicked);
    }

    public void SetView(ShopItemData item, int gems)
    {
        mShopItemData = item;
        mCurrentPayItemCount = gems;
        // Needs the item and the gems stored above, because the limit, the cost and the shortage
        // are computed from them.
        SetItemCount(0);
        mShopItemPanelWidget.Display(item);
        OpenPopup();
    }

    public void SetItemCount(int count)
    {
        // Keeps the count between 0 and CurrentExchange. With 3 left, 10 becomes 3 and -1 becomes
        // 0.
        mCurrentSelectCount = Math.Max(0, Math.Min(count, mShopItemData.CurrentExchange));
        int cost = mCurrentSelectCount * mShopItemData.Price;
        // At a price of 50, a count of 3 costs 150, so 120 gems are short and 150 are just enough.
        bool isShort = mCurrentPayItemCount < cost;
        mGreenButton.IsButtonEnabled = mCurrentSelectCount > 0 && !isShort;
        SetVisible(Window + "txtCounts01", isShort);
        SetText(Window + "txtCounts00", OfferPanelWidget.CountText(mCurrentSelectCount, mShopItemData.CurrentExchange));
        SetNumber(Window + "txtCounts02", cost);
    }

    private void OnGreenButtonClicked()
    {
        HidePopup();
        mShop.popupShopPrizeDetailWidget.SetView(mShopItemData, mCurrentSelectCount, mCurrentPayItemCount);
    }
}
