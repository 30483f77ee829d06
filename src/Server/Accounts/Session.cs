using Vantrel.Server.Storage;

namespace Vantrel.Server.Accounts;

/// <summary>The account that a login id opens, kept under the id's hash.</summary>
internal sealed record Login(int UserId) : IKept;

/// <summary>Who may play an account: one login, and the session that it started last.</summary>
internal sealed class Session(Account account) : ISubject
{
    public string LoginHash { get; private set; } = "";
    public string TokenHash { get; private set; } = "";

    public static Account? ByLogin(Realm realm, string loginId) =>
        realm.Find<Login>(Credentials.Hash(loginId)) is { } login ? new Account(realm, login.UserId) : null;

    public static Account ByToken(Realm realm, string token) =>
        Credentials.UserOf(token) is { } userId && realm.FindAccount(userId) is { } account && account.Get<Session>().Has(token)
            ? account
            : throw new Refused("", Refused.NotLoggedIn);

    public bool Has(string token) => Credentials.Match(Credentials.Hash(token), TokenHash);

    /// <summary>Gives the account to a login that has none. Whoever had it before is out.</summary>
    public void GiveTo(string loginId)
    {
        account.Realm.Remove<Login>(LoginHash);
        LoginHash = Credentials.Hash(loginId);
        TokenHash = "";
        account.Realm.Add(LoginHash, new Login(account.UserId));
    }

    /// <summary>
    /// Takes the login of another account, which is left without one. Both sessions end, and whoever had this one is out.
    /// </summary>
    public void TakeLoginOf(Account other)
    {
        var giver = other.Get<Session>();
        account.Realm.Remove<Login>(LoginHash);
        account.Realm.Remove<Login>(giver.LoginHash);
        LoginHash = giver.LoginHash;
        TokenHash = "";
        giver.LoginHash = "";
        giver.TokenHash = "";
        account.Realm.Add(LoginHash, new Login(account.UserId));
    }

    /// <summary>Ends the session before and returns the new one's token.</summary>
    public string Start()
    {
        string token = Credentials.NewToken(account.UserId);
        TokenHash = Credentials.Hash(token);
        return token;
    }
}
