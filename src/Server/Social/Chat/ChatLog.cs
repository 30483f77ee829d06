using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Storage;

namespace Vantrel.Server.Social;

/// <summary>
/// The last lines of one channel. Those of clubs are stored; a battle keeps its own. Every new line reaches all who listen.
/// </summary>
internal sealed class ChatLog : IKept
{
    public const int MostLines = 300;
    public const int LongestList = 100;

    /// <summary>Tells logs apart between two entries into the realm.</summary>
    public string Key { get; init; } = $"{Guid.NewGuid()}";

    /// <summary>The club whose residents write here between the players' visits, if any.</summary>
    public int? ClubId { get; init; }

    /// <summary>How many lines it keeps, and as many reports of a battle.</summary>
    public int Length { get; init; } = MostLines;

    /// <summary>The oldest first.</summary>
    public List<ChatLine> Lines { get; } = [];

    public int LastId => Lines is [.., var last] ? last.Id : 0;

    /// <summary>One of the two logs of a club.</summary>
    public static ChatLog Of(Realm realm, int clubId, EChatType channel)
    {
        string key = KeyOf(clubId, channel);
        if (realm.Find<ChatLog>(key) is { } known)
            return known;
        var log = realm.Add(key, new ChatLog { Key = key, ClubId = clubId });
        ResidentLines.Begin(realm, log, channel);
        return log;
    }

    /// <summary>None without a club, and for the channels that are not a club's.</summary>
    public static ChatLog? Of(Account account, EChatType channel) =>
        channel is EChatType.Club or EChatType.Astro && account.Club is { } club ? Of(account.Realm, club.Id, channel) : null;

    /// <summary>When somebody last wrote to his club; the beginning of time if nobody remembers it.</summary>
    public static DateTime LastWordOf(Account account)
    {
        if (account.Club is not { } club)
            return default;
        return new[] { EChatType.Club, EChatType.Astro }
            .SelectMany(channel => account.Realm.Find<ChatLog>(KeyOf(club.Id, channel))?.Lines ?? [])
            .Where(line => line.Sender?.UserId == account.UserId)
            .Select(line => line.Time)
            .DefaultIfEmpty()
            .Max();
    }

    public ChatLine Say(Account account, string text) => Say(account, ChatContent.Words(text));

    public ChatLine Say(Account account, ChatContent content) =>
        Add(account.Realm, account.Clock.Now, content, ChatLine.Speaker.Of(account));

    public ChatLine Tell(Realm realm, string text, EChatSystemCategory category) =>
        Tell(realm, ChatContent.Notice(text, category));

    public ChatLine Tell(Realm realm, ChatContent notice) => Add(realm, realm.Clock.Now, notice, null);

    /// <summary>Takes a line from a player's game, or refuses it.</summary>
    public ChatLine Post(Account account, ChatMessageData message)
    {
        var content = ChatContent.SentBy(account, message);
        account.Realm.InMemory<ChatPace>().Count(account);
        account.Announce(Happened.ChatSent);
        return Say(account, content);
    }

    /// <summary>Answers a player's question for lines.</summary>
    public List<ChatLine> Read(Realm realm, Uplink_Chat_GetChatLogMessageList asked)
    {
        ResidentLines.CatchUp(realm, this);
        int bound = asked.BaseLogId;
        return Newest(line => bound == 0 || (asked.IsBeforeLogId ? line.Id < bound : line.Id > bound), asked.LogListSize);
    }

    public List<ChatLine> Newest(Func<ChatLine, bool> isWanted, int count = LongestList) =>
        [
            .. Lines
                .Where(isWanted)
                .GroupBy(line => line.Content.IsReport)
                .SelectMany(kind => kind.TakeLast(Math.Min(count, LongestList)))
                .OrderBy(line => line.Id),
        ];

    private static string KeyOf(int clubId, EChatType channel) => $"{clubId}-{channel}";

    public ChatLine Add(Realm realm, DateTime time, ChatContent content, ChatLine.Speaker? sender)
    {
        var line = new ChatLine(realm.NextNumber<ChatLine>(), time, content, sender);
        Lines.Add(line);
        bool isReport = content.IsReport;
        if (Lines.Count(other => other.Content.IsReport == isReport) > Length)
            Lines.RemoveAt(Lines.FindIndex(other => other.Content.IsReport == isReport));
        foreach (var venue in realm.Sockets.Awake)
            venue.Chat.Changed(Key);
        return line;
    }
}
