/*
 * Plays a new player's way through prologue and tutorial in the running game, with a server whose
 * account the tests can change. Newcomer chooses the taps and records steps and lessons;
 * PlaysUntil and PlaysTo run it up to a moment, where the test kills, refuses, taps at random or
 * inspects the battle. RestartAt jumps to a step by changing the account and then restarting the
 * game. ExpectTheEnd checks the home screen and what the account must own after a complete walk.
 */
using Menu;
using Vantrel.Adventure;
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Common;
using Vantrel.Download;
using Vantrel.Server.Accounts;
using Vantrel.Tests.Battle;
using Vantrel.Tests.Server;
using Calls = Vantrel.Records.Calls;

namespace Vantrel.Tests.Startup;

/// <summary>A new player's whole way, from the terms to the open home screen.</summary>
public sealed class TutorialWalks
{
    /// <summary>
    /// Reaching this step ends the complete walks.
    /// </summary>
    private const int End = 1210;
    private const int FirstQuest = 101010102;

    /// <summary>
    /// A battle that is set up behind a loading screen does not count yet, since nobody can play
    /// it.
    /// </summary>
    private static bool IsInBattle => QuestBattleManager.Instance is { IsInitialized: true } && !Sight.IsLoading;

    [Fact]
    public void ANewcomerIsLedThroughEveryStep()
    {
        using var player = Player.Start("new");
        var newcomer = new Newcomer(player);
        // Stops twice on the way, because the prompt and the returned partner can be seen only at
        // that moment; the same newcomer then goes on, so its records cover the whole walk.
        newcomer.PlaysUntil(() => newcomer.Lessons.Contains("Tuto0003"));
        player.Sees("タップして次へ");
        newcomer.PlaysUntil(() => newcomer.Lessons.Contains("mcTutorial02"));
        Assert.True(
            ServiceLocator.Require<MyPageResourcesManager>().DollObject.Exists(),
            "The partner has not come home from the battle."
        );
        newcomer.PlaysTo(End);

        // The game has no use for four of the steps.
        Assert.Equal(
            Enum.GetValues<ETutorialProgress>().Select(step => (int)step).Except([1000, 1130, 1150, 1170]),
            newcomer.Steps
        );
        // The pages run from Tuto0000 to Tuto0017 without Tuto0016, which makes the 17 names taken
        // from the start of the lessons.
        Assert.Equal(
            [.. Enumerable.Range(0, 18).Where(page => page != 16).Select(page => $"Tuto{page:D4}")],
            newcomer.Lessons.Take(17)
        );
        ExpectTheEnd(player);
        player.Sees(player.Server.With(account => account.Player.Name));
        player.Sees("が解放されました");
        player.Tap("閉じる");
        player.Escape();
        player.Sees("終了しますか");
    }

    /// <summary>
    /// Kills both sides at each new combination of step and battle, and still expects the same end
    /// as an undisturbed walk.
    /// </summary>
    [Fact]
    public void GameAndServerMayBeKilledAtEveryStepAndInEveryBattle()
    {
        using var player = Player.Start("new");
        var newcomer = new Newcomer(player);
        HashSet<string> killed = [];
        while (true)
        {
            newcomer.PlaysUntil(() =>
                newcomer.Progress == End
                || killed.Add($"{newcomer.Progress} {IsInBattle && Hand.Fight.Turn > 1 && Hand.IsWaiting}")
            );
            if (newcomer.Progress == End)
                break;
            player.KillServer();
            // The game is started again while the server is still down, so it also has to cope
            // with finding nobody there.
            player.KillAndRestart(goesIn: false);
            player.StartServer();
        }
        // Guards the test itself: these moments must have been among the kills, three of them in
        // the middle of a prologue battle.
        Assert.Superset(new HashSet<string>(["30 True", "50 True", "70 True", "1030 False", "1140 False", "1180 False"]), killed);
        ExpectTheEnd(player);
    }

