/*
 * Answers the chat calls that come over the API rather than a socket. Register ties each call to a
 * handler; reading and posting share one handler for both club channels and differ in the
 * EChatType passed along. ChatLog finds and changes the lines, ChatLine.List puts them into the
 * answer, and the stamp calls build theirs from the account's sets and the world's phrases.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Social;

/// <summary>
/// Chat: a club's two logs for those who are not in its room, and the stamps and phrases that a player may send.
/// </summary>
internal sealed class ChatCalls : ICalls
{
    public void Register(Api api)
    {
        api.On(Calls.GetClubChat, (account, asked) => Read(account, EChatType.Club, asked));
        api.On(Calls.GetAstroChat, (account, asked) => Read(account, EChatType.Astro, asked));
        api.On(Calls.SendClubChat, (account, sent) => Post(account, EChatType.Club, sent)).Once();
        api.On(Calls.SendAstroChat, (account, sent) => Post(account, EChatType.Astro, sent)).Once();
        api.On(Calls.GetUnlockStampSetList, Stamps);
        api.On(Calls.UnlockStampSetList, Unlock);
    }

    /// <summary>
    /// Without a club there is no log, and the answer is an empty list, whereas Post refuses.
    /// </summary>
    private static Downlink_Chat_SetChatLogMessageListGenerator Read(
        Account account,
        EChatType channel,
        Uplink_Chat_GetChatLogMessageList asked
    ) => ChatLine.List(channel, ChatLog.Of(account, channel)?.Read(account.Realm, asked) ?? []);

    private static Downlink_Chat_SetChatLogMessageListGenerator Post(
        Account account,
        EChatType channel,
        Uplink_Chat_SendChatLogMessage sent
    )
    {
        var log = ChatLog.Of(account, channel) ?? throw new Refused("クラブに加入していません。");
        log.Post(account, sent.Message);
        // Answers with the newest lines, the new one among them, up to ChatLog.LongestList, and
        // not with the sent line alone.
        return ChatLine.List(channel, log.Newest(_ => true));
    }

    // Sets come from exchanges, so there is nothing to unlock here.
    private static Downlink_Chat_UnlockStampSetListGenerator Unlock(Account account, Uplink_Chat_UnlockStampSetList asked) =>
        asked.IdList.Except(StampSets.Of(account).Select(set => set.Id)).Any()
            ? throw Refused.NotOwned("スタンプ")
            : Stamps(account);

    // The pickers show every stamp that they are told of.
    private static Downlink_Chat_UnlockStampSetListGenerator Stamps(Account account)
    {
        var sets = StampSets.Of(account);
        // Phrases come from the world's table whole, while sets depend on the account.
        var phrases = account.World.All<FixedPhrase>();
        return new()
        {
            Id = [.. sets.Select(set => set.Id)],
            MasterData = new() { StampData = [.. sets.SelectMany(StampsOf)], FixedPhraseData = [.. phrases.Select(Phrase)] },
        };
    }

    /// <summary>
    /// ImageNo is the position of a code in its set, counted from 0: three codes give 0, 1 and 2.
    /// ChatContent accepts a sent stamp by the same count, so reordering codes changes which
    /// picture an ImageNo means.
    /// </summary>
    private static IEnumerable<ChatStampDataGenerator> StampsOf(StampSet set) =>
        set
            .Codes.Index()
            .Select(stamp => new ChatStampDataGenerator
            {
                StampSetId = set.Id,
                ImageNo = stamp.Index,
                Code = stamp.Item,
            });

    private static ChatFixedPhraseDataGenerator Phrase(FixedPhrase phrase) =>
        new()
        {
            Id = phrase.Id,
            Comment = phrase.Text,
            CommentType = (int)phrase.Balloon,
        };
}
