namespace Vantrel.Server.Accounts;

/// <summary>
/// When the server was running, by which it knows that somebody has moved its clock. A clock that leaps makes no time pass: what
/// was dated lately moves along. So nobody waits for a day that it once showed, and no day pays twice.
/// </summary>
internal sealed class Chronicle(Realm realm) : IShared
{
    private const int MostStays = 100;

    /// <summary>Whoever is away for less goes on, and whoever is away for longer comes back.</summary>
    private static readonly TimeSpan sAway = TimeSpan.FromMinutes(10);

    /// <summary>Whoever goes on for so long is back for good: the days that the clock once showed are still to come.</summary>
    private static readonly TimeSpan sSettled = TimeSpan.FromHours(1);

    /// <summary>Whoever comes so long after all that has been had was away, and is not back from an earlier day.</summary>
    private static readonly TimeSpan sLongAway = TimeSpan.FromDays(14);

    /// <summary>The earliest first. None touches another.</summary>
    public List<Stay> Stays { get; } = [];
    public DateTime Last { get; private set; }

    /// <summary>How long the server has run since the clock was last set back.</summary>
    public TimeSpan Lived { get; private set; }

    /// <summary>The earliest day whose dates came along with the last leap, and go along with one that takes it back.</summary>
    public DateTime Moved { get; private set; }

    // An older store tells only when its players were there.
    public void Begin()
    {
        var visits = realm.Accounts.Where(account => !account.IsResident).Select(account => account.Get<Player>().LastVisit);
        Last = visits.DefaultIfEmpty().Max();
        if (Last != default)
            Stays.Add(new(Last, Last));
    }

    /// <summary>Notes the present moment, and returns the leap that the clock has made to get there, if any.</summary>
    /// <param name="before">The last moment that was seen since this program started; none at its start.</param>
    public Leap? Note(DateTime before, DateTime now)
    {
        if (before > Last)
            GoOnTo(before);
        var leap = now < Last ? LeapBack(now) : LeapOn(now);
        if (leap != null)
            Moved = leap.Since.Date + (leap.To.Date - leap.From.Date);
        GoOnTo(now);
        return leap;
    }

    private void GoOnTo(DateTime now)
    {
        bool isAway = now < Last || now - Last > sAway;
        if (now < Last)
            Lived = default;
        else if (!isAway)
            Lived += now - Last;
        Add(isAway ? now : Last, now);
        Last = now;
    }

    private Leap LeapBack(DateTime now)
    {
        var next = Stays.First(stay => stay.To > now);
        var since = next.From > now ? next.From : now.AddTicks(1);
        // Whoever has come along with an earlier leap may have begun before that, and nobody begins in the future.
        var beginnings = realm.Accounts.Select(account => account.Made).Where(made => made > now);
        return new(Last, now, beginnings.Append(since).Min());
    }

    // Only for a clock that was here before: back at such a moment no time has passed, and such a day has been had.
    private Leap? LeapOn(DateTime now)
    {
        bool isDayHad = now.Date > Last.Date && Stays.Exists(stay => stay.From.Date <= now.Date && stay.To.Date >= now.Date);
        if ((now - Last <= sAway && !isDayHad) || (Lived >= sSettled && Stays[^1].To > now))
            return null;
        var since = Moved < Last.Date ? Moved : Last.Date;
        if (Stays.Exists(stay => stay.From - sAway <= now && now <= stay.To + sAway))
            return new(Last, now, since);
        if (Stays.FindLast(stay => stay.From.Date <= now.Date) is not { } had || had.To.Date <= Last.Date)
            return null;
        var latest = Stays.Last(stay => stay.From <= now).To;
        var end = latest > had.To.Date ? latest : had.To.Date;
        return now - end > sLongAway ? null : new(Last, end, since);
    }

    private void Add(DateTime from, DateTime to)
    {
        var touched = Stays.FindAll(stay => stay.From <= to && stay.To >= from);
        Stays.RemoveAll(touched.Contains);
        var all = touched.Append(new(from, to)).ToList();
        Stays.Insert(Stays.Count(stay => stay.To < from), new(all.Min(stay => stay.From), all.Max(stay => stay.To)));
        if (Stays.Count <= MostStays)
            return;
        int closest = Enumerable.Range(1, Stays.Count - 1).MinBy(index => Stays[index].From - Stays[index - 1].To);
        Stays[closest] = new(Stays[closest - 1].From, Stays[closest].To);
        Stays.RemoveAt(closest - 1);
    }

    public sealed record Stay(DateTime From, DateTime To);
}

/// <summary>A clock that was moved.</summary>
/// <param name="Since">What is dated earlier stays as it is.</param>
internal sealed record Leap(DateTime From, DateTime To, DateTime Since)
{
    /// <summary>Where a stored date belongs now. Midnight is a day or its end. What was of today stays of today.</summary>
    public DateTime Move(DateTime date)
    {
        if (date < (Since.Date > To.Date ? Since.Date : Since))
            return date;
        if (date.TimeOfDay == default)
            return date + (To.Date - From.Date);
        var moved = date + (To - From);
        return date <= From && date.Date == From.Date && moved < To.Date ? To.Date : moved;
    }
}

/// <summary>What has to be put in order after the clock has leapt, besides dates. Every such class is found.</summary>
internal interface IAfterLeap
{
    void Mend(Realm realm);
}
