/*
 * Asks for a last confirmation of a purchase and then sends it. SetView stores the item and count
 * that the count popup settled on and shows the gems before anything is spent. Request sends those
 * stored values. Whether the server accepts or refuses, the popup hides and the shop list is
 * requested again, after a purchase by way of a message.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The last question before a purchase, and the purchase.</summary>
public class PopupShopPrizeDetailWidget : MallPopup
{
    private const string Window = "mcPopupWin/";

    private readonly ShopManager mShop;
    private readonly ShopItemPanelWidget mShopItemPanelWidget = new(OfferPanelWidget.InQuestion);
    private ShopItemData mShopItemData = new();
    private int mSelectCount;

    public PopupShopPrizeDetailWidget(ShopManager shop)
        : base("mcPopupSmall03", shop)
    {
        mShop = shop;
        Bind<FrameImage>(Window + "mcPnl01Position").AddChild(mShopItemPanelWidget);
        ShowCurrency(Bind<FrameImage>(Window + "mcTotalMoney01/mc00IconMoney_Img"), ShopManager.GemItemId);
        Bind<ButtonWidget>(Window + "Btn_Double00/mcRedBtn").OnButtonClickedCallback += _ => ClosePopup();
        BindButton(Window + "Btn_Double00/mcGreenBtn", SystemSound.Confirm, Request);
    }

    public void SetView(ShopItemData item, int count, int gems)
    {
        mShopItemData = item;
        mSelectCount = count;
        SetText(Window + "txtMessege", $"こちらのアイテムを{count}個\n購入します。よろしいですか？");
        SetText(Window + "txtCounts01", $"-{count * item.Price}");
        // What would be left after paying: 500 gems less 3 pieces at 50 gives 350. The count popup
        // has already ruled out a result below zero.
        SetNumber(Window + "txtCounts02", gems - count * item.Price);
        mShopItemPanelWidget.Display(item);
        OpenPopup();
    }

    /// <summary>
    /// Sends only the item's id and the count. SetView must have run first, or the blank initial
    /// item would be sent.
    /// </summary>
    public void Request() =>
        Guard.Send(Calls.Buy, new() { ShopItemId = mShopItemData.ShopItemId, Count = mSelectCount }, OnBought, OnRefused);

    /// <summary>
    /// Reopens the count popup without SetView, so the count chosen there is kept.
    /// </summary>
    protected override void GoToPrePopup() => mShop.popupShopPrizeAdvancedWidget.OpenPopup();

    private void OnBought()
    {
        HidePopup();
        Messages.Show("アイテムの購入", "アイテムを購入しました", mShop.popupShopPrizeListWidget.Request);
    }

    private void OnRefused()
    {
        HidePopup();
        mShop.popupShopPrizeListWidget.Request();
    }
}
