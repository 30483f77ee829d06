namespace Vantrel.Server;

/// <summary>
/// The moment of a call, as clocks show it in the game's time zone. Days begin at midnight and weeks on Monday.
/// </summary>
internal readonly record struct ServerClock(DateTime Now)
{
    public static readonly TimeSpan Zone = TimeSpan.FromHours(9);

    /// <summary>When this day began.</summary>
    public DateTime Today => Now.Date;

    /// <summary>When this week began.</summary>
    public DateTime ThisWeek => Today.AddDays(-((int)Now.DayOfWeek + 6) % 7);

    public static ServerClock Read(TimeProvider time) => new(time.GetUtcNow().ToOffset(Zone).DateTime);
}