    /// <summary>
    /// Each call is refused once and must still lie ahead of the player, or the walk would never
    /// meet the refusal. Hence the order of the calls and the jumps to 90 and 1120.
    /// </summary>
    [Fact]
    public void ARefusalLeadsBackToTheStartAndOnFromThere()
    {
        using var player = Player.Start("new");
        var newcomer = new Newcomer(player);
        Refuse(Calls.AgreedTerms);
        Refuse(Calls.GetProgress);
        Refuse(Calls.UpdateProgress);
        Refuse(Calls.GetInitializeData);
        RestartAt(player, 90);
        Refuse(Calls.StartTutorialQuest);
        newcomer.PlaysTo(1010);
        RestartAt(player, 1120);
        Refuse(Calls.GetQuestTeamList);
        Refuse(Calls.GetHelperList);
        newcomer.PlaysTo(1140);

        // Plays on until the refusal shows and closes it. The next part of the test goes on from
        // wherever the game has led the player.
        void Refuse(Vantrel.Records.ApiCall call)
        {
            player.IsRefusedOnce(call);
            newcomer.PlaysUntil(() => new Sight().Showing(Player.Refusal).Any());
            player.Tap("閉じる");
            player.SeesNo(Player.Refusal);
        }
    }

    [Fact]
    public void ABattleThatWasLeftBehindDoesNotBlockALessonAtHome()
    {
        using var player = Player.Start("new");
        QuestSaves.IsEnabled = true;
        RestartAt(player, 1090);
        player.GoIn();
        player.Reaches("MenuMain");
        // Makes sure that there is a battle to resume; without one, the missing question below
        // would prove nothing.
        Assert.True(QuestEntry.CanResume);
        player.SeesNo("バトルの再開");
        player.Tap("mcFooter/mcPartyBtn");
    }

    /// <summary>
    /// Lets the first download finish, then cuts off further ones and plays to step 90. Whatever
    /// the game still fetches or reads from the built-in sounds on the way was not in that
    /// download.
    /// </summary>
    [Fact]
    public void TheFirstDownloadHoldsAllThatThePrologueUses()
    {
        using var player = Player.Start("new");
        var newcomer = new Newcomer(player);
        var downloader = AssetBundleDownloader.Instance;
        newcomer.PlaysUntil(() => player.Fetched.Any(file => !file.IsAwaited) && !downloader.IsRunning);
        // Something must still be missing, or the first download would have held everything and
        // the test could not fail.
        Assert.NotEqual(0, player.MissingBytes());
        // Both records start afresh, so that they hold only what is asked for after the first
        // download.
        player.Fetched.Clear();
        player.BuiltInReads.Clear();
        player.StallDownloads();
        newcomer.PlaysUntil(() =>
        {
            // Runs before every move, so that a background download started in between cannot fill
            // the records with files the prologue did not need.
            downloader.StopDownloadAllAssetBundles();
            return newcomer.Progress == 90;
        });
        player.Sees("スキップ");
        var bundles = player.Fetched.Select(file => file.Path).Where(path => !path.EndsWith(".json"));
        var sounds = player.BuiltInReads.Where(path => !path.EndsWith(".txt") && !path.Contains("DownloadMovie"));
        // The two queries are lazy and read the records here, after the walk. Lists, text files
        // and the download movie do not count as missing.
        string[] missing = [.. bundles.Union(sounds)];
        Assert.True(missing is [], $"content/Assets/prologue.txt lacks {string.Join(' ', missing)}");
    }

