/*
 * Checks the in-game web pages from loading to closing, against a test server whose answers each
 * test can replace. Most tests set an answer, open a page and step the game until its texts appear
 * among the clips of the popup layer. Others hold the answer back, to see what happens when a page
 * is closed, given up or overtaken by a scene change. Script tests cover messages to the game, the
 * token, and limits on work and memory.
 */
using System.Text;
using Menu;
using Vantrel.Account;
using Vantrel.Gui;
using Vantrel.Runtime.Clips;
using Vantrel.Tests.Net;
using TextField = Vantrel.Runtime.Clips.TextField;

namespace Vantrel.Tests.Gui;

public sealed class WebViewTests : IDisposable
{
    private readonly NetGame mGame = new("ready");
    private readonly List<string> mHeard = [];

    /// <summary>
    /// The token holds a quote and a bracket, which would end a script string early if it were
    /// pasted in unescaped. A page must receive it whole.
    /// </summary>
    public WebViewTests() => AccountManager_Vantrel.SetToken("secret'); evil('");

    private static WebViewManager Pages => ServiceLocator.Require<WebViewManager>();
    private static string Home => HostConfig.Instance.WebResourceDomain;

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void APageOfTheServerOpensKnowsThePlayerAndClosesItself()
    {
        Pages.ShowUrl(Home + "/html/notice/noticeTop.html", default, () => mHeard.Add("closed"), true);
        Pages.OnCloseWebViewEvent += () => mHeard.Add("heard");
        mGame.WaitFor(() => Texts().Any());
        Assert.Contains("ようこそ、支配人。今夜も良い舞台を。", Texts());
        // Replaces the page that is still open. Only one "closed" is expected later, so the
        // callback of the replaced page is not called.
        Pages.ShowUrl(Home + "/html/notice/today.html", default, () => mHeard.Add("closed"), true);
        mGame.WaitFor(() => Buttons().Any() && !Texts().Contains("ようこそ、支配人。今夜も良い舞台を。"));
        mGame.Click(Buttons().Last());
        Assert.Equal(["closed", "heard"], mHeard);
        mGame.WaitFor(() => !Texts().Any());
        // Closing once more with no page open must not call the callbacks again.
        Pages.Close();
        Assert.Equal(2, mHeard.Count);
    }

    /// <summary>
    /// The second path begins with the same letters as the first but names another folder, so
    /// comparing bare prefixes would wrongly accept it.
    /// </summary>
    [Theory]
    [InlineData("/WebAssets/page.html", true)]
    [InlineData("/WebAssetsOfOthers/page.html", false)]
    [InlineData("/other/page.html", false)]
    public void OnlyTheGamesOwnPagesGetTheTokenAndAreListenedTo(string path, bool isOwn)
    {
        Answer("<p>own</p>");
        Open(Home + "/first.html");
        Answer(
            """
            <p id="token">none</p>
            <script>location.href = "app:Greet?name=early";
              function OnLoadedBase(a, token) { document.getElementById("token").textContent = token;
              location.href = "app:Greet?name=%E6%98%9F&n=1"; }</script>
            <button onclick="location.href = 'app:Greet?name=again'">go</button>
            """
        );
        Pages.OnMessageReceived = (_, message) => mHeard.Add($"{message.Path} {message.Args["name"]}");
        Open(new Uri(new Uri(Home), path).AbsoluteUri);
        // Open returns at once here, because the first page still shows a text. Only when "own" is
        // gone does the new page stand.
        mGame.WaitFor(() => !Texts().Contains("own"));
        mGame.Click(Buttons().Single());
        Assert.Contains(isOwn ? "secret'); evil('" : "none", Texts());
        // An own page is heard while it loads, from its load handler and on a click, with
        // %E6%98%9F decoded to 星. From other pages nothing arrives, and their text stays "none".
        Assert.Equal(isOwn ? ["Greet early", "Greet 星", "Greet again"] : [], mHeard);
    }

    [Fact]
    public void ScriptsCannotReachTheProgram()
    {
        Answer(
            """
            <p id="a">waiting</p>
            <script>document.getElementById("a").textContent = typeof System + typeof importNamespace +
              typeof document.getElementById("a").GetType;</script>
            """
        );
        Open(Home + "/page.html");
        // Three typeof results are joined. A type of the program within reach would give "object"
        // or "function" instead.
        Assert.Equal(["undefinedundefinedundefined"], Texts());
    }

