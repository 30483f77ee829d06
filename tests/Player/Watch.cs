using System.Collections.Concurrent;
using Vantrel.Battle.ActionCommand;

namespace Vantrel.Tests;

/// <summary>Notices what is wrong while a player plays, so that no walk has to ask.</summary>
internal sealed class Watch
{
    private const int FramesBetweenLooks = 10;
    private const int LongestStandstill = 60 * Playground.FramesPerSecond;
    private const int TimeForEscape = 5 * Playground.FramesPerSecond;

    private readonly ConcurrentQueue<string> mFaults = [];
    private readonly Pointers mPointers = new();

    /// <summary>Parts of the lines that are no faults: the log's few plain notes, and what a walk provokes.</summary>
    private readonly List<string> mExcused =
    [
        Line.Broken,
        "No answer from",
        "WebSocketError",
        "The server has refused quest",
        "Calling Google Play",
        "Google Play Canceled",
        "no sign-in service",
        "Account Delete Executed",
    ];

    private int mFrames;
    private int mLastRead = -1;
    private int mStandstill;
    private Command? mLastAction;

    public TextCheck Texts { get; } = new();
    public Ears Ears { get; } = new();

    /// <summary>Gets every look that is taken at the screen.</summary>
    public event Action<Sight>? Looked;

    public void Excuse(string fault) => mExcused.Add(fault);

    /// <summary>Any thread may report.</summary>
    public void Notice(string fault) => mFaults.Enqueue(fault);

    public string? TakeFault()
    {
        while (mFaults.TryDequeue(out string? fault))
            if (!mExcused.Exists(fault.Contains))
                return fault;
        return null;
    }

    /// <param name="isAwaiting">Whether an answer is still on its way.</param>
    public void AfterFrame(bool isAwaiting)
    {
        if (++mFrames % FramesBetweenLooks != 0)
            return;
        var sight = new Sight();
        Inspect(sight);
        foreach (string fault in Ears.Faults(sight, FramesBetweenLooks))
            Notice(fault);
        if (mPointers.Fault(sight) is { } misled)
            Notice(misled);
        bool hasMovedOn = HasBattleMovedOn();
        mStandstill = isAwaiting || hasMovedOn || sight.Touchables().Any() ? 0 : mStandstill + FramesBetweenLooks;
        if (mStandstill == LongestStandstill)
            TryLastWayOut();
        if (mStandstill == LongestStandstill + TimeForEscape)
            Notice("A dead end: nothing can be tapped, and Escape does nothing.");
    }

    public void Inspect(Sight sight)
    {
        Looked?.Invoke(sight);
        // A screen that still waits for its data has not said its last word.
        if (Sight.IsLoading || Sight.IsBusy)
            return;
        // Looked at twice in one frame, a text that slides in would seem to rest at the edge.
        if (mLastRead == mFrames)
            return;
        mLastRead = mFrames;
        foreach (string fault in Texts.Faults(sight))
            Notice(fault);
    }

    /// <summary>A battle that plays by itself offers nothing to tap, but one action follows another.</summary>
    private bool HasBattleMovedOn()
    {
        var action = ServiceLocator.Get<ActionCommandManager>()?.Commands.FirstOrDefault();
        bool isNew = action != null && action != mLastAction;
        mLastAction = action;
        return isNew;
    }

    private void TryLastWayOut()
    {
        if (Sight.IsBusy)
            Notice("The busy icon stays although nothing is awaited.");
        else if (Sight.IsLoading)
            Notice("The loading screen stays although nothing is awaited.");
        else
        {
            App.Input.Press(Key.Escape);
            App.Input.Release(Key.Escape);
        }
    }
}
