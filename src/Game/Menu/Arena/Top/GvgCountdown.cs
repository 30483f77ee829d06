using Vantrel.Net;

namespace Menu;

/// <summary>
/// Counts down against the server's time, so that neither slow frames nor a pause make it late. It ends with the scene.
/// </summary>
public sealed class GvgCountdown
{
    private readonly DateTime mEnd;
    private readonly Action<TimeSpan> mOnSecond;
    private readonly Action mOnEnd;
    private readonly ArenaManeger mVisit = ServiceLocator.Require<ArenaManeger>();
    private int mShown = -1;

    private GvgCountdown(int seconds, Action<TimeSpan> onSecond, Action onEnd)
    {
        mEnd = Now.AddSeconds(seconds);
        mOnSecond = onSecond;
        mOnEnd = onEnd;
    }

    private static DateTime Now => ServiceLocator.Require<TimeManager>().PredictedServerTime;

    /// <param name="onSecond">Gets the whole seconds that are left, from the next frame on: an hour begins at 59:59.</param>
    public static GvgCountdown Start(int seconds, Action<TimeSpan> onSecond, Action onEnd)
    {
        var countdown = new GvgCountdown(seconds, onSecond, onEnd);
        ServiceLocator.Require<TimerManager>().RegisterUpdate(countdown.StartTimer, EUpdateFrequency.Frequency_1);
        return countdown;
    }

    public static string Text(TimeSpan left) => left.ToString(left.TotalHours < 1 ? @"mm\:ss" : @"h\:mm\:ss");

    public void Stop() => ServiceLocator.Require<TimerManager>().UnregisterUpdate(StartTimer);

    private void StartTimer()
    {
        // The timers of a scene outlast its panels while it is left.
        if (ServiceLocator.Get<ArenaManeger>() != mVisit)
        {
            Stop();
            return;
        }
        int left = (int)Math.Ceiling((mEnd - Now).TotalSeconds) - 1;
        if (left < 0)
        {
            Stop();
            mOnEnd();
        }
        else if (left != mShown)
        {
            mShown = left;
            mOnSecond(TimeSpan.FromSeconds(left));
        }
    }
}
