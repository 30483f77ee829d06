/*
 * Repeats the same quest battle in one game and checks that memory, textures and listeners do not
 * creep up. Measure fights the battles one after another and takes a Leftovers record after each,
 * once Fight has brought the game back to the home screen. The verdict compares the first few
 * records with the last few.
 */
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Quest;
using Vantrel.Engine;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Bench.Window;

/// <summary>What battles of five dolls against six enemies leave behind.</summary>
internal static class BattleMemory
{
    private const int TrainingGround = 109990102;
    private const int Battles = 20;
    /// <summary>
    /// With 20 battles these are 1 to 5 and 16 to 20, so the two groups do not overlap.
    /// </summary>
    private const int ComparedBattles = 5;
    private const int MostGrowthInMegabytes = 4;
    private const int Haste = 4;

    private static QuestBattleManager Battle => QuestBattleManager.Instance;

    /// <summary>
    /// False as long as no battle exists, which lets PlayUntil wait on it right after the quest is
    /// requested.
    /// </summary>
    private static bool IsWaiting =>
        Battle is { IsInitialized: true, CurrentStateType: BattleManager.EStateType.BattleLoop }
        && ServiceLocator.Require<ActionCommandManager>().IsCommandListEmpty;

    /// <summary>Each battle has a skill, a burst and a chain, and is then given up.</summary>
    public static bool Measure()
    {
        using var game = new ShownGame();
        game.PlayToTitle();
        List<Leftovers> left = [];
        for (int battle = 1; battle <= Battles; battle++)
        {
            Fight(game);
            left.Add(Leftovers.After($"battle {battle}"));
        }
        // Leasts of 180 and 184 megabytes pass, 180 and 185 do not; the other two counts must not
        // rise at all.
        return Growth(after => after.Megabytes) <= MostGrowthInMegabytes
            && Growth(after => after.Textures) <= 0
            && Growth(after => after.Listeners) <= 0;

        // What the home screen has painted by then varies, so the least of several battles counts.
        long Growth(Func<Leftovers, long> of) => left.TakeLast(ComparedBattles).Min(of) - left.Take(ComparedBattles).Min(of);
    }

    private static void Fight(ShownGame game)
    {
        // Ap is added before each request to cover the quest's cost.
        game.Serve(account => account.Get<Ap>().Add(account.World.Get<Quest>(TrainingGround).Ap));
        Calls.GetInitializeData.Send(new() { StoryId = TrainingGround, TeamId = 1 }, QuestEntry.Begin);
        game.PlayUntil(() => IsWaiting);
        // The speed is set anew in each battle, once it is ready for commands.
        Battle.GlobalTimeScale = Haste;
        Battle.Dolls[0].GetComponent<SkillComponent>().Trigger(Battle.Enemies[0], 0, Battle.RandomSeed);
        Battle.Dolls[^1].GetComponent<BurstComponent>().Trigger(Battle.Enemies[0], Battle.RandomSeed);
        for (int drive = 0; drive < 3; drive++)
        {
            game.PlayUntil(() => IsWaiting);
            Battle.OwnPlayer.GetComponent<PlayerDriveComponent>().SelectCharacter(drive);
        }
        game.PlayUntil(() => Battle.CurrentStateType != BattleManager.EStateType.BattleLoop);
        Battle.Retire();
        // Leaving takes several frames, and the record is only comparable when the battle is gone
        // and nothing is loading.
        game.PlayUntil(() => Battle == null && !ServiceLocator.Require<LoadingManager>().IsLoading);
        game.Visit("MenuMain");
    }
}
