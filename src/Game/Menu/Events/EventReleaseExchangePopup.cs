/*
 * Lists what an event's medals buy and how many of them the player holds. Opening or reloading it
 * runs Request, whose answer SetView turns into the count and the rows, keeping the count in the
 * storage as well. Each row is an EventExchangeItemPanelWidget, which loads the medal's picture by
 * its id.
 */
using Vantrel.Assets;
using Vantrel.Gui;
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
        mcScrollParent.Rows.Add(() => new EventExchangeItemPanelWidget(), (cell, prize) => cell.SetData(prize));
        // The last known count stands here until the server's answer replaces it.
        SetNumber(Window + "mcPayItemStatus/txtCount", storage.medalCount);
    }

    public override void Request() =>
        Ask(Calls.GetEventExchangeItemInfo, answer => SetView(answer.ExchangeItemListList.FirstOrDefault()));

    private void SetView(ExchangeItemInfo? exchange)
    {
        // An answer without an exchange leaves the count as it was and shows an empty list.
        int held = exchange?.CurrentItemCount ?? Storage.medalCount;
        Storage.medalCount = held;
        SetNumber(Window + "mcPayItemStatus/txtCount", held);
        var prizes = exchange?.ExchangeItemListList.Select(prize => new ExchangeItemModel(prize, held, exchange.IconId, false));
        mcScrollParent.Show(prizes ?? []);
    }
}

/// <summary>
/// The mall's cell of a prize. The medal beside its price is a picture, since each event may have one of its own.
/// </summary>
public class EventExchangeItemPanelWidget : ExchangeItemPanelWidget
{
    private const int SlotSize = 44;
    private const int MedalSize = 36;

    /// <summary>
    /// Half of 44 puts the sprite at 22 on both axes, the middle of the slot.
    /// </summary>
    public EventExchangeItemPanelWidget() =>
        mcPnlBase.Bind<FrameImage>("mcItemIcon").AddChild(new SpriteWidget { Position = new Vector2(SlotSize / 2f) });

    protected override void ShowCurrency(Widget holder, int itemId) =>
        holder.ShowPicture(done => ResourceManager.Instance.GetExchangeItemIconAsync(itemId, done), size: MedalSize);
}
