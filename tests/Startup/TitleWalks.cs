/*
 * Walks a simulated player through splash, notice, terms, title and home, against a test server
 * whose state each walk can change. A walk starts a Player at the place it needs, taps things by
 * their visible text or clip name, and waits for what should appear. Server conditions and faults
 * are set before the step that meets them and lifted before the step that should succeed.
 * Disposing the player ends the walk, so no walk builds on another.
 */
using System.Text;
using GameEngine.Resource;
using Vantrel.Account;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Server;
using Vantrel.Tests.Net;
using Vantrel.Title;

namespace Vantrel.Tests.Startup;

/// <summary>The way from the first splash to the title, and what may lie in between.</summary>
public sealed class TitleWalks
{
    private const string Notice = "画面をタップしてすすむ";

    [Fact]
    public void ThroughTheTitleMenuAndHome()
    {
        using var player = Player.AtFirstSplash();
        player.Sees("mcSplashLogo");
        player.Idles(0.5f);
        player.Picture("logo", atOnce: true);
        player.Sees(Notice);
        player.Picture("notice");
        player.Tap(Notice);
        player.Sees("txtID", $"ID : {ServiceLocator.Require<AccountManager_Vantrel>().GetAccountID()}");
        player.Picture("title");

        player.Tap("メニュー");
        player.Picture("menu");
        foreach (string page in (string[])["お知らせ", "公式サイト", "お問い合わせ", "プライバシーポリシー"])
        {
            player.Tap(page);
            player.Sees("mcPage");
            player.Picture(page);
            player.Tap("mcRedBtn");
        }
        player.Tap("データ引き継ぎ");
        player.Picture("データ引き継ぎ");
        player.Tap("閉じる");
        // These three are left with the back key, where the pages above were closed by their own
        // button. The menu must be open again after each, as the next entry is tapped at once.
        foreach (string entry in (string[])["データ削除", "一括ダウンロード", "画質の設定"])
        {
            player.Tap(entry);
            player.Picture(entry);
            player.Escape();
        }
        player.Tap("オープニング");
        player.Tap("ＯＫ");
        // The menu's absence shows that the movie has taken over, so the picture is not taken too
        // early.
        player.SeesNo("メニュー");
        player.Picture("opening");
        player.Tap("スキップ");

        player.Tap("TAP TO START");
        player.Reaches("MenuMain");
        player.Picture("home");
        player.Tap("mcFooter/mcMenuBtn");
        player.Tap("タイトルへ");
        player.Sees("TAP TO START");
    }

    [Fact]
    public void AServerThatCannotWriteSaysSoAndIsTriedAgain()
    {
        using var player = Player.AtTheTitle();
        player.Provokes("readonly database");
        // With query_only SQLite refuses writes but still reads, so the server stays reachable and
        // fails when it has to store something.
        player.Server.Realm.Database.Execute("PRAGMA query_only = ON");
        player.KillAndRestart(goesIn: false);
        player.Sees("サーバーがデータを読み書きできません。");
        player.Picture("store");

        // Writing is allowed again before the message is closed, because closing it leads back to
        // the notice and a new attempt without a restart.
        player.Server.Realm.Database.Execute("PRAGMA query_only = OFF");
        player.Tap("閉じる");
        player.Tap(Notice);
        player.Sees("TAP TO START");
    }

    [Fact]
    public void ANewPlayerChoosesAgreesAndComesToThePrologue()
    {
        using var player = Player.Start("new");
        // The chosen quality cannot be tapped. A new player therefore starts with 標準 chosen, and
        // after a tap on 軽量 that one is locked instead.
        player.CannotTap("標準");
        player.Picture("terms");
        player.Tap("軽量");
        player.CannotTap("軽量");
        Assert.Equal(GameConfig.GraphicQualityType.Low, CommonUtility.Instance.GraphicQuality);

        player.Tap("同意する");
        player.Tap("mcGreenBtn");
        Assert.True(StartUpData.Current.IsTermsAgreed);
        player.Reaches("ScenePrologue");
    }

