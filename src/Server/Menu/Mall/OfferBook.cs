using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>How many pieces of an offer were taken in the period that lasts until then.</summary>
internal sealed record TakenOffer(int Count, DateTime Until);

/// <summary>What an account may still take of the offers, wherever they are listed.</summary>
internal sealed class OfferBook(Account account) : ISubject
{
    private static readonly DateTime sNever = new(2099, 12, 31, 23, 59, 0);

    /// <summary>By the offer's id.</summary>
    public Dictionary<int, TakenOffer> Taken { get; } = [];

    private DateTime Now => account.Clock.Now;

    /// <summary>What is on offer for a currency now, sold out or not.</summary>
    public IEnumerable<Offer> For(Item currency) =>
        account.World.All<Offer>().Where(offer => offer.IsPaidIn(currency) && IsOpen(offer));

    public int Left(Offer offer) => IsOwnedPart(offer.Goods) ? 0 : Math.Max(0, offer.Limit - CountTaken(offer));

    public bool IsRestocked(Offer offer) => Taken.ContainsKey(offer.Id) && Left(offer) == offer.Limit;

    /// <summary>When the limit is full again, or the offer over.</summary>
    public DateTime EndOf(Offer offer)
    {
        var clock = account.Clock;
        var refill = offer.Refill switch
        {
            Refill.Day => clock.Today.AddDays(1),
            Refill.Week => clock.ThisWeek.AddDays(7),
            Refill.Month => new DateTime(Now.Year, Now.Month, 1).AddMonths(1),
            _ => sNever,
        };
        return PeriodOf(offer)?.Run(Now, account.FirstDay).End is { } end && end < refill ? end : refill;
    }

    /// <summary>Pays for so many pieces and hands them over, or refuses.</summary>
    public void Take(Offer offer, int count)
    {
        if (!IsOpen(offer))
            throw new Refused("この商品の取り扱いは終了しました。", Refused.Expired);
        if (Left(offer) == 0)
            throw new Refused("この商品は売り切れました。");
        if (count > Left(offer))
            throw Refused.BadCount();
        var goods = offer.Goods.Times(count);
        if (account.Room(goods) < goods.Count && !account.Get<Presents>().HasRoom())
            throw new Refused("これ以上は所持できません。");
        account.Pay(offer.Cost.Times(count));
        account.Grant(goods);
        Taken[offer.Id] = new(CountTaken(offer) + count, EndOf(offer));
    }

    private bool IsOpen(Offer offer) => PeriodOf(offer)?.Includes(Now, account.FirstDay) != false;

    /// <summary>A festival's prizes come and go with it, unless they have dates of their own.</summary>
    private Period? PeriodOf(Offer offer) =>
        offer.Open ?? account.World.All<Festival>().FirstOrDefault(row => offer.IsPaidIn(row.Medal))?.Shown;

    private int CountTaken(Offer offer) => Taken.TryGetValue(offer.Id, out var taken) && Now < taken.Until ? taken.Count : 0;

    /// <summary>A second one would only turn into a little money.</summary>
    private bool IsOwnedPart(Item item) =>
        item.Kind is GenericItemType.Ico_Head or GenericItemType.Ico_Face or GenericItemType.Ico_Voice or GenericItemType.Stamp
        && account.Count(item) > 0;
}
