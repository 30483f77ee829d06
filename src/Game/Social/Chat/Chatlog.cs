/*
 * Wraps one received record for display: the id and both time texts are set once at construction,
 * while the message and the sender's details are read through mData. Stamp reads the message as a
 * stamp only when Type says so and is null otherwise, so a null test tells the two apart.
 */
using System.Globalization;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>One line of a chat, as it was received.</summary>
public class Chatlog(ChatLogMessageData data)
{
    private readonly ChatLogPersonMessageData mData = data.As<ChatLogPersonMessageData>();

    public int LogId { get; } = data.LogId;
    public string SentDateTime { get; } = ChatUtility.ConvertToFormatedSentDateTime(data.SentTime);
    public string SentTime { get; } = ChatUtility.ConvertToFormatedSentTime(data.SentTime);

    public ChatMessageData Message => mData.Message;
    public EChatMessageType Type => (EChatMessageType)Message.Type;

    /// <summary>The stamp or gesture; none for other messages.</summary>
    public StampId? Stamp =>
        Type == EChatMessageType.Stamp ? (StampId)Message.As<ChatStampMessageData>().StampId : default(StampId?);

    public long PlayerGuid => mData.SentPlayerGuid;
    public string PlayerAccountId => mData.SentPlayerAccountId;
    public string Name => mData.Name;
    public string GuildName => mData.TeamName;
    public ChatPlayerModelData ModelData => mData.ModelData;

    public override string ToString() => $"{LogId}\t{PlayerAccountId}\t{Message}";
}

/// <summary>How the chat shows times.</summary>
public static class ChatUtility
{
    /// <summary>
    /// The invariant culture keeps the slash and colon the same under every language setting. Hours
    /// run from 00 to 23, and the time is printed without converting its zone.
    /// </summary>
    public static string ConvertToFormatedSentDateTime(DateTime time) => time.ToString("M/d HH:mm", CultureInfo.InvariantCulture);

    public static string ConvertToFormatedSentTime(DateTime time) => time.ToString("HH:mm", CultureInfo.InvariantCulture);
}
