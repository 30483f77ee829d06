/*
 * Plays through the archive as a person would, by taps, drags and the back key, and compares the
 * screen with the account on the server. Enter starts a player and GoIn brings it to the archive's
 * top, from where the tests open lists, details, models and stories. TapIcon and PlayAllMotions do
 * the parts that depend on screen positions. Several tests disturb the path on purpose, with lost
 * or delayed answers, restarts and double clicks, and then check that coins, list positions and
 * models are as they should be.
 */
using Menu;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Server;

namespace Vantrel.Tests.Menu;

public class ArchiveWalks
{
    /// <summary>
    /// The call that opens an entry. Tests lose or delay its answer by this name.
    /// </summary>
    private const string Detail = "menuArchive/getArchiveDetailInfo";
    private const int QuestWithAWord = 101010301;

    private static ArchiveModelStand Stand => ArchiveManeger.Instance.Stand;

    [Fact]
    public void FromADollToAPersonAndAnEnemy()
    {
        using var player = Player.Start("ready");
        // The balance before anything is opened. The doll, the person and the enemy below bring 10
        // each for their first opening, which makes coins + 10 after the doll and coins + 30 at
        // the end.
        int coins = Coins(player);
        player.Tap("mcFooter/mcMenuBtn");
        player.Tap("アーカイブ");
        player.ReadsTheGuide();
        player.Sees("TxtParts01", "ワカバ");
        player.Sees("mc00Badges00/Txt", "8");
        player.Tap("mc00Position_Pino");
        player.Picture("top");
        player.Tap("mc01Btn00_Doll");
        player.Picture("dolls");
        player.Tap("未読");
        TapIcon(player, 0);
        player.Sees("txtDollName", "アカネ");
        player.Idles(0.3f);
        player.Picture("coins", atOnce: true);
        player.Sees("TxtMoney", $"{coins + 10}");
        Assert.StartsWith("1/", player.Reads("TxtNumber01"));
        player.Picture("doll");
        player.Tap("mc03BtnSelfIntro");
        player.Picture("self");
        player.Tap("mc04Area_Touch00");

        player.Tap("mcBtn0");
        player.Picture("introduction");
        // The button turns one page at a time and vanishes on the last, which is why it is looked
        // for again after the loop.
        foreach (string page in new[] { "プロフィール", "ストーリー", "ボイス" })
        {
            player.Tap("mc00PopupBtn01");
            player.Sees("TitleTxt00", page);
            player.Picture("page");
        }
        player.SeesNo("mc00PopupBtn01");
        player.Tap("mc00Pnl00_BtnVoice", beside: "レベルアップ");
        player.Tap("mc00PopupBtn00");
        player.Tap("mc00Pnl01_BtnStory", beside: "アカネとの出会い");
        // A story leaves the archive for another scene. Afterwards the same page must be open
        // again, and the money display, hidden meanwhile, must return once the page is closed.
        player.Reaches("SceneAdventure");
        player.SeesNo("TxtMoney");
        player.SkipsStory();
        player.Sees("TitleTxt00", "ストーリー");
        player.Escape();
        player.Sees("TxtMoney", $"{coins + 10}");

        player.Tap("mcBtn0");
        // On the doll's own page the first tag can't be tapped, while the one beside ゲンゾウ leads on
        // to that person, and from there another leads to an enemy.
        player.CannotTap("mc00TagBase_Img01", beside: "となりの席をとっておきたい人");
        player.Tap("mc00TagBase_Img01", beside: "ゲンゾウ");
        player.Sees("txtDollName", "ゲンゾウ");
        player.SeesNo("mcBtn2");
        player.Picture("person");
        player.Tap("mcBtn0");
        player.Tap("mc00TagBase_Img01", beside: "アオプルン");
        player.WaitsUntil(() => Stand.Model != null);
        player.Picture("enemy");
        player.Tap("mcBtn0");
        player.Sees("プルン族");
        player.Picture("enemy-page");
        player.Escape();
        player.Tap("mcBtn3D");
        Assert.Equal(["攻撃1", "ダメージ", "スキル"], PlayAllMotions(player, 3).Select(motion => motion.Caption));
        player.Escape();
        player.Sees("txtDeburiName", "アオプルン");
        player.Sees("mc03Risk_Deburi");
        player.Escape();
        player.Sees("mc02Icon");
        player.Picture("enemies");
        player.Escape();
        // One doll was opened, so the badge that showed 8 now shows 7.
        player.Sees("mc00Badges00/Txt", "7");

        player.Escape();
        player.Idles(1);
        player.Sees("mc01Btn06");
        player.Escape();
        player.Reaches("MenuMain");
        player.SeesNo("TxtMoney");
        // No animated model may remain below the main camera once the archive is left.
        Assert.Null(Camera.Main!.Object.GetInChildren<Animator>());

        // After a restart the amount can't come from what the client remembered, so this shows
        // that the server booked all three payments.
        player.KillAndRestart();
        player.ToTheMall(Vantrel.Records.DestinationType.MenuMall_ExchangeArchivePopup);
        player.Sees("mcPayItemStatus", $"{coins + 30}");
    }

