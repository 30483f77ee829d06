using System.Globalization;
using Vantrel.Net;

namespace Menu;

/// <summary>Compares dates with the server's time, as the player can set the device's clock.</summary>
public static class CommonFrontDateUtil
{
    private const int MostDays = 7;

    /// <summary>How long ago somebody was here, in the largest unit that fits.</summary>
    public static string ConvertLastLoginDateFromDateTimeToString(DateTime lastLogin) =>
        Since(lastLogin) switch
        {
            { TotalMinutes: < 1 } => "0分",
            { TotalHours: < 1 } gone => $"{gone.Minutes}分",
            { TotalDays: < 1 } gone => $"{gone.Hours}時間",
            var gone => $"{Math.Min(gone.Days, MostDays)}日",
        };

    public static string Period(DateTime from, DateTime to, string dash = "～") =>
        string.Create(CultureInfo.InvariantCulture, $"{from:M/d H:mm} {dash} {to:M/d H:mm}");

    /// <summary>Less than 24 hours have passed, whatever the calendar says.</summary>
    public static bool IsSameDay(DateTime time) => Since(time).TotalDays < 1;

    public static bool IsTimeOver(DateTime target) => ServiceLocator.Require<TimeManager>().PredictedServerTime > target;

    private static TimeSpan Since(DateTime time) => HttpRequest.LastAccessedServerTime - time;
}
