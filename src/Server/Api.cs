/*
 * Maps each path to a Call and brings handlers of several shapes into one, which takes an account
 * and the raw request. Open registers calls without a login, On and Done those that need one, and
 * all of them pass through Add. ApiEndpoint looks a path up with Find and runs what it gets.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server;

/// <summary>The table of the calls that the server answers: one line a call, typed by its records.</summary>
internal sealed class Api
{
    private readonly Dictionary<string, Call> mCalls = [];

    public Call? Find(string path) => mCalls.GetValueOrDefault(path);

    /// <summary>A call that a player can make before the login.</summary>
    public void Open(string path, Func<BinarizedDataGenerator> answer) => Add(path, false, (_, _) => answer());

    /// <summary>
    /// The account is dropped here because the endpoint passes null for calls without a login. The
    /// record is read when the call is answered, not when it is registered.
    /// </summary>
    public void Open<TRequest>(string path, Func<TRequest, BinarizedDataGenerator> answer) where TRequest : BinarizedData, new() =>
        Add(path, false, (_, request) => answer(Read<TRequest>(request)));

    public Call On(string path, Func<Account, BinarizedDataGenerator> answer) =>
        Add(path, true, (account, _) => answer(account));

    public Call On<TRequest>(string path, Func<Account, TRequest, BinarizedDataGenerator> answer) where TRequest : BinarizedData, new() =>
        Add(path, true, (account, request) => answer(account, Read<TRequest>(request)));

    /// <summary>A call whose answer is a record without fields.</summary>
    public Call Done(string path, Action<Account> act) => Add(path, true, (account, _) => Nothing(() => act(account)));

    public Call Done<TRequest>(string path, Action<Account, TRequest> act) where TRequest : BinarizedData, new() =>
        Add(path, true, (account, request) => Nothing(() => act(account, Read<TRequest>(request))));

    private Call Add(string path, bool needsLogin, Func<Account, HttpRequestPackage, BinarizedDataGenerator> answer)
    {
        var call = new Call(path, needsLogin, answer);
        // A path registered twice throws here, while the table is being filled, instead of
        // replacing the first call.
        mCalls.Add(path, call);
        return call;
    }

    /// <summary>
    /// A request without a record is refused as damaged before the handler runs.
    /// </summary>
    private static TRequest Read<TRequest>(HttpRequestPackage request) where TRequest : BinarizedData, new() =>
        request.HasData ? request.Data.As<TRequest>() : throw new Refused("The request has no record.", Refused.Damaged);

    /// <summary>
    /// The act runs first, so a refusal thrown in it leaves no empty answer behind.
    /// </summary>
    private static BinarizedDataGenerator Nothing(Action act)
    {
        act();
        return new BinarizedDataGenerator();
    }
}