    [Fact]
    public void ADollsModelAndHerIllustrations()
    {
        using var player = Enter();
        // With one limit break, the card two steps to the right is still locked, and the one
        // before it can be zoomed.
        player.Server.With(account => account.Get<Dolls>().Find(1001)!.LimitBreaks = 1);
        player.Tap("mc01Btn00_Doll");
        TapIcon(player, 0);
        player.Tap("mcBtn3D");
        player.Picture("model");
        // Kept from before the drag, since a sideways drag of 60 pixels has to turn the model.
        var facing = Stand.Model!.Transform.LocalRotation;
        player.Drag(new Vector2(200, 500), new Vector2(260, 500));
        Assert.NotEqual(facing, Stand.Model.Transform.LocalRotation);
        // Six different states show that no two motions of the doll play the same animation.
        Assert.Equal(6, PlayAllMotions(player, 6).DistinctBy(motion => motion.State).Count());
        player.Tap("mcBackBtn");
        player.Tap("mcBtn3");
        // mcBtn3 opens the last page directly, so there is no button to a further one.
        player.SeesNo("mc00PopupBtn01");
        player.Escape();

        player.Tap("mcBtnIllust");
        player.Picture("card");
        player.Tap("mcArrowR");
        player.Tap("mcArrowR");
        player.Sees("未開放");
        player.CannotTap("mc04BtnZoomIn");
        player.Picture("locked");
        player.Tap("mcArrowL");
        player.Tap("mc04BtnZoomIn");
        player.SeesNo("mcBackBtn");
        player.Picture("zoomed");
        player.Escape();
        player.Sees("mcFooter/mcHomeBtn");
        player.Tap("mc01Btn06");
        player.Tap("mcBtnIllust");
        player.Sees("mc04BtnZoomIn");
        player.Tap("mcBackBtn");
        player.Sees("mc01Btn06");
    }

    [Fact]
    public void WordsChaptersAndIslands()
    {
        using var player = Enter("veteran");
        int coins = Coins(player);
        player.Tap("mc01Btn05_Words");
        player.ScrollTo("親ぜんまい");
        player.Picture("words");
        // The scroll position is noted before an entry is opened and must be exactly the same
        // after returning, even from a story that plays in another scene.
        float place = PlaceOfList(player);
        player.Tap("親ぜんまい");
        player.Picture("word");
        player.Tap("もどる");
        player.Sees("TxtMoney", $"{coins + 10}");
        Assert.Equal(place, PlaceOfList(player));
        player.Escape();

        // At first the badge counts all sections in the index. It is gone after the visit below,
        // although just one chapter was opened.
        player.Sees("mc00Badges04/Txt", $"{player.Server.With(account => new ArchiveIndex(account).Sections.Count)}");
        player.Tap("mc01Btn04_Story");
        player.ScrollTo("3-3　奪われた劇場");
        place = PlaceOfList(player);
        player.Tap("3-3　奪われた劇場");
        player.Picture("chapter");
        player.Tap("もどる");
        player.Sees("3-3　奪われた劇場");
        Assert.Equal(place, PlaceOfList(player));
        player.Tap("3-3　奪われた劇場");
        player.Provokes("Tapping ストーリー再生 opens a scene without a sound");
        player.Tap("ストーリー再生");
        // The chapter's story parts follow one another without a battle between them: two are
        // skipped before the picture and two after it, and then the list is back.
        player.SkipsStory();
        player.SkipsStory();
        player.Sees("悪");
        player.Idles(1.5f);
        player.Picture("without-its-battle");
        player.SkipsStory();
        player.SkipsStory();
        player.Sees("3-3　奪われた劇場");
        Assert.Equal(place, PlaceOfList(player));
        player.Tap("mcBackBtn");
        player.Sees("mc01Btn06");
        player.SeesNo("mc00Badges04/Txt");

        player.Tap("mc01Btn01_Person");
        player.Picture("persons");
        player.Escape();
        player.Tap("mc01Btn03_Place");
        player.Picture("islands");
        player.Tap("ぜんまい島");
        player.Picture("island");
        player.Tap("mcBtn3");
        player.Sees("統治者");
        player.Picture("island-page");
        player.Escape();
        player.Sees("mcBtn3");
        player.Escape();
        player.Sees("しらゆき島");
        player.Tap("mcBackBtn");
        player.Sees("mc01Btn06");
    }

