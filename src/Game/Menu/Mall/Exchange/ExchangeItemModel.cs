using Vantrel.Records;

namespace Menu;

/// <summary>A prize as it looks to a player who holds so much of its currency.</summary>
/// <param name="isDateDisplay">True hides the date.</param>
public record ExchangeItemModel(ExchangeItemData exchangeItemData, int currentItemCount, int payItemId, bool isDateDisplay)
{
    /// <summary>Stands for a prize that is still to come.</summary>
    public ExchangeItemModel()
        : this(new ExchangeItemData(), 0, 0, false) { }

    public bool isSoldOutVisible => exchangeItemData.CurrentExchange < 1;
    public bool isPnlMaskVisible => isSoldOutVisible || currentItemCount < exchangeItemData.Price;
    public string strLimitTime => OfferPanelWidget.LimitTimeText(isDateDisplay ? null : exchangeItemData.EndAt);
    public string strCount => OfferPanelWidget.CountText(exchangeItemData.CurrentExchange, exchangeItemData.MaxExchangeLimit);
}

/// <summary>A prize that is a piece of clothing, with its values.</summary>
public sealed record AvatarExchangeItemModel(
    AvatarExchangeItemData piece,
    int currentItemCount,
    int payItemId,
    bool isDateDisplay
) : ExchangeItemModel(piece, currentItemCount, payItemId, isDateDisplay)
{
    public int atk => piece.Atk;
    public int def => piece.Def;
    public int type => piece.Type;
    public string quality => piece.Quality;
}
