using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Social;

/// <summary>A player's guild battles: won and lost in all, and in which of the last fourteen he took part.</summary>
/// <param name="Recent">A bit for each, the newest lowest.</param>
internal sealed record BattleTally(int Wins = 0, int Losses = 0, int Recent = 0)
{
    public const int Counted = 14;

    public int Held => Math.Min(Wins + Losses, Counted);
    public int TookPart => int.PopCount(Recent);

    public static BattleTally Of(int wins, int losses, int tookPart) => new(wins, losses, (1 << tookPart) - 1);

    public BattleTally After(bool hasWon, bool tookPart)
    {
        int recent = Recent << 1 | (tookPart ? 1 : 0);
        recent %= 1 << Counted;
        return hasWon ? new(Wins + 1, Losses, recent) : new(Wins, Losses + 1, recent);
    }
}

/// <summary>What a player has settled about himself and others, beside his name and introduction.</summary>
internal sealed class Profile(Account account) : ISubject
{
    public bool HasRenamed { get; set; }
    public bool WishesInvitation { get; set; } = true;

    /// <summary>The two slots at which he likes to fight; 0 is none.</summary>
    public int[] Times { get; set; } = [0, 0];

    /// <summary>His plan for each of his club's two battles, Monday first.</summary>
    public int[] FirstBattles { get; set; } = [.. Enumerable.Repeat(WeekPlan.TakesPart, WeekPlan.Days)];
    public int[] SecondBattles { get; set; } = [.. Enumerable.Repeat(WeekPlan.TakesPart, WeekPlan.Days)];
    public BattleTally Record { get; set; } = new();

    /// <summary>The user ids of those from whom he wants no yells.</summary>
    public HashSet<int> Blocked { get; } = [];

    public static bool IsBlockBetween(Account one, Account other) =>
        one.Get<Profile>().Blocked.Contains(other.UserId) || other.Get<Profile>().Blocked.Contains(one.UserId);

    /// <param name="round">0 for the first battle of the day.</param>
    public bool Plans(DateTime day, int round) =>
        (round == 0 ? FirstBattles : SecondBattles)[((int)day.DayOfWeek + WeekPlan.Days - 1) % WeekPlan.Days]
        == WeekPlan.TakesPart;

    public void Begin()
    {
        if (account.Realm.Get<Residents>().RowOf(account) is { } row)
            BeginAs(row);
        if (account.Beginning == Beginning.Veteran)
        {
            Times = [2, 3];
            Record = BattleTally.Of(wins: 84, losses: 51, tookPart: 11);
        }
    }

    // By his row's own chance, so that he is the same whenever he is first asked about.
    private void BeginAs(Resident row)
    {
        var chance = new Random(row.Id);
        int[] Week() =>
            [
                .. Enumerable
                    .Range(0, WeekPlan.Days)
                    .Select(_ => chance.Next(100) < 35 + 0.7 * row.Growth ? WeekPlan.TakesPart : WeekPlan.StaysAway),
            ];

        int first = chance.Next(1, 4);
        Times = [.. row.Club?.Slots ?? [first, chance.Next(first + 1, 5)]];
        FirstBattles = Week();
        SecondBattles = Week();
        int fought = BattleTally.Counted + row.Level.Level * chance.Next(2, 5);
        int wins = fought * (30 + row.Growth / 2) / 100;
        int tookPart = row.Away > 0 ? 0 : FirstBattles.Concat(SecondBattles).Count(day => day == WeekPlan.TakesPart);
        Record = BattleTally.Of(wins, fought - wins, tookPart);
    }
}
