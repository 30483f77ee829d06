/*
 * Fetches the shop's items together with the player's gems and lists them as panels. Each row
 * carries the gem total along with its item, since the panel passes both to the count popup when
 * tapped. A purchase ends by calling Request again, which renews the remaining counts and the
 * gems.
 */
using Vantrel.Records;

namespace Menu;

/// <summary>An item of the shop, and the gems that the player holds.</summary>
public sealed record ShopItemScrollReferenceModel(ShopItemData shopItemData, int currentPayItemCount);

/// <summary>What can be bought for gems.</summary>
public class PopupShopPrizeListWidget : OfferListPopup<ShopItemScrollReferenceModel>
{
    private readonly ShopManager mShop;

    public PopupShopPrizeListWidget(ShopManager shop)
        : base("mcPopupShop", shop)
    {
        mShop = shop;
        SetPopupTitle("アイテム購入");
        mcScrollParent.Rows.Add(
            () => new ShopItemPanelWidget(),
            (cell, offer) => cell.SetInformation(offer.shopItemData, offer.currentPayItemCount)
        );
    }

    public override void Request() =>
        Guard.Send(
            Calls.GetShopItemList,
            response =>
            {
                // Read once, so the total shown by the popup and the one in each row agree.
                int gems = response.CurrentItemCount;
                SetView(
                    ShopManager.GemItemId,
                    gems,
                    response.ShopItemListList.Select(item => new ShopItemScrollReferenceModel(item, gems))
                );
            },
            OnRefused
        );

    protected override void GoToPrePopup() => mShop.shopTopWidget.Request();
}
