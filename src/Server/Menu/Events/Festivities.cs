using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>An account's part in the events. All of it belongs to a round, but for the stories that it has seen.</summary>
internal sealed class Festivities(Account account) : ISubject
{
    /// <summary>By the festival's id.</summary>
    public Dictionary<int, Attendance> Attended { get; } = [];

    /// <summary>What was forgotten of the latest round, for a clock that was ahead.</summary>
    public Dictionary<int, Lapsed> Former { get; } = [];

    /// <summary>The quests whose battle has begun at some time, and whose story has therefore been told.</summary>
    public List<int> Begun { get; } = [];

    public int LoginDays(Festival festival) => Of(festival).LoginDays;

    public int ChallengesLeft(Festival festival, int list) =>
        Math.Max(0, festival.Challenges[list - 1] - Of(festival).Challenged[list - 1]);

    public bool HasSeen(EventStory story) => Begun.Contains(story.Id) || account.Get<QuestProgress>().HasCleared(story.Id);

    /// <summary>The story that the event begins with on entry, if one waits.</summary>
    public EventStory? DueStory(Festival festival) =>
        Array.Find([festival.Opening, festival.Closing], story => !HasSeen(story) && account.LockOf(story.Id) == null);

    public void TakeChallenge(Festival festival, int questId)
    {
        Of(festival).Challenged[QuestIds.SectionOf(questId) - 1]++;
        if (!Begun.Contains(questId))
            Begun.Add(questId);
    }

    private Attendance Of(Festival festival)
    {
        if (!Attended.TryGetValue(festival.Id, out var attendance))
        {
            attendance = new() { Round = MomentOf(festival.RoundOf(account)) };
            Attended[festival.Id] = attendance;
        }
        return attendance;
    }

    private DateTime MomentOf(Round round) => round.Start > account.Clock.Today ? round.Start : account.Clock.Today;

    // Rounds begin at midnight, so no call of a new round comes before this.
    private void Dawn(Festival festival)
    {
        var round = festival.RoundOf(account);
        if (Of(festival).Round < round.Start)
            Forget(festival);
        var attendance = Of(festival);
        if (attendance.Day >= account.Clock.Today)
            return;
        attendance.Day = account.Clock.Today;
        attendance.Challenged = [0, 0];
        if (!round.IsRunning || attendance.LoginDays >= festival.Logins.Length)
            return;
        account
            .Get<Presents>()
            .Add(festival.Logins[attendance.LoginDays++], $"「{festival.Title}」{attendance.LoginDays}日目のご来場記念です。");
    }

    // Medals lapse and are not paid: no mission is to count them.
    private void Forget(Festival festival)
    {
        var purse = account.Get<Purse>();
        if (Attended.Remove(festival.Id, out var attendance))
            Former[festival.Id] = new(attendance, purse[festival.Medal]);
        purse[festival.Medal] = 0;
        account.Get<Presents>().Lapse(present => present.Item with { Count = 1 } == festival.Medal);
    }

    private void BringBack(Festival festival)
    {
        if (!Former.TryGetValue(festival.Id, out var former) || former.Attendance.Round < festival.RoundOf(account).Start)
            return;
        Former.Remove(festival.Id);
        Attended[festival.Id] = former.Attendance;
        account.Get<Purse>()[festival.Medal] += former.Medals;
    }

    private sealed class Alarm : IListener
    {
        public void Hear(Account account, Happening happening)
        {
            if (happening.Kind != Happened.FirstVisitOfDay || account.IsResident)
                return;
            foreach (var festival in account.World.All<Festival>())
                account.Get<Festivities>().Dawn(festival);
        }
    }

    private sealed class Return : IAfterLeap
    {
        public void Mend(Realm realm)
        {
            foreach (var account in realm.Accounts.Where(account => !account.IsResident))
            foreach (var festival in realm.World.All<Festival>())
                account.Get<Festivities>().BringBack(festival);
        }
    }
}

/// <summary>A round that is over, with the medals that went with it.</summary>
internal sealed record Lapsed(Attendance Attendance, int Medals);

/// <summary>What a player has done in one round of a festival.</summary>
internal sealed class Attendance
{
    /// <summary>A day of the round.</summary>
    public DateTime Round { get; set; }

    public int LoginDays { get; set; }

    /// <summary>The day of the latest visit, and how many quests of each list it has seen.</summary>
    public DateTime Day { get; set; }
    public int[] Challenged { get; set; } = [0, 0];
}
