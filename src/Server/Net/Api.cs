using Microsoft.AspNetCore.Http;
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server.Net;

/// <summary>The calls of one feature. Every such class is found.</summary>
internal interface ICalls
{
    void Register(Api api);
}

/// <summary>The table of the calls that the server answers: one line a call, typed by its records.</summary>
internal sealed class Api(Realm realm)
{
    private readonly Dictionary<string, Func<Account, IQueryCollection, string>> mQueries = [];
    private readonly Dictionary<string, Call> mCalls = [];
    private readonly Dictionary<string, PageWriter> mPages = [];

    /// <summary>For the calls that have no account to reach it by.</summary>
    public Realm Realm => realm;

    public Call? Find(string path) => mCalls.GetValueOrDefault(path);

    public PageWriter? FindPage(string path) => mPages.GetValueOrDefault(path);

    /// <summary>A page among the web assets that is no file.</summary>
    public void Page(string path, PageWriter write) => mPages.Add(path, write);

    /// <summary>A call that a player can make before the login.</summary>
    public void Open<TView, TAnswer>(AskingCall<TView, TAnswer> call, Func<TAnswer> answer)
        where TView : BinarizedData, new()
        where TAnswer : BinarizedDataGenerator => Add(call, false, (_, _) => answer());

    public void Open<TRequest, TWriter, TView, TAnswer>(
        TwoWayCall<TRequest, TWriter, TView, TAnswer> call,
        Func<TRequest, TAnswer> answer
    )
        where TRequest : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
        where TView : BinarizedData, new()
        where TAnswer : BinarizedDataGenerator => Add(call, false, (_, request) => answer(Read<TRequest>(request)));

    public Call On(PlainCall call, Action<Account> act) => Add(call, true, (account, _) => Nothing(() => act(account)));

    /// <summary>A call that has its arguments in its address.</summary>
    public Call On(PlainCall call, Action<Account, IQueryCollection> act) =>
        Add(call, true, (account, _, query) => Nothing(() => act(account, query)));

    public Call On<TView, TAnswer>(AskingCall<TView, TAnswer> call, Func<Account, TAnswer> answer)
        where TView : BinarizedData, new()
        where TAnswer : BinarizedDataGenerator => Add(call, true, (account, _) => answer(account));

    public Call On<TRequest, TWriter>(TellingCall<TRequest, TWriter> call, Action<Account, TRequest> act)
        where TRequest : BinarizedData, new()
        where TWriter : BinarizedDataGenerator =>
        Add(call, true, (account, request) => Nothing(() => act(account, Read<TRequest>(request))));

    public Call On<TRequest, TWriter, TView, TAnswer>(
        TwoWayCall<TRequest, TWriter, TView, TAnswer> call,
        Func<Account, TRequest, TAnswer> answer
    )
        where TRequest : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
        where TView : BinarizedData, new()
        where TAnswer : BinarizedDataGenerator => Add(call, true, (account, request) => answer(account, Read<TRequest>(request)));

    /// <summary>A call of which a part takes long. That is done first, while others are served.</summary>
    public Call On<TRequest, TWriter, TView, TAnswer, TPart>(
        TwoWayCall<TRequest, TWriter, TView, TAnswer> call,
        Func<TRequest, TPart> prepare,
        Func<Account, TRequest, TPart, TAnswer> answer
    )
        where TRequest : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
        where TView : BinarizedData, new()
        where TAnswer : BinarizedDataGenerator =>
        Add(
            call,
            true,
            request =>
            {
                var asked = Read<TRequest>(request);
                var part = prepare(asked);
                return (account, _, _) => answer(account, asked, part);
            }
        );

    /// <summary>Two calls on one path, which differ in whether they bring a record.</summary>
    public Call On<TPlainView, TPlainAnswer, TRequest, TWriter, TView, TAnswer>(
        AskingCall<TPlainView, TPlainAnswer> without,
        Func<Account, TPlainAnswer> answerWithout,
        TwoWayCall<TRequest, TWriter, TView, TAnswer> with,
        Func<Account, TRequest, TAnswer> answerWith
    )
        where TPlainView : BinarizedData, new()
        where TPlainAnswer : BinarizedDataGenerator
        where TRequest : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
        where TView : BinarizedData, new()
        where TAnswer : BinarizedDataGenerator =>
        without.Path == with.Path
            ? Add(
                with,
                true,
                (account, request) => request.HasData ? answerWith(account, Read<TRequest>(request)) : answerWithout(account)
            )
            : throw new ArgumentException($"{without.Path} and {with.Path} are not one path.");

    /// <summary>A call that has its arguments in its address and is answered with a bare word.</summary>
    public void Get(string path, Func<Account, IQueryCollection, string> answer) => mQueries.Add(path, answer);

    public Func<Account, IQueryCollection, string>? FindQuery(string path) => mQueries.GetValueOrDefault(path);

    private Call Add(ApiCall declared, bool needsLogin, Func<Account, HttpRequestPackage, BinarizedDataGenerator> answer) =>
        Add(declared, needsLogin, (account, request, _) => answer(account, request));

    private Call Add(ApiCall declared, bool needsLogin, Call.Answerer answer) => Add(declared, needsLogin, _ => answer);

    private Call Add(ApiCall declared, bool needsLogin, Func<HttpRequestPackage, Call.Answerer> prepare)
    {
        var call = new Call(declared.Path, needsLogin, prepare);
        mCalls.Add(declared.Path, call);
        return call;
    }

    private static TRequest Read<TRequest>(HttpRequestPackage request)
        where TRequest : BinarizedData, new() =>
        request.HasData ? request.Data.As<TRequest>() : throw new Refused("The request has no record.", Refused.Damaged);

    private static BinarizedDataGenerator Nothing(Action act)
    {
        act();
        return new BinarizedDataGenerator();
    }
}
