using System.Globalization;

namespace Vantrel.Server.Worlds;

/// <summary>
/// When something is open. It recurs or counts from the account's first day, so no date lets the game run out:
/// <c>always</c>, <c>days 1-7</c>, <c>days 8-</c>, <c>days 1-7 every 21</c>, <c>mon</c>, <c>sat-sun</c>, <c>19:30-19:50</c>.
/// </summary>
internal sealed record Period(bool CountsFromFirstDay, TimeSpan Offset, TimeSpan Length, TimeSpan? Every)
{
    private const int DaysForEver = 36_500;
    private static readonly TimeSpan sDay = TimeSpan.FromDays(1);
    private static readonly string[] sWeekdays = ["mon", "tue", "wed", "thu", "fri", "sat", "sun"];

    public static Period Parse(string text) =>
        text.Split(' ', '-') switch
        {
            ["always"] => Days(1, DaysForEver, null),
            ["days", var first, ""] => Days(Day(first), DaysForEver, null),
            ["days", var first, var last] => Days(Day(first), Day(last), null),
            ["days", var first, var last, "every", var every] => Days(Day(first), Day(last), Day(every)),
            [var day] => Weekdays(day, day),
            [var first, var last] => Weekdays(first, last) ?? Hours(first, last),
            _ => null,
        } ?? throw new FormatException($"'{text}' is no period.");

    /// <summary>The run that is on, or else the next; of a period that does not recur, its only one.</summary>
    /// <param name="firstDay">When the account's first day began, on the same clock as <paramref name="now"/>.</param>
    public (DateTime Start, DateTime End) Run(DateTime now, DateTime firstDay)
    {
        var start = Origin(firstDay) + Offset;
        if (Every is { } every && now >= start + Length)
            start = start.AddTicks(((now - start - Length).Ticks / every.Ticks + 1) * every.Ticks);
        return (start, start + Length);
    }

    public bool Includes(DateTime now, DateTime firstDay) => Run(now, firstDay) is var (start, end) && start <= now && now < end;

    /// <summary>The latest moment up to now at which it was open; the calendar's first if it never was.</summary>
    public DateTime LastMoment(DateTime now, DateTime firstDay)
    {
        var (start, end) = Run(now, firstDay);
        if (start <= now)
            return now < end ? now : end;
        return Every is { } every && start > Origin(firstDay) + Offset ? end - every : DateTime.MinValue;
    }

    // The calendar begins on a Monday at midnight.
    private DateTime Origin(DateTime firstDay) => CountsFromFirstDay ? firstDay : DateTime.MinValue;

    private static int Day(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int day) && day <= DaysForEver ? day : 0;

    private static Period? Days(int first, int last, int? every) =>
        first < 1 || last < first || every <= last - first
            ? null
            : new(true, sDay * (first - 1), sDay * (last - first + 1), sDay * every);

    private static Period? Weekdays(string first, string last) =>
        (Array.IndexOf(sWeekdays, first), Array.IndexOf(sWeekdays, last)) is (>= 0 and var from, >= 0 and var to)
            ? new(false, sDay * from, sDay * ((to - from + 7) % 7 + 1), sDay * 7)
            : null;

    private static Period? Hours(string first, string last) =>
        TimeOnly.TryParseExact(first, "H:mm", out var from) && TimeOnly.TryParseExact(last, "H:mm", out var to) && from != to
            ? new(false, from.ToTimeSpan(), to - from, sDay)
            : null;
}
