using Vantrel.Records;

namespace Menu;

/// <summary>The prizes for an event's medals.</summary>
public class EventReleaseExchangePopup : EventListPopup<ExchangeItemModel>
{
    private const string Window = "mcMissionWin/";

    public EventReleaseExchangePopup(EventReleaseStorage storage)
        : base(storage, "mcPopupExchangeList", Window + "mcScrollParent", Window + "mcBtnClose")
    {
        mcScrollParent.EmptyMessage = "交換できる景品はありません。";
        mcScrollParent.Rows.Add(() => new ExchangeItemPanelWidget(), (cell, prize) => cell.SetData(prize));
        SetNumber(Window + "mcPayItemStatus/txtCount", storage.medalCount);
    }

    public override void Request() =>
        Ask(Calls.GetEventExchangeItemInfo, answer => SetView(answer.ExchangeItemListList.FirstOrDefault()));

    private void SetView(ExchangeItemInfo? exchange)
    {
        int held = Storage.medalCount = exchange?.CurrentItemCount ?? Storage.medalCount;
        SetNumber(Window + "mcPayItemStatus/txtCount", held);
        var prizes = exchange?.ExchangeItemListList.Select(prize => new ExchangeItemModel(prize, held, exchange.IconId, false));
        mcScrollParent.Show(prizes ?? []);
    }
}
