/*
 * Keeps one count of ticks that only Advance moves, and derives both the timestamp and the UTC
 * date from it, so the two agree.
 */
namespace Vantrel.Runtime;

/// <summary>Time that moves only with the steps of its game.</summary>
public sealed class SteppedTime(DateTime? start = null) : TimeProvider
{
    private readonly DateTimeOffset mStart = new(start ?? new DateTime(2026, 1, 1, 12, 0, 0), TimeSpan.Zero);
    private long mTicks;

    /// <summary>
    /// Has to match the unit of mTicks, or elapsed times worked out from GetTimestamp come out
    /// scaled.
    /// </summary>
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override long GetTimestamp() => mTicks;

    public override DateTimeOffset GetUtcNow() => mStart.AddTicks(mTicks);

    /// <summary>
    /// Whole ticks only: 0.25 adds 2,500,000, and a part below one tick is dropped.
    /// </summary>
    public void Advance(double seconds) => mTicks += (long)(seconds * TimeSpan.TicksPerSecond);
}
