/*
 * Walks a player through the home screen by widget names, visible texts and screen positions. Each
 * walk starts its own Player. Where it needs a special account, it changes that on the sample
 * server and then enters the home screen again, by ComesBackTo, KillAndRestart, GoTo or the home
 * button, so that the client loads the new state. IsAtHome is the usual gate before the next step:
 * it waits until nothing is loading and the present button is enabled. Results are read from the
 * screen, from the server's account or from the number of calls sent.
 */
using Menu;
using Vantrel.DevTools;
using Vantrel.Media;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;
using static Vantrel.Tests.Menu.HomeSteps;

namespace Vantrel.Tests.Menu;

/// <summary>The home screen itself: partner, banners, arena, tutorial and settings.</summary>
public class HomeWalks
{
    private const string ClosePage = "mcPopupEtcWebView00/mcRedBtn";

    /// <summary>
    /// Looks through the roots of all scenes that are listed, not just the current one, so a
    /// partner left behind elsewhere counts too. Inactive roots do not.
    /// </summary>
    private static int Partners() =>
        App.Scenes.All.SelectMany(scene => scene.Roots).Count(root => root.ActiveSelf && root.Name.StartsWith("Dol_"));

    [Fact]
    public void ThePartnerAnswersAndTheBannersLeadOn()
    {
        using var player = Player.Start();
        player.IsAtHome();
        player.Sees("ドロップ率増加100%");
        player.Sees("txtPeriod", "1/6 0:00 ～ 1/24 0:00");
        player.Sees("Txt00", "--");
        player.Idles(2);
        player.Picture("home");
        player.Tap("mcDollTouchArea");
        player.WaitsUntil(() => App.Audio.SheetNames.Any(name => name.StartsWith("Voice_1001")));

        player.Tap("mcNoticeBtn");
        player.Picture("notices");
        player.Tap(new Vector2(320, 560));
        player.Sees("「銀河劇場」の");
        player.SeesNo("サロンの新作衣装");
        player.Picture("notice");
        player.Tap(ClosePage);
        // Checked twice: here right after the page is closed, and again below when the home screen
        // has been entered anew, so the notice has to stay read.
        Assert.Equal(0, Badge("mcNotice"));
        player.Tap("mcFooter/mcHomeBtn");
        player.IsAtHome();
        Assert.Equal(0, Badge("mcNotice"));
        // Touched again right before leaving, so that a voice may still be running when the scene
        // changes; the last check wants no StoryVoice cue in MenuGacha.
        player.Tap("mcDollTouchArea");
        player.Tap(player.BannerTo(DestinationType.MenuGacha));
        player.Reaches("MenuGacha");
        Assert.DoesNotContain(App.Audio.Playing, playing => playing.Cue.Category == "StoryVoice");
    }

    [Fact]
    public void ABannerWhoseDatesPassWhileItIsShownAsksForAFreshHome()
    {
        using var player = Player.Start("veteran");
        player.ComesBackTo(account => account.Get<Teams>()[1].Dolls[0] = account.Doll(1060).Number);
        player.IsAtHome();
        // A position, not a widget: it is taken before the three days pass, so the first tap lands
        // where the banner stood while it was valid.
        var weekly = player.BannerTo(DestinationType.DailyQuest);
        player.LetPass(TimeSpan.FromDays(3));
        player.Sees("消費AP減少50%");

        player.Tap(weekly);
        // The outdated banner must not lead to its scene. It brings this message instead, and
        // closing that loads MenuMain again.
        player.Sees("更新があります。");
        player.Escape();
        player.Reaches("MenuMain");
        player.IsAtHome();
        // Looked up again, as the carousel may have changed with the new home screen. BannerTo
        // gives the zero vector if nothing matches, so it is Reaches below that proves the banner
        // leads on.
        weekly = player.BannerTo(DestinationType.DailyQuest);
        player.Picture("ended");
        player.Tap(weekly);
        player.Reaches("MenuQuest");
    }

    [Fact]
    public void AnOfferWallGetsItsButtonAndTheLastBanner()
    {
        using var player = Player.Start();
        player.IsAtHome();
        player.SeesNo("mcOffer");
        var wall = new WallWithOffers();
        player.OfferWall = wall;
        // The button is missing without a wall, as checked above; the restart brings up the home
        // screen with the wall in place.
        player.KillAndRestart();
        player.IsAtHome();

        player.Tap("mcOffer");
        // The carousel lists this entry as the bare enum value and not as a BannerItem, so
        // BannerTo would not find it. Value throws if the entry is missing.
        var last = player.FindsBanner(item => item is DestinationType.Kiveth_Offer)!.Value;
        player.Picture("offers");
        player.Tap(last);

        // One opening comes from the button, the other from the banner.
        Assert.Equal(2, wall.Opened);
    }

