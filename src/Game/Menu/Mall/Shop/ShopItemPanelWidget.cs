using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>An item of the shop. One that is too dear can still be looked at; the choice of the count says so.</summary>
public class ShopItemPanelWidget : OfferPanelWidget
{
    private ShopItemData mShopItemData = new();
    private int mCurrentPayItemCount;

    public ShopItemPanelWidget(string path = InList)
        : base(path) => MallPopup.ShowCurrency(mcPnlBase.Bind<FrameImage>("mcItemIcon"), ShopManager.GemItemId);

    public void SetInformation(ShopItemData item, int gems)
    {
        mShopItemData = item;
        mCurrentPayItemCount = gems;
        ShowOffer(
            Icon.Item(item.IconType, item.IconId),
            item.Name,
            item.Price,
            item.Description,
            LimitTimeText(item.EndAt),
            CountText(item.CurrentExchange, item.MaxExchangeLimit),
            item.ShopItemType
        );
        bool isSoldOut = item.CurrentExchange < 1;
        ShowMask(isSoldOut, isSoldOut);
    }

    /// <summary>Only shows the item, as in a question.</summary>
    public void Display(ShopItemData item)
    {
        SetInformation(item, 0);
        SetDisable(false);
    }

    public override void OnButtonClick() =>
        ServiceLocator.Require<ShopManager>().popupShopPrizeAdvancedWidget.SetView(mShopItemData, mCurrentPayItemCount);
}