    /// <summary>
    /// Random taps, repeatable through the seed, must neither finish a lesson's battle nor spoil
    /// it: afterwards the newcomer still gets from step 30 to 40, for example.
    /// </summary>
    [Theory]
    [InlineData(30, 1), InlineData(30, 2), InlineData(50, 3), InlineData(50, 4), InlineData(70, 5), InlineData(70, 6)]
    public void NoTapEndsALessonBeforeItsTime(int step, int seed)
    {
        using var player = Player.Start("new", seed);
        var newcomer = new Newcomer(player);
        var tapper = new Tapper(player, seed);
        RestartAt(player, step);
        player.Provokes(Line.Broken);
        // Checked at each look of the watch, because a battle that ends in the middle of the
        // random taps could be gone again by the time they stop.
        player.Watch.Looked += _ =>
        {
            if (QuestBattleManager.Instance is { IsInitialized: true } && Hand.IsOver)
                player.Watch.Notice("The battle has ended by itself.");
        };
        // The rounds grow from 5 to 200, which gives the tapper longer and longer stretches, and
        // they stop early if the step is passed.
        for (int round = 1; round <= 40 && newcomer.Progress == step; round++)
        {
            newcomer.PlaysUntil(() => IsInBattle || newcomer.Progress > step);
            tapper.Play(round * 5);
        }
        newcomer.PlaysTo(step + 10);
    }

    [Fact]
    public void NobodyStandsBehindHisOwnPortrait()
    {
        using var player = Player.Start("new");
        var newcomer = new Newcomer(player);
        RestartAt(player, 70);
        newcomer.PlaysUntil(() => IsInBattle && ServiceLocator.Get<AdventureExecutor>() is { IsFinished: false });
        // Collected once, so that the same characters are checked while the story hides them and
        // after it has let them appear again.
        BattleCharacter[] everybody = [Hand.Fight.OwnPlayer, .. Hand.Fight.Dolls, .. Hand.Fight.Enemies];
        Assert.DoesNotContain(everybody, character => character.IsVisible);
        newcomer.PlaysUntil(() => newcomer.Lessons.Contains("Tuto0017"));
        Assert.All(everybody, character => Assert.True(character.IsVisible, character.Name));
    }

    /// <summary>
    /// The lesson is left while its battle loads, at a page, when one doll is left on the player's
    /// side, or during the story. The first quest that follows must run without any page of the
    /// prologue.
    /// </summary>
    [Theory]
    [InlineData(30, "loading"), InlineData(30, "page"), InlineData(50, "rescue"), InlineData(70, "story")]
    public void ALessonThatIsLeftForTheLogoHasNoHoldOnTheNextBattle(int step, string moment)
    {
        using var player = Player.Start("new");
        var newcomer = new Newcomer(player);
        RestartAt(player, step);
        newcomer.PlaysUntil(() =>
            moment switch
            {
                "loading" => player.Calls.Contains(Calls.GetInitializeData.Path),
                "page" => newcomer.Lessons.Contains("Tuto0003"),
                "rescue" => IsInBattle && LocalSide.Dolls.Count == 1,
                _ => IsInBattle && ServiceLocator.Get<AdventureExecutor>() is { IsFinished: false },
            }
        );
        player.Server.With(account =>
        {
            account.SkipTo(FirstQuest);
            account.Player.Progress = 1010;
        });
        // Takes the game's own way to the logo instead of restarting it, so anything the lesson
        // left behind in memory would still be there.
        ErrorPopup.GotoTop();
        player.Reaches("SceneLogo");

        // A fresh newcomer has empty records, so the checks see only what happens after the logo.
        var returner = new Newcomer(player);
        returner.PlaysTo(1030);
        Assert.Equal([1010, 1020, 1030], returner.Steps);
        Assert.DoesNotContain(returner.Lessons, lesson => lesson.StartsWith("Tuto0"));
    }