    [Fact]
    public void CampaignsThatCannotBeShownLeaveNoGap()
    {
        using var player = Player.Start();
        player.IsAtHome();
        static QuestBoostDataGenerator Campaign(int target, params int[] boosts) =>
            new()
            {
                QuestTarget = target,
                BoostList = [.. boosts.Select(type => new BoostDataGenerator { BoostType = type, BoostParam = "7%" })],
            };
        var top = player.Finds<MainTop>();

        // Hands the answer straight to the screen's own handler, after IsAtHome, so that the
        // regular answer has been dealt with before. Written turns the generator into bytes, which
        // MyPageInfo then reads like a received record.
        top.OnPutLetterListResult(
            new MyPageInfo(
                Written(
                    new MyPageInfoGenerator
                    {
                        GvgState = (int)GvgState.None,
                        UserAccount = "",
                        OpenContentsInfo = new(),
                        QuestBoostList = [Campaign(9, 1), Campaign(2), Campaign(3, 9), Campaign(1, 1)],
                    }
                ),
                0
            )
        );

        // Four campaigns go in and one line is expected, at position 0. Those with target 9,
        // without boosts or with boost type 9 must not take up a position, or the last one would
        // slide to a later place.
        player.Sees("mcCPposition0/txtEffect", "消費AP減少7%");
        player.SeesNo("mcCPposition1/txtEffect");
    }

    [Fact]
    public void TheArenaCountsDownOpensAndCountsAgain()
    {
        using var player = Player.Start("veteran");
        FightsUntilTheEnd();
        player.Sees("Txt03", "02");
        // No restart follows here, so the screen that is already open has to turn from the
        // countdown to the opening by itself.
        player.LetPass(TimeSpan.FromMinutes(3));
        player.Sees("ただいま開演中！");
        FightsUntilTheEnd();
        player.Sees("Txt00", "11");

        Assert.Equal(1, player.Finds<MainTop>().Bind<Vantrel.Gui.FrameImage>("mcCPposition0").GetChildCount());
        player.Tap("mcAreaArena2");
        // Which scene follows is left open; it is enough that the arena leads away from MenuMain.
        player.WaitsUntil(() => CommonUtility.CurrentSceneName != "MenuMain");

        // Lets 70 + 1200 = 1270 seconds pass in the battle, a little over 21 minutes, then
        // restarts, so that the home screen is built from what the server knows afterwards.
        void FightsUntilTheEnd()
        {
            Vantrel.Battle.Gvg.GvgBattleSceneManager.Enter(Vantrel.Server.Battle.Gvg.Stadium.LeagueServer);
            player.Reaches("SceneGvgBattle");
            player.LetPass(TimeSpan.FromSeconds(70 + 1200));
            player.KillAndRestart();
        }
    }

    [Fact]
    public void TheWayToTheFirstGuildBattleKeepsTheQueueWaiting()
    {
        using var player = Player.Start();
        // The 3 set here is the number in the text that the screen shows. Arena and chat stay out
        // of reach while it is above 0; setting it to 0 further down brings the window that
        // announces the opening.
        player.ComesBackTo(account =>
        {
            account.Player.GvgTutorialProgress = 0;
            account.Player.OpenGvgContents = 3;
        });
        player.IsAtHome();
        player.Sees("あと3話で解放");
        player.CannotTap("mcAreaArena2");
        player.CannotTap("mcChatIcon00");
        player.Picture("locked");

        player.ComesBackTo(account => account.Player.OpenGvgContents = 0);
        player.Sees("アストロ解放！");
        player.Picture("opened");
        player.Escape();
        player.IsAtHome();
        player.Server.With(account => account.Get<Tidings>().Pages.Add("/html/notice/today.html"));
        ServiceLocator
            .Require<GameEngine.SharedData.SharedDataManager>()
            .RuntimeData.Set(GameEngine.SharedData.SharedDataKey.InGvgTutorialPractice, 1);
        // Counted before the home screen is entered, so that a getInterrupt sent at any point on
        // the way to the club would show in the comparison below.
        int asked = player.Sent("getInterrupt");
        player.Tap("mcFooter/mcHomeBtn");

        player.Tap(ClosePage);
        player.Tap("bg000");
        player.Tap("mcClub");
        player.Tap(Enter);
        player.Tap(ClosePage);
        // Still the old count, although several windows have been closed since. The message about
        // what was unlocked is expected after the club's introduction is closed, not in the middle
        // of it.
        Assert.Equal(asked, player.Sent("getInterrupt"));
        player.Tap("mcPopupClubIntro/mcBtnClose");
        player.Sees("が解放されました。");
        player.Escape();
        player.Tap("ホームへ");
        player.IsAtHome();
    }

