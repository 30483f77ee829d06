using Vantrel.Records;

namespace Vantrel.Server.Menu;

/// <summary>The copies of one facility that a club has. They share a level.</summary>
internal sealed class OwnedFacility
{
    private const int CostPerLevel = 200;

    public int Count { get; set; }
    public int Invested { get; set; }

    public int Level => Enumerable.Range(1, ClubLimits.HighestFacilityLevel).Count(level => CostOf(level) <= Invested);
    public int MissingForNext => Level == ClubLimits.HighestFacilityLevel ? 0 : CostOf(Level + 1) - Invested;
    public int MissingForHighest => CostOf(ClubLimits.HighestFacilityLevel) - Invested;

    /// <summary>In all, from the first level.</summary>
    public static int CostOf(int level) => CostPerLevel * level * (level - 1) / 2;
}

/// <summary>A club's money and facilities.</summary>
internal sealed class ClubHouse
{
    public const int Empty = 0;

    /// <summary>What has to be invested in all for each slot to open.</summary>
    private static readonly int[] sSlotPrices = [0, 0, 20_000, 50_000, 150_000, 500_000];

    public int Money { get; set; }

    /// <summary>By all who have ever been members.</summary>
    public int Invested { get; set; }
    public Dictionary<int, OwnedFacility> Owned { get; } = [];

    /// <summary>The id of the facility in each slot.</summary>
    public int[] Slots { get; } = new int[sSlotPrices.Length];

    public int OpenSlots => sSlotPrices.Count(price => price <= Invested);
    public int NextSlotPrice => sSlotPrices.FirstOrDefault(price => price > Invested);

    /// <summary>By an id from a request: one that the club does not have is refused.</summary>
    public OwnedFacility this[int id] => Owned.GetValueOrDefault(id) ?? throw new Refused("その施設は持っていません。");

    public int Unplaced(int id) => this[id].Count - Slots.Count(placed => placed == id);

    public void Buy(Facility row)
    {
        if (Owned.GetValueOrDefault(row.Id)?.Count >= row.Limit)
            throw new Refused("この施設はこれ以上購入できません。");
        Pay(row.Price);
        Owned.TryAdd(row.Id, new OwnedFacility());
        Owned[row.Id].Count++;
    }

    public void Place(int id, int slot)
    {
        if (slot < 0 || slot >= OpenSlots)
            throw new Refused("そのスロットはまだ使えません。");
        int unplaced = Unplaced(id);
        if (Slots[slot] == id)
            return;
        if (Slots[slot] != Empty)
            throw new Refused("そのスロットにはすでに施設があります。");
        if (unplaced == 0)
            throw new Refused("その施設はすでに設置されています。");
        Slots[slot] = id;
    }

    public void Remove(int id, int slot)
    {
        if (slot < 0 || slot >= Slots.Length || Slots[slot] != id && Slots[slot] != Empty)
            throw new Refused("そのスロットにその施設はありません。");
        Slots[slot] = Empty;
    }

    public void Raise(int id, int amount)
    {
        var facility = this[id];
        if (amount <= 0)
            throw Refused.BadCount();
        if (facility.MissingForHighest == 0)
            throw new Refused("この施設のランクは最大です。");
        int taken = Math.Min(amount, facility.MissingForHighest);
        Pay(taken);
        facility.Invested += taken;
    }

    private void Pay(int price) => Money = price <= Money ? Money - price : throw new Refused("クラブの資金が足りません。");
}
