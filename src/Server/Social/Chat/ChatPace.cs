using Vantrel.Server.Accounts;

namespace Vantrel.Server.Social;

/// <summary>Keeps a player from flooding the chat, over all channels and ways together.</summary>
internal sealed class ChatPace
{
    private const int MostLines = 5;

    private static readonly TimeSpan sWindow = TimeSpan.FromSeconds(5);

    private readonly List<(int UserId, DateTime Time)> mRecent = [];

    /// <summary>Counts one more line, or refuses it.</summary>
    public void Count(Account account)
    {
        var now = account.Clock.Now;
        mRecent.RemoveAll(line => line.Time <= now - sWindow || line.Time > now);
        if (mRecent.Count(line => line.UserId == account.UserId) >= MostLines)
            throw new Refused("少し時間をおいてから送信してください。");
        mRecent.Add((account.UserId, now));
    }
}
