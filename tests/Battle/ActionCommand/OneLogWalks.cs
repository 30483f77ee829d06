/*
 * Fights the same quest twice with one seed and one policy, and compares the two logs line by
 * line. Watch plays it first, with all scenes and at the pace under test, and hands back its
 * set-up. UnseenBattles then fights from that set-up without scenes. Along the way Watch collects
 * the families of the scenes it meets, so that a test can also demand that certain ones were
 * played.
 */
using Vantrel.Battle.Quest;
using Vantrel.Cutscene;
using Vantrel.Records;
using static Vantrel.Tests.Battle.Proving;

namespace Vantrel.Tests.Battle;

/// <summary>
/// However its scenes are played, a seed gives the battle that it gives without a window. A script that is missing or leaves
/// something out writes to the log, which fails these walks as well.
/// </summary>
public class OneLogWalks
{
    /// <summary>
    /// Double runs the battle at a time scale of 2, and Skipped tells each scene to skip as soon as
    /// it is met in its normal state.
    /// </summary>
    public enum Pace
    {
        Normal,
        Double,
        Skipped,
    }

    private const int Seed = 7;
    /// <summary>
    /// A bound for battles that hang, so that they fail with a message and do not run on for ever.
    /// </summary>
    private const int MostFrames = 30_000;

    private static readonly BattlePolicy sPolicy = new(IsEager: true);

    /// <param name="reached">Families of scenes that this battle is sure to play.</param>
    [Theory]
    [InlineData(
        SampleFight,
        Pace.Normal,
        "BattleStart WaveStart NormalAttack NormalAttackReturn DriveEffect Skill SkillEffect Dead TreasurePop WaveClear"
    )]
    [InlineData(TrainingGround, Pace.Double, "Burst OverDrive SynchroAttack NormalAttackShort1 NormalAttackShort2")]
    [InlineData(OneSlime, Pace.Normal, "Result")]
    [InlineData(Escape, Pace.Double)]
    [InlineData(Spores, Pace.Double, "ArtEffect ConditionalArtEffect")]
    [InlineData(Ghosts, Pace.Double)]
    [InlineData(Guardians, Pace.Double)]
    [InlineData(Shadows, Pace.Double)]
    [InlineData(Change, Pace.Double, "SPReaction")]
    [InlineData(UserBoss, Pace.Double)]
    [InlineData(TwinDrakes, Pace.Double, "ConditionalArtEffectTarget")]
    [InlineData(NeedsContinue, Pace.Double)]
    [InlineData(SampleFight, Pace.Skipped)]
    [InlineData(Spores, Pace.Skipped)]
    [InlineData(Ghosts, Pace.Skipped)]
    [InlineData(Guardians, Pace.Skipped)]
    [InlineData(Change, Pace.Skipped)]
    public void ASeedGivesOneLog(int quest, Pace pace, string reached = "")
    {
        List<string> shown = [];
        List<string> unseen = [];
        HashSet<string> families = [];
        var setUp = Watch(quest, pace, shown, families);
        using var battles = new UnseenBattles();
        battles.Fight(setUp, Seed, sPolicy, unseen.Add);
        Assert.Equal(unseen, shown);
        // What remains after Except are families that were expected but not seen. An empty text
        // splits into nothing and so demands nothing.
        Assert.Empty(reached.Split(' ', StringSplitOptions.RemoveEmptyEntries).Except(families));
    }

    private static QuestBattleInitializeData Watch(int quest, Pace pace, List<string> log, HashSet<string> families)
    {
        using var player = Player.Start();
        var setUp = Stagehand.Enter(player, quest, FirstFive);
        var battle = QuestBattleManager.Instance;
        // The log has to be followed before the first frame, or its opening lines would be missing
        // from the comparison.
        BattleLog.Follow(battle, Seed, log.Add);
        var pilot = new Pilot(battle, sPolicy);
        for (int frame = 0; !pilot.IsDone; frame++)
        {
            Assert.True(frame < MostFrames, "The battle does not end.");
            // Looked at in every frame, so that auto play is switched on again should it go off
            // during the battle.
            if (!battle.IsLocalPlayerAutoEnabled)
                battle.IsLocalPlayerAutoEnabled = true;
            if (pace == Pace.Double)
                battle.GlobalTimeScale = 2;
            player.Idles(Clock.FixedStep, isNoted: false);
            foreach (var scene in Manager.Instance.Processes)
            {
                if (scene.Ledger is { } ledger)
                    families.Add(ledger.SceneName["Quest/Quest".Length..ledger.SceneName.IndexOf('_')]);
                if (pace == Pace.Skipped && scene.CurrentRunState == Process.ERunState.Normal)
                    scene.ChangeRunState(Process.ERunState.Skip);
            }
        }
        // The player is disposed of on return, so the two battles never run at the same time.
        return setUp;
    }
}
