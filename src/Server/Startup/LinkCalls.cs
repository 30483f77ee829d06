/*
 * Answers the notice that the game was started by a partner's link. Report checks that the link
 * names the calling account and picks the partner by its scheme; Claim then looks up the reward,
 * adds it to the account's presents and returns that partner's own word for the outcome. The ids
 * in ClaimedLinks keep a reward from being given twice.
 */
using Microsoft.AspNetCore.Http;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;

namespace Vantrel.Server.Startup;

/// <summary>Rewards for starting the game by a partner's link.</summary>
internal sealed class LinkCalls : ICalls
{
    private static readonly Replies sOfAtom = new("OK", "DUPLICATE_CODE", "INVALID_CODE", "NONE");
    private static readonly Replies sOfPlayBit = new("PLAYBIT_COMPLETE", "PLAYBIT_DUPLICATE", "PLAYBIT_IGNORE", "PLAYBIT_ERROR");

    public void Register(Api api) => api.Get("webview/startup/notice", Report);

    private static string Report(Account account, IQueryCollection link)
    {
        if (link["guid"] != account.Id)
            throw new Refused("アカウントが一致しません。");
        // A vantrel.atom link without a serial ends in the last case, with the same NONE that Atom
        // gets for want of room.
        return (string?)link["scheme"] switch
        {
            "vantrel.atom" when link.ContainsKey("serial") => Claim(account, Partner.Atom, link["serial"], sOfAtom),
            "vantrel.playbit" => Claim(account, Partner.PlayBit, link["id"], sOfPlayBit),
            _ => "NONE",
        };
    }

    private static string Claim(Account account, Partner partner, string? code, Replies replies)
    {
        var reward = account.World.All<LinkReward>().FirstOrDefault(row => row.Partner == partner && row.Code == code);
        var claimed = account.Get<ClaimedLinks>().Ids;
        var presents = account.Get<Presents>();
        if (reward == null)
            return replies.Unknown;
        if (claimed.Contains(reward.Id))
            return replies.Had;
        // Nothing is noted as claimed before this, so a player without room can open the link
        // again later.
        if (!presents.HasRoom())
            return replies.NoRoom;
        claimed.Add(reward.Id);
        presents.Add(reward.Item, reward.Text);
        return replies.Given;
    }

    private sealed record Replies(string Given, string Had, string Unknown, string NoRoom);
}

/// <summary>The rewards of links that an account has had.</summary>
internal sealed class ClaimedLinks : ISubject
{
    public List<int> Ids { get; } = [];
}
