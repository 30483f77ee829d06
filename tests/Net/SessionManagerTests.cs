/*
 * Tests how sessions drive the busy icon and how an unanswered request is repeated, against a
 * client whose link is a recording stub. The constructor registers the manager and opens the first
 * link, so each test starts connected. Tests then open, close or fail sessions by number and let
 * game time pass with Play. The nested manager makes controllers that write their repeats into one
 * shared list, which the assertions read.
 */
using Vantrel.Common;
using Vantrel.Net;

namespace Vantrel.Tests.Net;

public sealed class SessionManagerTests : IDisposable
{
    private readonly SocketGame mGame = new();
    private readonly Sessions mSessions = new();

    public SessionManagerTests()
    {
        ServiceLocator.RegisterService(mSessions);
        mGame.Links[0].Listener.Opened();
    }

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void TheBusyIconFollowsTheCountedSessions()
    {
        var happened = new List<string>();
        mSessions.OnSessionOpenCloseChangedCallback += isOpen => happened.Add(isOpen ? "busy" : "free");

        // An uncounted session leaves the callback silent, so "busy" comes first with session 2.
        mSessions.Open(1, isInvisibleBusyIcon: true);
        Assert.Empty(happened);
        mSessions.Open(2, () => happened.Add("error"));
        mSessions.Open(3);
        mSessions.Close(3);
        mSessions.Error(2);
        // The first error has already ended session 2, so this one must not run its handler again:
        // "error" is expected once.
        mSessions.Error(2);
        mSessions.Open(4);
        Assert.True(BusyIcon.Instance!.IsVisible);
        // Sessions 1 and 4 are still open. Unregistering has to end them, which gives the last
        // "free" and leaves nothing to repeat in the six seconds that follow.
        ServiceLocator.UnregisterService<SessionManager>();
        mGame.Play(6);

        Assert.Equal(["busy", "error", "free", "busy", "free"], happened);
        Assert.Empty(mSessions.Repeated);
    }

    [Fact]
    public void AnUnansweredRequestIsRepeatedThriceAndThenWaitsForThePlayersRetry()
    {
        mSessions.Open(1);
        mSessions.Open(2);
        mGame.Play(4);
        // Closed after four seconds, before its first repeat is due, so 2 must not appear in the
        // list.
        mSessions.Close(2);
        mGame.Play(15);
        Assert.Equal([1, 1, 1], mSessions.Repeated);
        Assert.Null(Gui.ShownPopup.Find());
        mGame.Play(30);
        Assert.NotNull(Gui.ShownPopup.Find());
        Assert.Equal(3, mSessions.Repeated.Count);

        // The retry asks once immediately, the fourth entry, and starts the waiting anew, so a
        // fifth follows within five seconds.
        mSessions.First!.SetWaitState();
        Assert.Equal(4, mSessions.Repeated.Count);
        mGame.Play(5);
        Assert.Equal(5, mSessions.Repeated.Count);
    }

    [Fact]
    public void ARetryConnectsAClientThatHasGivenUp()
    {
        mSessions.Open(1);
        mGame.Links[0].Listener.Closed();
        mGame.Play(2);
        mGame.Links[1].Listener.Failed("");
        mGame.Play(20);

        mSessions.First!.SetWaitState();

        // The third link comes from the retry: without a connection it dials instead of adding a
        // fourth repeat.
        Assert.Equal((3, 3), (mGame.Links.Count, mSessions.Repeated.Count));
    }

    private sealed class Sessions : SessionManager
    {
        public List<int> Repeated { get; } = [];
        public SessionController? First { get; private set; }

        protected override SessionController CreateController(int sessionId, Action errorHandler, bool isNotCountBusyIcon)
        {
            var controller = new Repeater(Repeated, sessionId, errorHandler, isNotCountBusyIcon);
            // Keeps the earliest controller only, so that a test can press retry for session 1.
            First ??= controller;
            return controller;
        }

        private sealed class Repeater(List<int> repeated, int id, Action onError, bool isNotCounted)
            : SessionController(id, onError, isNotCounted)
        {
            protected override void OnRequest(int sessionId) => repeated.Add(sessionId);
        }
    }
}
