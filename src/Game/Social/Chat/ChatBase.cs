/*
 * Keeps the lines of one channel sorted by id and tells listeners what was added or dropped.
 * Requests and messages go out through Connection, and whatever comes back reaches
 * OnReceivedChatlog, which filters it, makes room, stores it and then raises the callbacks.
 * SetConnection must come before any request, message or received-list callback, since Connection
 * is null until then.
 */
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>One channel of the chat: the lines that it holds in the order of their ids, and the way to send more.</summary>
public abstract class ChatBase
{
    public const int RequestLogSize = 100;

    private readonly int mLimitCount;
    private readonly SortedList<int, Chatlog> mChatlogList = [];
    private Action<Chatlog[]>? mOnLogAddedCallback;
    private Action<Chatlog[]>? mOnLogRemovedCallback;

    /// <summary>For a channel that sets its connection itself, before anybody speaks.</summary>
    /// <param name="limitCount">The most lines that are kept; 0 keeps all.</param>
    protected ChatBase(int limitCount) => mLimitCount = limitCount;

    protected ChatBase(ChatConnectionBase connection, int limitCount)
        : this(limitCount) => SetConnection(connection);

    /// <summary>The title of its tab.</summary>
    public abstract string Name { get; }

    public ChatConnectionBase Connection { get; private set; } = null!;
    public int ChatlogCount => mChatlogList.Count;
    public Chatlog? FirstLog => mChatlogList.Values.FirstOrDefault();
    public Chatlog? LastLog => mChatlogList.Values.LastOrDefault();

    public void SetConnection(ChatConnectionBase connection)
    {
        Connection = connection;
        // The channel's own handler goes onto the connection before those that callers add through
        // this channel, which expect the lines to be stored already.
        AddReceivedChatlogCallback(OnReceivedChatlog);
    }

    /// <summary>
    /// A new list each time, so lines that come or go later do not change it.
    /// </summary>
    public List<Chatlog> GetLogList() => [.. mChatlogList.Values];

    public Chatlog? TryFindLog(int logId) => mChatlogList.GetValueOrDefault(logId);

    /// <summary>
    /// Asks from the highest id held, or from 0 while the channel is empty; RequestBeforeLog asks
    /// from the lowest.
    /// </summary>
    public void RequestLatestLog() => Connection.RequestChatlogList(LastLog?.LogId ?? 0, RequestLogSize, isBeforeLogId: false);

    public void RequestBeforeLog() => Connection.RequestChatlogList(FirstLog?.LogId ?? 0, RequestLogSize, isBeforeLogId: true);

    public override string ToString() => string.Concat(mChatlogList.Values.Select(log => $"Log: {log}\n"));

    /// <summary>Hears every list as it came, once the channel has taken it in.</summary>
    public void AddReceivedChatlogCallback(Action<EChatType, Chatlog[]> callback) =>
        Connection.OnReceivedChatlogCallback += callback;

    public void RemoveReceivedChatlogCallback(Action<EChatType, Chatlog[]> callback) =>
        Connection.OnReceivedChatlogCallback -= callback;

    /// <summary>
    /// Gets just the lines that were newly stored, and is not called when there are none.
    /// AddReceivedChatlogCallback passes on the whole list, with repeated and refused lines.
    /// </summary>
    public void RegisterOnLogAddedCallback(Action<Chatlog[]> callback) => mOnLogAddedCallback += callback;

    public void UnregisterOnLogAddedCallback(Action<Chatlog[]> callback) => mOnLogAddedCallback -= callback;

    public void RegisterOnLogRemovedCallback(Action<Chatlog[]> callback) => mOnLogRemovedCallback += callback;

    public void UnregisterOnLogRemovedCallback(Action<Chatlog[]> callback) => mOnLogRemovedCallback -= callback;

    /// <summary>Begins to hear what is said.</summary>
    public virtual void Enable() { }

    public virtual void Disable() { }

    public virtual void BindChatLogWidget(ChatLogWidget widget) { }

    public virtual void UnbindChatLogWidget(ChatLogWidget widget) { }

    /// <summary>
    /// Nothing is stored here: the line appears once the connection delivers it in a list.
    /// </summary>
    public virtual void SendTextMessage(ChatTextMessageDataGenerator message) => Connection.SendMessage(message);

    public virtual void SendStampMessage(ChatStampMessageDataGenerator message) => Connection.SendMessage(message);

    /// <summary>The chat has been opened, or its tab chosen.</summary>
    public virtual void RequestUpdatelog() { }

    protected virtual bool IsAllowAddLog(Chatlog log) => true;

    private void OnReceivedChatlog(EChatType chatType, Chatlog[] logs)
    {
        // SortedList.Add throws on a key that it already holds, so lines already stored and ids
        // repeated within the list are dropped first.
        Chatlog[] kept =
        [
            .. logs.Where(log => !mChatlogList.ContainsKey(log.LogId) && IsAllowAddLog(log)).DistinctBy(log => log.LogId),
        ];
        // With a limit of 100, 95 lines held and 10 to add, 5 go. Below the limit the count is
        // zero or negative, and Take then yields nothing.
        if (mLimitCount > 0)
            Evict(ChatlogCount + kept.Length - mLimitCount);
        foreach (var log in kept)
            mChatlogList.Add(log.LogId, log);
        if (kept.Length > 0)
            Multicast.Raise(mOnLogAddedCallback, kept);
    }

    private void Evict(int count)
    {
        // Copied out first, because removing from the list while enumerating its values would
        // throw. The values are in order of id, so the lowest ids go.
        Chatlog[] oldest = [.. mChatlogList.Values.Take(count)];
        foreach (var log in oldest)
            mChatlogList.Remove(log.LogId);
        if (oldest.Length > 0)
            Multicast.Raise(mOnLogRemovedCallback, oldest);
    }
}
