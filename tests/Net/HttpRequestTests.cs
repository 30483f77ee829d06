/*
 * Tests the transport below the game's calls: what a raw request reports, and which shared values
 * of HttpRequest an answer changes. Server.Fault plays the server, Report collects each outcome in
 * mOutcomes, and WaitFor plays the game until one has arrived. Where timing matters, the tests
 * call Step with exact lengths instead, because game time and not the clock is what counts there.
 */
using System.Text;
using Microsoft.AspNetCore.Http;
using Vantrel.Net;
using Vantrel.Records;
using HttpRequest = Vantrel.Net.HttpRequest;

namespace Vantrel.Tests.Net;

public sealed class HttpRequestTests : IDisposable
{
    private static readonly DateTime sNoon = new(2026, 3, 1, 12, 0, 0);

    private readonly NetGame mGame = new();
    private readonly List<(bool IsOk, object? Data)> mOutcomes = [];

    private static string Url => HostConfig.Instance.HttpDomain + "/api/test";

    public void Dispose() => mGame.Dispose();

    [Theory]
    [InlineData("silent end")]
    [InlineData("half an answer")]
    [InlineData("damaged answer")]
    [InlineData("cut answer")]
    [InlineData("endless answer")]
    public void ABrokenAnswerIsABrokenConnectionAndChangesNothing(string fault)
    {
        byte[] whole = NetGame.Envelope(sNoon);
        mGame.Server.Fault = fault switch
        {
            "silent end" => (context, _) => Abort(context),
            "half an answer" => async (context, _) =>
            {
                // Promises the full length but sends 10 bytes. The flush makes them leave before
                // the connection is cut, which sets this case apart from the silent end.
                context.Response.ContentLength = whole.Length;
                await context.Response.Body.WriteAsync(whole.AsMemory(0, 10));
                await context.Response.Body.FlushAsync();
                await Abort(context);
            },
            "endless answer" => async (context, _) =>
            {
                // A complete, valid envelope comes first and 20 blocks of 1 << 20 = 1,048,576 zero
                // bytes follow, so a good beginning must not be enough for success.
                await context.Response.Body.WriteAsync(whole);
                for (int megabytes = 0; megabytes < 20; megabytes++)
                    await context.Response.Body.WriteAsync(new byte[1 << 20]);
            },
            "damaged answer" => NetGame.Answer(200, [.. Enumerable.Repeat((byte)0xFF, 100)]),
            _ => NetGame.Answer(200, whole[..40]),
        };
        HttpRequest.Put(Url, [1, 2, 3], Report);
        mGame.WaitFor(() => mOutcomes.Count > 0);
        Assert.False(mOutcomes[0].IsOk);
        Assert.NotEmpty(Assert.IsType<string>(mOutcomes[0].Data));
        // No earlier request was made in this game, so these are the starting values, and the
        // broken answer must not have touched them.
        Assert.Equal((DateTime.MinValue, ""), (HttpRequest.LastAccessedServerTime, HttpRequest.AppMinVersion));
    }

    [Theory]
    [InlineData(200, true)]
    [InlineData(299, true)]
    [InlineData(300, false)]
    [InlineData(503, false)]
    public void TheStatusDecidesAndTheServersNumberIsKeptEitherWay(int status, bool isOk)
    {
        mGame.Server.Fault = (context, _) =>
        {
            // Has to precede the body, since headers can no longer change once the response has
            // started.
            context.Response.Headers["errorCode"] = "1203";
            return NetGame.Answer(status, isOk ? NetGame.Envelope(sNoon, "name") : Encoding.UTF8.GetBytes("夜"))(context, null!);
        };
        HttpRequest.Put(Url, [], Report);
        mGame.WaitFor(() => mOutcomes.Count > 0);
        Assert.Equal((isOk, 1203), (mOutcomes[0].IsOk, HttpRequest.LastAccessedHeaderErrorCode));
        if (isOk)
        {
            Assert.Equal("name", ((BinarizedData)mOutcomes[0].Data!).As<DownLink_RegisterInfo>().QuerinGameUserId);
            Assert.Equal(
                (sNoon, "2", "1.0"),
                (HttpRequest.LastAccessedServerTime, HttpRequest.AssetMinVersion, HttpRequest.AppMinVersion)
            );
        }
        else
        {
            var error = Assert.IsType<HttpRequest.HttpErrorResponse>(mOutcomes[0].Data);
            Assert.Equal((status, "夜"), (error.ResponseCode, error.ReturnData));
        }
    }

