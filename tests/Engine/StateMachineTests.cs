/*
 * Pins the order in which a state machine leaves and enters states, also when a state asks for
 * another change in the middle of one. The states and the machine's callbacks write to the same
 * list, which is the machine's context, so one comparison shows their interleaving. The hooks
 * Entering and Leaving let a test act from inside a change.
 */
namespace Vantrel.Tests.Engine;

public class StateMachineTests
{
    /// <summary>
    /// Logs its call before running the hook, so an entry is present even when the hook throws.
    /// </summary>
    private sealed class State(string name) : StateMachine<List<string>, State>.StateBase
    {
        public Action? Entering;
        public Action? Leaving;

        public override void OnEnter(List<string> calls)
        {
            calls.Add($"+{name}");
            Entering?.Invoke();
        }

        public override void OnExit(List<string> calls)
        {
            calls.Add($"-{name}");
            Leaving?.Invoke();
        }

        public override string ToString() => name;
    }

    private readonly List<string> mCalls = [];
    private readonly State mNull = new("0");
    private readonly State mA = new("A");
    private readonly State mB = new("B");
    private readonly State mC = new("C");
    private readonly StateMachine<List<string>, State> mMachine;

    public StateMachineTests()
    {
        // The start state is not entered: no "+0" appears in the log.
        mMachine = new(mCalls, mNull);
        mMachine.OnExitStateCallback += state => mCalls.Add($"leaving {state}");
        mMachine.OnEnterStateCallback += state => mCalls.Add($"entered {state}");
    }

    [Fact]
    public void AChangeLeavesTheOldStateAndThenEntersTheNewOne()
    {
        mMachine.CurrentState = mA;
        // Setting the null state is ignored, and A stays current.
        mMachine.CurrentState = mNull;
        Assert.Equal(["leaving 0", "-0", "+A", "entered A"], mCalls);
        Assert.Same(mA, mMachine.CurrentState);
    }

    [Fact]
    public void AChangeAskedForWhileEnteringFollowsAndOnlyTheLastOneCounts()
    {
        mA.Entering = () =>
        {
            mMachine.CurrentState = mB;
            mMachine.CurrentState = mC;
        };
        mMachine.CurrentState = mA;
        // The change to A finishes first, including its callback. Of the two requests only C is
        // carried out; B leaves no trace.
        Assert.Equal(["leaving 0", "-0", "+A", "entered A", "leaving A", "-A", "+C", "entered C"], mCalls);
    }

    [Fact]
    public void AChangeAskedForWhileLeavingTakesThePlaceOfTheFirst()
    {
        mMachine.CurrentState = mA;
        mCalls.Clear();
        mA.Leaving = () => mMachine.CurrentState = mC;
        mMachine.CurrentState = mB;
        // A is left just once, and B is never entered although it was asked for first.
        Assert.Equal(["leaving A", "-A", "+C", "entered C"], mCalls);
    }

    [Fact]
    public void AFailingStateDoesNotLockTheMachine()
    {
        mA.Entering = () => throw new InvalidOperationException();
        // The exception reaches whoever set the state; the next change must then take place at
        // once instead of waiting for the failed one.
        Assert.Throws<InvalidOperationException>(() => mMachine.CurrentState = mA);
        mMachine.CurrentState = mB;
        Assert.Same(mB, mMachine.CurrentState);
    }
}
