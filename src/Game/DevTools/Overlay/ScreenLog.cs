namespace Vantrel.DevTools;

/// <summary>Shows each line that is logged for five seconds over the game, the newest on top.</summary>
public class ScreenLog : Component
{
    private const float Seconds = 5;
    private const float Top = 860;

    private static readonly PerGame<ScreenLog?> sInstance = new();

    private readonly DoubleBuffer mLogDataList = new();
    private readonly Queue<LogData> mLogDataDisplayList = [];
    private OverlayLines? mLines;

    public IEnumerable<string> Lines => mLogDataDisplayList.Select(line => line.data).Reverse();

    /// <summary>Does nothing in a game that has no screen log. Only from the game's thread.</summary>
    public static void Log(object message)
    {
        if (sInstance.Value is not { } log)
            return;
        log.mLogDataList.FrontBuffer.Add(new LogData($"{message}", App.Clock.Time));
        // A log whose object is off gets no frame in which to drop them.
        if (!log.IsActiveAndEnabled)
            log.UpdateDataDisplayList();
    }

    protected override void Wake() => sInstance.Value = this;

    protected override void LateUpdate()
    {
        UpdateDataDisplayList();
        DrawLogList();
    }

    protected override void OnDestroy()
    {
        mLines?.RemoveFromParent();
        if (sInstance.Value == this)
            sInstance.Value = null;
    }

    private void UpdateDataDisplayList()
    {
        mLogDataList.Swap();
        mLogDataList.BackBuffer.ForEach(mLogDataDisplayList.Enqueue);
        mLogDataList.BackBuffer.Clear();
        while (mLogDataDisplayList.TryPeek(out var oldest) && App.Clock.Time >= oldest.registerTime + Seconds)
            mLogDataDisplayList.Dequeue();
    }

    private void DrawLogList()
    {
        if (mLogDataDisplayList.Count > 0)
            mLines ??= new OverlayLines("DebugInfo.swf:mcLogLine", Top);
        mLines?.Show(Lines);
    }

    private readonly record struct LogData(string data, float registerTime);

    /// <summary>What is logged during a frame waits here for its end.</summary>
    private sealed class DoubleBuffer() : DoubleBuffer<List<LogData>>([], []);
}
