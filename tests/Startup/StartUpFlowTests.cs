/*
 * Plays the client from its first splash to the title and beyond, on a NetGame that joins a
 * running game to a test server. A test sets up the server first, lets PlayUntil step the game
 * until a condition holds, presses widgets with Click or bare points with Tap, and then checks
 * scenes, popups and bundles. StartUpFlowTests begins with a "ready" server and NewPlayerTests
 * with a "new" one; xUnit builds the class anew for every case, so each gets its own game and
 * disposes of it. Game state is read through statics such as App and ServiceLocator.
 */
using System.Text;
using GameEngine.Resource;
using Vantrel.Account;
using Vantrel.Common;
using Vantrel.Download;
using Vantrel.Gui;
using Vantrel.Server;
using Vantrel.Tests.Net;
using Vantrel.Title;

namespace Vantrel.Tests.Startup;

/// <summary>The way from the first splash to the title, and what may lie in between.</summary>
public sealed class StartUpFlowTests : IDisposable
{
    /// <summary>
    /// A point for Tap, with y counted from the top of the screen. App.Input counts y from the
    /// bottom, so the back key test has to flip it before pressing directly.
    /// </summary>
    private static readonly Vector2 sMiddle = new(320, 950);

    private readonly NetGame mGame = new("ready", isWhole: true);

    public void Dispose() => mGame.Dispose();

    /// <summary>
    /// Looked up again on every read, so a condition inside PlayUntil follows the title as it comes
    /// and goes, and null means that no title is found.
    /// </summary>
    private static TitleSceneWidget? Title => NetGame.Find<TitleSceneWidget>();

    [Fact]
    public void ATapLeadsFromTheSplashesToTheTitleIntoTheGameAndBack()
    {
        // The title widget can be there before it takes a tap, so the wait is for TapToStart as
        // well; the pattern is simply false while Title is null.
        mGame.PlayUntil(() => Title is { TapToStart.IsVisible: true }, isTapping: true);
        Assert.Equal($"ID : {ServiceLocator.Require<AccountManager_Vantrel>().GetAccountID()}", Title!.txtID.Text);

        mGame.Click(Title.MenuButton);
        mGame.Click(NetGame.Find<TitleMenuPopupWidget>()!.ButtonList[(int)TitleMenuPopupWidget.MenuButtonType.Notification]);
        // The popup alone is not enough: its close button is pressed only once the game is no
        // longer busy.
        mGame.PlayUntil(() => NetGame.Find<WebViewClosePopupWidget>() != null && !mGame.IsBusy);
        mGame.Click(WebViewClosePopupWidget.CloseButton!);
        mGame.PlayUntil(() => NetGame.Find<WebViewClosePopupWidget>() == null);

        // The opening begins anew after its movie.
        mGame.Click(NetGame.Find<TitleMenuPopupWidget>()!.ButtonList[(int)TitleMenuPopupWidget.MenuButtonType.PlayOpeningMovie]);
        mGame.Click(mGame.Popup!.GreenButton);
        mGame.PlayUntil(() => NetGame.Find<HorzMovieSkipWidget>() != null);
        // The title goes away while the movie plays. The wait after the skip therefore finds a new
        // title, and the menu popup that was open over the old one must not come back with it.
        Assert.Null(Title);
        mGame.Click(NetGame.Find<HorzMovieSkipWidget>()!.SkipButton);
        mGame.PlayUntil(() => Title is { TapToStart.IsVisible: true }, isTapping: true);
        Assert.Null(NetGame.Find<TitleMenuPopupWidget>());

        mGame.Tap(sMiddle);
        // The scene already bears its new name while loading goes on, so both are awaited before
        // the next tap.
        mGame.PlayUntil(() => VantrelSceneManager.CurrentScene?.Object.Name == "MenuMain" && !ServiceLocator.Require<LoadingManager>().IsLoading);
        // A bare position that leads from the menu back to the title. It names no widget, so a
        // changed layout breaks this step without a compile error.
        mGame.Tap(new Vector2(320, 1038));
        mGame.PlayUntil(() => Title != null);
    }

