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
    private static readonly Vector2 sMiddle = new(320, 950);

    private readonly NetGame mGame = new("ready", isWhole: true);

    public void Dispose() => mGame.Dispose();

    private static TitleSceneWidget? Title => Find<TitleSceneWidget>();

    private static T? Find<T>() where T : Widget
    {
        if (ServiceLocator.Get<GuiManager>() is not { } gui) return null;
        return new[] { gui.Root_Hud, gui.Root_Popup }
            .SelectMany(layer => Enumerable.Range(0, layer.GetChildCount()).Select(layer.GetChildAtIndex)).OfType<T>().LastOrDefault(widget => widget.IsVisible);
    }

    /// <summary>Lets the game play on, tapping like an impatient player if asked, until something has happened.</summary>
    private void PlayUntil(Func<bool> condition, bool isTapping = false)
    {
        long end = Environment.TickCount64 + 120_000;
        for (int frame = 0; !condition(); frame++)
        {
            Assert.True(Environment.TickCount64 < end, Describe());
            // A request must not run out of game time on a busy machine.
            mGame.Step(mGame.IsBusy ? 0.001 : 0.034);
            Thread.Sleep(1);
            if (isTapping && frame % 20 == 0 && !mGame.IsBusy && Find<SplashPopup>() != null && mGame.Popup == null) mGame.Tap(sMiddle);
        }
    }

    private string Describe() =>
        $"It did not happen in {VantrelSceneManager.CurrentScene?.Object.Name}. A window says: {mGame.Popup?.MainText.Text}. Loading: {ServiceLocator.Get<LoadingManager>()?.IsLoading}";

    [Fact]
    public void ATapLeadsFromTheSplashesToTheTitleIntoTheGameAndBack()
    {
        PlayUntil(() => Title is { TapToStart.IsVisible: true }, isTapping: true);
        Assert.Equal($"ID : {ServiceLocator.Get<AccountManager_Vantrel>()!.GetAccountID()}", Title!.txtID.Text);

        mGame.Click(Title.MenuButton);
        mGame.Click(Find<TitleMenuPopupWidget>()!.ButtonList[(int)TitleMenuPopupWidget.MenuButtonType.Notification]);
        PlayUntil(() => Find<WebViewClosePopupWidget>() != null && !mGame.IsBusy);
        mGame.Click(WebViewClosePopupWidget.CloseButton!);
        PlayUntil(() => Find<WebViewClosePopupWidget>() == null);

        // The opening begins anew after its movie.
        mGame.Click(Find<TitleMenuPopupWidget>()!.ButtonList[(int)TitleMenuPopupWidget.MenuButtonType.PlayOpeningMovie]);
        mGame.Click(mGame.Popup!.GreenButton);
        PlayUntil(() => Find<HorzMovieSkipWidget>() != null);
        Assert.Null(Title);
        mGame.Click(Find<HorzMovieSkipWidget>()!.SkipButton);
        PlayUntil(() => Title is { TapToStart.IsVisible: true }, isTapping: true);
        Assert.Null(Find<TitleMenuPopupWidget>());

        mGame.Tap(sMiddle);
        PlayUntil(() => VantrelSceneManager.CurrentScene?.Object.Name == "MenuMain" && !ServiceLocator.Get<LoadingManager>()!.IsLoading);
        mGame.Tap(new Vector2(320, 1038));
        PlayUntil(() => Title != null);
    }

    public static TheoryData<ServerCondition, Action<NetGame>> Obstacles => new()
    {
        { ServerCondition.Maintenance, game => ServiceLocator.Get<WebViewManager>()!.Close() },
        { ServerCondition.Banned, game => game.Click(Find<AccountBanPopupWidget>()!.CloseButton) },
        { ServerCondition.OldGame, game => game.Click(game.Popup!.EnterButton) },
    };

    [Theory]
    [MemberData(nameof(Obstacles), DisableDiscoveryEnumeration = true)]
    public void WhatForbidsTheGameIsShownAndLeadsOnOnceItIsOver(ServerCondition condition, Action<NetGame> goOn)
    {
        mGame.Server.Running.Condition = condition;
        PlayUntil(() => condition switch
        {
            ServerCondition.Maintenance => VantrelSceneManager.CurrentScene is MainteSceneManager && Find<WebViewMaintePopupWidget>() != null,
            ServerCondition.Banned => Find<AccountBanPopupWidget>() != null,
            _ => mGame.Popup != null,
        }, isTapping: true);
        Assert.Null(Title);
        mGame.Server.Running.Condition = ServerCondition.Open;
        for (int i = 0; i < 30; i++) mGame.Step(0.034);
        goOn(mGame);
        PlayUntil(() => Title != null, isTapping: true);
    }

    [Fact]
    public void MissingAssetsAreDownloadedBeforeTheTitle()
    {
        mGame.Server.Running.Condition = ServerCondition.OldAssets;
        PlayUntil(() => mGame.Popup != null, isTapping: true);
        Assert.Contains("MB", mGame.Popup!.MainText.Text, StringComparison.OrdinalIgnoreCase);
        mGame.Click(mGame.Popup.GreenButton);
        PlayUntil(() => Find<DownloadPopupWidget>() != null && !AssetBundleDownloader.Instance!.IsRunning);
        Assert.Empty(AssetBundleManager.Instance.MissingBundles);
        mGame.Tap(new Vector2(320, 924));
        PlayUntil(() => Title != null, isTapping: true);
        Assert.EndsWith(".1", Title!.txtVer.Text);
    }

    [Theory]
    [InlineData(200, "nonsense")]
    [InlineData(500, "")]
    public void ALostAnswerIsAskedForAgain(int status, string body)
    {
        mGame.Server.Fault = NetGame.Answer(status, Encoding.UTF8.GetBytes(body));
        PlayUntil(() => mGame.Popup != null);
        mGame.Server.Fault = (context, serve) => serve(context);
        mGame.Click(mGame.Popup!.RedButton.IsVisible ? mGame.Popup.RedButton : mGame.Popup.EnterButton);
        PlayUntil(() => Title != null, isTapping: true);
    }
}
