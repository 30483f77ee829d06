/*
 * Links each socket to a watcher, who stands for one member of one match, and answers its requests
 * through him. Enter links a game that begins anew, while Answer and Repeat find the link or
 * restore it after a lost connection. CarryOut then sends the answer, keeps it for repetition and
 * spreads the news. Tick moves the watched matches on between requests, and Leave undoes the link.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Social;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>
/// Where the guild battles' sockets lead: it finds each player's battle, and sees that every request gets one answer.
/// </summary>
internal abstract class Stadium(Realm realm, bool isPractice) : Venue(realm)
{
    public const int PracticeServer = 1;
    public const int LeagueServer = 2;

    /// <summary>Those who have made a request. Before that a socket hears nothing.</summary>
    private readonly Dictionary<Peer, Watcher> mWatchers = [];

    private Matches Matches => Realm.InMemory<Matches>();

    public static Stadium At(Realm realm, int server) =>
        server switch
        {
            PracticeServer => realm.InMemory<ForPractice>(),
            LeagueServer => realm.InMemory<ForLeague>(),
            _ => throw new Refused("その会場はありません。"),
        };

    public override void Opened(Peer peer) => peer.IsListening = false;

    public override void Closed(Peer peer, Parting how) => Leave(peer);

    public override void Tick()
    {
        // Watchers may share a match, which needs only one catching up for each tick.
        foreach (var match in mWatchers.Values.Select(watcher => watcher.Match).Distinct())
            match.CatchUp();
    }

    public override ChatLog? ChatLogOf(Account account, EChatType channel) =>
        channel == EChatType.Gvg
        && Matches.Of(account, isPractice) is { } match
        && match.Battle.PlaceOf(account.UserId) is { } member
            ? match.LogOf(member)
            : null;

    /// <summary>A game begins anew. It would take any push for an error until it has asked how the battle stands.</summary>
    public void Enter(Peer peer, int requestId, Func<Watcher, byte[]> answer)
    {
        Leave(peer);
        Chat.Forget(peer.Account.UserId);
        var watcher = Attach(peer, isPractice ? Matches.Practice(peer.Account) : Matches.League(peer.Account));
        // Otherwise an id used before would make Answer repeat an old package instead of carrying
        // out the new request.
        watcher?.Answers.Forget();
        CarryOut(peer, watcher, requestId, answer);
    }

    public void Answer(Peer peer, int requestId, Func<Watcher, byte[]> answer)
    {
        var watcher = WatcherOf(peer);
        if (watcher?.Answers.Has(requestId) == true)
            Repeat(peer, requestId);
        else
            CarryOut(peer, watcher, requestId, answer);
    }

    /// <summary>
    /// Ids are remembered longer than packages: once 32 later answers have been kept, a repeated id
    /// gets an error, but its request is still not carried out twice.
    /// </summary>
    public void Repeat(Peer peer, int requestId) => peer.Send(WatcherOf(peer)?.Answers.Find(requestId) ?? Error(requestId));

    public void Leave(Peer peer)
    {
        peer.IsListening = false;
        // Enter calls this for sockets that may have no watcher yet; then there is nothing to
        // undo.
        if (!mWatchers.Remove(peer, out var watcher))
            return;
        var match = watcher.Match;
        watcher.Peer = null;
        // The time up to now is played while he still counts as present. Only then does the
        // referee hand him to the computer.
        match.CatchUp();
        match.Referee.Leave(watcher.Member);
        match.SpreadNews();
        match.Save();
    }

    private static byte[] Error(int requestId) => Peer.Pack(Ops.Downlink_Battle_ResponseError, new() { RequestId = requestId });

    private static void CarryOut(Peer peer, Watcher? watcher, int requestId, Func<Watcher, byte[]> answer)
    {
        byte[] package;
        try
        {
            package = watcher == null ? Error(requestId) : answer(watcher);
        }
        catch (Refused)
        {
            package = Error(requestId);
        }
        // The answer goes out before the news that the request caused. Refusals are kept like any
        // other answer, so a repeated request is refused again without being tried again.
        peer.Send(package);
        watcher?.Answers.Add(requestId, package);
        watcher?.Match.SpreadNews(actor: watcher.Member);
    }

    /// <summary>
    /// His place in a battle that has been caught up. A socket that did not <see cref="Enter"/> is a reconnection.
    /// </summary>
    private Watcher? WatcherOf(Peer peer)
    {
        if (mWatchers.TryGetValue(peer, out var known))
        {
            known.Match.CatchUp();
            return known;
        }
        if (Attach(peer, Matches.Of(peer.Account, isPractice)) is not { } watcher)
            return null;
        // Unlike after Enter, this game is already under way, so it listens at once, and Return
        // leaves its open duel alone.
        watcher.Listen();
        watcher.Referee.Return(watcher.Member);
        return watcher;
    }

    /// <summary>
    /// Without a match, or a place in it, nothing is linked. Otherwise the link is made both ways,
    /// from socket to watcher and back, and Leave has to undo both.
    /// </summary>
    private Watcher? Attach(Peer peer, Match? match)
    {
        if (match?.Battle.PlaceOf(peer.Account.UserId) is not { } member)
            return null;
        var watcher = match.WatcherOf(member);
        mWatchers[peer] = watcher;
        watcher.Peer = peer;
        return watcher;
    }

    /// <summary>
    /// At asks the realm by type alone, so each venue has a type of its own.
    /// </summary>
    private sealed class ForPractice(Realm realm) : Stadium(realm, isPractice: true);

    private sealed class ForLeague(Realm realm) : Stadium(realm, isPractice: false);
}
