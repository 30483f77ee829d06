using System.ComponentModel.DataAnnotations;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>What a club's facilities can raise for its members.</summary>
internal enum Yield
{
    QuestMoney,
    PlayerExp,
    DollExp,
    Cheers,
    Yells,
    Station,
}

/// <summary>Something that a club can buy and place. A passive one works in quests, an active one where members meet.</summary>
/// <param name="Text">With {0} for the per cent.</param>
[Table("Menu/Club/facilities")]
internal sealed record Facility(
    [Range(1, 9998)] int Id,
    string Name,
    string Text,
    bool IsActive,
    Yield[] Raises,
    int Price,
    int Percent,
    float PerLevel,
    int Limit = 1
)
{
    public int PercentAt(int level) => Percent + (int)(PerLevel * (level - 1));

    public string TextAt(int level) => Text.Replace("{0}", $"{PercentAt(level)}");
}

/// <summary>Applies the facilities that a player's club has placed.</summary>
internal static class Facilities
{
    public static int Raised(this Account account, Yield yield, int amount)
    {
        if (account.Club?.House is not { } house)
            return amount;
        int percent = house
            .Slots.Select(account.World.Find<Facility>)
            .OfType<Facility>()
            .Where(row => row.Raises.Contains(yield))
            .Sum(row => row.PercentAt(house[row.Id].Level));
        return (int)((long)amount * (100 + percent) / 100);
    }

    public static Item Raised(this Account account, Yield yield, Item item) =>
        Purse.Holds(item) ? item with { Count = account.Raised(yield, item.Count) } : item;
}
