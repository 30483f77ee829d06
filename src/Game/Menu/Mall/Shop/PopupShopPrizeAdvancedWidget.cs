using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The choice of how many pieces to buy.</summary>
public class PopupShopPrizeAdvancedWidget : MallPopup
{
    private const string Window = "mcCookingAdvanceWin/";

    private readonly ShopManager mShop;
    private readonly ShopItemPanelWidget shopItemPanelWidget = new(OfferPanelWidget.InQuestion);
    private readonly ButtonWidget btnGreen;
    private ShopItemData shopItemData = null!;
    private int currentSelectCount;
    private int currentPayItemCount;

    public PopupShopPrizeAdvancedWidget(ShopManager shop)
        : base("mcPopupSmall02", shop)
    {
        mShop = shop;
        Bind<FrameImage>(Window + "mcPnl01Position").AddChild(shopItemPanelWidget);
        ShowCurrency(Bind<FrameImage>(Window + "mcTotalMoney01/mc00IconMoney_Img"), ShopManager.GemItemId);
        BindButton(Window + "mc_Btn_Sky01", SystemSound.Confirm, () => SetItemCount(0));
        BindButton(Window + "mc_Btn_Sky02", SystemSound.Confirm, () => SetItemCount(shopItemData.MaxExchangeLimit));
        BindButton(Window + "mc02Btn00_Minus", SystemSound.Confirm, () => SetItemCount(currentSelectCount - 1));
        BindButton(Window + "mc02Btn00_Plus", SystemSound.Confirm, () => SetItemCount(currentSelectCount + 1));
        BindBackButton(Window + "Btn_Double00/mcRedBtn");
        btnGreen = BindButton(Window + "Btn_Double00/mcGreenBtn", SystemSound.Open, OnGreenButtonClicked);
    }

    public void SetView(ShopItemData item, int gems)
    {
        (shopItemData, currentPayItemCount) = (item, gems);
        SetItemCount(0);
        shopItemPanelWidget.Display(item);
        OpenPopup();
    }

    public void SetItemCount(int count)
    {
        currentSelectCount = Math.Max(0, Math.Min(count, shopItemData.CurrentExchange));
        int cost = currentSelectCount * shopItemData.Price;
        bool isShort = currentPayItemCount < cost;
        btnGreen.IsButtonEnabled = currentSelectCount > 0 && !isShort;
        SetVisible(Window + "txtCounts01", isShort);
        SetText(Window + "txtCounts00", OfferPanelWidget.CountText(currentSelectCount, shopItemData.CurrentExchange));
        SetNumber(Window + "txtCounts02", cost);
    }

    private void OnGreenButtonClicked()
    {
        HidePopup();
        mShop.popupShopPrizeDetailWidget.SetView(shopItemData, currentSelectCount, currentPayItemCount);
    }
}
