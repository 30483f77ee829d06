using Vantrel.Records;

namespace Menu;

/// <summary>What can be bought for gems.</summary>
public class PopupShopPrizeListWidget : OfferListPopup<ShopItemData>
{
    private readonly ShopManager mShop;
    private int mGems;

    public PopupShopPrizeListWidget(ShopManager shop)
        : base("mcPopupShop", shop)
    {
        mShop = shop;
        SetPopupTitle("アイテム購入");
        mcScrollParent.Rows.Add(() => new ShopItemPanelWidget(), (cell, item) => cell.SetInformation(item, mGems));
    }

    public override void Request() =>
        Guard.Send(
            Calls.GetShopItemList,
            response =>
            {
                mGems = response.CurrentItemCount;
                SetView(ShopManager.GemItemId, mGems, response.ShopItemListList);
            },
            OnRefused
        );

    protected override void GoToPrePopup() => mShop.shopTopWidget.Request();
}
