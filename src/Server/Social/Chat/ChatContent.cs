using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server.Social;

/// <summary>What a line of the chat says.</summary>
/// <param name="Number">The balloon of a text, the id of a stamp, or the category of a system message.</param>
internal sealed record ChatContent(EChatMessageType Type, string Text, int Number, ChatContent.BattleAction? Deed = null)
{
    /// <summary>More than anybody types; the field itself has no end.</summary>
    public const int LongestText = 1000;

    /// <summary>A guild battle writes so many of these that they are counted apart from what its members say.</summary>
    public bool IsReport => Type == EChatMessageType.System && Number >= (int)EChatSystemCategory.Gvg_System;

    /// <summary>A text in the balloon that its last mark asks for.</summary>
    public static ChatContent Words(string text) =>
        new(
            EChatMessageType.Text,
            text,
            (int)(
                text switch
                {
                    [.., '？'] => EChatMessageBalloonType.Question,
                    [.., '！'] => EChatMessageBalloonType.Exclamation,
                    _ => EChatMessageBalloonType.Normal,
                }
            )
        );

    /// <summary>A stamp or a gesture.</summary>
    public static ChatContent Stamp(StampId stamp) => new(EChatMessageType.Stamp, "", stamp);

    public static ChatContent Notice(string text, EChatSystemCategory category) =>
        new(EChatMessageType.System, text, (int)category);

    /// <summary>What a member has done or suffered in a guild battle.</summary>
    public static ChatContent Action(string text, EGvgChatActionId action, string accountId) =>
        Notice(text, EChatSystemCategory.Gvg_Action) with
        {
            Deed = new(action, accountId),
        };

    /// <summary>Reads what a player has sent, and refuses what he may not say.</summary>
    public static ChatContent SentBy(Account account, ChatMessageData message) =>
        (EChatMessageType)message.Type switch
        {
            EChatMessageType.Text => ReadText(message.As<ChatTextMessageData>()),
            EChatMessageType.Stamp => ReadStamp(account, message.As<ChatStampMessageData>().StampId),
            _ => throw new Refused("このメッセージは送信できません。"),
        };

    public ChatMessageDataGenerator Write() =>
        (Type, Deed) switch
        {
            (EChatMessageType.Text, _) => new ChatTextMessageDataGenerator
            {
                Type = (int)Type,
                TextMessage = Text,
                MessageBalloonType = Number,
            },
            (EChatMessageType.Stamp, _) => new ChatStampMessageDataGenerator { Type = (int)Type, StampId = Number },
            (_, null) => new ChatSystemMessageDataGenerator
            {
                Type = (int)Type,
                Message = Text,
                SystemCategory = Number,
            },
            _ => new GvgChatActionDataGenerator
            {
                Type = (int)Type,
                Message = Text,
                SystemCategory = Number,
                ActionId = (int)Deed.Id,
                TargetPlayerAccountId = Deed.AccountId,
            },
        };

    private static ChatContent ReadText(ChatTextMessageData message)
    {
        string text = string.Concat(message.TextMessage.Where(sign => !char.IsControl(sign)));
        if (string.IsNullOrWhiteSpace(text) || text.Length > LongestText)
            throw new Refused($"メッセージは1～{LongestText}文字で入力してください。");
        var balloon = (EChatMessageBalloonType)message.MessageBalloonType;
        return balloon is >= EChatMessageBalloonType.ValidRange_Begin and < EChatMessageBalloonType.ValidRange_End
            ? new(EChatMessageType.Text, text, (int)balloon)
            : throw new Refused("このメッセージは送信できません。");
    }

    private static ChatContent ReadStamp(Account account, StampId stamp) =>
        StampId.Gestures.Contains(stamp)
        || StampSets.Of(account).Exists(set => set.Id == stamp.SetId && stamp.ImageNo < set.Codes.Length)
            ? Stamp(stamp)
            : throw Refused.NotOwned("スタンプ");

    public sealed record BattleAction(EGvgChatActionId Id, string AccountId);
}
