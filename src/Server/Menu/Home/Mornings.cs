/*
 * Runs the daily routine of an account. Alarm waits for the first visit of a day and calls Dawn,
 * which moves the two visit dates on, refreshes news and pages, and from the second day of visits
 * on hands out a present and helper points. The steps share Before and Latest: IsNew measures
 * against Before, and Reward pays for the days between the two.
 */
using Vantrel.Server.Accounts;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>What the first visit of a day brings. It is done before the call that makes the visit is answered.</summary>
internal sealed class Mornings(Account account) : ISubject
{
    private const string DaysPage = "/html/notice/today.html";
    private const int PointsForALoan = 10;
    private const int MostLoansADay = 5;
    private const int MostDaysOfLoans = 7;

    /// <summary>The days of the latest visit and of the one before it.</summary>
    public DateTime Latest { get; private set; }
    public DateTime Before { get; private set; }

    public int NewNotices => account.World.All<Notice>().Count(row => IsNew(row.Open));

    /// <summary>Whether a period has begun since the player's visit of an earlier day.</summary>
    public bool IsNew(Period period)
    {
        var start = period.Run(account.Clock.Now, account.FirstDay).Start;
        // With Before on the 5th, a period that began on the 6th is new on the 7th, but not on the
        // next day of visits, when Before is the 7th.
        return start > Before && start <= account.Clock.Now;
    }

    private void Dawn()
    {
        // Has to come first: IsNew and Reward read Before as the previous visit.
        Before = Latest;
        Latest = account.Clock.Today;
        Announce(account.Get<Tidings>());
        account.Get<GemPass>().PayUp();
        ClubLife.Court(account);
        if (Before != default)
            Reward();
        else if (account.Beginning == Beginning.Ready)
            account.Get<Tidings>().HelperPoints = 3 * PointsForALoan; // in the purse already
    }

    private void Announce(Tidings tidings)
    {
        var opened = account.World.All<GachaSet>().Where(set => set.IsFeatured && IsNew(set.Open));
        // Except reads News, so the spread collects the result before AddRange changes that list.
        tidings.News.AddRange([.. opened.SelectMany(set => set.Featured).Except(tidings.News)]);
        tidings.Pages.RemoveAll(page => page.StartsWith(DaysPage, StringComparison.Ordinal));
        tidings.Pages.Add($"{DaysPage}?day={Latest.DayOfWeek}{(NewNotices > 0 ? "&news" : "")}");
    }

    private void Reward()
    {
        FriendLife.BeginDay(account);
        if (account.World.All<DailyPresent>().FirstOrDefault(row => row.Day == Latest.DayOfWeek) is { } present)
            account.Get<Presents>().Add(present.Item, "本日のご来場記念です。");
        int days = Math.Min((Latest - Before).Days, MostDaysOfLoans);
        // The upper bound is exclusive, hence the + 1. Three days give 3 to 15 loans, so 30 to 150
        // points; ten days are cut to seven, so 70 to 350.
        int points = PointsForALoan * account.Random.Next(days, days * MostLoansADay + 1);
        account.Grant(Item.CosmoPoints(points));
        account.Get<Tidings>().HelperPoints += points;
    }

    private sealed class Alarm : IListener
    {
        public void Hear(Account account, Happening happening)
        {
            if (happening.Kind == Happened.FirstVisitOfDay && account.Beginning != Beginning.Resident)
                account.Get<Mornings>().Dawn();
        }
    }
}