    /// <summary>
    /// Each row gives the progress to start from, how many talks must be tapped away first, the one
    /// button the layer leaves free, the scene it opens and the progress stored afterwards. From
    /// 1110 the tap moves the account on to 1120; from 1090 and 1180 it leaves the progress as it
    /// was.
    /// </summary>
    [Theory]
    [InlineData(1090, 0, "mcPartyBtn", "MenuDoll", 1090)]
    [InlineData(1110, 0, "mcQuestBtn", "MenuQuest", 1120)]
    [InlineData(1180, 2, "mcPartyBtn", "MenuDoll", 1180)]
    public void ATutorialLayerLetsOnlyItsButtonThrough(int progress, int talks, string button, string scene, int after)
    {
        using var player = Player.Start();
        ComeHomeAt(player, progress);
        for (int i = 0; i < talks; i++)
            player.Tap("mcTouchEvent");
        // Being awake means that the present button is enabled, not that it can be reached: the
        // layer still has to keep taps away from it, as the checks below demand.
        player.IsAtHome();
        player.CannotTap("mcGachaBtn");
        player.CannotTap("mcPresent");
        player.Picture("layer");

        player.Tap(button);

        player.Reaches(scene);
        Assert.Equal(after, player.Server.With(account => account.Player.Progress));
    }

    [Fact]
    public void TheFirstVisitOfTheTutorialGoesOnOnceThoughItsLastLayerIsTappedTwice()
    {
        using var player = Player.Start();
        ComeHomeAt(player, 1030);
        player.Tap("mcTutorial02/mcTouchEvent");
        player.Sees("mcTutorial03");
        int sent = player.Sent("updateProgress");
        // Kept in a variable, because the first click may already take the layer away and a second
        // search would then find nothing.
        var layer = player.Finds<TutorialChild>().eventBtn!;

        // Calls the handler directly and twice in a row, with no frame in between, which two
        // ordinary taps could not promise.
        layer.OnButtonClickedCallback!(layer);
        layer.OnButtonClickedCallback(layer);

        // The wait comes before the count, so that the call has reached the server. From 1030 to
        // 1040 exactly one updateProgress may go out.
        player.WaitsUntil(() => player.Server.With(account => account.Player.Progress) == 1040);
        Assert.Equal(sent + 1, player.Sent("updateProgress"));
    }

    [Fact]
    public void TheTutorialEndsWithTheMallAndWhatHasWaited()
    {
        using var player = Player.Start();
        // The 70 points wait on the server during the tutorial and are told after its three layers
        // and the unlock message, as 獲得数:70.
        ComeHomeAt(player, 1200, account => account.Get<Tidings>().HelperPoints = 70);
        for (int i = 0; i < 3; i++)
        {
            player.Picture("layer");
            player.Tap("mcTouchEvent");
        }
        player.Sees("が解放されました。");
        player.Tap(Enter);
        player.Sees("獲得数:70");
        player.Escape();
        player.Tap("mcPresent");
        Assert.Equal(1210, player.Server.With(account => account.Player.Progress));
    }

    [Fact]
    public void NewsDuringTheLastVisitOfTheTutorialLeaveTheHomeScreenAwake()
    {
        using var player = Player.Start();
        ComeHomeAt(player, 1200);
        // The account jumps to 1210, where the walk above ends, while the client was started at
        // 1200. The three layers must still appear, and then the news.
        player.Server.With(account =>
        {
            account.Player.Progress = 1210;
            account.Get<Tidings>().HelperPoints = 70;
        });
        CommonUtility.GoTo("MenuMain");
        player.Reaches("MenuMain");
        for (int i = 0; i < 3; i++)
        {
            player.Picture("layer");
            player.Tap("mcTouchEvent");
        }
        player.Tap(Enter);
        player.Sees("獲得数:70");
        player.Escape();
        // The tap is the actual check: it needs a home screen that takes input again after the
        // layers and the window.
        player.Tap("mcPresent");
    }

