/*
 * Checks how routines started on a component advance, nest, stop and wait. The routines write
 * words into mSeen as they pass each point, and Seen returns those words and clears them, so every
 * comparison covers only what happened since the last one. A routine runs to its first wait inside
 * StartRoutine, and later parts run in game steps or when an awaited operation finishes.
 */
using System.Collections;

namespace Vantrel.Tests.Runtime;

public class RoutineTests
{
    /// <summary>
    /// Adds no behaviour; a routine just needs a component to belong to.
    /// </summary>
    private sealed class Host : Component;

    private readonly List<string> mSeen = [];

    private IEnumerator Two(string name)
    {
        mSeen.Add($"{name}1");
        yield return null;
        mSeen.Add($"{name}2");
    }

    private IEnumerator Outer(IEnumerator inner)
    {
        yield return inner;
        mSeen.Add("after");
    }

    private string Seen()
    {
        var text = string.Join(" ", mSeen);
        mSeen.Clear();
        return text;
    }

    [Fact]
    public void TheFirstStepRunsAtOnceAndNestedRoutinesGoOnWithoutAGap()
    {
        using var game = new TestGame();
        var host = new SceneObject("h").Add<Host>();
        host.StartRoutine(Outer(Two("a")));
        host.StartRoutine(Two("b"));
        Assert.Equal("a1 b1", Seen());
        game.Step();
        // When the inner routine ends, the outer one goes on in the same step, so "after" comes
        // before "b2" and not a frame later.
        Assert.Equal("a2 after b2", Seen());
        game.Step();
        Assert.Equal(0, App.Routines.Count);
    }

    [Fact]
    public void StoppingAnInnerRoutineEndsTheOneAroundIt()
    {
        using var game = new TestGame();
        var host = new SceneObject("h").Add<Host>();
        var inner = Two("a");
        var outer = host.StartRoutine(Outer(inner));
        // The routine is stopped through its enumerator, not through what StartRoutine returned.
        // The outer one never gets to "after", yet it counts as done, so nobody is left waiting
        // for it.
        host.StopRoutine(inner);
        game.Step(3);
        Assert.Equal("a1", Seen());
        Assert.True(outer.IsDone);
    }

    [Fact]
    public void ARoutineThatStopsItselfCleansUpOnceItHasComeToItsNextWait()
    {
        using var game = new TestGame();
        var host = new SceneObject("h").Add<Host>();
        host.StartRoutine(Outer(Last()));
        game.Step(2);
        Assert.Equal("last cleaned", Seen());

        IEnumerator Last()
        {
            try
            {
                // The routine is running while it is stopped, so it carries on to its next yield.
                // Only there is it ended: the finally block runs, but neither "never" nor the
                // outer "after" is reached.
                host.StopAllRoutines();
                mSeen.Add("last");
                yield return null;
                mSeen.Add("never");
            }
            finally
            {
                mSeen.Add("cleaned");
            }
        }
    }

    [Fact]
    public void ARoutineEndsWithItsHostButNotWhenTheHostSleeps()
    {
        using var game = new TestGame();
        var host = new SceneObject("h").Add<Host>();
        host.StartRoutine(Two("a"));
        host.Object.SetActive(false);
        game.Step();
        Assert.Equal("a1 a2", Seen());

        // A first delay of 0 gives a tick in the next step. The 20 steps after Destroy leave room
        // for more ticks, so seeing just one shows that the timer ended with its host.
        host.Every(() => mSeen.Add("tick"), 0, 0.1f);
        game.Step();
        host.Object.Destroy();
        game.Step(20);
        Assert.Equal("tick", Seen());
    }

    [Fact]
    public void WaitsFollowTheScaledClock()
    {
        using var game = new TestGame();
        var host = new SceneObject("h").Add<Host>();
        host.After(() => mSeen.Add("now"), 1);
        App.Clock.TimeScale = 0;
        game.Step(60);
        Assert.Equal("", Seen());
        App.Clock.TimeScale = 2;
        // If a step is 1/30 second, 14 steps at double speed make 0.93 seconds and 16 make 1.07,
        // on either side of the one-second wait. The 60 steps at scale 0 must count for nothing.
        game.Step(14);
        Assert.Equal("", Seen());
        game.Step(2);
        Assert.Equal("now", Seen());
    }

    [Fact]
    public void OneWhoFailsAfterAnOperationKeepsNobodyElseWaiting()
    {
        using var game = new TestGame(new Platform { SurvivesErrors = true });
        var operation = new AsyncOperation();
        operation.WhenDone(() => throw new InvalidOperationException());
        operation.WhenDone(() => mSeen.Add("done"));
        // Finish calls the callbacks in turn. The first one throws, and the second must still run.
        operation.Finish();
        Assert.Equal("done", Seen());
    }

    [Fact]
    public void WhoWaitsForAnOperationGoesOnInsideItsEnd()
    {
        using var game = new TestGame();
        var host = new SceneObject("h").Add<Host>();
        var operation = new AsyncOperation();
        host.StartRoutine(Wait(operation));
        game.Step();
        operation.Finish();
        // The waiting routine resumes inside Finish, without another step. "next" is missing
        // because the following yield waits for a frame.
        Assert.Equal("done", Seen());

        IEnumerator Wait(AsyncOperation awaited)
        {
            yield return awaited;
            mSeen.Add("done");
            yield return null;
            mSeen.Add("next");
        }
    }
}
