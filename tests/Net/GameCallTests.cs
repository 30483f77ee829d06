/*
 * Checks how the game reacts to failed, late and refused server calls: which popup or scene the
 * player gets, and which callbacks run. Each test sets Server.Fault to script the answers, sends
 * with Send, and plays the game through WaitFor until the outcome shows. Callbacks leave their
 * traces in mHeard, so an empty list means that the caller has heard nothing yet. The red button
 * of the popup sends lost requests again, the green one abandons them.
 */
using System.Text;
using Vantrel.Account;
using Vantrel.Common;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Tests.Net;

public sealed class GameCallTests : IDisposable
{
    private const string Refusal = "なりません";
    private const string Lost = "通信に失敗しました。\n通信状況をお確かめください";
    private static readonly DateTime sNoon = new(2026, 3, 1, 12, 0, 0);

    /// <summary>
    /// xUnit builds a new instance for each case, so neither the game nor the list carries over
    /// from one to the next.
    /// </summary>
    private readonly NetGame mGame = new();
    private readonly List<string> mHeard = [];

    private static string Url => HostConfig.Instance.HttpDomain + "/api/test";

    public void Dispose() => mGame.Dispose();

    /// <summary>
    /// A refusal's own text is shown only for 403 and 404, and only if it is not empty; 400 and 410
    /// have fixed texts whatever the body says. The other statuses here read as a lost connection.
    /// </summary>
    [Theory]
    [InlineData(400, Refusal, "ストアに最新のバージョンがあります\n最新バージョンへのアップデートをお願いいたします")]
    [InlineData(403, Refusal, Refusal)]
    [InlineData(404, Refusal, Refusal)]
    [InlineData(410, Refusal, "期限切れのため、\nご利用できません。\n画面を更新します。")]
    [InlineData(402, Refusal, Lost)]
    [InlineData(500, Refusal, Lost)]
    [InlineData(403, "", Lost)]
    [InlineData(404, "", Lost)]
    public void TheStatusDecidesWhatThePlayerReads(int status, string answer, string text)
    {
        mGame.Server.Fault = NetGame.Answer(status, Encoding.UTF8.GetBytes(answer));
        Send("request");
        mGame.WaitFor(() => mGame.Popup != null);
        Assert.Equal(text, mGame.Popup!.MainText.Text);
        Assert.Empty(mHeard);
        // Only a 403 goes on to the button: the refusal callback waits until the player has closed
        // the popup with it.
        if (status != 403)
            return;
        mGame.Click(mGame.Popup.EnterButton);
        Assert.Equal(["request refused"], mHeard);
        mGame.WaitFor(() => mGame.Popup == null);
    }

    [Fact]
    public void OneWindowRetriesAllLostRequestsWithTheSameBytesOnceTheServerIsBack()
    {
        mGame.StopServer();
        foreach (string name in (string[])["first", "second", "third"])
            Send(name);
        // Waits for the busy icon to go as well, since the popup alone may appear while other
        // requests are still under way.
        mGame.WaitFor(() => mGame.Popup != null && !BusyIcon.Instance!.IsVisible);
        Assert.Equal(Lost, mGame.Popup!.MainText.Text);
        Assert.Contains(mGame.Log, line => line.StartsWith("No answer from https://", StringComparison.Ordinal));

        var bodies = new List<string>();
        // Set before the server starts again, so that each retry meets this handler, which records
        // the name found in the body.
        mGame.Server.Fault = async (context, _) =>
        {
            var body = new MemoryStream();
            await context.Request.Body.CopyToAsync(body);
            // The three retries may be handled on several server threads at once, and a List does
            // not bear that. Their order is not fixed either, hence the sorting in the assertions.
            lock (bodies)
                bodies.Add(new HttpRequestPackage(body.ToArray(), 0).Data.As<UpLink_RegisterInfo>().RegisterUserName);
            await NetGame.Answer(200, NetGame.Envelope(sNoon))(context, null!);
        };
        mGame.Server.Start();
        mGame.Click(mGame.Popup.RedButton);
        mGame.WaitFor(() => mHeard.Count == 3);
        Assert.Equal(["first done", "second done", "third done"], mHeard.Order());
        Assert.Equal(["first", "second", "third"], bodies.Order());
        mGame.WaitFor(() => mGame.Popup == null);
    }

    [Fact]
    public void ARetryHasTheNumberOfItsRequestAndAnEqualRequestAnother()
    {
        var numbers = new List<string?>();
        mGame.Server.Fault = (context, serve) =>
        {
            numbers.Add(context.Request.Headers[ApiCall.NumberHeader]);
            // The number has just been added, so a count of 1 means the first attempt: it fails,
            // and the later ones succeed.
            return (numbers.Count == 1 ? NetGame.Answer(500, []) : NetGame.Answer(200, NetGame.Envelope(sNoon)))(context, serve);
        };
        Send("buy");
        mGame.WaitFor(() => mGame.Popup != null);
        mGame.Click(mGame.Popup!.RedButton);
        mGame.WaitFor(() => mHeard.Count == 1);
        Send("buy");
        mGame.WaitFor(() => mHeard.Count == 2);

        // Each number is replaced by the position where it first occurs. A, A, B gives 0, 0, 2; a
        // retry with a fresh number would give 0, 1, 2, and a second purchase with the old one 0,
        // 0, 0.
        Assert.Equal([0, 0, 2], numbers.Select(number => numbers.IndexOf(number)));
        Assert.All(numbers, number => Assert.True(ulong.TryParse(number, out _)));
    }

