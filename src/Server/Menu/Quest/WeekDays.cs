using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>Which days' quests are open to an account. Days count from 1, Monday, to 6, the weekend.</summary>
internal sealed class WeekDays(Account account) : ISubject
{
    public const int Weekend = 6;

    private static readonly TimeSpan sKeyLasts = TimeSpan.FromHours(6);

    /// <summary>By day, until when a key has opened it.</summary>
    public Dictionary<int, DateTime> Unlocked { get; } = [];

    public Item Key => account.World.Get<Goods>("weekKey").Times(1);

    public bool IsOpen(int day) => Remaining(day) > TimeSpan.Zero;

    public TimeSpan Remaining(int day)
    {
        var clock = account.Clock;
        var begins = clock.ThisWeek.AddDays(day - 1);
        var ends = clock.ThisWeek.AddDays(day == Weekend ? 7 : day);
        var until = Unlocked.GetValueOrDefault(day);
        // A key that lasts into the day itself keeps it open without a break.
        if ((clock.Now >= begins || until >= begins) && ends > until)
            until = ends;
        return until > clock.Now ? until - clock.Now : TimeSpan.Zero;
    }

    /// <summary>An open day costs nothing, which makes a repeated request safe.</summary>
    public void Unlock(int day)
    {
        if (day is < 1 or > Weekend)
            throw new Refused("その曜日はありません。");
        if (IsOpen(day))
            return;
        account.Pay(Key);
        Unlocked[day] = account.Clock.Now + sKeyLasts;
    }
}
