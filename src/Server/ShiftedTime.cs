using System.Globalization;

namespace Vantrel.Server;

/// <summary>A clock that runs like another, but ahead of it or behind.</summary>
public sealed class ShiftedTime(TimeProvider source) : TimeProvider
{
    private static readonly string[] sDateForms =
    [
        "yyyy-M-d",
        "yyyy-M-d H:mm",
        "yyyy-M-d H:mm:ss",
        "yyyy-M-dTH:mm",
        "yyyy-M-dTH:mm:ss",
    ];
    private static readonly string[] sTimeForms = ["H:mm", "H:mm:ss"];

    public TimeSpan Shift { get; set; }

    /// <summary>
    /// A clock that starts at a time of today or at a full date, in the game's time zone; none for other texts.
    /// </summary>
    public static ShiftedTime? StartingAt(string text, TimeProvider source)
    {
        var clock = ServerClock.Read(source);
        var culture = CultureInfo.InvariantCulture;
        if (!DateTime.TryParseExact(text, sDateForms, culture, DateTimeStyles.None, out var start))
        {
            if (!TimeOnly.TryParseExact(text, sTimeForms, culture, DateTimeStyles.None, out var time))
                return null;
            start = clock.Today + time.ToTimeSpan();
        }
        // Records count their dates from 1970, and periods reach some way beyond the present.
        return start.Year is > 1970 and < 9000 ? new ShiftedTime(source) { Shift = start - clock.Now } : null;
    }

    public override DateTimeOffset GetUtcNow() => source.GetUtcNow() + Shift;
}