    /// <summary>
    /// "done" means that the script failed or ended by itself and the next one still ran. "plain"
    /// means that the budget ran out and the page shows as if no script had run, even though the
    /// first had already written "begun". The budget is shared by the page: one loop of 8000 rounds
    /// passes, but a hundred loops of 5000 do not.
    /// </summary>
    [Theory]
    [InlineData("while (true) { }", 1, "plain")]
    [InlineData("for (let i = 0; i < 5000; i++) { }", 100, "plain")]
    [InlineData("let s = 'x'; while (true) s += s;", 1, "plain")]
    [InlineData("let o = {}; while (true) { o = { __proto__: o }; }", 1, "plain")]
    [InlineData("let a = []; for (let i = 0; i < 8000; i++) a = [a]; String(a);", 1, "done")]
    [InlineData("let o = { toString: ''.trim }; String(o);", 1, "done")]
    [InlineData("try { null.x } catch (e) { e.message = e; String(e); }", 1, "done")]
    [InlineData("'x'.repeat(5e8);", 1, "done")]
    [InlineData("new ArrayBuffer(1e9);", 1, "done")]
    [InlineData("9n ** 9n ** 9n;", 1, "done")]
    [InlineData(
        "let s = 'x'; for (let i = 0; i < 19; i++) s += s; parseInt(`${s}${s}${s}${s}${s}${s}${s}${s}${s}${s}`);",
        1,
        "plain"
    )]
    [InlineData("location.href = null;", 1, "done")]
    [InlineData("const { get: OnLoadedBase } = { get get() { throw 1; } };", 1, "done")]
    public void AWildScriptEndsAndPastItsBudgetThePageShowsWithoutScripts(string script, int times, string shown)
    {
        Answer(
            $"""
            <p id="a">plain</p>
            <script>document.getElementById("a").textContent = "begun";</script>
            {string.Concat(Enumerable.Repeat($"<script>{script}</script>", times))}
            <script>document.getElementById("a").textContent = "done";</script>
            """
        );
        // Counts what this thread allocates while the page opens; the limit below is 100 MiB.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Open(Home + "/page.html");
        Assert.Equal([shown], Texts());
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100 << 20);
    }

    [Fact]
    public void AScriptPaysForItsWorkButNotForWaitingItsTurn()
    {
        var limit = TimeSpan.FromMilliseconds(100);
        var budget = new ScriptBudget(limit);
        // Sleeping for 200 ms passes the limit of 100 ms on the clock but uses hardly any working
        // time of the thread, so the budget remains.
        budget.Spend(0, () => Thread.Sleep(2 * limit));
        Assert.False(budget.IsExhausted);

        var end = ThreadTime.Worked + 2 * limit;
        Assert.Throws<TimeoutException>(() =>
            budget.Spend(
                0,
                () =>
                {
                    // Ends by itself after 200 ms of work, so a budget that never stops it fails
                    // the test instead of hanging it.
                    while (ThreadTime.Worked < end)
                        Thread.SpinWait(1000);
                }
            )
        );
    }

    [Theory]
    [InlineData("<p>Line</p>")]
    [InlineData("<a href='b.html'>Link</a>")]
    public void APageWithoutEndEndsSomewhere(string part)
    {
        const int Many = 30_000;
        const int Enough = 5000;
        Answer("<p>First</p>" + string.Concat(Enumerable.Repeat(part, Many)));
        Open(Home + "/page.html");
        Assert.Equal("First", Texts().First());
        // Of 30,000 parts only some may become clips, but the beginning of the page must survive
        // the cut.
        Assert.InRange(Clips().Count(), 1, Enough);
    }

    [Theory]
    [InlineData("")]
    [InlineData("<frameset><frame src='a.html'></frameset>")]
    [InlineData("<p><table><button></table><a href><img src><li hidden>")]
    public void AnOddPageOpensAllTheSame(string html)
    {
        Answer(html);
        // Waits for the page widget and not for a text as Open does, since an empty page may never
        // show one.
        Pages.ShowUrl(Home + "/page.html", default, null, true);
        mGame.WaitFor(() => NetGame.Find<WebPageWidget>() != null);
    }

    [Fact]
    public void APageThatIsClosedWhileItLoadsOrIsNotThereStaysAway()
    {
        var late = new TaskCompletionSource();
        // Holds each answer until the test releases it, so the page can be closed while its
        // request is under way.
        mGame.Server.Fault = async (context, serve) =>
        {
            await late.Task;
            await serve(context);
        };
        Pages.ShowUrl(Home + "/html/notice/noticeTop.html", default, null, true);
        Pages.Close();
        late.SetResult();
        // Nothing signals that a page stays away, so the game gets 100 steps and at least 200 ms
        // for the late answer to arrive.
        for (int i = 0; i < 100; i++, Thread.Sleep(2))
            mGame.Step();
        Assert.Empty(Texts());

        Pages.ShowUrl(Home + "/html/missing.html", default, () => mHeard.Add("closed"), true);
        for (int i = 0; i < 100; i++, Thread.Sleep(2))
            mGame.Step();
        Assert.Empty(Texts());
        // The missing page showed nothing, yet closing it still calls its callback.
        Pages.Close();
        Assert.Equal(["closed"], mHeard);
    }

    [Fact]
    public void APageThatNeverComesIsGivenUp()
    {
        var never = new TaskCompletionSource();
        mGame.Server.Fault = (_, _) => never.Task;
        Pages.OnLoadFailed = () => mHeard.Add("failed");
        Pages.ShowUrl(Home + "/page.html", default, null, true);
        // Measured on the game's clock, one second past the timeout, so the test need not wait
        // that long in real time.
        float end = App.Clock.Time + GameConfig.HTTPTimeOutSeconds + 1;
        while (App.Clock.Time < end)
            mGame.Step(1);
        // Releases the held request before the game is disposed.
        never.SetResult();
        Assert.Equal(["failed"], mHeard);
    }

    [Fact]
    public void APageThatIsLateDoesNotCoverTheNextScene()
    {
        var late = new TaskCompletionSource();
        mGame.Server.Fault = async (context, serve) =>
        {
            await late.Task;
            await serve(context);
        };
        WebViewClosePopupWidget.ShowWebViewClosePopup("/html/notice/noticeTop.html", () => mHeard.Add("closed"));
        mGame.Step();
        // Clears the interface as a scene change does while the page is still loading. Neither the
        // page nor its callback may turn up afterwards.
        ServiceLocator.Require<GuiManager>().Reset();
        late.SetResult();
        for (int i = 0; i < 100; i++, Thread.Sleep(2))
            mGame.Step();
        Assert.Empty(Texts());
        Assert.Empty(mHeard);
    }

    /// <summary>
    /// The second case passes no further values, so the expected list is empty.
    /// </summary>
    [Theory]
    [InlineData(true, "back")]
    [InlineData(false)]
    public void TheBackKeyWorksOnceOnAPageAndOnlyWhereTheGameListens(bool doesGameListen, params string[] heard)
    {
        var keys = ServiceLocator.Require<InputManager>()._SpecialKeyManager;
        keys.BackKey.PushPressedCallback(() => mHeard.Add("back"));
        keys.EnableCallback = doesGameListen;
        Answer("<p>page</p>");
        Open(Home + "/page.html");
        NetGame.PressBackKey();
        for (int i = 0; i < 5; i++)
            mGame.Step(0.04);
        Assert.Equal(heard, mHeard);
        // The page must leave the switch for key callbacks as it found it.
        Assert.Equal(doesGameListen, keys.EnableCallback);
    }

    [Fact]
    public void LinksLeadOnFromWhereTheTextStands()
    {
        Answer("""<p>読み物は<a href="next.html">こちら</a>です。</p>""");
        Open(Home + "/html/page.html");
        // The width tells the link from wider touchable clips.
        var link = Clips().Single(clip => clip is { MouseEnabled: true, FixedBounds.Width: > 0 and < 200 });
        // Set before the tap, because the tap sends the request.
        Answer("<p>次の頁</p>");
        // Taps the link by its place on the stage, which also proves that the touch area lies
        // where the text does.
        mGame.Tap(link.LocalToGlobal(new Vector2(link.FixedBounds.X + link.FixedBounds.Width / 2, link.FixedBounds.Y + 20)));
        mGame.WaitFor(() => Texts().Contains("次の頁"));
    }

    /// <summary>
    /// Stays in force for later requests until another answer is set.
    /// </summary>
    private void Answer(string html) => mGame.Server.Fault = NetGame.Answer(200, Encoding.UTF8.GetBytes(html));

    /// <summary>
    /// The wait ends at once if an earlier page still shows a text; such callers must wait for the
    /// new content themselves.
    /// </summary>
    private void Open(string url)
    {
        Pages.ShowUrl(url, default, null, true);
        mGame.WaitFor(() => Texts().Any());
    }

    /// <summary>
    /// Gives each parent before its children, depth first, so First and Last follow the order of
    /// the tree.
    /// </summary>
    private static IEnumerable<DisplayObject> Everything(DisplayObject root) =>
        root is DisplayContainer container ? container.Children.SelectMany(Everything).Prepend(root) : [root];

    private static IEnumerable<CustomMovieClip> Clips() =>
        Everything(ServiceLocator.Require<GuiManager>().Root_Popup.mDisplayObject).OfType<CustomMovieClip>();

    private static IEnumerable<string> Texts() =>
        Clips().Select(clip => clip.Child("txtMain")).OfType<TextField>().Select(field => field.Text);

    private static IEnumerable<ButtonWidget> Buttons() => Clips().Select(clip => clip.UserData).OfType<ButtonWidget>();
}
