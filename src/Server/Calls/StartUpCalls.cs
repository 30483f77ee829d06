using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server;

/// <summary>Creating an account and starting a session.</summary>
internal static class StartUpCalls
{
    public static void Register(Api api, AccountStore accounts, Beginning beginning)
    {
        // The account itself is made by the first session, so that an answer lost on the way leaves nothing behind.
        api.Open(Calls.CreateAccount, () => new SceneTitleCreateAccountResponseDataGenerator { ServerID = Credentials.NewLoginId() });
        api.Open(Calls.StartUpInfo, request => Start(request.ServerID, accounts, beginning));
        api.On(Calls.AgreedTerms, (account, terms) =>
            account.HasAgreed = terms is { IsTermsOfServiceAgreed: not 0, IsPrivacyPolicyAgreed: not 0 });
    }

    // A well-formed id without an account is welcome: its account was lost with the state folder, and refusing it would
    // lock the player out for good.
    private static SceneTitleStartUpResponseDataGenerator Start(string loginId, AccountStore accounts, Beginning beginning) =>
        Credentials.IsLoginId(loginId)
            ? accounts.ByLogin(loginId, () => Make(loginId, beginning), StartSession)
            : throw new Refused("This is no login id.", Refused.Damaged);

    private static Account Make(string loginId, Beginning beginning) => new()
    {
        Id = Credentials.AccountId(loginId),
        LoginHash = Credentials.Hash(loginId),
        Name = beginning.Name,
        Progress = beginning.Progress,
        HasAgreed = beginning.Agreed,
        Avatar = new AvatarLook(beginning.Hair, beginning.Face, beginning.Upper, beginning.Lower),
    };

    private static SceneTitleStartUpResponseDataGenerator StartSession(Account account)
    {
        string token = Credentials.NewToken(account.Id);
        account.TokenHash = Credentials.Hash(token);
        int agreed = account.HasAgreed ? 1 : 0;
        return new SceneTitleStartUpResponseDataGenerator
        {
            Avatar = new TeamAvatarDataGenerator
            {
                HairId = account.Avatar.Hair,
                FaceId = account.Avatar.Face,
                UpperId = account.Avatar.Upper,
                LowerId = account.Avatar.Lower,
            },
            AccountID = account.Id,
            Token = token,
            UserName = account.Name,
            ClubName = "",
            QuerinGameUserId = "",
            TutorialProgress = account.Progress,
            IsTermsOfServiceAgreed = agreed,
            IsPrivacyPolicyAgreed = agreed,
        };
    }
}