    [Fact]
    public void AReturningPlayerGetsInOnlyOnceHeHasAgreedToNewTerms()
    {
        using var player = Player.Start();
        // Takes the consent back in the server's own record. The running game has already fetched
        // its start-up data, so it is restarted to learn of it.
        player.Server.With(account => account.Player.HasAgreed = false);
        player.KillAndRestart();
        player.Sees("規約が新しくなりました");
        player.Picture("terms");
        player.Tap("同意しない");
        // After the refusal the player goes in again and meets the same question, which shows that
        // a refusal is no way past it.
        player.GoIn();
        player.Tap("同意する");
        player.SeesNo("規約が新しくなりました");
        player.GoIn();
        player.Reaches("MenuMain");
        // Asks the server rather than the game, so the consent must really have been stored there.
        Assert.True(player.Server.With(account => account.Player.HasAgreed));
    }

    [Fact]
    public void TheBackKeyMeansNoToTheTermsAndStartsAgain()
    {
        using var player = Player.Start("new");
        player.Escape();
        player.Sees("mcSplashLogo");
        // After the restart the start-up data may not have been fetched yet, and null counts as
        // not agreed.
        Assert.False(StartUpData.GetStartUpData()?.IsTermsAgreed ?? false);
    }

    [Fact]
    public void TheOpeningMovieEndsWithTheTitle()
    {
        using var player = Player.AtTheTitle();
        player.Tap("メニュー");
        player.Tap("オープニング");
        player.Tap("ＯＫ");
        player.Sees("スキップ");
        Assert.DoesNotContain(App.Audio.Playing, playing => playing.Cue.Category == "Music");
        // The texture is held here because its widget can no longer be found once the scene is
        // gone, while IsDisposed must still be asked.
        var picture = player.Finds<TextureWidget>().TargetTexture!;
        ErrorPopup.GotoTop();
        player.Reaches("SceneLogo");
        Assert.True(picture.IsDisposed);
    }

    [Fact]
    public void DownloadsCanBeDeletedAndFetchedAllAtOnce()
    {
        using var player = Player.AtTheTitle();
        long before = player.MissingBytes();
        // Assets are already missing at the title, so the first deletion has to raise the number
        // above that, not merely above zero.
        long all = Deletes();
        Assert.True(all > before);
        player.Tap("閉じる");

        player.Tap(Notice);
        player.Tap("メニュー");
        player.Tap("一括ダウンロード");
        player.Tap("mcGreenBtn");
        player.Sees("はじめる");
        player.Picture("downloaded");
        Assert.Equal(0, player.MissingBytes());
        player.Tap("はじめる");
        player.Tap(Notice);
        player.Reaches("SceneTitle");
        // Deleting after the full download must leave exactly as much missing as the first time. A
        // smaller number would mean that some downloaded files survived.
        Assert.Equal(all, Deletes());

        // Expects the title with its menu closed, and leaves the closing message open for the
        // caller to deal with.
        long Deletes()
        {
            player.Tap("メニュー");
            player.Tap("データ削除");
            player.Tap("削除する");
            player.Sees("追加データを削除しました");
            return player.MissingBytes();
        }
    }

    [Fact]
    public void ComingBackToTheTitleLeavesNothingBehind()
    {
        using var player = Player.AtTheTitle();
        // The first round is the measure, not the untouched title, since visiting home may load
        // things that rightly stay. Five more rounds must then give equal numbers, so a single
        // object left per round fails the test.
        var before = Round();
        for (int i = 0; i < 5; i++)
            Assert.Equal(before, Round());

        (string Scenes, int Objects, int Bundles, int Cached, int Routines) Round()
        {
            player.Tap("TAP TO START");
            player.Reaches("MenuMain");
            global::Menu.CommonUtility.StartPreloadChangeScene("SceneTitle", true, ELoadingEffectType.Type0);
            player.Sees("TAP TO START");
            var scenes = App.Scenes.All;
            // Compares scene names in order, objects in all scene trees, loaded bundles, cached
            // resources and running routines. The tuple compares by value, so a failure shows
            // which of them grew.
            return (
                string.Join(' ', scenes.Select(scene => scene.Name)),
                scenes.Sum(scene => scene.Roots.Sum(root => root.Subtree().Count())),
                AssetBundleManager.Instance.LoadedCount,
                ResourceManager.Instance.CachedNumber,
                App.Routines.Count
            );
        }
    }