    [Fact]
    public void TheOpeningMovieEndsWithTheTitle()
    {
        mGame.PlayUntil(() => Title is { TapToStart.IsVisible: true }, isTapping: true);
        mGame.Click(Title!.MenuButton);
        mGame.Click(NetGame.Find<TitleMenuPopupWidget>()!.ButtonList[(int)TitleMenuPopupWidget.MenuButtonType.PlayOpeningMovie]);
        mGame.Click(mGame.Popup!.GreenButton);
        mGame.PlayUntil(() => NetGame.Find<HorzMovieSkipWidget>() != null);
        var background = ServiceLocator.Require<GuiManager>().Root_Background;
        // Single throws unless exactly one texture widget lies in the background, so this also
        // checks that the movie has one picture. The texture is fetched before the jump to the top
        // because the test needs it after the scene is gone.
        var picture = Enumerable.Range(0, background.GetChildCount()).Select(background.GetChildAtIndex).OfType<TextureWidget>().Single().TargetTexture!;
        ErrorPopup.GotoTop();
        mGame.PlayUntil(() => VantrelSceneManager.CurrentScene is Vantrel.Logo.LogoSceneManager);
        // Leaving in the middle of the movie, without its skip button, must still release its
        // texture.
        Assert.True(picture.IsDisposed);
    }

    [Theory]
    [InlineData(TitleMenuPopupWidget.MenuButtonType.DeleteDownloadData)]
    [InlineData(TitleMenuPopupWidget.MenuButtonType.BatchDownload)]
    public void DownloadsCanBeDeletedAndFetchedAllAtOnce(TitleMenuPopupWidget.MenuButtonType button)
    {
        bool isDeleting = button == TitleMenuPopupWidget.MenuButtonType.DeleteDownloadData;
        mGame.PlayUntil(() => Title is { TapToStart.IsVisible: true }, isTapping: true);
        int before = AssetBundleManager.Instance.MissingBundles.Count;
        mGame.Click(Title!.MenuButton);
        mGame.Click(NetGame.Find<TitleMenuPopupWidget>()!.ButtonList[(int)button]);
        mGame.PlayUntil(() => mGame.Popup != null);
        mGame.Click(mGame.Popup!.GreenButton);
        for (int i = 0; i < 15; i++) mGame.Step(0.034); // the question closes
        // Deleting reports back with a popup that has an EnterButton. The batch download has its
        // own widget, which is already there while bundles are still arriving, so the downloader
        // must have stopped too.
        mGame.PlayUntil(() => isDeleting ? mGame.Popup is { EnterButton.IsVisible: true } : NetGame.Find<DownloadPopupWidget>() != null && !AssetBundleDownloader.Instance!.IsRunning);
        int after = AssetBundleManager.Instance.MissingBundles.Count;
        // Deleting must leave more bundles missing than before, while fetching everything must
        // leave none, whatever the number was at the start.
        Assert.True(isDeleting ? after > before : after == 0, $"{before} were missing, and {after} are now.");
        if (isDeleting) mGame.Click(mGame.Popup!.EnterButton);
        else mGame.Tap(new Vector2(320, 924));
        // Both ways restart the game from the logo, so the title is reached through the whole
        // start once more.
        mGame.PlayUntil(() => VantrelSceneManager.CurrentScene is Vantrel.Logo.LogoSceneManager);
        mGame.PlayUntil(() => Title != null, isTapping: true);
    }

    [Fact]
    public void ComingBackToTheTitleLeavesNothingBehind()
    {
        mGame.PlayUntil(() => Title != null, isTapping: true);
        // Changes the scene and returns only when the named scene is current and loading has
        // ended, so that Count never looks at a half-loaded state.
        void Visit(string scene)
        {
            global::Menu.CommonUtility.StartPreloadChangeScene(scene, true, ELoadingEffectType.Type0);
            mGame.PlayUntil(() => VantrelSceneManager.CurrentScene?.Object.Name == scene && !ServiceLocator.Require<LoadingManager>().IsLoading);
        }
        (string, int, int, int, int) Count() => (string.Join(' ', App.Scenes.All.Select(scene => scene.Name)), App.Scenes.All.Sum(scene => scene.Roots.Sum(root => root.Subtree().Count())),
            AssetBundleManager.Instance.LoadedCount, ResourceManager.Instance.CachedNumber, App.Routines.Count);
        // One trip to the menu and back, ending at a title that is ready for a tap, so each count
        // is taken at the same moment of the cycle.
        void Round()
        {
            Visit("MenuMain");
            Visit("SceneTitle");
            mGame.Tap(sMiddle);
            mGame.PlayUntil(() => Title is { TapToStart.IsVisible: true });
        }
        // The first round goes uncounted, because caches and bundles that one visit rightly fills
        // would otherwise look like a leak.
        Round();
        var before = Count();
        // Five more rounds must leave the scene names, objects, loaded bundles, cached resources
        // and routines exactly as they were. A single object left behind per round would show as a
        // difference of five.
        for (int i = 0; i < 5; i++) Round();
        Assert.Equal(before, Count());
    }

