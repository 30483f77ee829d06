/*
 * Shows the shop's entry screen with its server-sent comment and leads to the list of items. The
 * screen closes first, then the list is requested, and going back from the list requests this
 * screen again.
 */
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The counter of the shop.</summary>
public class ShopTopWidget : MallAreaTop
{
    private readonly ShopManager mShop;

    public ShopTopWidget(ShopManager shop)
        : base("mcShop")
    {
        mShop = shop;
        BindButton("mcPrizeBtn", SystemSound.Confirm, OnPrizeButtonClicked);
    }

    public void OnPrizeButtonClicked()
    {
        Close();
        mShop.popupShopPrizeListWidget.Request();
    }

    protected override void AskForComment(Action<string> onAnswer, Action onRefused) =>
        mShop.Guard.Send(Calls.GetShopTop, top => onAnswer(top.Message), onRefused);
}