    [Fact]
    public void LeavingAtAnyStepOfTheStartLeavesNothingBehind()
    {
        using var player = Player.Start();
        player.IsAtHome();
        // Leaves the home screen after ever longer stays: 0 to 40 frames in steps of 2, then 50 to
        // 80 in steps of 10, which makes 25 rounds. At 30 frames a second the longest lasts about
        // 2.7 seconds. The steps are finest at the beginning, where the start of the screen is
        // under way.
        for (int frames = 0; frames < 90; frames += frames < 40 ? 2 : 10)
        {
            player.Server.With(account => account.Get<Tidings>().News.Add(Item.Doll(1060)));
            // Every eighth frame count delays an answer, so that it can arrive after the scene was
            // left: 0, 16, 32 and 80 hold back getMyPageInfo; 8, 24 and 40 hold back getInterrupt.
            if (frames % 8 == 0)
                player.DelayAnswer(1, frames % 16 == 0 ? "getMyPageInfo" : "getInterrupt");
            CommonUtility.GoTo("MenuMain");
            // A second request while the first may still be open, in the rounds 0, 6, 12 and so on
            // up to 36, and in 60.
            if (frames % 6 == 0)
                MenuMain.RequestMyPageInfo();
            player.Idles(frames / 30f);
            CommonUtility.GoTo("MenuArchive");
            player.Reaches("MenuArchive");
        }

        // Every round has added news; they are marked as told so that the last home screen comes
        // up without their windows.
        player.Server.With(account => account.Get<Tidings>().MarkAsTold());
        player.Tap("mcFooter/mcHomeBtn");
        player.IsAtHome();
        // Gives late answers time to do their damage before the leftovers are counted: one
        // partner, one field scene, no open cut scene and a working main camera.
        player.Idles(2);
        Assert.Equal(1, Partners());
        Assert.Equal(["Fie_6001_B"], App.Scenes.All.Select(scene => scene.Name).Where(name => name.StartsWith("Fie_")));
        Assert.Null(ServiceLocator.Get<CutSceneGachaNewMaterials>());
        Assert.True(Camera.RequireMain().Enabled);
    }

    [Fact]
    public void SettingsSurviveAKillAndEverySupportPageOpens()
    {
        using var player = Player.Start();
        OpenSettings(player);
        // One plus and three minus end at 7, which fits a gauge that starts at 10 and does not go
        // beyond it.
        player.Tap("mcVolGauge00/mcPlusBtn");
        for (int i = 0; i < 3; i++)
            player.Tap("mcVolGauge00/mcMynusBtn");
        player.Tap("mcVolGauge02/mcMynusBtn");
        player.Tap("mcConfigCommon/mcOnOffBtn02");
        player.Picture("common");
        player.Tap("mcScoutTab01");
        player.Tap("mcOnOffBtn05");
        player.Picture("chat");
        player.Tap("mcScoutTab02");
        player.Picture("support");
        foreach (string page in new[] { "Agree", "Policy", "Law", "Settle", "Inquiry" })
        {
            player.Tap($"mc{page}Btn");
            player.Tap(ClosePage);
        }
        player.Tap("mcScoutTab00");
        player.Tap("mcBtnImage02");

        player.KillAndRestart();

        OpenSettings(player);
        player.Sees("mcVolGauge00/txtBar", "7");
        // Chosen before the kill, so it can no longer be tapped: the selection was kept.
        player.CannotTap("mcBtnImage02");
        Assert.Equal((1f, 0.9f), (SoundConfig.SoundEffectVolume, SoundConfig.VoiceVolume));
        // Two switches were flipped, and two of these four values are off. The other two show that
        // their neighbours kept their state.
        Assert.Equal(
            (true, false, true, false),
            (
                GameSettingValue.Push_recoveryAp,
                GameSettingValue.Push_openAstro,
                GameSettingValue.AstroDisplay_MyState,
                GameSettingValue.AstroDisplay_EnemyState
            )
        );
    }

    [Fact]
    public void TheGalleryShowsWhatIsRare()
    {
        using var player = Player.InGallery<HomePage>();
        foreach (string button in new[] { "Up", "Down", "Keep", "Resume", "Gacha", "Leader", "Guide" })
        {
            player.Tap($"mc{button}Btn");
            player.Picture(button);
            player.Escape();
        }
        // Steps through ten layers, giving each 0.6 seconds to appear before the tap on the
        // screen. Nothing is compared; the walk fails if a step cannot be done.
        for (int layer = 0; layer < 10; layer++)
        {
            player.Tap("mcLayerBtn");
            player.Idles(0.6f);
            player.Tap(new Vector2(320, 500));
        }
    }

    private static void OpenSettings(Player player)
    {
        player.Tap("mcFooter/mcMenuBtn");
        player.Tap("mcMenuBtn05");
    }

    /// <summary>
    /// Changes the account first and restarts after, so that the client starts with the given
    /// progress and whatever the extra change adds. It does not wait for IsAtHome, since some
    /// callers must tap layers away first.
    /// </summary>
    private static void ComeHomeAt(Player player, int progress, Action<ServerAccount>? more = null)
    {
        player.Server.With(account => account.Player.Progress = progress);
        player.Server.With(more ?? (_ => { }));
        player.KillAndRestart();
    }

    private sealed class WallWithOffers : QuietService
    {
        public int Opened { get; private set; }

        public override object? Call(string command, params object?[] arguments)
        {
            if (command == "offerGlobalOrientation")
                Opened++;
            // Answers true to these two questions and false to every other command, also to the
            // one that opens the wall and is counted above.
            return command is "isConnect" or "getOfferFlag";
        }
    }
}
