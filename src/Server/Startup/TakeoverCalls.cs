/*
 * Moves an account to the device of a caller who knows its password or holds its linked platform
 * identity. The password way runs from Try, which does the slow hashing, through ByPassword, which
 * limits and checks the attempts; the platform way needs an earlier Connect and runs through
 * ByLink. Both end in TakeOver. The identities are kept once for the whole realm, by user id,
 * while each password is kept with its account.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;

namespace Vantrel.Server.Startup;

/// <summary>
/// Moving an account to another device, by password or by the platform's sign-in. Setting the password is not
/// <see cref="Call.Once"/>, whose kept answer would put it on the disk.
/// </summary>
internal sealed class TakeoverCalls : ICalls
{
    private const int PrologueEnd = 100;

    public void Register(Api api)
    {
        api.On(Calls.GetAccountInfo, Info);
        api.On(Calls.SetPassword, asked => TakeoverPassword.Make(asked.Password), SetPassword);
        // Enters the realm only to read the salt, so that the slow derivation does not hold up the
        // server. An unknown id gets an empty salt and is hashed all the same, which takes as long
        // as for a real one.
        Hashed Try(UpLink_DataTakeover asked) =>
            TakeoverPassword.Derive(
                asked.Password,
                api.Realm.Enter(() => Target(api.Realm, asked)?.Get<TakeoverPassword>().Salt ?? [])
            );
        // Below progress 100 the move is made at once. From 100 on, a right password only brings
        // Conflict with the names of both accounts, and ConfirmTakeover, which checks the password
        // again, makes the move.
        api.On(
                Calls.SendTakeover,
                Try,
                (account, asked, tried) =>
                    ByPassword(account, asked, tried, isConfirmed: account.Get<Player>().Progress < PrologueEnd)
            )
            .Once();
        api.On(Calls.ConfirmTakeover, Try, (account, asked, tried) => ByPassword(account, asked, tried, isConfirmed: true))
            .Once();
        api.On(Calls.ConnectLink, Connect);
        api.On(Calls.TakeOverByLink, ByLink);
        api.On(Calls.DisconnectLink, account => Links(account).Remove(account.UserId));
    }

    private static Dictionary<int, string> Links(Account account) => account.Realm.Get<PlatformLinks>().Identities;

    private static UserAccountInfoGenerator Info(Account account) =>
        new()
        {
            Account = account.Id,
            PlayerName = account.Name,
            IsPasswordSetupComplete = account.Get<TakeoverPassword>().IsValid ? 1 : 0,
            SetupPlayGames = Links(account).ContainsKey(account.UserId) ? 1 : 0,
        };

    private static SettingPasswordResultInfoGenerator SetPassword(Account account, UpLink_SettingPassword asked, Hashed password)
    {
        var kept = account.Get<TakeoverPassword>();
        // Expires is worked out by this call, so the answer must be built after it.
        kept.Set(password);
        account.Announce(Happened.PasswordSet);
        return new()
        {
            Account = account.Id,
            Password = asked.Password,
            DataTakeoverValidityDate = kept.Expires,
        };
    }

    // A failure is an answer and no refusal, or its count would be put back with the call.
    private static ResponseDataTakeoverResultGenerator ByPassword(
        Account caller,
        UpLink_DataTakeover asked,
        Hashed tried,
        bool isConfirmed
    )
    {
        var attempts = caller.Realm.Get<TakeoverAttempts>();
        string id = PlayerText.Id(asked.Account);
        // Comes before the password is compared, so even the right one is refused while the bar
        // lasts.
        attempts.DemandAllowed(caller, id);
        // The target is looked up anew because the realm was left after Try read the salt. If the
        // password was changed meanwhile, the salts differ and the try fails. The caller's own id
        // fails too, and counts.
        if (Target(caller.Realm, asked) is { } target && target != caller && target.Get<TakeoverPassword>().OpensWith(tried))
            return isConfirmed ? TakeOver(caller, target) : Answer(TakeoverOutcome.Conflict, caller, target);
        attempts.CountFailure(caller, id);
        return Answer(TakeoverOutcome.Failed, caller);
    }

    private static Account? Target(Realm realm, UpLink_DataTakeover asked) =>
        realm.Accounts.Find(account => account.Id == PlayerText.Id(asked.Account));

    private static ResponseDataTakeoverResultGenerator Connect(Account account, UpLink_ConnectForPlayGames asked)
    {
        if (account.Realm.VerifyLink(asked.AuthCode) is not { } identity)
            return Answer(TakeoverOutcome.Failed, account);
        // An identity that belongs to another account stays there, since OwnerOf takes the first
        // match and relies on there being one owner. Connecting one's own again just writes it
        // once more.
        if (OwnerOf(account, identity) is { } owner && owner != account)
            return Answer(TakeoverOutcome.Conflict, account, owner);
        Links(account)[account.UserId] = identity;
        return Answer(TakeoverOutcome.Done, account);
    }

    private static ResponseDataTakeoverResultGenerator ByLink(Account caller, UpLink_ConnectForPlayGames asked) =>
        caller.Realm.VerifyLink(asked.AuthCode) is { } identity && OwnerOf(caller, identity) is { } owner && owner != caller
            ? TakeOver(caller, owner)
            : throw new Refused("連携されたデータが見つかりませんでした。");

    private static Account? OwnerOf(Account asker, string identity) =>
        Links(asker).Where(link => link.Value == identity).Select(link => asker.Realm.FindAccount(link.Key)).FirstOrDefault();

    private static ResponseDataTakeoverResultGenerator TakeOver(Account caller, Account target)
    {
        // A move by link comes through here as well, so it also voids a password that was set but
        // not used.
        target.Get<TakeoverPassword>().UseUp();
        target.Get<Session>().TakeLoginOf(caller);
        return Answer(TakeoverOutcome.Done, caller, target);
    }

    /// <summary>
    /// A failed try passes no target, whether the id was unknown or the password wrong, so the
    /// answer does not tell which.
    /// </summary>
    private static ResponseDataTakeoverResultGenerator Answer(TakeoverOutcome outcome, Account caller, Account? target = null) =>
        new()
        {
            TakeoverResult = (int)outcome,
            Account = caller.Id,
            PlayerName = caller.Name,
            TargetAccount = target?.Id ?? "",
            TargetPlayerName = target?.Name ?? "",
        };

    private sealed class PlatformLinks : IShared
    {
        /// <summary>By user id.</summary>
        public Dictionary<int, string> Identities { get; } = [];
    }
}
