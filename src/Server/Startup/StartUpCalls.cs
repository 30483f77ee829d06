using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Startup;

/// <summary>Creating an account and starting a session.</summary>
internal sealed class StartUpCalls : ICalls
{
    public void Register(Api api)
    {
        // The account itself is made by the first session, so that an answer lost on the way leaves nothing behind.
        api.Open(Calls.CreateAccount, () => new() { ServerID = Credentials.NewLoginId() });
        api.Open(Calls.StartUpInfo, request => StartSession(AccountOf(api.Realm, request.ServerID)));
        api.On(
            Calls.AgreedTerms,
            (account, terms) =>
                account.Get<Player>().HasAgreed = terms is { IsTermsOfServiceAgreed: not 0, IsPrivacyPolicyAgreed: not 0 }
        );
    }

    // A well-formed id without an account is welcome: its account was lost with the state folder, and refusing it would
    // lock the player out for good.
    private static Account AccountOf(Realm realm, string loginId)
    {
        if (!Credentials.IsLoginId(loginId))
            throw new Refused("This is no login id.", Refused.Damaged);
        if (Session.ByLogin(realm, loginId) is { } known)
            return known;
        var account = realm.AddAccount(realm.Beginning);
        if (realm.World.Find<MainQuest>(realm.OpenQuest) is { } quest)
            account.Get<QuestProgress>().SkipTo(quest.Id);
        account.Get<Session>().GiveTo(loginId);
        return account;
    }

    private static SceneTitleStartUpResponseDataGenerator StartSession(Account account)
    {
        var player = account.Get<Player>();
        player.Visit();
        int agreed = player.HasAgreed ? 1 : 0;
        return new()
        {
            Avatar = AvatarRecords.Team(account.Get<Wardrobe>().Worn),
            AccountID = account.Id,
            Token = account.Get<Session>().Start(),
            UserName = player.Name,
            ClubName = account.Club?.Name ?? "",
            QuerinGameUserId = "",
            TutorialProgress = player.Progress,
            IsTermsOfServiceAgreed = agreed,
            IsPrivacyPolicyAgreed = agreed,
        };
    }
}
