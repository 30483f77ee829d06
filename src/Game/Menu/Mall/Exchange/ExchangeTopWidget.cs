/*
 * Opens the prize list for one of two currencies. The greeting and the way home come from
 * MallAreaTop, which gets its line through AskForComment; each button leads to OpenList, which
 * hides this screen and hands over to the shared PopupExchangePrizeListWidget.
 */
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The counter of the exchange, with a button for each of its currencies.</summary>
public class ExchangeTopWidget : MallAreaTop
{
    private const string ForMedals = "アストロメダルで交換";
    private const string ForCoins = "アーカイブコインで交換";

    private readonly ExchangeManager mExchange;

    public ExchangeTopWidget(ExchangeManager exchange)
        : base("mcExchange")
    {
        mExchange = exchange;
        BindButton("mcBtn00/mcBtn", SystemSound.Confirm, OnCoinButtonClicked).SetText("txtButton", ForMedals);
        BindButton("mcBtn01/mcBtn", SystemSound.Confirm, OnLimitedButtonClicked).SetText("txtButton", ForCoins);
    }

    public void OnCoinButtonClicked() => OpenList(ForMedals, ExchangeType.ASTRO, ExchangePaymentItemId.ASTRO);

    public void OnLimitedButtonClicked() => OpenList(ForCoins, ExchangeType.ARCHIVE, ExchangePaymentItemId.ARCHIVE);

    protected override void AskForComment(Action<string> onAnswer, Action onRefused) =>
        mExchange.Guard.Send(Calls.GetExchangeTop, top => onAnswer(top.TopMessage), onRefused);

    /// <summary>
    /// One popup serves both currencies, so title, type and currency are all set anew, and before
    /// Request, which reads the type as it sends.
    /// </summary>
    private void OpenList(string title, ExchangeType type, ExchangePaymentItemId currency)
    {
        Close();
        var list = mExchange.popupExchangePrizeListWidget;
        list.SetPopupTitle(title);
        list.exchangeType = type;
        list.payItemId = currency;
        list.Request();
    }
}