    [Fact]
    public void AQuestBringsAVoiceAndNewEntries()
    {
        using var player = Player.Start("ready");
        player.Server.With(account =>
        {
            account.Strong().Player.Seen = Guide.All;
            // Puts the account at the quest that brings a new word. The unread words are counted
            // before it is played, and the badge must show one more afterwards.
            account.SkipTo(QuestWithAWord);
        });
        int before = UnreadWords(player);
        player.KillAndRestart();
        player.ToTheIsland();
        player.Plays("mcQuestPnlBase");
        GoIn(player);
        player.Sees("mc00Badges05/Txt", $"{before + 1}");
        player.Tap("mc01Btn00_Doll");
        TapIcon(player, 0);
        player.Tap("mcBtn3");
        // The quest has unlocked the first of the two closeness voices but not the second. A tap
        // on the first must really start its cue.
        player.CannotTap("mc00Pnl00_BtnVoice", beside: "親密度アップ②");
        player.Tap("mc00Pnl00_BtnVoice", beside: "親密度アップ①");
        player.WaitsUntil(() => App.Audio.Playing.Any(playing => playing.Cue.Name == "fond"));
    }

    [Fact]
    public void TheLargestCreaturesStayWholeInEveryMotion()
    {
        using var player = Enter("veteran");
        foreach (int enemy in (int[])[2006, 2025, 2026])
        {
            // Opens the enemies by number instead of through the list. The actual check, that no
            // corner leaves the screen, happens in PlayAllMotions.
            ArchiveManeger.Instance.OpenDetail(Vantrel.Records.ArchiveType.DEBRI, enemy, enemy);
            player.WaitsUntil(() => Stand.Model != null);
            player.Picture("enemy");
            player.Tap("mcBtn3D");
            PlayAllMotions(player, 3);
        }
    }

    [Fact]
    public void AnEntryIsPaidForOnceWhateverBreaks()
    {
        using var player = Enter();
        int coins = Coins(player);
        // The answer to the first opening is lost, so the client has to ask again for an entry
        // that may already be paid for. The notice must still appear, and the balance may rise by
        // 10 just once.
        player.LoseAnswer(Detail);
        player.Tap("mc01Btn06");
        player.Tap("リトライ");
        player.Sees("アーカイブコイン獲得");
        player.KillAndRestart();
        GoIn(player);
        player.Sees("mc00Badges00/Txt", "7");
        player.Tap("mc01Btn06");
        player.Sees("txtDollName", "ワカバ");
        Assert.Equal(coins + 10, Coins(player));

        // Gives the account a doll that hasn't been opened. Two clicks within one frame must pay
        // for her once, which makes 20 in all.
        player.Server.With(account => account.Doll(1010));
        player.Escape();
        player.Escape();
        player.Sees("TxtParts01", "フジノ");
        player.ClicksTwiceInAFrame("mc01Btn06");
        player.Sees("txtDollName", "フジノ");
        Assert.Equal(coins + 20, Coins(player));
    }

    [Fact]
    public void ARefusalLeadsBackAndWhatComesTooLateIsDropped()
    {
        using var player = Enter();
        player.Tap("mc01Btn00_Doll");
        player.Sees("mc02Icon");
        // The doll vanishes on the server while the list still shows her icon at place 7. Opening
        // her is refused, and closing the message leaves the player in the list.
        player.Server.With(account => account.Get<Dolls>().All.RemoveAt(7));
        TapIcon(player, 7);
        player.Tap("閉じる");
        player.Sees("未読");

        // The back key comes before the delayed answer. Idling for 4 outlasts the delay of 2, so
        // the answer arrives in the list and must not open the detail.
        player.DelayAnswer(2, Detail);
        TapIcon(player, 0);
        ArchiveManeger.Instance.OnBackKey();
        player.Idles(4);
        player.Sees("未読");
        player.SeesNo("txtDollName");

        TapIcon(player, 1);
        player.Sees("mcBtn3D");
        // Counted before the 3D view is opened and left at once. A model that finishes loading
        // afterwards must neither stay on the stand nor add a root to a scene.
        int models = Models();
        ArchiveManeger.Instance.GetArchive3DTop().OpenPopUp();
        ArchiveManeger.Instance.OnBackKey();
        player.Idles(2);
        player.Sees("txtDollName", "アオイ");
        Assert.Equal((null, models), (Stand.Model, Models()));

        static int Models() =>
            App.Scenes.All.SelectMany(scene => scene.Roots).Count(root => root.GetInChildren<Animator>(true) != null);
    }

