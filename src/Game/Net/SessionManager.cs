/*
 * Maps the id of each waiting socket request to a controller that repeats it. A caller takes an id
 * from CreateSessionId, passes it to Open, and ends it with Close or Error. Each change to the
 * dictionary is followed by Count, which raises the callback when the number of visible sessions
 * leaves or reaches zero, and the handler added in the constructor then opens or closes the busy
 * icon.
 */
using Vantrel.Common;

namespace Vantrel.Net;

/// <summary>Keeps track of the requests that wait for their answer on the socket, and shows the busy icon meanwhile.</summary>
public partial class SessionManager : IService
{
    private static readonly Action sDummyErrorHandler = () => { };

    private readonly Dictionary<int, SessionController> mSessionDictionary = [];
    private int mSessionId;

    /// <summary>
    /// The icon hangs on this subscription, so others should add to the property with +=; a plain
    /// assignment would remove it.
    /// </summary>
    public SessionManager() => OnSessionOpenCloseChangedCallback += OnSessionOpenCloseChanged;

    /// <summary>Takes true when the first counted session opens, and false when the last one closes.</summary>
    public Action<bool>? OnSessionOpenCloseChangedCallback { get; set; }

    /// <summary>Only those count that show the busy icon.</summary>
    public int OpenedSessionCount { get; private set; }

    public void OnUnregisteredByServiceLocator() => CloseAll();

    /// <summary>
    /// Reserves a number only, the first being 1; nothing waits under it until Open.
    /// </summary>
    public int CreateSessionId() => ++mSessionId;

    public bool IsOpen(int sessionId) => mSessionDictionary.ContainsKey(sessionId);

    public void Open(int sessionId, Action? errorHandler = null, bool isInvisibleBusyIcon = false)
    {
        // With a local socket no session is kept, so IsOpen stays false for the id and a later
        // Close finds nothing to dispose.
        if (ServiceLocator.Require<WebSocketClient>().IsLocalSocket)
            return;
        if (IsOpen(sessionId))
        {
            GDebug.LogError($"Session id({sessionId}) is exist already.");
            return;
        }
        GDebug.Log($"Session Open : {sessionId}");
        mSessionDictionary.Add(sessionId, CreateController(sessionId, errorHandler ?? sDummyErrorHandler, isInvisibleBusyIcon));
        Count();
    }

    public void Close(int sessionId)
    {
        GDebug.Log($"Session Close : {sessionId}");
        if (mSessionDictionary.Remove(sessionId, out var session))
            session.Dispose();
        Count();
    }

    public void Error(int sessionId)
    {
        GDebug.Log($"Session Error : {sessionId}");
        // The handler runs while the session is still open. If it closes the session itself, the
        // Close below finds nothing; an unknown id calls no handler.
        mSessionDictionary.GetValueOrDefault(sessionId)?.Error();
        Close(sessionId);
    }

    public void CloseAll()
    {
        // Error handlers are not called here. An overriding Dispose must not open a session,
        // because adding to the dictionary during the loop makes it throw.
        foreach (var session in mSessionDictionary.Values)
            session.Dispose();
        mSessionDictionary.Clear();
        Count();
    }

    /// <summary>
    /// The place for a derived manager to supply a controller whose OnRequest really sends.
    /// </summary>
    protected virtual SessionController CreateController(int sessionId, Action errorHandler, bool isNotCountBusyIcon) =>
        new(sessionId, errorHandler, isNotCountBusyIcon);

    private static void OnSessionOpenCloseChanged(bool isOpen)
    {
        var icon = ServiceLocator.Get<BusyIconManager>();
        if (isOpen)
            icon?.Open(BusyIconManager.Category.WebSocket);
        else
            icon?.Close(BusyIconManager.Category.WebSocket);
    }

    /// <summary>
    /// Recounts instead of adding and subtracting, so a repeated Close does no harm. Going from 0
    /// to 1 raises true, from 1 to 2 nothing, and from 1 to 0 false; sessions without the icon
    /// leave the number as it is.
    /// </summary>
    private void Count()
    {
        bool wasOpen = OpenedSessionCount > 0;
        OpenedSessionCount = mSessionDictionary.Values.Count(session => !session.IsNotCountBusyIcon);
        if (wasOpen != OpenedSessionCount > 0)
            OnSessionOpenCloseChangedCallback?.Invoke(!wasOpen);
    }
}
