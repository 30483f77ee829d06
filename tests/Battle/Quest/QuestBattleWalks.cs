/*
 * Walks a driven player through quest battles and checks what outlives a killed game, a lost or
 * refused server answer, a retire and a damaged save. Most walks enter with Player.InQuest, let
 * auto play run through PlayUntil and stop at a turn with AwaitTurn before they compare anything.
 * The two helpers share the battle's auto play flag: PlayUntil leaves it on, and AwaitTurn turns
 * it off. Describe and Damage are borrowed from ResumeTests.
 */
using GameEngine.SharedData;
using Menu;
using Vantrel.Assets;
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle;

namespace Vantrel.Tests.Battle;

public class QuestBattleWalks
{
    /// <summary>
    /// Looked up at each use, so that after a restart a walk sees the new battle and not the one
    /// that was killed.
    /// </summary>
    private static QuestBattleManager Battle => QuestBattleManager.Instance;

    [Fact]
    public void TheSampleFightOutlivesAKillAndALostAnswerAndCostsItsApOnce()
    {
        using var player = Player.InQuest(Proving.SampleFight);
        AwaitTurn(player, "first turn");
        PlayUntil(player, () => Battle.IsLastWave);
        AwaitTurn(player, "boss");
        // Without this wait the next AwaitTurn would be met at once by the boss turn that is
        // already open, and nothing would have happened in his wave yet.
        PlayUntil(player, () => !PhaseProvider_Quest.Instance.IsPlayerPhase);
        AwaitTurn(player, "before the kill");
        string before = ResumeTests.Describe(Battle);

        player.KillAndRestart(goesIn: false);
        player.Reaches("SceneQuestBattle");
        AwaitTurn(player, "resumed");
        Assert.Equal(before, ResumeTests.Describe(Battle));

        // Set before the fight is won, because the request goes out as the battle ends. The lost
        // answer is what brings up the retry button.
        player.LoseAnswer("getFinalizeData");
        PlayUntil(player, () => Battle.CurrentStateType == BattleManager.EStateType.BattleClear);
        player.Tap("リトライ");
        player.WaitsUntil(() => !QuestEntry.CanResume);
        Assert.Single(player.Calls, call => call.EndsWith("battleStart"));
        Assert.True(player.Server.With(account => account.Get<QuestProgress>().HasCleared(Proving.SampleFight)));
    }

    [Fact]
    public void AUserBossKeepsHisFieldAcrossAKill()
    {
        using var player = Player.InQuest(Proving.UserBoss, "veteran");
        Assert.Equal("Fie_1111", Battle.FieldName);
        PlayUntil(player, () => Battle.IsLastWave);
        AwaitTurn(player, "his field");
        Assert.Equal("Fie_1005", Battle.FieldName);
        player.KillAndRestart(goesIn: false);
        player.Reaches("SceneQuestBattle");
        Assert.Equal("Fie_1005", Battle.FieldName);
    }

    [Fact]
    public void DollsThatTheMenusKeepAreBorrowedAndGivenBackWhole()
    {
        using var player = Player.Start();
        var cache = ServiceLocator.Require<GameObjectCacheService>().Doll;
        // The menus' cache holds one doll 1001 while the team names her twice, so the first
        // fighter borrows the kept object and the second must have another: true, false.
        cache.UpdateDollListAsync([1001], null);
        Calls.GetInitializeData.Send(
            new() { StoryId = Proving.TrainingGround, TeamId = 1 },
            _ => QuestEntry.Begin(Proving.SetUp(Proving.TrainingGround, [1001, 1001]))
        );
        player.Reaches("SceneQuestBattle");
        AwaitTurn(player, "six enemies");
        var kept = cache.DollList![1001]._GameObject;
        Assert.Equal([true, false], Battle.Dolls.Select(doll => doll.gameObject == kept));
        // The borrowed doll falls and has time to vanish before the retire; she must still come
        // back with her mesh showing and without the battle's voice component.
        Battle.Dolls[0].GetComponent<DamageableComponent>().Hp = 0;
        player.Idles(4);
        Battle.Retire();
        player.Reaches("MenuQuest");
        Assert.True(
            kept.Exists()
                && kept.GetInChildren<SkinnedMeshRenderer>()!.Enabled
                && kept.Get<BattleCharacterVoiceComponent>() == null
        );
    }

    [Fact]
    public void ARetireLeavesTheBattleWithAllThatItBrought()
    {
        using var player = Player.InQuest(Proving.UserBoss);
        PlayUntil(player, () => Battle.Turn == 1);
        // Auto play is still on from PlayUntil, so the retire can come amid the action and not
        // just at a waiting turn.
        player.Idles(3);
        Battle.Retire();
        player.Reaches("MenuQuest");
        Assert.Null(BattleManager.Instance);
        Assert.DoesNotContain(App.Scenes.All, scene => scene.Name is "Fie_1111" or "Fie_1005" or "SceneQuestBattle");
        Assert.DoesNotContain(
            App.Scenes.All.SelectMany(scene => scene.Roots),
            root => root.Name.StartsWith("BattleCharacter") && root.ActiveSelf
        );
        Assert.False(QuestEntry.CanResume);
    }

    [Fact]
    public void TheHeaderShowsTheApThatABattleHasCostAlsoAfterARestart()
    {
        using var player = Player.Start();
        // Worked out before the battle is entered, since entering is what costs the AP.
        int left = Bars.Header.GetCurrentAp() - Proving.World.Get<Vantrel.Server.Worlds.Quest>(Proving.SampleFight).Ap;
        Stagehand.Enter(player, Proving.SampleFight, Proving.FirstFive);
        AwaitTurn(player, "first turn");
        Battle.Retire();
        player.Reaches("MenuQuest");
        player.Sees("mcFooter");
        Assert.Equal(left, Bars.Header.GetCurrentAp());
        player.KillAndRestart();
        player.Sees("mcFooter");
        Assert.Equal(left, Bars.Header.GetCurrentAp());
    }

    [Fact]
    public void ARefusedStartLeavesAsARetireDoes()
    {
        using var player = Player.InQuest(Proving.OneSlime);
        // The server forgets the battle while the local save still offers it, so the resume after
        // the restart is refused.
        player.Server.With(account => account.Get<OpenBattle>().Close());
        player.KillAndRestart(goesIn: false);
        player.Sees("進行中のバトルがありません。");
        player.Idles(90);
        player.Tap("閉じる");
        player.Reaches("MenuQuest");
        Assert.False(QuestEntry.CanResume);
    }

    [Fact]
    public void ADamagedSetUpDropsTheBattleWithAMessage()
    {
        using var player = Player.InQuest(Proving.OneSlime);
        // This spoils the set-up, without which the battle is dropped; a spoilt QuestDynamicData
        // merely starts the quest afresh, as ResumeTests shows.
        ResumeTests.Damage(SharedDataKey.QuestStaticData);
        player.KillAndRestart(goesIn: false);
        player.Sees("再開できませんでした");
        Assert.False(QuestEntry.CanResume);
    }

    private static void AwaitTurn(Player player, string picture)
    {
        // Goes off before the wait, or auto play could take the very turn that is awaited. A
        // battle must already exist here.
        Battle.IsLocalPlayerAutoEnabled = false;
        player.WaitsUntil(() => Battle is { CurrentStateType: BattleManager.EStateType.BattleLoop, CanAcceptInput: true });
        player.Idles(2);
        player.Picture(picture, atOnce: true);
    }

    private static void PlayUntil(Player player, Func<bool> condition)
    {
        Battle.IsLocalPlayerAutoEnabled = true;
        player.WaitsUntil(condition, within: 400);
    }
}
