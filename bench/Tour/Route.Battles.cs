/*
 * Holds the stretches of the tour that lead into fights: a quest battle, a larger one with skill
 * and burst, and a guild battle in the stadium. Each first brings the account on the server into
 * the state it needs, then moves the visitor through the screens and waits for a sign or a battle
 * state before going on. SetsOut begins both quest battles directly, without the menus; Awaits and
 * ReadsALongLog serve the stadium.
 */
using Vantrel.Battle;
using Vantrel.Battle.Gvg;
using Vantrel.Battle.Quest;
using Vantrel.Bench.Window;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;
using Vantrel.Tests;
using Vantrel.Tests.Battle;

namespace Vantrel.Bench.Tour;

internal static partial class Route
{
    private const int FirstBattle = 101010102;
    private const int TrainingGround = 109990102;
    private const int FramesOfAFight = 240;
    private const int LogLines = 2000;

    private static void Quests(Visitor he)
    {
        // Must come before the island is opened, so that the next step of the main quest is one
        // with a battle.
        he.Game.Serve(ReadsOnToABattle);
        he.Opens("Island", "mcFooter/mcQuestBtn", "mcQuestPnlBase", use: () => he.Strokes(new(100, 300), new(160, 310)));
        he.Opens("Quest, team", "mcQuestPnlBase", "決定");
        he.Opens("Quest, helpers", "決定", "mcAttributeBtn01");
        he.Game.Visit("MenuQuest");
        he.Opens("Quest battle", () => SetsOut(he, FirstBattle), "mcAutoButton", Goals.Battle);
        he.Watches(
            "Quest battle, to its result",
            () =>
            {
                he.Taps("mcAutoButton");
                he.Game.PlayUntil(() => new Sight().Showing("ドロップアイテム").Any());
                he.Looks();
            }
        );
        he.Game.Visit("MenuMain");
    }

    private static void Battle(Visitor he)
    {
        he.Opens("Battle of five against six", () => SetsOut(he, TrainingGround), "mcAutoButton", Goals.Battle);
        var battle = QuestBattleManager.Instance;
        he.Watches(
            "Battle, skill and burst",
            () =>
            {
                // Automatic play is off while the skill of the first doll and the burst of the
                // last are triggered by hand, and on again for the 480 frames that follow.
                battle.IsLocalPlayerAutoEnabled = false;
                he.Awaits("mcSkillBtnAll");
                battle.Dolls[0].GetComponent<SkillComponent>().Trigger(battle.Enemies[0], 0, battle.RandomSeed);
                battle.Dolls[^1].GetComponent<BurstComponent>().Trigger(battle.Enemies[0], battle.RandomSeed);
                battle.IsLocalPlayerAutoEnabled = true;
                he.Game.Play(2 * FramesOfAFight);
            }
        );
        battle.Retire();
        // Home may be visited only when the battle's manager is gone and nothing is loading any
        // more.
        he.Awaits(() => QuestBattleManager.Instance == null && !Sight.IsLoading);
        he.Game.Visit("MenuMain");
    }

    /// <summary>
    /// Ends in the stadium and does not go home, which works because it is the last of the
    /// Stretches.
    /// </summary>
    private static void GuildBattle(Visitor he)
    {
        he.Opens("Stadium", () => GvgBattleSceneManager.Enter(1), "mcSelectBtn00/mcIconBtn", Goals.Stadium);
        he.Watches("Stadium, until the battle begins", () => Awaits(he, BattleManager.EStateType.BattleLoop), Goals.Stadium);
        he.Game.Serve(GuildBattleMemory.Refresh);
        he.Watches("Stadium, a log of 2,000 lines", () => ReadsALongLog(he), Goals.Stadium);
        he.Watches(
            "Stadium, a duel",
            () =>
            {
                // Picks three fighters and then attacks; the duel is awaited before its manager is
                // told to play by itself.
                he.Taps("mcSelectBtn00/mcIconBtn", "mcSelectBtn01/mcIconBtn", "mcSelectBtn02/mcIconBtn", "mcAttackBtn");
                Awaits(he, BattleManager.EStateType.DuelCore);
                GvgBattleManager.Instance.IsLocalPlayerAutoEnabled = true;
                he.Game.Play(FramesOfAFight);
            },
            Goals.Stadium
        );
    }

    private static void Awaits(Visitor he, BattleManager.EStateType state)
    {
        // One frame passes first, so that the game can take up what was just done before its state
        // is read.
        he.Game.Play(1);
        he.Awaits(() => GvgBattleManager.Instance.CurrentStateType == state);
    }

    private static void ReadsOnToABattle(ServerAccount account)
    {
        var progress = account.Get<QuestProgress>();
        var world = account.World;
        // Evaluated step by step while the loop clears. A step whose id has no Quest is a story:
        // with two stories and then a battle ahead, both stories are cleared and the battle stays
        // open. Without a battle ahead, all that remains is cleared.
        var ahead = world.All<MainQuest>().Select(step => step.Id).Where(id => !progress.HasCleared(id));
        foreach (int story in ahead.TakeWhile(id => world.Find<Quest>(id) == null))
            progress.Clear(story, []);
    }

    private static void SetsOut(Visitor he, int quest)
    {
        // Adds as much as the quest costs, so that repeated battles cannot fail for want of it.
        he.Game.Serve(account => account.Get<Ap>().Add(account.World.Get<Quest>(quest).Ap));
        Calls.GetInitializeData.Send(new() { StoryId = quest, TeamId = 1 }, QuestEntry.Begin);
    }

    private static void ReadsALongLog(Visitor he)
    {
        // The lines are added before the log is opened, so that opening it has to deal with all
        // 2,000.
        GuildBattleSteps.AddsLogLines(firstId: 100_000, LogLines);
        he.Taps("mcOpenCloseBtn", "mcBattleRecordButtonAll");
        he.Looks();
        // The stroke is set by the list's visible area, from a tenth to nine tenths of its height,
        // and so does not depend on where the list lies.
        var list = new Sight().Lists().First().Cut!.Value;
        he.Strokes(Sight.Spot(list, new(0.5f, 0.1f)), Sight.Spot(list, new(0.5f, 0.9f)));
        // The button that opened the log closes it again, which frees the screen for the duel.
        he.Taps("mcOpenCloseBtn");
    }
}
