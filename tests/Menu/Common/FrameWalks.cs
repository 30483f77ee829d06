/*
 * Plays through the bars that stay over the scenes, their global menu and the AP popup, against a
 * server whose account the walks also change directly. Because the bars outlive each scene, the
 * walks look at what carries over: the back key's handler, locks, visibility and answers that
 * arrive after the player has moved on. Setting values on the server alone also lets a walk put
 * the client out of date on purpose, to see how it takes a refusal.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Rooms;

namespace Vantrel.Tests.Menu;

/// <summary>Header, footer, global menu and the AP popup.</summary>
public class FrameWalks
{
    private const string Potion = "元気ソーダ";
    private const string Gems = "アップルジェム5個";

    /// <summary>
    /// The handler now on the back key. Comparing it before and after a popup shows whether the
    /// popup gave the key back.
    /// </summary>
    private static Action BackKey => ServiceLocator.Require<InputManager>()._SpecialKeyManager.BackKey.PressedCallback.Value;

    /// <summary>
    /// Counts from the start of the walk, so a caller that wants only new calls must subtract an
    /// earlier count.
    /// </summary>
    private static int Count(Player player, string call) => player.Calls.Count(path => path.EndsWith(call));

    private static int Potions(Player player) => player.Server.With(account => account.Count(account.World.ParseItem("potionS")));

    /// <summary>
    /// Empties the AP first and then adds, so the result does not depend on the old value. Only the
    /// server's account changes; the header learns of it with a later answer.
    /// </summary>
    private static void SetAp(Player player, int value) =>
        player.Server.With(account =>
        {
            var ap = account.Get<Ap>();
            ap.Spend(ap.Value);
            ap.Add(value);
        });

    private static void CloseGuide(Player player, string name)
    {
        player.Sees("mcPopupEtcWebView00");
        player.Picture(name);
        player.Tap("mcPopupEtcWebView00/mcRedBtn");
    }

    [Fact]
    public void TheBarsLeadEverywhereAndRememberAfterARestart()
    {
        using var player = Player.Start();
        player.Sees("txtPlayerName", "ヒューゴ");
        player.Sees("mcTxtApple", "1000");
        player.Sees("txtClubName", "未所属");
        player.Picture("home");
        // Home is tapped twice, since tapping it while already at home must still end there.
        foreach (
            var (button, scene) in new[]
            {
                ("mcQuestBtn", "MenuQuest"),
                ("mcPartyBtn", "MenuDoll"),
                ("mcGachaBtn", "MenuGacha"),
                ("mcHomeBtn", "MenuMain"),
                ("mcHomeBtn", "MenuMain"),
            }
        )
        {
            player.Tap(button);
            player.Reaches(scene);
            if (scene is not ("MenuDoll" or "MenuGacha"))
                player.Sees("txtPlayerName", "ヒューゴ");
            player.Picture(scene);
        }
        // Single fails on a second active copy, which the repeated visit home could have left
        // behind.
        Assert.Single(App.Scenes.All, scene => scene.Name == "Fie_6001_B" && scene.Roots[0].ActiveSelf);
        player.Tap("mcMallBtn");
        CloseGuide(player, "mall-guide");
        player.Reaches("MenuMall");
        player.Picture("mall");

        player.Tap("mcFooter/mcMenuBtn");
        player.Picture("menu");
        player.SeesNo("mcMenuBtnWidget");
        Assert.NotNull(KivethManager.widgetDelegate);
        // The global menu has no back key, so it is the mall's that answers.
        player.Escape();
        player.Reaches("MenuMain");
        player.Tap("mcFooter/mcMenuBtn");
        player.Tap("ヘルプ");
        CloseGuide(player, "help");
        player.Tap("mcMenuBtn00");
        player.Sees("クラブ探し");
        player.Escape();
        player.Tap("アーカイブ");
        CloseGuide(player, "archive-guide");
        player.Reaches("MenuArchive");
        // Set while the menu was open, the delegate must be gone once the menu has led to another
        // scene.
        Assert.Null(KivethManager.widgetDelegate);
        player.Tap("mcFooter/mcHomeBtn");
        player.Reaches("MenuMain");

        SetAp(player, 0);
        player.Tap("mcAPPusBtn");
        player.Picture("ap");
        player.Tap("使う", beside: Potion);
        player.Sees($"{Potion}を使用してAPを20回復しますか？");
        player.Tap("はい");
        player.Sees($"{Potion}を使用しました。");
        player.Tap("閉じる");
        // The server's AP was set to 0 and one drink restores 20, so exactly 20 must show.
        Assert.Equal(20, Bars.Header.GetCurrentAp());
        player.Tap("mcAPPusBtn");
        player.Tap("使う", beside: Gems);
        player.Tap("はい");
        player.Sees("APを回復しました");
        player.Escape();
        // The start value of 1000 less the 5 that the refill costs.
        player.Sees("mcTxtApple", "995");
        player.Sees("mcApCurrent2");
        player.CannotTap("mcAPPusBtn");
        player.Picture("ap-over");
        // Kept for comparison after the restart, as the exact amount is not fixed here.
        int ap = Bars.Header.GetCurrentAp();

        player.Tap("mcFooter/mcMenuBtn");
        player.Tap("タイトルへ");
        player.Sees("TAP TO START");
        player.SeesNo("mcFooter");

        player.KillAndRestart();
        player.Sees("mcTxtApple", "995");
        Assert.Equal(ap, Bars.Header.GetCurrentAp());
        // No guide this time: that it has been seen must survive the restart.
        player.Tap("mcMallBtn");
        player.Reaches("MenuMall");
    }

    [Fact]
    public void AClubMemberSeesHisEmblemInEverySceneAndMayEnterRoomAndArena()
    {
        using var player = Player.Start("veteran");
        player.Sees("txtClubName", player.Server.With(account => account.Club!.Name));
        player.Tap("mcFooter/mcMenuBtn");
        player.Tap("mcMenuBtn00");
        player.Reaches("MenuArena");
        player.Tap("mcFooter/mcHomeBtn");
        player.Reaches("MenuMain");
        // The emblem's picture loads on its own, so the walk waits until it has a width.
        player.WaitsUntil(() =>
            Bars.Header.Bind<FrameImage>("mcClubBtn/mcClubEmblemPosition") is { IsVisible: true, BoundsRect.Width: > 0 }
        );
        player.Picture("member");
        player.HadClubWelcome();
        player.Tap("mcClubBtn/mcClubBtn");
        player.Reaches("MenuClub");
        player.Tap("mcHomeBtn");
        player.Reaches("MenuMain");
        player.Tap("mcFooter/mcQuestBtn");
        player.Reaches("MenuQuest");

        // The menu that was open when its scene ended must work again, and looks at the arena anew.
        OpenContentsController.SharedData.GvgTutorialProgress = 0;
        Bars.Refresh();
        player.Sees("mcRereaceInfo");
        player.Tap("mcFooter/mcMenuBtn");
        // The same button led to the arena earlier in this walk; with the tutorial progress at 0
        // it must be blocked.
        player.CannotTap("mcMenuBtn00");
        player.Picture("closed");
        player.Tap("mcOtherBtn");
        player.SeesNo<HeaderGlobalMenuPopup>();

        // One lock has to hold both bars, the footer's home button and the header's club button,
        // and lifting it must free them again.
        Bars.Lock();
        player.CannotTap("mcHomeBtn");
        player.CannotTap("mcClubBtn/mcClubBtn");
        Bars.Lock(false);
        player.Tap("mcHomeBtn");
        player.Reaches("MenuMain");
    }

    [Fact]
    public void TwoQuickTapsChangeSceneOnce()
    {
        using var player = Player.Start();
        int asked = Count(player, "getPlayer");
        int held = 0;
        Bars.Footer.SetHoldingCallback(() => held++);
        foreach (string name in new[] { "mcQuestBtn", "mcGachaBtn", "mcMenuBtn" })
        {
            // Calling the callbacks directly puts all three presses before any scene change can
            // happen, which real taps could not promise. Only the first may count, hence one more
            // getPlayer and one holding callback.
            var button = Bars.Footer.Bind<ButtonWidget>(name);
            button.OnButtonClickedCallback!(button);
        }
        player.Reaches("MenuQuest");
        Assert.Equal((asked + 1, 1), (Count(player, "getPlayer"), held));
    }

    [Fact]
    public void ALateAnswerLeavesTheNewerValuesInTheHeader()
    {
        using var player = Player.Start();
        player.DelayAnswer(2, "getPlayer");
        Bars.Refresh();
        // Lets the first request go out before the gem is paid, so that the second refresh is the
        // newer one.
        player.Idles(0.5f);
        player.Server.With(account => account.Pay(Item.Gems(1)));
        Bars.Refresh();
        // Waits longer than the delay of 2, so the older answer has come in too. The header must
        // still say 1000 - 1 = 999.
        player.Idles(3);
        player.Sees("mcTxtApple", "999");
    }

    [Fact]
    public void WhoLeavesBeforeTheAnswerIsNotShownTheClubs()
    {
        using var player = Player.Start();
        player.KnowsClubs();
        player.Tap("mcFooter/mcQuestBtn");
        player.Reaches("MenuQuest");
        player.DelayAnswer(2, "getPlayer");
        player.Tap("mcClubBtn/mcClubBtn");
        // Goes back while the club button is still waiting for its delayed answer.
        player.Press(Key.Escape, atOnce: true);
        player.Reaches("MenuMain");
        // Outlasts the delay, so the answer arrives at home, where it must not open the club
        // search. The tap after that shows that the button still works.
        player.Idles(4);
        player.SeesNo("クラブを探す");
        player.Tap("mcClubBtn/mcClubBtn");
        player.Sees("クラブを探す");
    }

    [Fact]
    public void UnsavedTeamsAreAskedAboutBeforeTheBarsLeadAway()
    {
        using var player = Player.Start();
        Destination.To(DestinationType.MenuEdit_Quest);
        player.Reaches("MenuEdit");
        player.Tap("mcPinoPanel01");
        // Taking a doll out makes the team differ from the saved one, which is what brings up the
        // question.
        player.Tap("はずす");
        player.Tap("mcHomeBtn");
        // Saying no keeps the player in the editor with his changes, so the way out through the
        // menu has to ask again.
        player.Tap("いいえ");
        player.Tap("mcFooter/mcMenuBtn");
        player.Tap("タイトルへ");
        player.Tap("はい");
        player.Sees("TAP TO START");
    }

    [Fact]
    public void TheApPopupSurvivesRefusalsAndABrokenLine()
    {
        using var player = Player.Start();
        var backKey = BackKey;
        int potions = Potions(player);
        Bars.OfferAp(80);
        // A second offer while the first is open must neither open another popup nor ask the
        // server again.
        Bars.OfferAp(80);
        player.Sees("必要AP：80");
        Assert.Equal(1, Count(player, "getRecoveryItem"));
        player.Picture("shortage");
        player.Tap("使う", beside: Potion);
        // Closes only the question; the popup beneath stays, as the next tap on the drink needs
        // it.
        player.Escape();

        // The popup is already open and knows nothing of the full AP, so the refusal has to come
        // from the server.
        SetAp(player, 999);
        player.Tap("使う", beside: Potion);
        player.Tap("はい");
        player.Sees("APはすでに最大です。");
        player.Tap("閉じる");

        SetAp(player, 0);
        // The drink is used but the client never hears of it. The retry must not use a second one,
        // so the count falls by 1 and the AP is 20, not 40.
        player.LoseAnswer("useRecoveryItem");
        player.Tap("使う", beside: Potion);
        player.Tap("はい");
        player.Tap("リトライ");
        player.Sees("APを回復しました");
        player.Tap("閉じる");
        player.SeesNo<PopupRecoveryItemWidet>();
        Assert.Equal((potions - 1, 20), (Potions(player), Bars.Header.GetCurrentAp()));
        Assert.Equal(backKey, BackKey);

        // Leaves 4 of the 1000 gems, one short of the price of 5, and no drinks at all, so neither
        // row can be used.
        player.Server.With(account => account.Pay(Item.Gems(996), account.World.ParseItem($"potionS*{potions - 1}")));
        player.Tap("mcAPPusBtn");
        player.CannotTap("使う", beside: Potion);
        player.SeesNo("mcAPPnlPositon03/mcUseBtn");
        player.Escape();
        player.SeesNo<PopupRecoveryItemWidet>();
        Assert.Equal(backKey, BackKey);
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, false)]
    public void ADollsStoryLeavesTheBarsAsTheyWere(bool header, bool footer)
    {
        using var player = Player.Start();
        Bars.Show(header, footer);
        bool isOver = false;
        AdventureUtil.StartDollAdventure([1001], null, () => isOver = true);
        player.SeesNo("mcStatusBase");
        player.SkipsStory();
        // The story hides the bars for its own time and must bring back the visibility each had
        // before, not simply show both.
        Assert.Equal((true, header, footer), (isOver, Bars.Header.IsShown, Bars.Footer.IsShown));
    }
}
