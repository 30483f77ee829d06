using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;

namespace Vantrel.Tests.Server;

/// <summary>A player who is logged in at a test server and makes its calls without a game.</summary>
internal sealed class Visitor(TestServer server, string token)
{
    public string Token => token;
    public int UserId => Credentials.UserOf(token)!.Value;

    private SocketHub Hub => server.Realm.Sockets;

    /// <summary>Sets up or reads the account, in a transaction like a call's.</summary>
    public T With<T>(Func<ServerAccount, T> work) => server.Realm.Enter(() => work(server.Realm.FindAccount(UserId)!));

    public void With(Action<ServerAccount> work) => server.Realm.Enter(() => work(server.Realm.FindAccount(UserId)!));

    public Task Call(PlainCall call) => Answer(call, null);

    public async Task<TAnswer> Call<TAnswer, TWriter>(AskingCall<TAnswer, TWriter> call)
        where TAnswer : BinarizedData, new()
        where TWriter : BinarizedDataGenerator => (await Answer(call, null))!.As<TAnswer>();

    public Task Call<TView, TRequest>(TellingCall<TView, TRequest> call, TRequest request)
        where TView : BinarizedData, new()
        where TRequest : BinarizedDataGenerator => Answer(call, request);

    public async Task<TAnswer> Call<TView, TRequest, TAnswer, TWriter>(
        TwoWayCall<TView, TRequest, TAnswer, TWriter> call,
        TRequest request
    )
        where TView : BinarizedData, new()
        where TRequest : BinarizedDataGenerator
        where TAnswer : BinarizedData, new()
        where TWriter : BinarizedDataGenerator => (await Answer(call, request))!.As<TAnswer>();

    /// <summary>Makes a call that the rules must forbid, and returns what the player would read.</summary>
    public async Task<string> Refusal(ApiCall call, BinarizedDataGenerator? request = null)
    {
        var answer = await server.Send(call.Path, token, request);
        Assert.Equal(403, answer.Status);
        return answer.Text;
    }

    /// <param name="door">"FreeRun", "Lobby" or "gvg".</param>
    public TestSocket Connect(string door, int? room = null, int server = 1) => new(Hub, PathTo(door, room, server));

    /// <summary>The status with which a handshake is answered; 101 opens the socket.</summary>
    public int Knock(string door, int? room = null, int server = 1)
    {
        try
        {
            Connect(door, room, server).Close();
            return 101;
        }
        catch (Refused refusal)
        {
            return refusal.Status;
        }
    }

    public string PathTo(string door, int? room = null, int server = 1) =>
        $"/vantrel/server{server:D2}/{door}/{token}/{room}".TrimEnd('/');

    private async Task<BinarizedData?> Answer(ApiCall call, BinarizedDataGenerator? request)
    {
        var answer = await server.Send(call.Path, token, request);
        Assert.True(
            answer.Status == 200,
            $"{call} was answered with {answer.Status}. {answer.Text} {server.Log.LastOrDefault()}"
        );
        return answer.Data;
    }
}
