/*
 * Carries out the mall's prize trades for an event and passes a reload on to the event's exchange
 * popup. Trade takes the event's id from the storage, so callers give just the prize's id.
 */
using Vantrel.Records;

namespace Menu;

/// <summary>Lets the mall's question about a prize trade for an event's medals.</summary>
public class EventExchangeManager(EventReleaseStorage storage) : ExchangeManager
{
    public override void Trade(int exchangeItemId, Action onDone, Action onRefused) =>
        Guard.Send(
            Calls.EventExchange,
            new() { EventId = storage.EventIdGenerator.EventId, ExchangeItemId = exchangeItemId },
            onDone,
            onRefused
        );

    public override void ReloadPrizes() => storage.eventReleaseExchangePopup.Request();

    public override void ShowScene(bool isShown)
    {
        AdventureUtil.SetActiveScene(EventRelease.SceneName, isShown);
        AdventureUtil.SetActiveScene(storage.FieldSceneName, isShown);
        // Hiding the scene also closes the exchange popup, and showing it again does not reopen it
        // here.
        if (isShown)
            EventRelease.PlayMusic();
        else
            storage.eventReleaseExchangePopup.ClosePopup();
    }
}