    [Fact]
    public void TheRandomTapperFindsNoFault()
    {
        using var player = Enter("veteran");
        // The fixed seed repeats the same choice of taps. The last number must be 150, so a run
        // that stops early fails.
        var taps = new Tapper(player, seed: 1).StaysIn(
            MenuArchive.SceneName,
            () => CommonUtility.GoTo(MenuArchive.SceneName),
            taps: 150
        );
        Assert.Equal(150, taps.Last());
    }

    /// <summary>
    /// Also used by ArchiveContentWalks. The caller owns the player and disposes it.
    /// </summary>
    internal static Player Enter(string beginning = "ready")
    {
        var player = Player.Start(beginning);
        GoIn(player);
        return player;
    }

    private static void GoIn(Player player)
    {
        // Goes to the scene by name, without the menu, and waits for a button of the top screen so
        // that callers can tap right away.
        CommonUtility.GoTo(MenuArchive.SceneName);
        player.Reaches(MenuArchive.SceneName);
        player.Sees("mc01Btn06");
    }

    /// <summary>
    /// Read from the account on the server, so it doesn't depend on what the screen shows.
    /// </summary>
    private static int Coins(Player player) => player.Server.With(account => account.Count(Item.ArchiveCoins(1)));

    private static int UnreadWords(Player player) =>
        player.Server.With(account =>
        {
            var index = new ArchiveIndex(account);
            return index.Of(Vantrel.Records.ArchiveType.GLOSSARY).Count(index.IsNew);
        });

    private static float PlaceOfList(Player player) =>
        player.Finds<FrontScrollWidget>().ScrollArea.ScrollPosition_ScrollDirection;

    private static void TapIcon(Player player, int place)
    {
        player.Sees("mc02Icon");
        player.Idles(0.5f);
        // Icons stand four to a row, 132 pixels apart, with the first at (114, 296). Place 7 is
        // column 3 of row 1, so the tap goes to (510, 428). This holds while the list is at its
        // top, since the tap aims at a point and not at a widget.
        player.Tap(new Vector2(114 + place % 4 * 132, 296 + place / 4 * 132));
    }

    /// <summary>
    /// Plays each to the right, and the first again after the last. No corner of the model ever leaves the picture.
    /// </summary>
    private static List<(string Caption, int State)> PlayAllMotions(Player player, int count)
    {
        var played = new List<(string Caption, int State)>();
        for (int i = 0; i < count; i++)
        {
            // The first motion is already selected, so three motions need two steps to the right
            // and later two back. The missing right arrow then proves that there are no more than
            // count.
            if (i > 0)
                player.Tap("mcArrowR");
            played.Add((player.Reads("TxtObi"), Play(isPictured: i is 1 or 2)));
        }
        player.SeesNo("mcArrowR");
        for (int i = 1; i < count; i++)
            player.Tap("mcArrowL");
        Assert.Equal(played[0].State, Play(isPictured: false));
        return played;

        int Play(bool isPictured)
        {
            player.Tap(new Vector2(320, 500));
            var skin = Stand.Model!.GetInChildren<SkinnedMeshRenderer>()!;
            var pose = new Mesh();
            // The state is read right after the tap, before time passes, since it is the value
            // that tells the motions apart.
            int state = Stand.Model.GetInChildren<Animator>()!.CurrentState.NameHash;
            for (int step = 0; step < 12; step++)
            {
                player.Idles(0.08f, isNoted: false);
                if (isPictured && step == 3)
                    player.Picture("motion", atOnce: true);
                // The mesh is reused and overwritten at each step with the skin's current pose.
                // Its corners are then carried into the world and on to the screen. The lazy query
                // runs within the assertion, before the next pose is baked.
                skin.Bake(pose);
                var pixels = pose.Positions.Select(corner =>
                    Camera.Main!.WorldToScreen(Vector3.Transform(corner, skin.Transform.ToWorld))
                );
                Assert.DoesNotContain(
                    pixels,
                    pixel => pixel.X < 0 || pixel.X > App.Screen.Width || pixel.Y < 0 || pixel.Y > App.Screen.Height
                );
            }
            return state;
        }
    }
}
