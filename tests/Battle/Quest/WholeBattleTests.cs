/*
 * Fights whole quest battles without a window and checks how they end, what their logs contain,
 * how often auto play wins, and what remains afterwards. Battles begin through UnseenBattles,
 * directly or by way of QuestGame, and are stepped until a condition holds; a battle that hangs
 * ends in a TimeoutException. Where Fight or Finish is used, a Pilot plays and returns the
 * outcome. Seeds are fixed, so the results can be repeated.
 */
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Quest;
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Battle;

public class WholeBattleTests
{
    [Fact]
    public void ADevelopersClearReportsEveryEnemyOfEveryWaveAsFallen()
    {
        using var game = new QuestGame();
        game.Begin(Proving.SetUp(Proving.Shadows)).Debug_ClearBattle();
        game.Battles.RunUntil(() => game.IsOver);
        // Flattens the waves into one list. Comparing it with seven Dead entries checks the number
        // of enemies as well as their status.
        var reported = game.Battle.GetResultData().WaveResult!.SelectMany(wave => wave.StaticEnemyResult!);
        Assert.Equal(Enumerable.Repeat((int)BattleSaveData.EEnemyStatus.Dead, 7), reported.Select(enemy => (int)enemy._Status));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void NobodyStandsBehindTheFiguresOfAStory()
    {
        using var game = new QuestGame();
        var stage = new Stage();
        using var battle = UnseenBattles.Begin(Proving.SetUp(Proving.Shadows), 1, stage);
        game.Battles.RunUntil(() => stage.Seen.Count > 0);
        // One story has begun, and nobody was visible at that moment. The player has to appear
        // later, or the next wait times out.
        Assert.Equal([0], stage.Seen);
        game.Battles.RunUntil(() => battle.LocalPlayer!.IsVisible);
    }

    /// <summary>
    /// Plays each quest with four teams and twelve seeds, and gathers what was seen over all these
    /// battles. The checks after the loops look at the union, so a mission or skill needs to turn
    /// up just once somewhere.
    /// </summary>
    [Fact]
    public void TheProvingQuestsAllEndAndReachEveryMissionSkillAndAilment()
    {
        (int[] Dolls, int Level)[] teams =
        [
            (Proving.FirstFive, 1),
            ([1006, 1008, 1053], 8),
            ([1013, 1031, 1028, 1043], 1),
            (Proving.FirstFive, 30),
        ];
        using var game = new QuestGame();
        HashSet<(MissionCode, bool)> missions = [];
        HashSet<string> words = [];
        foreach (int quest in Proving.Quests)
        foreach (var (dolls, level) in teams)
        foreach (int seed in Enumerable.Range(1, 12))
        {
            var setUp = Proving.SetUp(quest, dolls, level, seed);
            using var battle = UnseenBattles.Begin(setUp, seed, new QuestSurroundings());
            // Splitting at the colon too turns "Poison:3" into "Poison" and "3". A skill's name is
            // found later only if it holds neither a blank nor a colon.
            BattleLog.Follow(battle, seed, line => words.UnionWith(line.Split(' ', ':')));
            // Checked on each update: in the player's turn input must be accepted, unless no enemy
            // is left standing.
            battle.OnUpdateCallback += () =>
                Assert.True(
                    !game.IsPlayersTurn || battle.CanAcceptInput || !battle.Enemies.Exists(QuestBattleManager.IsStanding)
                );
            // Even seeds play eagerly, odd ones by plain auto play. The 99 continues turn defeats
            // into revivals, so a win can be demanded of each battle while "defeated" still
            // reaches the log.
            var outcome = game.Battles.Finish(battle, new BattlePolicy(IsEager: seed % 2 == 0, Continues: 99));
            Assert.True(outcome.IsWon);
            // Stores the mission together with whether it was met, because both cases are wanted.
            foreach (var mission in setUp.MissionReferenceList)
                missions.Add(((MissionCode)mission.Id, outcome.MissionsMet.Contains((MissionCode)mission.Id)));
        }
        Assert.Empty(game.Complaints);
        var codes = Enum.GetValues<MissionCode>().Where(code => code != MissionCode.Null);
        // Every battle above is won, so an unmet Clear is the one pair that may be missing.
        Assert.Equal(
            [(MissionCode.Clear, false)],
            codes.SelectMany(code => new[] { (code, true), (code, false) }).Except(missions)
        );
        // Quests give the player the first of his skills; the other is the prologue's.
        string[] unseen =
        [
            .. Proving
                .World.All<EnemySkill>()
                .Concat<Skill>(Proving.World.All<PlayerSkill>().Take(1))
                .Select(skill => skill.Name)
                .Except(words),
        ];
        Assert.True(
            unseen is [],
            $"No enemy in content/World/quests/proving.tsv comes to use {string.Join(", ", unseen)}. Add one, with a good chance to."
        );
        // Effect names come from the log's state texts; "covers", "flees" and "defeated" are words
        // that BattleLog writes itself.
        Assert.Empty(
            "Sleep SleepHigh Poison PoisonHigh Dark DarkHigh WeakAbnormal WeakDamage CanNotUseSkill covers flees defeated"
                .Split(' ')
                .Except(words)
        );
    }

    [Fact]
    public void AutoPlayWinsTheSampleFightMostOfTheTime()
    {
        using var battles = new UnseenBattles();
        var setUp = Proving.SetUp(Proving.SampleFight);
        // The default policy has no continues, so a defeat stays one. Seeds 1 to 300 are the same
        // in each run, and the range below means 270 to 294 wins. Turns are averaged over won
        // fights, which have reached the second wave that Turns[1] needs.
        var won = Enumerable.Range(1, 300).Select(seed => battles.Fight(setUp, seed)).Where(outcome => outcome.IsWon).ToList();
        Assert.InRange(won.Count / 300.0, 0.9, 0.98);
        Assert.InRange(won.Average(outcome => outcome.Turns[0]), 2.5, 3.5);
        Assert.InRange(won.Average(outcome => outcome.Turns[1]), 5.3, 6.7);
    }

    /// <summary>
    /// The two games differ in their platform's seed, and the second fights another quest first.
    /// Equal logs show that neither reaches the rules of the battle with seed 7. The first game is
    /// disposed before the next is made.
    /// </summary>
    [Fact]
    public void ASeedGivesOneBattleWhateverWasFoughtBefore()
    {
        List<string> first = [];
        List<string> later = [];
        var setUp = Proving.SetUp(Proving.TwinDrakes);
        using (var battles = new UnseenBattles(new Platform { Seed = 1 }))
            battles.Fight(setUp, 7, new(IsEager: true), first.Add);
        using (var battles = new UnseenBattles(new Platform { Seed = 2 }))
        {
            battles.Fight(Proving.SetUp(Proving.Guardians), 3);
            battles.Fight(setUp, 7, new(IsEager: true), later.Add);
        }
        Assert.Equal(first, later);
    }

    [Fact]
    public void ARetireAtAnyMomentLeavesNothingBehind()
    {
        using var game = new QuestGame();
        var setUp = Proving.SetUp(Proving.Change);
        // One full fight comes before the baseline, so that things which stay after any first
        // battle are not taken for leftovers.
        game.Battles.Fight(setUp, 1);
        string before = Leftovers();
        // Retires after 0, 3, 6 and so on frames, and stops after the first battle that was
        // already over by then; that one is retired and checked too.
        for (int frames = 0; ; frames += 3)
        {
            var battle = UnseenBattles.Begin(setUp, 1, new QuestSurroundings { KeepsSaves = true });
            // Double speed also puts the clean-up to the test, as Leftovers includes the clock's
            // time scale.
            battle.GlobalTimeScale = 2;
            battle.IsLocalPlayerAutoEnabled = true;
            Step(frames);
            // Has to be read before Retire, which may itself end the battle.
            bool isLast = game.IsOver;
            battle.Retire();
            var state = battle._StateMachine.CurrentState;
            Step(5);
            // A retired battle must stay in the state it was left in, and even with saves kept
            // there must be nothing to resume.
            Assert.Same(state, battle._StateMachine.CurrentState);
            Assert.False(QuestEntry.CanResume);
            battle.Dispose();
            Assert.Equal(before, Leftovers());
            if (isLast)
                break;
        }
        Assert.Empty(game.Complaints);

        static void Step(int frames)
        {
            for (int i = 0; i < frames; i++)
                GameRuntime.Current.Step();
        }

        // Sums up the game as text: object names, registered services, number of listeners and
        // time scale. The ten steps give delayed removals time to finish. A service that is gone
        // is null and adds nothing to the text.
        static string Leftovers()
        {
            Step(10);
            object?[] services =
            [
                ServiceLocator.Get<ActionCommandManager>(),
                ServiceLocator.Get<AiManager>(),
                ServiceLocator.Get<PhaseProviderBase>(),
            ];
            var objects = App
                .Scenes.All.SelectMany(scene => scene.Roots)
                .SelectMany(root => root.Subtree())
                .Select(thing => thing.Name);
            int listeners = GameManager.Instance._EventSystem.ListenerCount;
            return $"{string.Join(" ", objects)} {string.Concat(services)} {listeners} {App.Clock.TimeScale}";
        }
    }

    /// <summary>Counts who is seen whenever a story begins.</summary>
    private sealed class Stage : QuestSurroundings
    {
        public List<int> Seen { get; } = [];

        /// <summary>
        /// Counts the visible among player, dolls and enemies, then reports the story as finished
        /// at once so that the battle goes on.
        /// </summary>
        public override void PlayStory(StoryId story, int sequenceId, Action onFinished)
        {
            var battle = QuestBattleManager.Instance;
            Seen.Add(battle.Dolls.Concat(battle.Enemies).Prepend(battle.LocalPlayer!).Count(character => character.IsVisible));
            onFinished();
        }
    }
}
