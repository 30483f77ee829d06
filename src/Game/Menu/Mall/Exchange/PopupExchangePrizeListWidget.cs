/*
 * Fetches the prizes for the chosen exchange type and turns the answer into rows. The caller sets
 * exchangeType and payItemId before Request; the first goes out with the call, the second is read
 * when the answer arrives. Both stay set, so a later Request, as after a trade, loads the same
 * list again.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>The prizes for medals, or those for coins.</summary>
public class PopupExchangePrizeListWidget : OfferListPopup<ExchangeItemModel>
{
    private readonly ExchangeManager mExchange;

    public PopupExchangePrizeListWidget(ExchangeManager exchange)
        : base("mcPopupExchanges", exchange)
    {
        mExchange = exchange;
        // Clothing models get the cell with the ready-made look, other prizes the written one.
        mcScrollParent.Rows.Add(
            () => new AvatarExchangeItemPanelWidget(),
            (cell, prize) => cell.SetData(prize),
            prize => prize is AvatarExchangeItemModel
        );
        mcScrollParent.Rows.Add(() => new ExchangeItemPanelWidget(), (cell, prize) => cell.SetData(prize));
    }

    public ExchangeType exchangeType { get; set; }
    public ExchangePaymentItemId payItemId { get; set; }

    public override void Request() =>
        Guard.Send(Calls.GetExchangeItemInfo, new() { ExchangeType = (int)exchangeType }, SetView, OnRefused);

    protected override void GoToPrePopup() => mExchange.exchangeTopWidget.Open();

    private void SetView(ExchangeItemInfo response)
    {
        int currency = (int)payItemId;
        int held = response.CurrentItemCount;
        // Archive prizes show no end date, even if the server sends one.
        bool hidesDates = payItemId == ExchangePaymentItemId.ARCHIVE;
        ShowCurrency(Bind<FrameImage>("mcPopupWin/mcPayItemIcon"), currency);
        SetView(
            currency,
            held,
            response.ExchangeItemListList.Select(prize => new ExchangeItemModel(prize, held, currency, hidesDates))
        );
    }
}
