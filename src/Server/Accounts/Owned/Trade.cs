using Vantrel.Server.Worlds;
using static Vantrel.Records.GenericItemType;

namespace Vantrel.Server.Accounts;

/// <summary>What became of a granted item.</summary>
internal enum Outcome
{
    New,

    /// <summary>A further copy of a film or of clothes; a doll that became its star; a part that became money.</summary>
    Duplicate,
    Boxed,
}

/// <summary>
/// An item that was granted. A doll, a film or clothes have their owned number, unless they are in the present box.
/// </summary>
internal readonly record struct Granted(Item Item, Outcome Outcome, int Number = 0);

/// <summary>Paying and granting: nothing else changes a count or adds an owned thing.</summary>
internal static class Trade
{
    private const string Overflow = "所持上限を超えたアイテムです。";

    /// <summary>For a number of pieces that a request names: one below 1, or too large, is refused.</summary>
    public static Item Times(this Item item, int factor) =>
        factor >= 1 && (long)item.Count * factor <= int.MaxValue
            ? item with
            {
                Count = item.Count * factor,
            }
            : throw Refused.BadCount();

    /// <summary>How many the account has of an item, whatever the item's own count.</summary>
    public static int Count(this Account account, Item item) =>
        item.Kind switch
        {
            _ when Purse.Holds(item) => account.Get<Purse>()[item],
            Cha_Icon_c => account.Get<Dolls>().Find(item.Id) == null ? 0 : 1,
            Fil_l or Fil_s => account.Get<Films>().All.Count(film => film.FilmId == item.Id),
            Ico_Avater => account.Get<Wardrobe>().Clothes.Count(piece => piece.ClothesId == item.Id),
            _ => account.Get<Wardrobe>().Has(item) ? 1 : 0,
        };

    /// <summary>How many of an item could be granted before the rest would go to the present box.</summary>
    public static int Room(this Account account, Item item) =>
        Math.Max(
            0,
            item.Kind switch
            {
                _ when Purse.Holds(item) => account.World.Limit(item) - account.Count(item),
                Fil_l or Fil_s => Films.Limit - account.Get<Films>().All.Count,
                Ico_Avater => Wardrobe.Limit - account.Get<Wardrobe>().Clothes.Count,
                Cha_Icon_c => account.Room(Item.Star(item.Id)) + 1 - account.Count(item),
                _ => int.MaxValue,
            }
        );

    /// <summary>What an item comes as: a doll who is there already becomes her star.</summary>
    public static Item AsReceived(this Account account, Item item) =>
        item.Kind == Cha_Icon_c && account.Count(item) > 0 ? Item.Star(item.Id, item.Count) : item;

    /// <summary>Takes all of the items or refuses and takes none. Free gems go before paid ones.</summary>
    public static void Pay(this Account account, params IReadOnlyList<Item> costs)
    {
        var purse = account.Get<Purse>();
        foreach (var cost in costs)
        {
            if (!Purse.Holds(cost))
                throw new ArgumentException($"One cannot pay with {cost}.");
            if (cost.Count < 1)
                throw Refused.BadCount();
            long sum = costs.Where(other => other.Kind == cost.Kind && other.Id == cost.Id).Sum(other => (long)other.Count);
            if (sum > purse[cost])
                throw Refused.Lacking(account.World.Describe(cost).Name);
        }
        foreach (var cost in costs)
            purse[cost] -= cost.Count;
        foreach (var cost in costs)
            account.Announce(Happened.ItemPaid, cost.Id, cost.Count, cost.Kind);
    }

    /// <summary>
    /// Gives the items and tells in their order what became of them: film by film and piece by piece, and apart what did not
    /// fit and went to the present box.
    /// </summary>
    public static List<Granted> Grant(this Account account, params IReadOnlyList<Item> items)
    {
        var results = new List<Granted>();
        foreach (var item in items)
        {
            // An id without a row would break every list that shows it from then on.
            account.World.Describe(item);
            for (int left = item.Count; left > 0; left -= results[^1].Item.Count)
                results.Add(GrantSome(account, item with { Count = left }));
        }
        return results;
    }

    private static Granted GrantSome(Account account, Item item)
    {
        var one = item with { Count = 1 };
        var outcome = account.Count(item) == 0 ? Outcome.New : Outcome.Duplicate;
        switch (item.Kind)
        {
            case var _ when Purse.Holds(item):
                int fitting = Math.Min(item.Count, account.World.Limit(item) - account.Count(item));
                if (fitting <= 0)
                    break;
                account.Get<Purse>()[item] += fitting;
                return Announced(account, new(item with { Count = fitting }, Outcome.New));
            case Fil_l or Fil_s:
                if (account.Get<Films>().All.Count >= Films.Limit)
                    break;
                return Announced(account, new(one, outcome, account.Get<Films>().Add(item.Id).Number));
            case Ico_Avater:
                if (account.Get<Wardrobe>().Clothes.Count >= Wardrobe.Limit)
                    break;
                return Announced(account, new(one, outcome, account.Get<Wardrobe>().Add(item.Id, item.Quality).Number));
            case Cha_Icon_c when outcome == Outcome.New:
                return Announced(account, new(one, outcome, account.Get<Dolls>().Add(item.Id).Number));
            case Cha_Icon_c:
                account.Grant(account.AsReceived(item));
                return new(item, outcome, account.Get<Dolls>().Get(item.Id).Number);
            case var _ when outcome == Outcome.New:
                account.Get<Wardrobe>().Add(item);
                return Announced(account, new(one, outcome));
            default:
                account.Grant(Item.Money((int)Math.Min(int.MaxValue, (long)account.World.Describe(item).Price * item.Count)));
                return new(item, outcome);
        }
        account.Get<Presents>().Add(item, Overflow);
        return new(item, Outcome.Boxed);
    }

    private static Granted Announced(Account account, Granted granted)
    {
        account.Announce(Happened.ItemGranted, granted.Item.Id, granted.Item.Count, granted.Item.Kind);
        return granted;
    }
}
