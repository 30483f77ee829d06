using System.Collections;

namespace Vantrel.Runtime;

/// <summary>A procedure that waits across frames. Others wait for its end by yielding it.</summary>
public sealed class Routine : AsyncOperation
{
    private readonly Stack<IEnumerator> mBodies = new();
    private IEnumerator? mRunning;
    private AsyncOperation? mAwaited;
    private double mDue;
    private int mLastFrame;

    internal Routine(Component host, IEnumerator body)
    {
        Host = host;
        mBodies.Push(body);
    }

    internal Component Host { get; }

    public void Stop()
    {
        // What runs now cannot clean up yet: it goes on to its next wait first.
        while (mBodies.TryPop(out var body))
            if (body != mRunning)
                (body as IDisposable)?.Dispose();
        Finish();
    }

    internal bool Holds(IEnumerator body) => mBodies.Contains(body) || (mAwaited is Routine inner && inner.Holds(body));

    internal bool IsDue(Clock clock) => !IsDone && mAwaited == null && mLastFrame != clock.Frame && mDue <= clock.ExactTime;

    /// <summary>Runs the routine up to its next wait.</summary>
    internal void Advance(GameRuntime game)
    {
        mLastFrame = game.Clock.Frame;
        while (mBodies.TryPeek(out var body))
        {
            bool goesOn;
            mRunning = body;
            try
            {
                goesOn = body.MoveNext();
            }
            catch (Exception error) when (game.Survives(error, $"A routine of {Host.GetType().Name} failed"))
            {
                Stop();
                return;
            }
            mRunning = null;
            if (IsDone)
            {
                (body as IDisposable)?.Dispose();
                return;
            }
            if (!goesOn)
                mBodies.Pop();
            else if (Waits(body.Current, game))
                return;
        }
        Finish();
    }

    private bool Waits(object? reason, GameRuntime game)
    {
        switch (reason)
        {
            case IEnumerator nested:
                mBodies.Push(nested);
                return false;
            case WaitSeconds wait:
                mDue = game.Clock.ExactTime + wait.Seconds;
                return true;
            case AsyncOperation { IsDone: true }:
                return false;
            case AsyncOperation operation:
                mAwaited = operation;
                operation.WhenDone(() =>
                {
                    mAwaited = null;
                    if (!IsDone)
                        Advance(game);
                });
                return true;
            default:
                return true;
        }
    }
}

/// <summary>Yield it to wait for scaled seconds. It holds no state, so one object may serve many waits.</summary>
public sealed record WaitSeconds(float Seconds);
