/*
 * Shows one prize with its price and what would be left, and trades for it on the green button.
 * SetView must come first, as Request and the steps after it work on the prize stored there. A
 * refusal closes the popup and reloads the prizes; a success shows a message, and the rest waits
 * until that is closed. ExchangeManager does the trade, the reload and the switching of scenes, so
 * a derived manager can change them.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Asks whether one piece of a prize is to be taken, takes it, and sees to what follows.</summary>
public class PopupExchangePrizeDetailWidget : MallPopup
{
    private const string Window = "mcPopupWin/";

    private readonly ExchangeManager mExchange;
    private readonly ExchangeItemPanelWidget mExchangeItemPanelWidget = new(OfferPanelWidget.InQuestion);
    private ExchangeItemData mExchangeItemData = new();

    public PopupExchangePrizeDetailWidget(ExchangeManager exchange)
        : base("mcPopupExchangeDetail", exchange)
    {
        mExchange = exchange;
        Bind<FrameImage>(Window + "mcPnl01Position").AddChild(mExchangeItemPanelWidget);
        BindBackButton(Window + "Btn_Double00/mcRedBtn");
        BindButton(Window + "Btn_Double00/mcGreenBtn", SystemSound.Confirm, Request);
    }

    public void SetView(ExchangeItemModel prize)
    {
        mExchangeItemData = prize.exchangeItemData;
        ShowCurrency(Bind<FrameImage>(Window + "mcTotalMoney01/mc00IconMoney_Img"), prize.payItemId);
        SetText(Window + "txtCount", "1個");
        SetNumber(Window + "txtCounts01", mExchangeItemData.Price);
        // What remains after the trade: 120 held at a price of 50 shows 70.
        SetNumber(Window + "txtCounts02", prize.currentItemCount - mExchangeItemData.Price);
        mExchangeItemPanelWidget.SetData(prize);
        mExchangeItemPanelWidget.SetDisable(false);
        OpenPopup();
    }

    public void Request() => mExchange.Trade(mExchangeItemData.ExchangeItemId, OnExchanged, OnRefused);

    private void OnExchanged()
    {
        HidePopup();
        Messages.Show("交換確認", $"{mExchangeItemData.Name}を1個\n交換しました。", OnCommonPopupClosed);
    }

    private void OnRefused()
    {
        HidePopup();
        mExchange.ReloadPrizes();
    }

    private void OnCommonPopupClosed()
    {
        var kind = (GenericItemType)mExchangeItemData.IconType;
        Bars.Refresh();
        if (kind == GenericItemType.Stamp)
            Vantrel.Chat.Uplink_Chat_GetUnlockStampSetList.Send();
        // Both branches end in a single reload. For a doll with a story it waits until the story
        // is over and the mall is shown again; otherwise it follows at once.
        if (kind == GenericItemType.Cha_Icon_c && mExchangeItemData.PlayDollAdv == 1)
            MeetDoll();
        else
            mExchange.ReloadPrizes();
    }

    private void MeetDoll() =>
        AdventureUtil.StartDollAdventure(
            [mExchangeItemData.IconId],
            () => mExchange.ShowScene(false),
            () =>
            {
                mExchange.ShowScene(true);
                mExchange.ReloadPrizes();
            }
        );
}
