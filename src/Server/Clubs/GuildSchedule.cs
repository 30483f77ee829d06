/*
 * Tells a club whether its daily battle is running and how long until that changes, from the
 * club's slots and a fixed length of 20 minutes.
 */
using System.Globalization;
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server;

/// <summary>When clubs fight.</summary>
internal static class GuildSchedule
{
    private static readonly TimeSpan sLength = TimeSpan.FromMinutes(20);

    /// <summary>Whether the club's battle is on, and the time until that changes.</summary>
    public static (GvgState State, TimeSpan Left) Countdown(Club? club, DateTime now)
    {
        if (club == null) return (GvgState.None, TimeSpan.Zero);
        // Tuples compare by start first, so Min picks the earliest run. If that is 12:00 to 12:20,
        // 12:05 gives StartedGvg with 15 minutes left, and 11:50 gives Ready with 10.
        var (start, end) = club.Slots.Select(slot => Hours(slot).Run(now, default)).Min();
        return start <= now ? (GvgState.StartedGvg, end - now) : (GvgState.Ready, start - now);
    }

    private static Period Hours(int slot) =>
        new(false, TimeSpan.Parse(GvgTimeConst.GvgStartTimeDic[slot], CultureInfo.InvariantCulture), sLength, TimeSpan.FromDays(1));
}
