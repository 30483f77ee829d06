using Vantrel.Records;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>All that an account holds as a number. <see cref="Trade"/> is what changes it.</summary>
internal sealed class Purse(Account account) : ISubject
{
    /// <summary>Enough for an event's doll and its stamps.</summary>
    private const int FirstMedals = 3_000;

    private static readonly Item sGem = Item.Gems(1);

    public Dictionary<GenericItemType, Dictionary<int, int>> Counts { get; } = [];

    /// <summary>The share of the gems that is spent last.</summary>
    public int PaidGems { get; private set; }
    public int FreeGems => this[sGem] - PaidGems;

    /// <summary>How many there are of an item, whatever its own count.</summary>
    public int this[Item item]
    {
        get => Counts.GetValueOrDefault(item.Kind)?.GetValueOrDefault(item.Id) ?? 0;
        set
        {
            Counts.TryAdd(item.Kind, []);
            Counts[item.Kind][item.Id] = value;
            PaidGems = Math.Min(PaidGems, this[sGem]);
        }
    }

    public static bool Holds(Item item) =>
        item.Kind is GenericItemType.Ico_Main or (>= GenericItemType.Ico_Food and <= GenericItemType.Cha_Icon_d);

    public void Begin()
    {
        if (account.Beginning == Beginning.Ready)
            Stock(materials: 10, others: 3, gems: 1_000, money: 20_000, points: 500, coins: 100);
        if (account.Beginning != Beginning.Veteran)
            return;
        Stock(materials: 200, others: 30, gems: 6_000, money: 2_000_000, points: 5_000, coins: 300);
        PaidGems = 1_000;
        this[account.World.ParseItem("rainbowKey")] = 0; // even he has an awakening left to work for
        foreach (var (index, doll) in account.World.All<Doll>().Index().Where(doll => doll.Index % 6 != 5))
            this[Item.Star(doll.Id)] = 1 + index * 3 % 7;
    }

    private void Stock(int materials, int others, int gems, int money, int points, int coins)
    {
        foreach (var goods in account.World.All<Goods>())
        {
            // Medals, coins and points are told from potions and tickets by how many one may hold.
            int count =
                goods.Kind != GenericItemType.Ico_Main ? materials
                : goods.Limit > Goods.UsualLimit ? points
                : others;
            this[goods.Times(1)] = Math.Min(count, goods.Limit);
        }
        this[sGem] = gems;
        this[Item.Money(1)] = money;
        this[Item.WheelTicket] = 5;
        this[Item.VipKey] = 2;
        this[new Item(GenericItemType.Ico_Main, (int)ExchangePaymentItemId.ARCHIVE)] = coins;
        foreach (var festival in account.World.All<Festival>())
            this[festival.Medal] = FirstMedals;
    }
}
