/*
 * Serves the shop and the exchange, which differ in currency but share the same offers. Listings
 * go through OfferRecords, while Buy and Exchange look the offer up with Find, let the account's
 * OfferBook check, charge and hand over, and then announce what happened. The top screens only
 * need a greeting, chosen by what the OfferBook says is restocked, limited or new.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>The shop, which takes gems, and the exchange, which takes every other currency.</summary>
internal sealed class OfferCalls : ICalls
{
    /// <summary>
    /// Only kind and id matter when this is compared with a cost; the count of 1 does not.
    /// </summary>
    private static readonly Item sGems = Item.Gems(1);
    private static readonly Item sMedals = new(GenericItemType.Ico_Main, (int)ExchangePaymentItemId.ASTRO);
    private static readonly Item sCoins = new(GenericItemType.Ico_Main, (int)ExchangePaymentItemId.ARCHIVE);

    public void Register(Api api)
    {
        api.On(Calls.GetShopTop, ShopTop);
        api.On(Calls.GetShopItemList, OfferRecords.Shop);
        api.On(Calls.Buy, Buy).Once();
        api.On(Calls.GetExchangeTop, ExchangeTop);
        api.On(
            Calls.GetExchangeItemInfo,
            (account, asked) => OfferRecords.Exchange(account, CurrencyOf((ExchangeType)asked.ExchangeType), asked.ExchangeType)
        );
        api.On(Calls.Exchange, Exchange).Once();
    }

    /// <summary>
    /// An unknown type in a request ends here as a refusal, before any list is built.
    /// </summary>
    private static Item CurrencyOf(ExchangeType type) =>
        type switch
        {
            ExchangeType.ASTRO => sMedals,
            ExchangeType.ARCHIVE => sCoins,
            _ => throw new Refused("その交換所はありません。"),
        };

    private static ShopTopInfoGenerator ShopTop(Account account)
    {
        // Restocked needs an offer that was taken before and has its full limit again; one never
        // bought does not count.
        var book = account.Get<OfferBook>();
        return new()
        {
            Message = Greetings.Draw(
                account,
                MallArea.Shop,
                (GreetingTopic.Restocked, book.For(sGems).Any(book.IsRestocked)),
                (GreetingTopic.Limited, book.For(sGems).Any(offer => offer.Open != null && book.Left(offer) > 0))
            ),
        };
    }

    private static ExchangeTopInfoGenerator ExchangeTop(Account account)
    {
        // Only the offers for medals are searched for news; those for coins do not influence the
        // greeting.
        var book = account.Get<OfferBook>();
        return new()
        {
            TopMessage = Greetings.Draw(
                account,
                MallArea.Exchange,
                (GreetingTopic.Restocked, book.For(sMedals).Any(book.IsRestocked)),
                (GreetingTopic.NewDoll, book.For(sMedals).Any(offer => OfferRecords.IsNewDoll(account, offer)))
            ),
            AstroExchangeInfo = Info(ExchangeType.ASTRO),
            ArchiveExchangeInfo = Info(ExchangeType.ARCHIVE),
        };

        ExchangeInfoGenerator Info(ExchangeType type) =>
            new()
            {
                ExchangeType = (int)type,
                ExchangeName = account.World.Describe(CurrencyOf(type)).Name,
                IconId = CurrencyOf(type).Id,
            };
    }

    private static void Buy(Account account, UpLink_ShopCartData asked)
    {
        // Take throws when it refuses, so Bought is announced only after a completed purchase.
        account.Get<OfferBook>().Take(Find(account, asked.ShopItemId, isForGems: true), asked.Count);
        account.Announce(Happened.Bought, asked.ShopItemId, asked.Count);
    }

    private static void Exchange(Account account, UpLink_ExchangeCartData asked)
    {
        // The exchange hands over one piece per request.
        account.Get<OfferBook>().Take(Find(account, asked.ExchangeItemId, isForGems: false), 1);
        account.Announce(Happened.Exchanged, asked.ExchangeItemId);
    }

    /// <summary>
    /// An offer priced in gems is found only for Buy, and one in any other currency only for
    /// Exchange. An id from the wrong side is refused just like an unknown one.
    /// </summary>
    private static Offer Find(Account account, int id, bool isForGems) =>
        account.World.Find<Offer>(id) is { } offer && offer.IsPaidIn(sGems) == isForGems
            ? offer
            : throw new Refused("その商品はありません。");
}