    [Fact]
    public void TheFirstQuestCanBeTriedAgainAfterADefeat()
    {
        using var player = Player.Start("new");
        var newcomer = new Newcomer(player);
        // The account must be at the first quest before the restart, since the game then continues
        // from what the server says.
        player.Server.With(account => account.SkipTo(FirstQuest));
        RestartAt(player, 1010);
        newcomer.PlaysUntil(() => IsInBattle && Hand.IsWaiting);
        // With one hit point for each doll and a million for each enemy, the battle can be
        // expected to end in defeat.
        foreach (var doll in Hand.Fight.Dolls)
            doll.GetComponent<DamageableComponent>().Hp = 1;
        foreach (var enemy in Hand.Fight.Enemies)
            enemy.GetComponent<DamageableComponent>().Hp = 1_000_000;
        newcomer.PlaysUntil(() =>
            Hand.Fight.CurrentStateType == BattleManager.EStateType.BattleFailed || new Sight().Showing("コンティニュー").Any()
        );
        player.Picture("defeat");
        // The same newcomer plays on from the defeat, so reaching 1030 shows that the quest could
        // be tried again and won.
        newcomer.PlaysTo(1030);
    }

    [Fact]
    public void ABlankNameIsRefusedAndARealOneKept()
    {
        using var player = Player.Start("ready");
        player.Server.With(account => account.Player.Progress = 1040);
        player.KillAndRestart();
        player.Reaches("MenuUserRegister");
        // A wide and an ordinary blank: two characters long, but still no name.
        Offer("　 ");
        player.ReadsTheRefusal("名前は1～8文字で入力してください");
        Offer("ミラ");
        player.ReadsOnTo("いい名前");
        // The text is drawn in separate pieces, so they are joined before the name is looked for.
        Assert.Contains("ミラさん", string.Concat(new Sight().Texts.Select(letter => letter.Text)));
        Assert.Equal(("ミラ", 1060), player.Server.With(account => (account.Player.Name, account.Player.Progress)));

        void Offer(string name)
        {
            player.Tap("mcInputTouchArea");
            // A name has at most 8 characters, so eight backspaces empty the field, including what
            // an earlier offer left there.
            for (int i = 0; i < 8; i++)
                player.Press(Key.Backspace, atOnce: true);
            player.Type(name);
            player.Press(Key.Enter);
            player.Tap("決定");
            player.Picture("confirm");
            player.Tap("mcGreenBtn");
        }
    }

    [Fact]
    public void APartnersLinkBringsItsPresentOnce()
    {
        using var player = Player.Start("ready");
        int Presents() => player.Server.With(account => account.Get<Presents>().All.Count);
        int before = Presents();
        player.LaunchUrl = "vantrel.atom://?cid=1&serial=STAR";
        // The same link is used at two starts. The first brings the present, the second only says
        // that it was received, and the count stays one above the start both times.
        foreach (string message in (string[])["報酬を付与いたしました", "すでに受け取り済みです"])
        {
            player.KillAndRestart();
            player.Sees(message);
            player.Picture("link");
            player.Tap("mcEnterBtn");
            player.Reaches("SceneTitle");
            Assert.Equal(before + 1, Presents());
        }
    }

    /// <summary>
    /// Changes the account first, because the game takes its step from the server when it starts.
    /// Agreement is set too, so that the terms do not come first, and the game is left outside for
    /// the caller to go in.
    /// </summary>
    private static void RestartAt(Player player, int step)
    {
        player.Server.With(account =>
        {
            account.Player.Progress = step;
            account.Player.HasAgreed = true;
        });
        player.KillAndRestart(goesIn: false);
    }

    /// <summary>
    /// Used after the undisturbed walk and after the one with kills, so neither may have lost or
    /// repeated quests.
    /// </summary>
    private static void ExpectTheEnd(Player player)
    {
        player.Reaches("MenuMain");
        player.Server.With(account =>
        {
            var team = Lineup.Of(account, 1);
            Assert.Equal(account.World.All<Vantrel.Server.Worlds.MainQuest>().Take(5), account.Get<Voyage>().Cleared);
            Assert.Equal(4, team.Count);
            Assert.Single(team.SelectMany(fighter => fighter.Films));
            // A range, since the number varies between walks; the upper end would catch rewards
            // handed out over and over.
            Assert.InRange(account.Get<Dolls>().All.Count + account.Get<Films>().All.Count, 6, 12);
            Assert.NotEmpty(account.Player.Name);
        });
    }
}
