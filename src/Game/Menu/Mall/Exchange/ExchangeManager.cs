using Vantrel.Records;

namespace Menu;

/// <summary>Hands out the screens of the exchange.</summary>
public class ExchangeManager : MallScreens, IService
{
    public ExchangeTopWidget exchangeTopWidget => field ??= new(this);
    public PopupExchangePrizeListWidget popupExchangePrizeListWidget => field ??= new(this);
    public PopupExchangePrizeDetailWidget popupExchangePrizeDetailWidget => field ??= new(this);

    public virtual void Trade(int exchangeItemId, Action onDone, Action onRefused) =>
        Guard.Send(Calls.Exchange, new() { ExchangeItemId = exchangeItemId }, onDone, onRefused);

    /// <summary>After a trade or a refusal. A scene that shows prizes in a list of its own asks for that one.</summary>
    public virtual void ReloadPrizes() => popupExchangePrizeListWidget.Request();

    /// <summary>Makes way for the story of a doll, or comes back after it.</summary>
    public virtual void ShowScene(bool isShown)
    {
        AdventureUtil.SetActiveScene(MenuMall.SceneName, isShown);
        AdventureUtil.SetActiveScene(MenuMall.FieldSceneName, isShown);
        if (isShown)
            ServiceLocator.Require<Vantrel.Media.SoundManager>().PlayMusic(MenuMall.Music);
        else
            popupExchangePrizeListWidget.HidePopup();
    }
}