    /// <summary>
    /// Pairs each obstacle with the way its screen is closed. The game is passed in as an argument
    /// because this static data cannot reach mGame.
    /// </summary>
    public static TheoryData<ServerCondition, Action<NetGame>> Obstacles => new()
    {
        { ServerCondition.Maintenance, game => ServiceLocator.Require<WebViewManager>().Close() },
        { ServerCondition.Banned, game => game.Click(NetGame.Find<AccountBanPopupWidget>()!.CloseButton) },
        { ServerCondition.OldGame, game => game.Click(game.Popup!.EnterButton) },
    };

    /// <summary>
    /// Delegates cannot be serialized by xUnit, so the rows are enumerated only when the test runs
    /// and not at discovery.
    /// </summary>
    [Theory]
    [MemberData(nameof(Obstacles), DisableDiscoveryEnumeration = true)]
    public void WhatForbidsTheGameIsShownAndLeadsOnOnceItIsOver(ServerCondition condition, Action<NetGame> goOn)
    {
        mGame.Server.Running.Condition = condition;
        mGame.PlayUntil(() => condition switch
        {
            ServerCondition.Maintenance => VantrelSceneManager.CurrentScene is MainteSceneManager && NetGame.Find<WebViewMaintePopupWidget>() != null,
            ServerCondition.Banned => NetGame.Find<AccountBanPopupWidget>() != null,
            _ => mGame.Popup != null,
        }, isTapping: true);
        Assert.Null(Title);
        // The server opens before the screen is closed, as closing it sends the game through the
        // start again and that must find no obstacle.
        mGame.Server.Running.Condition = ServerCondition.Open;
        // Thirty steps of 0.034 make about one second for the screen to settle before its button
        // is pressed.
        for (int i = 0; i < 30; i++) mGame.Step(0.034);
        goOn(mGame);
        mGame.PlayUntil(() => Title != null, isTapping: true);
    }

    [Fact]
    public void TheBackKeyAsksBeforeItEndsTheGame()
    {
        mGame.PlayUntil(() => Title is { TapToStart.IsVisible: true }, isTapping: true);
        // A finger that is still on the title does not start the game behind the question.
        var finger = new Vector2(sMiddle.X, App.Screen.Height - sMiddle.Y);
        // The finger goes down before the back key and comes up after it, so its release falls
        // while the question is on its way. On a screen 1136 high the point lies at 1136 - 950 =
        // 186 from the bottom.
        App.Input.Press(finger);
        mGame.Step(0.034);
        NetGame.PressBackKey();
        App.Input.Release(finger);
        mGame.PlayUntil(() => mGame.Popup != null);
        // Neither may have happened yet: quitting needs the answer, and loading would mean that
        // the released finger had started the game.
        Assert.False(GameRuntime.Current.QuitRequested || ServiceLocator.Require<LoadingManager>().IsLoading);
        mGame.Click(mGame.Popup!.GreenButton);
        mGame.PlayUntil(() => GameRuntime.Current.QuitRequested);
    }

