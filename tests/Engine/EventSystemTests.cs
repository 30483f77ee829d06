/*
 * Checks how EventSystem hands events to listeners, at once with Synchronously or from a queue
 * that Update works off. Happening and Listener share the tag 7, which brings them together. A
 * Listener records the code of what it caught and then runs its Reaction, so a test can change the
 * set of listeners in the middle of a delivery.
 */
namespace Vantrel.Tests.Engine;

public class EventSystemTests
{
    private sealed class Happening(int code) : EventBase
    {
        public override int Tag => 7;
        public override int EventCode => code;
    }

    private sealed class Listener : EventListenerBase
    {
        public readonly List<int> Caught = [];
        public Action? Reaction;

        public override int Tag => 7;

        public override void CatchEvent(EventBase caught)
        {
            Caught.Add(caught.EventCode);
            Reaction?.Invoke();
        }
    }

    private readonly EventSystem mEvents = new();

    [Fact]
    public void WhoRemovesItselfWhileCalledHidesTheNextListenerOnce()
    {
        Listener a = new();
        Listener b = new();
        Listener c = new();
        foreach (var listener in new[] { a, b, c })
            mEvents.AddListener(listener, 0);
        // While event 1 is delivered, a leaves, b moves up into its place and the delivery goes on
        // with c. So b misses event 1 and gets event 2, while a has already noted event 1.
        a.Reaction = () => mEvents.RemoveListener(a);
        mEvents.PostEvnet(new Happening(1), EEventCallType.Synchronously);
        mEvents.PostEvnet(new Happening(2), EEventCallType.Synchronously);
        Assert.Equal(
            [
                [1],
                [2],
                [1, 2],
            ],
            new[] { a.Caught, b.Caught, c.Caught }
        );
    }

    [Fact]
    public void AGroupDeliversItsQueueAtTheRateOfItsFirstListener()
    {
        Listener first = new();
        Listener second = new();
        // Nobody listens yet, so this event is dropped: second later catches [1] and not [0, 1].
        mEvents.PostEvnet(new Happening(0), EEventCallType.Update);
        mEvents.AddListener(first, 2);
        // This listener asks for 0 but joins a group that began with 2, so it has nothing after
        // two updates and event 1 after four.
        mEvents.AddListener(second, 0);
        mEvents.PostEvnet(new Happening(1), EEventCallType.Update);
        mEvents.Update();
        mEvents.Update();
        Assert.Empty(second.Caught);
        mEvents.Update();
        mEvents.Update();
        Assert.Equal([1], second.Caught);
    }

    [Fact]
    public void AListenerIsKeptOnce()
    {
        var log = new List<string>();
        using var game = new TestGame(new Platform { LogOutput = log.Add });
        var listener = new Listener();
        mEvents.AddListener(listener, 0);
        // The second call leaves a log line and no second entry, so one event is caught once.
        mEvents.AddListener(listener, 0);
        mEvents.PostEvnet(new Happening(1), EEventCallType.Synchronously);
        Assert.Equal([1], listener.Caught);
        Assert.Equal(["there has same listener already been registered"], log);
    }
}
