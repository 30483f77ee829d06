/*
 * Turns the offers open for a currency into the rows that the shop and the exchange send.
 * OfferCalls chooses the currency; OfferBook supplies the offers, what is left of each and when
 * that changes. Nothing is altered here, so a list can be built at any time.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>Writes offers as the lists of shops and exchanges show them.</summary>
internal static class OfferRecords
{
    public static ShopItemInfoGenerator Shop(Account account) =>
        new()
        {
            CurrentItemCount = account.Count(Item.Gems(1)),
            ShopItemList = [.. account.Get<OfferBook>().For(Item.Gems(1)).Select(offer => ShopItem(account, offer))],
        };

    /// <summary>
    /// The type is only passed through to the answer and its rows, so the caller must give the
    /// currency that belongs to it.
    /// </summary>
    public static ExchangeItemInfoGenerator Exchange(Account account, Item currency, int exchangeType) =>
        new()
        {
            CurrentItemCount = account.Count(currency),
            ExchangeItemList = [.. account.Get<OfferBook>().For(currency).Select(offer => Prize(account, offer, exchangeType))],
            ExchangeType = exchangeType,
            IconId = currency.Id,
        };

    /// <summary>
    /// Shared by the exchange's greeting and its rows, so both agree on what is new: a doll of
    /// which the account has none.
    /// </summary>
    public static bool IsNewDoll(Account account, Offer offer) =>
        offer.Goods.Kind == GenericItemType.Cha_Icon_c && account.Count(offer.Goods) == 0;

    /// <summary>
    /// CurrentExchange is what can still be taken, not what was: with a limit of 5 and 2 taken in
    /// this period it is 3. Sold-out offers stay listed with 0.
    /// </summary>
    private static ShopItemDataGenerator ShopItem(Account account, Offer offer) =>
        new()
        {
            ShopItemId = offer.Id,
            ShopItemType = (int)offer.Label,
            IconId = offer.Goods.Id,
            IconType = (int)offer.Goods.Kind,
            Name = account.World.NameOf(offer.Goods),
            Price = offer.Cost.Count,
            Description = account.World.Describe(offer.Goods).Text,
            CurrentExchange = account.Get<OfferBook>().Left(offer),
            MaxExchangeLimit = offer.Limit,
            EndAt = account.Get<OfferBook>().EndOf(offer),
        };

    /// <summary>
    /// EndAt is the refill or the end of the offer, whichever is earlier, as in the shop.
    /// </summary>
    private static ExchangeItemDataGenerator Prize(Account account, Offer offer, int exchangeType) =>
        new()
        {
            ExchangeType = exchangeType,
            ExchangeItemId = offer.Id,
            ExchangeItemType = (int)offer.Label,
            IconId = offer.Goods.Id,
            IconType = (int)offer.Goods.Kind,
            Name = account.World.NameOf(offer.Goods),
            Price = offer.Cost.Count,
            Description = account.World.Describe(offer.Goods).Text,
            CurrentExchange = account.Get<OfferBook>().Left(offer),
            MaxExchangeLimit = offer.Limit,
            EndAt = account.Get<OfferBook>().EndOf(offer),
            PlayDollAdv = IsNewDoll(account, offer) ? 1 : 0,
        };
}