    [Fact]
    public void MissingAssetsAreDownloadedBeforeTheTitle()
    {
        mGame.Server.Running.Condition = ServerCondition.OldAssets;
        mGame.PlayUntil(() => mGame.Popup != null, isTapping: true);
        Assert.Contains("MB", mGame.Popup!.MainText.Text, StringComparison.OrdinalIgnoreCase);
        mGame.Click(mGame.Popup.GreenButton);
        // The widget stays after the last bundle, so the downloader's own state tells when the
        // work is done; the tap below then leads on.
        mGame.PlayUntil(() => NetGame.Find<DownloadPopupWidget>() != null && !AssetBundleDownloader.Instance!.IsRunning);
        Assert.Empty(AssetBundleManager.Instance.MissingBundles);
        mGame.Tap(new Vector2(320, 924));
        mGame.PlayUntil(() => Title != null, isTapping: true);
        Assert.EndsWith(".1", Title!.txtVer.Text);
    }

    [Fact]
    public void ARefusedStampListDoesNotHoldUpTheStart()
    {
        var refuse = NetGame.Answer(403, "なりません"u8.ToArray());
        // Only the stamp list is refused, and every other call reaches the server. The game has to
        // report the refusal and still go on to the title.
        mGame.Server.Fault = (context, serve) => context.Request.Path.Value!.EndsWith("getUnlockStampSetList") ? refuse(context, serve) : serve(context);
        mGame.PlayUntil(() => mGame.Popup != null);
        mGame.Click(mGame.Popup!.EnterButton);
        mGame.PlayUntil(() => Title != null, isTapping: true);
    }

    [Theory]
    [InlineData(200, "nonsense")]
    [InlineData(500, "")]
    public void ALostAnswerIsAskedForAgain(int status, string body)
    {
        // From the first call on, every request gets this answer: once a success whose body cannot
        // be read, once a server error with no body.
        mGame.Server.Fault = NetGame.Answer(status, Encoding.UTF8.GetBytes(body));
        mGame.PlayUntil(() => mGame.Popup != null);
        // The fault is lifted before the button is pressed, so the repeated request gets through.
        mGame.Server.Fault = (context, serve) => serve(context);
        // The popup differs with the kind of failure; the red button is taken where it is shown,
        // otherwise the EnterButton.
        mGame.Click(mGame.Popup!.RedButton.IsVisible ? mGame.Popup.RedButton : mGame.Popup.EnterButton);
        mGame.PlayUntil(() => Title != null, isTapping: true);
    }
}

/// <summary>The first minutes of somebody who has never played.</summary>
public sealed class NewPlayerTests : IDisposable
{
    private readonly NetGame mGame = new("new", isWhole: true);

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void ANewPlayerChoosesAgreesAndComesToThePrologue()
    {
        mGame.PlayUntil(() => NetGame.Find<TitleMenu2PopupWidget>() != null, isTapping: true);
        var terms = NetGame.Find<TitleMenu2PopupWidget>()!;
        // A disabled button marks the quality in use, so a new player begins with the middle one.
        Assert.Equal([true, false, true], new[] { terms.HighQualityButton, terms.MiddleQualityButton, terms.LowQualityButton }.Select(button => button.IsButtonEnabled));
        mGame.Click(terms.LowQualityButton);
        Assert.Equal((GameConfig.GraphicQualityType.Low, false), (CommonUtility.Instance.GraphicQuality, terms.LowQualityButton.IsButtonEnabled));

        mGame.Click(terms.AgreeButton);
        mGame.PlayUntil(() => mGame.Popup != null);
        // The consent is already stored when the next question appears, before that question is
        // answered.
        Assert.True(StartUpData.GetStartUpData()!.IsTermsAgreed);
        mGame.Click(mGame.Popup!.GreenButton);
        mGame.PlayUntil(() => VantrelSceneManager.CurrentScene?.Object.Name == "ScenePrologue" && !ServiceLocator.Require<LoadingManager>().IsLoading);
    }

    [Fact]
    public void TheBackKeyMeansNoAndStartsAgain()
    {
        mGame.PlayUntil(() => NetGame.Find<TitleMenu2PopupWidget>() != null, isTapping: true);
        for (int i = 0; i < 10; i++) mGame.Step(0.034);
        NetGame.PressBackKey();
        mGame.PlayUntil(() => NetGame.Find<SplashPopup>() != null);
        // A player without any stored start-up data counts as not having agreed, so null passes
        // here as well as false.
        Assert.False(StartUpData.GetStartUpData()?.IsTermsAgreed ?? false);
    }
}
