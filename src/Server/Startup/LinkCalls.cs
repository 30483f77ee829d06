using Microsoft.AspNetCore.Http;
using Vantrel.Server.Accounts;

namespace Vantrel.Server;

/// <summary>Rewards for starting the game by a partner's link.</summary>
internal sealed class LinkCalls : ICalls
{
    public void Register(Api api) => api.Get("webview/startup/notice", Report);

    private static string Report(Account account, IQueryCollection link)
    {
        if (link["guid"] != account.Id)
            throw new Refused("アカウントが一致しません。");
        return (string?)link["scheme"] switch
        {
            "vantrel.atom" when link.ContainsKey("serial") => Claim(
                account,
                Partner.Atom,
                link["serial"],
                "OK",
                "DUPLICATE_CODE",
                "INVALID_CODE",
                "NONE"
            ),
            "vantrel.playbit" => Claim(
                account,
                Partner.PlayBit,
                link["id"],
                "PLAYBIT_COMPLETE",
                "PLAYBIT_DUPLICATE",
                "PLAYBIT_IGNORE",
                "PLAYBIT_ERROR"
            ),
            _ => "NONE",
        };
    }

    private static string Claim(
        Account account,
        Partner partner,
        string? code,
        string given,
        string had,
        string unknown,
        string noRoom
    )
    {
        var reward = account.World.All<LinkReward>().FirstOrDefault(row => row.Partner == partner && row.Code == code);
        var (claimed, presents) = (account.Get<ClaimedLinks>().Ids, account.Get<Presents>());
        if (reward == null)
            return unknown;
        if (claimed.Contains(reward.Id))
            return had;
        if (!presents.HasRoom())
            return noRoom;
        claimed.Add(reward.Id);
        presents.Add(reward.Item, reward.Text);
        return given;
    }
}

/// <summary>The rewards of links that an account has had.</summary>
internal sealed class ClaimedLinks : ISubject
{
    public List<int> Ids { get; } = [];
}
