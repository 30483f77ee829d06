/*
 * Adds a quest's experience to the player or a doll and writes the change for display. RaisePlayer
 * and RaiseDoll both note the old values, then raise the object itself, then read it again, so the
 * order of these steps must stay. Each has a Threshold that turns a level into the total at which
 * it begins, and Totals and Span build the gauge marks from it. A second call gives the experience
 * a second time.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle;

/// <summary>Gives a quest's experience and writes it for the gauges, which count in totals since the first level.</summary>
internal static class QuestGrowth
{
    public static UserResultDataGenerator RaisePlayer(Account account, int exp)
    {
        var world = account.World;
        var player = account.Get<Player>();
        // Sums the rows below the level, which relies on their being in level order. If levels 1
        // and 2 need 100 and 150, level 1 begins at 0 and level 3 at 250.
        int Threshold(int level) => world.All<PlayerLevel>().Take(level - 1).Sum(row => row.Exp);
        int MaxAp(int level) => world.Get<PlayerLevel>(level).MaxAp;

        int before = player.Level;
        int total = Threshold(before) + player.Exp;
        player.AddExp(exp);
        // From level 1 with 80 of 100, a gain of 50 leads to level 2 with 30: the total goes from
        // 80 to 130 and RewardExp is 50. Being a difference, it shows what was really added.
        return new()
        {
            Name = player.Name,
            CommonViewDressedAvatarItem = AvatarRecords.Dressed(account.Get<Wardrobe>().Worn),
            Level = before,
            Exp = total,
            RewardExp = Threshold(player.Level) + player.Exp - total,
            GrowthList = Totals(before, player.Level, player.IsAtTopLevel, Threshold),
            UserLevelUpInfo =
            [
                .. Span(before + 1, player.Level)
                    .Select(level => new UserLevelUpInfoGenerator
                    {
                        Level = level,
                        MaxAp = MaxAp(level - 1),
                        MaxApAfter = MaxAp(level),
                    }),
            ],
        };
    }

    public static CardResultDataGenerator RaiseDoll(Account account, OwnedDoll doll, int exp, int closeness)
    {
        var world = account.World;
        var needed = Levels.NeededByDolls(world);
        // Takes level entries where the player's version takes one fewer, because this list is
        // indexed by level: entry 2 is the step from level 2 to 3.
        int Threshold(int level) => needed.Take(level).Sum();

        var before = Status(world, doll);
        int total = Threshold(doll.Level) + doll.Exp;
        int friendship = Values.ClosenessLevel(doll);
        int oldCloseness = doll.Closeness;
        Levels.AddExp(world, doll, exp);
        // A full bar would be shown as an empty one of the same level.
        if (exp > 0 && doll.Exp == needed.ElementAtOrDefault(doll.Level))
            Levels.AddExp(world, doll, 1);
        Levels.AddCloseness(doll, closeness);
        // RewardExp includes the extra point, if one was added. The friendship gauge is complete
        // only if closeness was full before the gain, whereas the experience gauge goes by the
        // level after it.
        return new()
        {
            Id = doll.DollId,
            Name = world.Get<Doll>(doll.DollId).Name,
            IsAwake = doll.Stage > 0 ? 1 : 0,
            Level = before.Level,
            Exp = total,
            RewardExp = Threshold(doll.Level) + doll.Exp - total,
            GrowthList = Totals(before.Level, doll.Level, doll.Level >= Levels.Cap(world, doll), Threshold),
            CardLevelUpInfo = doll.Level > before.Level ? [before, Status(world, doll)] : [],
            Friendship = friendship,
            FriendshipExp = oldCloseness,
            RewardFriendshipExp = doll.Closeness - oldCloseness,
            FriendshipGrowthList = Totals(
                friendship,
                Values.ClosenessLevel(doll),
                oldCloseness == Levels.MostCloseness,
                level => level * Levels.ClosenessPerLevel
            ),
            FriendshipLevelUpInfo =
            [
                .. Span(friendship + 1, Values.ClosenessLevel(doll))
                    .Select(level => new FriendshipLevelUpInfoGenerator { Level = level }),
            ],
        };
    }

    /// <summary>Where the levels begin, and where the last one ends: at its beginning, if there is nothing left to gain.</summary>
    private static List<int> Totals(int first, int last, bool isComplete, Func<int, int> threshold) =>
        [.. Span(first, last).Append(isComplete ? last : last + 1).Select(threshold)];

    /// <summary>
    /// Both ends are included, and a last one below first gives an empty span, as when no level was
    /// gained. For levels 2 to 4 Totals thus marks the beginnings of 2, 3, 4 and 5, or of 2, 3, 4
    /// and 4 when complete.
    /// </summary>
    private static IEnumerable<int> Span(int first, int last) => Enumerable.Range(first, last - first + 1);

    private static CardLevelUpInfoGenerator Status(World world, OwnedDoll doll)
    {
        var values = Values.Of(world, doll);
        return new()
        {
            Level = doll.Level,
            Hp = values.Hp,
            Atk = values.Atk,
            Def = values.Def,
        };
    }
}
