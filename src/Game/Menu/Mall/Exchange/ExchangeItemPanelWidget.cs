using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>
/// A prize in any scene. One that can be had opens the question of the registered <see cref="ExchangeManager"/>.
/// </summary>
public class ExchangeItemPanelWidget(string path = OfferPanelWidget.InList) : OfferPanelWidget(path)
{
    private ExchangeItemModel? mModel;

    public void SetData(ExchangeItemModel model)
    {
        var prize = (mModel = model).exchangeItemData;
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
        ServiceLocator.Require<ExchangeManager>().popupExchangePrizeDetailWidget.SetView(mModel!);

    protected virtual void ShowCurrency(Widget holder, int itemId) => MallPopup.ShowCurrency(holder, itemId);
}
