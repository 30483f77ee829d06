/*
 * Holds the two cells that an exchange list can show: one that writes out name, price, limits and
 * currency, and one for clothing, which just sets whether it can be pressed. Both keep the model
 * last given to SetData, and a click hands that model to the detail popup of the registered
 * ExchangeManager. Lists fill them through IBaseScrollViewItem, whose untyped SetData casts, so
 * anything but an ExchangeItemModel throws.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>
/// A prize in any scene. One that can be had opens the question of the registered <see cref="ExchangeManager"/>.
/// </summary>
public class ExchangeItemPanelWidget(string path = OfferPanelWidget.InList) : OfferPanelWidget(path), IBaseScrollViewItem
{
    private ExchangeItemModel mModel = new();

    public void SetData(ExchangeItemModel model)
    {
        mModel = model;
        var prize = model.exchangeItemData;
        ShowOffer(
            Icon.Item(prize.IconType, prize.IconId),
            prize.Name,
            prize.Price,
            prize.Description,
            model.strLimitTime,
            model.strCount,
            label: 0
        );
        ShowCurrency(mcPnlBase.Bind<FrameImage>("mcItemIcon"), model.payItemId);
        ShowMask(model.isPnlMaskVisible, model.isSoldOutVisible);
    }

    public override void OnButtonClick() =>
        ServiceLocator.Require<ExchangeManager>().popupExchangePrizeDetailWidget.SetView(mModel);

    void IBaseScrollViewItem.SetData(object reference) => SetData((ExchangeItemModel)reference);

    protected virtual void ShowCurrency(Widget holder, int itemId) => MallPopup.ShowCurrency(holder, itemId);
}

/// <summary>The same for a piece of clothing; its symbol has all of its look.</summary>
public class AvatarExchangeItemPanelWidget : FrameImage, IBaseScrollViewItem
{
    private readonly ButtonWidget mPanelBase;
    private ExchangeItemModel mModel = new();

    public AvatarExchangeItemPanelWidget()
        : base($"{MallPopup.SwfName}:mcSalonPnl00") => mPanelBase = BindButton("mcPnlBase", SystemSound.Open, OnButtonClick);

    public void SetData(ExchangeItemModel model)
    {
        mModel = model;
        // A prize that is sold out or dearer than what the player holds takes no touches: with 30
        // held and a price of 50 the mask counts as visible and the button is off.
        SetDisable(!model.isPnlMaskVisible);
    }

    /// <summary>
    /// True switches the button on and false switches it off, whatever the name suggests.
    /// </summary>
    public void SetDisable(bool takesTouches)
    {
        mPanelBase.MouseEnabled = takesTouches;
        mPanelBase.IsButtonEnabled = takesTouches;
    }

    public void OnButtonClick() => ServiceLocator.Require<ExchangeManager>().popupExchangePrizeDetailWidget.SetView(mModel);

    void IBaseScrollViewItem.SetData(object reference) => SetData((ExchangeItemModel)reference);
}