    [Fact]
    public void AnAnswerThatIsDamagedInsideIsAskedForAgain()
    {
        byte[] whole = NetGame.Envelope(sNoon, text: "whole");
        // The spread makes a copy, because the intact bytes are served to the retry below. The
        // status stays 200, so the failure can only come from reading the content.
        byte[] damaged = [.. whole];
        // The length of the text that the record holds.
        damaged[whole.AsSpan().IndexOf("whole"u8) - 1] = 0x7f;
        mGame.Server.Fault = NetGame.Answer(200, damaged);
        Calls.UpdateLoginName.Send(new() { RegisterUserName = "" }, answer => mHeard.Add(answer.QuerinGameUserId));
        mGame.WaitFor(() => mGame.Popup != null);
        Assert.Equal(Lost, mGame.Popup!.MainText.Text);

        mGame.Server.Fault = NetGame.Answer(200, whole);
        mGame.Click(mGame.Popup.RedButton);
        mGame.WaitFor(() => mHeard.Count > 0);
        Assert.Equal(["whole"], mHeard);
    }

    [Fact]
    public void WhoGoesBackToTheTopLeavesTheLostRequestsBehind()
    {
        mGame.Server.Fault = NetGame.Answer(500, []);
        Send("lost");
        mGame.WaitFor(() => mGame.Popup != null);
        mGame.Click(mGame.Popup!.GreenButton);
        mGame.WaitFor(() => NetGame.Scene == "SceneLogo" && mGame.Popup == null);

        // The server still answers 500, so this request is lost as well and opens a popup of its
        // own. Its retry must not bring the abandoned request along.
        Send("next");
        mGame.WaitFor(() => mGame.Popup != null);
        mGame.Server.Fault = NetGame.Answer(200, NetGame.Envelope(sNoon));
        mGame.Click(mGame.Popup!.RedButton);
        mGame.WaitFor(() => mHeard.Count > 0);
        // Gives a stray answer to the first request time to show up before the list is checked.
        mGame.Step(1);
        Assert.Equal(["next done"], mHeard);
    }

    [Theory]
    [InlineData(200)]
    [InlineData(401)]
    public void ALateAnswerToTheLastSessionDoesNotDisturbTheNewOne(int status)
    {
        var late = new TaskCompletionSource();
        // Holds the answer back until the token has changed, so that it belongs to a session that
        // is over.
        mGame.Server.Fault = async (context, _) =>
        {
            await late.Task;
            context.Response.StatusCode = status;
        };
        bool isReceived = false;
        HttpRequest.OnHttpReceiveCallback += (_, _) => isReceived = true;
        Send("old");
        AccountManager_Vantrel.SetToken("the new session");
        late.SetResult();
        // The caller must hear nothing, so mHeard cannot tell when the answer is in; the receive
        // callback does. The further step lets any wrong reaction happen, such as the change to
        // SceneLogo that a 401 otherwise causes.
        mGame.WaitFor(() => isReceived);
        mGame.Step(1);
        Assert.Empty(mHeard);
        Assert.Equal((RootScene.Name, null), (NetGame.Scene, mGame.Popup));
        Assert.False(ServiceLocator.Require<LoadingManager>().IsLoading);
    }

    [Theory]
    [InlineData(401, "SceneLogo")]
    [InlineData(503, "SceneMainte")]
    public void SomeAnswersLeadToAnotherSceneAtOnce(int status, string scene)
    {
        mGame.Server.Fault = NetGame.Answer(status, []);
        Send("request");
        mGame.WaitFor(() => NetGame.Scene == scene);
        Assert.Null(mGame.Popup);
    }

    [Fact]
    public void AMaintenanceIsShownOnceHoweverManyRequestsHearOfIt()
    {
        var late = new TaskCompletionSource();
        int asked = 0;
        int answered = 0;
        HttpRequest.OnHttpReceiveCallback += (_, _) => answered++;
        mGame.Server.Fault = async (context, _) =>
        {
            // Whichever request arrives first is held, and the other one's 503 starts the change
            // of scene. Interlocked is needed because both can be handled at the same time.
            if (Interlocked.Increment(ref asked) == 1)
                await late.Task;
            context.Response.StatusCode = 503;
        };
        Send("one");
        Send("other");
        var loading = ServiceLocator.Require<LoadingManager>();
        // The first change has to be complete before the held answer is released; otherwise
        // IsLoading at the end could not tell a second load from the first.
        mGame.WaitFor(() => NetGame.Scene == "SceneMainte" && !loading.IsLoading);
        late.SetResult();
        mGame.WaitFor(() => answered == 2);
        Assert.False(loading.IsLoading);
    }

    [Theory]
    [InlineData("1.0.0", false)]
    [InlineData("1.0.0.5", false)]
    [InlineData("0.9.9", false)]
    [InlineData("1.1.1", true)]
    [InlineData("1.10", true)]
    public void AnOldGameIsToldOnceAndGetsItsAnswerAllTheSame(string minimum, bool isOld)
    {
        mGame.Server.Fault = NetGame.Answer(200, NetGame.Envelope(sNoon, appMinVersion: minimum));
        // The switch belongs to the class, so it is turned on here rather than taken as found.
        // Once the player has been told, it is off, which keeps later answers from telling it
        // again; for a game that is new enough it stays on.
        HttpRequest_Vantrel.SetVersionCheckError(true);
        Send("request");
        mGame.WaitFor(() => mHeard.Count > 0);
        Assert.Equal((isOld, !isOld), (mGame.Popup != null, HttpRequest_Vantrel.AppVersionCheckEnable));
    }

    /// <summary>
    /// The name travels as RegisterUserName, so that a handler can tell requests apart, and returns
    /// in mHeard with the callback that ran.
    /// </summary>
    private void Send(string name) =>
        HttpRequest_Vantrel.Put(
            Url,
            new UpLink_RegisterInfoGenerator { RegisterUserName = name },
            (_, _) => mHeard.Add(name + " done"),
            () => mHeard.Add(name + " refused")
        );
}
