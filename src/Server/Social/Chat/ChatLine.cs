/*
 * Holds a line of chat with its sender's name, club and look copied in, so that later changes to
 * the account leave old lines as they were. ChatLog makes the lines, taking the sender from
 * Speaker.Of, and List turns them into the answer that both the API calls and the socket pushes
 * send.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server.Social;

/// <summary>One line of a log.</summary>
/// <param name="Sender">None for a system message.</param>
internal sealed record ChatLine(int Id, DateTime Time, ChatContent Content, ChatLine.Speaker? Sender)
{
    /// <summary>
    /// Stands in for a missing sender with zeros and empty texts, so Write needs no second form for
    /// system messages.
    /// </summary>
    private static readonly Speaker sNobody = new(0, "", "", "", 0, 0, 0, 0);

    public static Downlink_Chat_SetChatLogMessageListGenerator List(EChatType channel, IEnumerable<ChatLine> lines) =>
        new() { ChatType = (int)channel, LogData = [.. lines.Select(line => line.Write())] };

    // The game reads a sender from every line.
    private ChatLogPersonMessageDataGenerator Write()
    {
        var sender = Sender ?? sNobody;
        return new()
        {
            LogId = Id,
            SentTime = Time,
            Message = Content.Write(),
            SentPlayerGuid = sender.UserId,
            SentPlayerAccountId = sender.AccountId,
            Name = sender.Name,
            TeamName = sender.Club,
            ModelData = new()
            {
                HairId = sender.Hair,
                FaceId = sender.Face,
                UpperId = sender.Top,
                LowerId = sender.Bottom,
            },
        };
    }

    /// <summary>Somebody as he was when he spoke.</summary>
    public sealed record Speaker(int UserId, string AccountId, string Name, string Club, int Hair, int Face, int Top, int Bottom)
    {
        public static Speaker Of(Account account)
        {
            string name = account.Get<Player>().Name;
            var look = account.Get<Wardrobe>().Worn;
            // Hair, face, top and bottom are all plain numbers, so swapping two here would still
            // compile. A player without a club gets an empty club name.
            return new(account.UserId, account.Id, name, account.Club?.Name ?? "", look.Hair, look.Face, look.Top, look.Bottom);
        }
    }
}
