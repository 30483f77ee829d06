using Vantrel.Battle;
using Vantrel.Battle.Quest;

namespace Vantrel.Tests.Battle;

public class ManagerTests
{
    [Fact]
    public void InputIsOpenOnlyWhenEveryoneWhoClosedItHasOpenedItAgain()
    {
        using var battle = new BattleGame();
        var told = new List<bool>();
        battle.Manager.OnCanAcceptInputChangedCallback += told.Add;
        battle.Manager.PushCanAcceptInput(false);
        battle.Manager.PushCanAcceptInput(false);
        battle.Manager.PopCanAcceptInput();
        battle.Manager.PopCanAcceptInput();
        battle.Manager.PopCanAcceptInput();
        Assert.Equal([false, false, false, true, true], told);
    }

    private sealed class Begin(BattleManager.State next) : BattleManager.State_PhaseBeginBase
    {
        protected override BattleManager.State GetNextState() => next;
    }

    [Fact]
    public void TheSidesTakeTurnsAndOnlyThoseWhoAreAwakeCanAct()
    {
        using var battle = new BattleGame();
        var (phases, machine, types) = (ServiceLocator.Get<PhaseProviderBase>()!, battle.Manager._StateMachine, new List<BattleManager.EStateType>());
        battle.Manager.OnStateTypeChangedCallback += types.Add;
        var loop = new BattleManager.State_PhaseLoopBase();
        machine.CurrentState = new Begin(loop);
        Assert.Same(loop, machine.CurrentState);
        Assert.Equal((true, true), (phases.CurrentPhase is QuestBattleManager.PlayerPhase, battle.Manager.CanAcceptInput));
        Assert.True(BattleManager.State_PhaseLoopBase.CheckActiveCharacter());
        foreach (var doll in battle.Dolls.Skip(1)) doll.GetComponent<DamageableComponent>().Hp = 0;
        Assert.True(BattleManager.State_PhaseLoopBase.CheckActiveCharacter());
        battle.Dolls[0].GetComponent<StatusComponent>().AddStatusEffect(null, StatusBadCreator.Create(EStatusBadType.Sleep, 0)!);
        Assert.False(BattleManager.State_PhaseLoopBase.CheckActiveCharacter());

        phases.EndFlipPhase();
        machine.CurrentState = new Begin(loop);
        Assert.True(phases.CurrentPhase is QuestBattleManager.EnemyPhase);
        Assert.Equal([BattleManager.EStateType.PhaseBegin, BattleManager.EStateType.BattleLoop, BattleManager.EStateType.PhaseBegin, BattleManager.EStateType.BattleLoop], types);
    }

    [Fact]
    public void TheBattleRunsAFewFramesAfterItsScreenIsThereUntilItIsDisposed()
    {
        using var game = new TestGame();
        var battle = new BattleGame(BattleGame.SetUp(BattleGame.Story), game);
        int updates = 0;
        battle.Manager.OnUpdateCallback += () => updates++;
        battle.Manager.InitializeGui();
        battle.Step(8);
        Assert.Equal((false, 0), (battle.Manager.IsInitialized, updates));
        battle.Step(3);
        Assert.True(battle.Manager.IsInitialized && updates > 0);
        int before = updates;
        battle.Dispose();
        game.Step();
        Assert.Equal(before, updates);
        Assert.Null(BattleManager.Instance);
        Assert.Equal(1000, BattleConfig.BurstPointMax);
    }

    [Fact]
    public void TheSameSeedGivesTheSameBattleWhateverIsShown()
    {
        Assert.Equal(Draws(3, 0), Draws(3, 5));
        Assert.NotEqual(Draws(3, 0), Draws(4, 0));

        static (int, int) Draws(int seed, int shown)
        {
            using var battle = new BattleGame(seed: seed);
            for (int i = 0; i < shown; i++) App.Random.Int(0, 100);
            return (battle.Manager.RandomSeed.Seed, battle.Manager.RulesRandom.Int(0, int.MaxValue));
        }
    }

    /// <summary>Every rule of combat asks for it several times a hit.</summary>
    [Fact]
    public void AskingForTheMergedStatusAllocatesNothing()
    {
        using var battle = new BattleGame(BattleGame.TrainingGround);
        var enemy = battle.Enemies[0];
        float sum = Ask();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++) sum += Ask();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(1001, sum);

        float Ask() => enemy.GetComponent<StatusComponent>().GetEffectedParameter().GoodBadParameter.GutsCount;
    }
}