    [Fact]
    public void AServerThatIsSilentFor30SecondsOfGameTimeIsGivenUp()
    {
        mGame.Server.Fault = (context, _) => Task.Delay(Timeout.Infinite, context.RequestAborted);
        var time = ServiceLocator.Require<TimeManager>();
        HttpRequest.Put(Url, [], Report);
        time.IsPause = true;
        // 200 steps of 0.25 are 50 seconds, well over the limit, but they pass while the game is
        // paused and must not count.
        for (int i = 0; i < 200; i++)
            mGame.Step(0.25);
        time.IsPause = false;
        // 119 steps of 0.25 make 29.75 seconds, just short of the limit. The two steps after the
        // check bring it to 30 and 30.25.
        for (int i = 0; i < 119; i++)
            mGame.Step(0.25);
        Assert.Empty(mOutcomes);
        mGame.Step(0.25);
        mGame.Step(0.25);
        Assert.False(Assert.Single(mOutcomes).IsOk);
    }

    [Fact]
    public void EachCallerGetsItsOwnAnswerWhateverTheirOrder()
    {
        var second = new TaskCompletionSource();
        mGame.Server.Fault = async (context, _) =>
        {
            string name = context.Request.Query["name"]!;
            // The first request is answered only after the second one's answer has been received,
            // so the order is certainly reversed.
            if (name == "first")
                await second.Task;
            await NetGame.Answer(200, NetGame.Envelope(sNoon, name))(context, null!);
        };
        var answers = new List<string>();
        foreach (string name in (string[])["first", "second"])
            HttpRequest.Get(
                $"{Url}?name={name}",
                (_, data) => answers.Add($"{name}: {((BinarizedData)data!).As<DownLink_RegisterInfo>().QuerinGameUserId}")
            );
        mGame.WaitFor(() => answers.Count == 1);
        second.SetResult();
        mGame.WaitFor(() => answers.Count == 2);
        Assert.Equal(["second: second", "first: first"], answers);
    }

    [Fact]
    public void AFailedRequestCanBeSentAgainAsItWas()
    {
        var bodies = new List<string>();
        var failed = new List<HttpRequestInformation>();
        // The error callback hands over the failed request itself. Sending that object again
        // repeats method and body and reports to the same callback, hence the second entry in
        // mOutcomes.
        HttpRequest.OnHttpErrorCallback += failed.Add;
        mGame.Server.Fault = async (context, _) =>
        {
            using var reader = new StreamReader(context.Request.Body);
            bodies.Add($"{context.Request.Method} {await reader.ReadToEndAsync()}");
            // The first attempt gets 500 and the second 200. An empty body with 200 counts as
            // success with null data.
            await NetGame.Answer(bodies.Count == 1 ? 500 : 200, [])(context, null!);
        };
        HttpRequest.Post(Url, "abc"u8.ToArray(), Report);
        mGame.WaitFor(() => mOutcomes.Count == 1);
        HttpRequest.SendRequest(Assert.Single(failed));
        mGame.WaitFor(() => mOutcomes.Count == 2);
        Assert.Equal(["POST abc", "POST abc"], bodies);
        Assert.Equal((true, null), mOutcomes[1]);
    }

    [Fact]
    public void TheServersClockIsGuessedFromItsLastAnswerWhateverTheSpeedOfTheGame()
    {
        var time = ServiceLocator.Require<TimeManager>();
        mGame.Server.Fault = NetGame.Answer(200, NetGame.Envelope(sNoon));
        // Lets game time pass before the first answer, so that a clock counted from the start of
        // the game would be 100 seconds off.
        mGame.Step(100);
        HttpRequest.Get(Url, Report);
        mGame.WaitFor(() => mOutcomes.Count > 0);
        // At half speed the step below would count as 15.125 seconds if the clock followed the
        // scale; the full 30.25 are expected.
        time.AppendTimeScale(0.5f);
        mGame.Step(30.25);
        Assert.Equal(sNoon.AddSeconds(30.25), time.PredictedServerTime);
        // An empty answer carries no server time, so the guess must run on from the earlier one.
        // The wait takes an unknown while, hence a range instead of an exact time.
        mGame.Server.Fault = NetGame.Answer(200, []);
        HttpRequest.Get(Url, Report);
        mGame.WaitFor(() => mOutcomes.Count > 1);
        Assert.InRange(time.PredictedServerTime, sNoon.AddSeconds(30.25), sNoon.AddSeconds(60));
    }

    private static Task Abort(HttpContext context)
    {
        context.Abort();
        return Task.CompletedTask;
    }

    private void Report(bool isOk, object? data) => mOutcomes.Add((isOk, data));
}