    [Theory]
    [InlineData(ServerCondition.Maintenance, "mcPage/mcBtn")]
    [InlineData(ServerCondition.Banned, "mcBANPopup/mcBtnClose")]
    [InlineData(ServerCondition.OldGame, "mcEnterBtn")]
    public void WhatForbidsTheGameIsShownAndLeadsOnOnceItIsOver(ServerCondition condition, string wayOn)
    {
        // Starts at the splash because the condition must be in force before the game first asks
        // to go in.
        using var player = Player.AtFirstSplash();
        player.Server.Realm.Condition = condition;
        player.GoIn();
        player.Sees(wayOn);
        player.Picture("obstacle");
        Assert.NotEqual("SceneTitle", Sight.Scene);
        // The server opens before the tap, as the same button that closes the obstacle also leads
        // on to the notice.
        player.Server.Realm.Condition = ServerCondition.Open;
        player.Tap(wayOn);
        player.Tap(Notice);
        player.Reaches("SceneTitle");
    }

    [Fact]
    public void TheBackKeyAsksBeforeItEndsTheGame()
    {
        using var player = Player.AtTheTitle();
        // A finger that is still on the title does not start the game behind the question.
        var finger = Sight.ToPixel(new Vector2(320, 950));
        App.Input.Press(finger);
        player.Escape();
        App.Input.Release(finger);
        player.Sees("終了しますか");
        // Neither quitting nor loading may have begun: the back key has so far brought up just the
        // question, and the released finger has started nothing.
        Assert.False(GameRuntime.Current.QuitRequested || Sight.IsLoading);
        player.Tap("終了");
        player.WaitsUntil(() => GameRuntime.Current.QuitRequested);
    }

    [Fact]
    public void MissingAssetsAreDownloadedBeforeTheTitle()
    {
        using var player = Player.AtFirstSplash();
        player.Server.Realm.Condition = ServerCondition.OldAssets;
        player.Tap(Notice);
        Assert.Contains("MB", player.Reads("txtMain"), StringComparison.OrdinalIgnoreCase);
        player.Tap("mcGreenBtn");
        player.Tap("はじめる");
        // Checked before the title is reached, so the download must be complete by then and not go
        // on behind it.
        Assert.Equal(0, player.MissingBytes());
        player.Tap(Notice);
        player.Reaches("SceneTitle");
        Assert.EndsWith(".1", player.Reads("txtVer"));
    }

    [Fact]
    public void ARefusedStampListDoesNotHoldUpTheStart()
    {
        using var player = Player.AtFirstSplash();
        var refuse = NetGame.Answer(403, "なりません"u8.ToArray());
        // Refuses the one request whose path ends in getUnlockStampSetList and serves all others,
        // so the start can be held up by nothing else. The body of the refusal is the text the
        // player then sees.
        player.Server.Fault = (context, serve) =>
            context.Request.Path.Value!.EndsWith("getUnlockStampSetList") ? refuse(context, serve) : serve(context);
        player.Sees("なりません");
        player.Tap("閉じる");
        player.Tap(Notice);
        player.Reaches("SceneTitle");
    }

    /// <summary>
    /// A status of 200 is not enough: a body that cannot be read is treated like a 500 and leads to
    /// the same retry message.
    /// </summary>
    [Theory]
    [InlineData(200, "nonsense")]
    [InlineData(500, "")]
    public void AnAnswerThatIsOfNoUseIsAskedForAgain(int status, string body)
    {
        using var player = Player.AtFirstSplash();
        player.Provokes("answered with 500");
        player.Server.Fault = NetGame.Answer(status, Encoding.UTF8.GetBytes(body));
        player.Sees("通信に失敗しました");
        // Must come before the retry, which would otherwise meet the same answer again.
        player.Server.Fault = (context, serve) => serve(context);
        player.Tap("リトライ");
        player.Tap(Notice);
        player.Reaches("SceneTitle");
    }
}
