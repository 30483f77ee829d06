/*
 * Keeps an account's mission progress and taken rewards, and decides which missions are due.
 * Happenings arrive through Counter, which passes them to Hear, and Hear updates the counts; lists
 * are drawn through Due. Both Hear and Due call Turn first, which drops the daily, weekly and
 * seasonal entries of a past period once the day has changed.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server.Menu;

/// <summary>How far each mission has come, and which rewards were taken.</summary>
internal sealed class Missions(Account account) : ISubject
{
    /// <summary>
    /// Progress by mission id; a missing entry means zero.
    /// </summary>
    public Dictionary<int, int> Counts { get; } = [];
    public List<int> Received { get; } = [];

    /// <summary>The day for which the counts stand.</summary>
    public DateTime Day { get; private set; }

    public bool IsBeginner => Rows.Any(row => row.Kind == MissionKind.Beginner && !Received.Contains(row.Id));

    /// <summary>What the list at home shows.</summary>
    public List<Mission> Listed =>
        IsBeginner
            ? Due(row => row.Kind == MissionKind.Beginner)
            : Due(row => row.Kind != MissionKind.Beginner && row.Drive == null);

    private IReadOnlyList<Mission> Rows => account.World.All<Mission>();

    public void Begin()
    {
        Hear(new(Happened.PlayerLevelled, account.Get<Player>().Level, 1));
        Hear(new(Happened.ItemGranted, 0, account.Get<Dolls>().All.Count, GenericItemType.Cha_Icon_c));
        if (account.Beginning == Beginning.New)
            return;
        // With every beginner mission marked as taken, IsBeginner is false and such an account
        // starts with the ordinary list.
        Received.AddRange(Rows.Where(row => row.Kind == MissionKind.Beginner).Select(row => row.Id));
        Hear(new(Happened.QuestCleared, 0, 3));
        Hear(new(Happened.EnemyBeaten, 0, 12));
    }

    public List<Mission> Of(Season season) => Due(row => row.Season == season);

    /// <summary>How many rewards of an event or a campaign can be taken.</summary>
    public int Waiting(Season season) => Of(season).Count(IsCleared);

    public int Progress(Mission row) => Counts.GetValueOrDefault(row.Id);

    public bool IsCleared(Mission row) => Progress(row) >= row.Goal;

    /// <summary>Puts the reward into the present box, as exactly one present: the game counts on that for its badge.</summary>
    public void Receive(Mission row)
    {
        Received.Add(row.Id);
        account.Get<Presents>().Add(row.Reward, $"ミッション「{row.Title}」の報酬です。");
    }

    /// <summary>The cleared ones come first.</summary>
    private List<Mission> Due(Func<Mission, bool> isWanted)
    {
        Turn();
        return [.. Rows.Where(row => isWanted(row) && IsDue(row) && IsInSeason(row)).OrderByDescending(IsCleared)];
    }

    /// <summary>
    /// A chained mission waits until the reward of the one before it is taken, not merely until
    /// that one is cleared.
    /// </summary>
    private bool IsDue(Mission row) => !Received.Contains(row.Id) && (row.After is not { } before || Received.Contains(before));

    // A festival that has ended keeps only its exchange open.
    private bool IsInSeason(Mission row) => row.Drive is { } drive ? !drive.RoundOf(account).IsOver : IsRunning(row);

    /// <summary>
    /// Without a season this compares null with false, which is unequal, so such a mission counts
    /// as running.
    /// </summary>
    private bool IsRunning(Mission row) => row.Season?.RoundOf(account).IsRunning != false;

    private void Hear(Happening happening)
    {
        Turn();
        // IsDue is not asked, so a mission still hidden behind another already collects progress.
        foreach (var row in Rows.Where(row => row.Counts(happening) && IsRunning(row)))
        {
            // A level is absolute and replaces the count; anything else is added, in long so that
            // the sum may pass the range of int before it is capped. With goal 5, progress 4 and 3
            // more, 7 is stored as 5.
            long reached = happening.Kind == Happened.PlayerLevelled ? happening.Id : (long)Progress(row) + happening.Count;
            Counts[row.Id] = (int)Math.Min(reached, row.Goal);
        }
    }

    private void Turn()
    {
        var clock = account.Clock;
        if (Day >= clock.Today)
            return;
        Renew(row => row.Kind == MissionKind.Daily);
        Renew(row => row.Kind == MissionKind.Week && Day < clock.ThisWeek);
        Renew(row => Day < row.Season?.RoundOf(account).Start);
        // Set last, because the weekly and seasonal tests above compare with the old day.
        Day = clock.Today;
    }

    private void Renew(Func<Mission, bool> isPast)
    {
        foreach (var row in Rows.Where(isPast))
        {
            Counts.Remove(row.Id);
            // Forgetting the reward makes the mission due again and hides those chained to it.
            Received.Remove(row.Id);
        }
    }

    private sealed class Counter : IListener
    {
        public void Hear(Account account, Happening happening)
        {
            if (account.Beginning != Beginning.Resident && account.World.All<Mission>().Any(row => row.Counts(happening)))
                account.Get<Missions>().Hear(happening);
        }
    }
}
