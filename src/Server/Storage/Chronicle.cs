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

    /// <summary>The earliest first. None touches another.</summary>
    public List<Stay> Stays { get; } = [];
    public DateTime Last { get; private set; }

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
        GoOnTo(now);
        return leap;
    }

    private void GoOnTo(DateTime now)
    {
        bool isAway = now < Last || now - Last > sAway;
        Add(isAway ? now : Last, now);
        Last = now;
    }

    private Leap LeapBack(DateTime now)
    {
        var next = Stays.Find(stay => stay.To > now)!;
        return new(Last, now, next.From > now ? next.From : now.AddTicks(1));
    }

    // Only for a clock that was here before: back at such a moment no time has passed, and such a day has been had.
    private Leap? LeapOn(DateTime now)
    {
        if (now - Last <= sAway)
            return null;
        if (Stays.Exists(stay => stay.From - sAway <= now && now <= stay.To + sAway))
            return new(Last, now, Last.Date);
        if (Stays.FindLast(stay => stay.From.Date <= now.Date) is not { } had || had.To.Date <= Last.Date)
            return null;
        var latest = Stays.FindLast(stay => stay.From <= now)!.To;
        return new(Last, latest > had.To.Date ? latest : had.To.Date, Last.Date);
    }

    private void Add(DateTime from, DateTime to)
    {
        var touched = Stays.FindAll(stay => stay.From <= to && stay.To >= from);
        Stays.RemoveAll(touched.Contains);
        var all = touched.Append(new(from, to)).ToList();
        Stays.Insert(Stays.Count(stay => stay.To < from), new(all.Min(stay => stay.From), all.Max(stay => stay.To)));
        if (Stays.Count <= MostStays)
            return;
        Stays[1] = new(Stays[0].From, Stays[1].To);
        Stays.RemoveAt(0);
    }

    public sealed record Stay(DateTime From, DateTime To);
}

/// <summary>A clock that was moved.</summary>
/// <param name="Since">What is dated earlier stays as it is.</param>
internal sealed record Leap(DateTime From, DateTime To, DateTime Since)
{
    public bool IsBack => To < From;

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

/// <summary>What has to be put in order after the clock was set back, besides its dates. Every such class is found.</summary>
internal interface ISetBack
{
    void Mend(Realm realm);
}
