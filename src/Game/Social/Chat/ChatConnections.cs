using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>Carries one channel's lines to the server and back.</summary>
public abstract class ChatConnectionBase(EChatType chatType)
{
    /// <summary>Takes every list that comes, also an empty one.</summary>
    public Action<EChatType, Chatlog[]>? OnReceivedChatlogCallback { get; set; }

    /// <summary>The highest id of the lists before the one that is being delivered.</summary>
    public int LatestLog { get; private set; }

    /// <summary>True until the first list has been delivered.</summary>
    public bool IsFirstResponse { get; private set; } = true;

    protected EChatType mChatType => chatType;

    /// <param name="baseLogId">0 while no line is held.</param>
    public void RequestChatlogList(int baseLogId, int logListSize, bool isBeforeLogId) =>
        Request(
            new()
            {
                BaseLogId = baseLogId,
                LogListSize = logListSize,
                IsBeforeLogId = isBeforeLogId,
                ChatType = (int)chatType,
            }
        );

    public void SendMessage(ChatMessageDataGenerator message) => Send(new() { Message = message, ChatType = (int)chatType });

    protected abstract void Request(Uplink_Chat_GetChatLogMessageListGenerator request);

    protected abstract void Send(Uplink_Chat_SendChatLogMessageGenerator message);

    protected void ProcessDownlinkData(Downlink_Chat_SetChatLogMessageList list)
    {
        if (list.ChatType != (int)chatType)
            return;
        Chatlog[] logs = [.. list.LogDataList.Select(data => new Chatlog(data))];
        Multicast.Raise(OnReceivedChatlogCallback, chatType, logs);
        LatestLog = logs.Select(log => log.LogId).Append(LatestLog).Max();
        IsFirstResponse = false;
    }
}

/// <summary>For a club's channels outside its room: new lines come only when they are asked for.</summary>
public sealed class ChatConnection_Http(EChatType chatType) : ChatConnectionBase(chatType)
{
    protected override void Request(Uplink_Chat_GetChatLogMessageListGenerator request) =>
        (mChatType == EChatType.Astro ? Calls.GetAstroChat : Calls.GetClubChat).Send(request, ProcessDownlinkData);

    protected override void Send(Uplink_Chat_SendChatLogMessageGenerator message) =>
        (mChatType == EChatType.Astro ? Calls.SendAstroChat : Calls.SendClubChat).Send(message, ProcessDownlinkData);
}

/// <summary>Rides on the socket of a room or a battle, and is silent without one.</summary>
public sealed class ChatConnection_WebSocket : ChatConnectionBase
{
    private int? mListSize;

    public ChatConnection_WebSocket(EChatType chatType)
        : base(chatType)
    {
        if (Client is not { } client)
            return;
        client.On(Ops.Downlink_Chat_SetChatLogList, ProcessDownlinkData);
        client.OnOpenedCallback += AskAgain;
    }

    private static WebSocketClient? Client => ServiceLocator.Get<WebSocketClient>();

    protected override void Request(Uplink_Chat_GetChatLogMessageListGenerator request)
    {
        mListSize = request.LogListSize;
        Client?.Send(Ops.Uplink_Chat_GetChatLogList, request);
    }

    protected override void Send(Uplink_Chat_SendChatLogMessageGenerator message) =>
        Client?.Send(Ops.Uplink_Chat_SendChatLogMessage, message);

    // The question may have been lost with the last socket, or forgotten during a long break.
    private void AskAgain()
    {
        if (mListSize is { } size)
            RequestChatlogList(LatestLog, size, isBeforeLogId: false);
    }
}
