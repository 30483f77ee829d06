/*
 * Tests the battle manager: its input lock, its phases, field scenes, speed, start, disposal and
 * random numbers. BattleGame supplies a running battle. The phase tests drive the state machine by
 * assigning CurrentState, with Begin and End as small states that name their successor. Tests
 * about what outlives a battle create the TestGame separately, so that it can still be stepped or
 * inspected once the battle is disposed.
 */
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Cutscene;
using Vantrel.Records;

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
        // The callback fires at every push and pop, even when the answer stays the same. Two
        // pushes give false twice, the first pop still false because one lock remains, the second
        // true. The third pop has no lock left to remove and must simply report true again.
        Assert.Equal([false, false, false, true, true], told);
    }

    /// <summary>
    /// Hands the phase over to a state chosen by the test. The base class does the work of
    /// beginning the phase and moves on to next within the same assignment, so CurrentState already
    /// reads next afterwards.
    /// </summary>
    private sealed class Begin(BattleManager.State next) : BattleManager.State_PhaseBeginBase
    {
        protected override BattleManager.State GetNextState() => next;
    }

    [Fact]
    public void TheSidesTakeTurnsAndOnlyThoseWhoAreAwakeCanAct()
    {
        using var battle = new BattleGame();
        var phases = ServiceLocator.Require<PhaseProviderBase>();
        var machine = battle.Manager._StateMachine;
        var types = new List<BattleManager.EStateType>();
        battle.Manager.OnStateTypeChangedCallback += types.Add;
        var loop = new BattleManager.State_PhaseLoopBase();
        machine.CurrentState = new Begin(loop);
        Assert.Same(loop, machine.CurrentState);
        Assert.Equal((true, true), (phases.CurrentPhase is QuestBattleManager.PlayerPhase, battle.Manager.CanAcceptInput));
        Assert.True(BattleManager.State_PhaseLoopBase.CheckActiveCharacter());
        // Leaves doll 0 as the only one alive, which is enough for the side to act. Putting it to
        // sleep then leaves nobody, so both the fallen and the sleeping are passed over.
        foreach (var doll in battle.Dolls.Skip(1))
            doll.GetComponent<DamageableComponent>().Hp = 0;
        Assert.True(BattleManager.State_PhaseLoopBase.CheckActiveCharacter());
        battle.Dolls[0].GetComponent<StatusComponent>().AddStatusEffect(null, StatusBadCreator.Create(EStatusBadType.Sleep, 0)!);
        Assert.False(BattleManager.State_PhaseLoopBase.CheckActiveCharacter());

        // Ending the flip phase first is what makes the next Begin go to the enemy's side.
        phases.EndFlipPhase();
        machine.CurrentState = new Begin(loop);
        Assert.True(phases.CurrentPhase is QuestBattleManager.EnemyPhase);
        Assert.Equal(["PhaseBegin", "BattleLoop", "PhaseBegin", "BattleLoop"], types.Select(type => type.ToString()));
    }

    /// <summary>
    /// Counterpart of Begin for the end of a phase. It moves on at once only if no effect has to
    /// act first.
    /// </summary>
    private sealed class End(BattleManager.State next) : BattleManager.State_PhaseEndBase
    {
        protected override BattleManager.State GetNextState() => next;
    }

    [Fact]
    public void PoisonAndHealingActBeforeTheOtherSideComes()
    {
        using var battle = new BattleGame();
        new SceneObject("scenes").Add<InstantManager>();
        var machine = battle.Manager._StateMachine;
        var loop = new BattleManager.State_PhaseLoopBase();
        machine.CurrentState = new Begin(loop);
        // With no effect on any doll the end passes straight through to the loop, which gives the
        // comparison for the slower end below.
        machine.CurrentState = new End(loop);
        Assert.Same(loop, machine.CurrentState);

        // Starts both dolls at 1000 HP, so that poison has something to take and healing has room
        // to add.
        foreach (var (doll, effect) in new[] { (0, EArtEffectId.Poison), (3, EArtEffectId.AutoHeal) })
        {
            battle.Dolls[doll].GetComponent<DamageableComponent>().Hp = 1000;
            Effects.Give(battle.Dolls[doll], effect, 0.1f);
        }
        // Now the machine must stay in PhaseEnd with input closed, and the loop comes only after
        // the battle has been stepped.
        machine.CurrentState = new End(loop);
        Assert.Equal(
            (false, BattleManager.EStateType.PhaseEnd),
            (battle.Manager.CanAcceptInput, battle.Manager.CurrentStateType)
        );
        battle.Step(3);
        // Doll 0 falls from 1000 to 760 and doll 3 rises from 1000 to 1260. The changes of 240 and
        // 260 show that 0.1 is not simply a tenth of the 1000 HP left. The other three keep their
        // values.
        Assert.Equal([760, 3200, 2500, 1260, 2200], battle.Dolls.Select(doll => doll.GetComponent<DamageableComponent>().Hp));
        Assert.Equal(
            (true, BattleManager.EStateType.BattleLoop),
            (battle.Manager.CanAcceptInput, battle.Manager.CurrentStateType)
        );
    }

    [Fact]
    public void AFieldTakesThePlaceOfAnother()
    {
        // The three scenes differ in their Field object: active in the first, inactive and behind
        // a Light in the second, absent in the third.
        var scenes = new SceneTable
        {
            ["Fie_1"] = () => new SceneObject("Field"),
            ["Fie_2"] = () =>
            {
                _ = new SceneObject("Light");
                new SceneObject("Field").SetActive(false);
            },
            ["Fie_3"] = () => _ = new SceneObject("Light"),
        };
        using var game = new TestGame(new Platform { Scenes = scenes });
        using var battle = new BattleGame(BattleGame.SetUp(BattleGame.Story), game);
        foreach (var name in scenes.Keys)
            App.Scenes.LoadAsync(name);
        game.Step(2);
        battle.Manager.FieldName = "Fie_1";
        var first = battle.Manager.Field!;
        // No scene has this name, and the field already shown must stay visible.
        battle.Manager.SetActiveField("Fie_9");
        Assert.True(battle.Manager.FieldVisibility);
        battle.Manager.FieldName = "Fie_2";
        // Changing the field hides the old one, switches on the new one although its scene built
        // it inactive, and makes that scene the active one.
        Assert.Equal((false, true, "Fie_2"), (first.ActiveSelf, battle.Manager.FieldVisibility, App.Scenes.Active.Name));
        battle.Manager.FieldName = "Fie_3";
        // A scene without a Field hides what was shown, but Field still refers to the object from
        // Fie_2. Visibility is therefore the thing to ask, not whether Field is set.
        Assert.Equal((false, "Fie_2"), (battle.Manager.FieldVisibility, battle.Manager.Field!.Scene!.Name));
    }

    [Fact]
    public void TheBattleSSpeedEndsWithIt()
    {
        using var game = new TestGame();
        // The inner block disposes of the battle while the game lives on, so the clock can be read
        // afterwards.
        using (var battle = new BattleGame(BattleGame.SetUp(BattleGame.Story), game))
        {
            ServiceLocator.Require<VirtualController>().GetVirtualController<SystemTrigger>()!.SetGlobalTimeScale(2);
            Assert.Equal((2, 2), (battle.Manager.GlobalTimeScale, App.Clock.TimeScale));
        }
        Assert.Equal(1, App.Clock.TimeScale);
    }

    [Fact]
    public void TheBattleRunsAFewFramesAfterItsScreenIsThereUntilItIsDisposed()
    {
        using var game = new TestGame();
        var battle = new BattleGame(BattleGame.SetUp(BattleGame.Story), game);
        int updates = 0;
        battle.Manager.OnUpdateCallback += () => updates++;
        battle.Manager.InitializeGui();
        // After 8 steps the manager must still be waiting and must not have called its update
        // callback; after 11 it must have done both. A change to the start-up delay has to stay
        // between these two.
        battle.Step(8);
        Assert.Equal((false, 0), (battle.Manager.IsInitialized, updates));
        battle.Step(3);
        Assert.True(battle.Manager.IsInitialized && updates > 0);
        int before = updates;
        battle.Dispose();
        // Steps the game, not the disposed battle, to show that nothing still calls the manager's
        // update.
        game.Step();
        Assert.Equal(before, updates);
        Assert.Null(BattleManager.Instance);
        Assert.Equal(1000, BattleConfig.BurstPointMax);
    }

    /// <summary>
    /// Disposes before the first frame, and again after three, when loading may be under way.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void ABattleCanEndWhileItsDollsAreStillComing(int frames)
    {
        using var game = new TestGame();
        RootScene.Build();
        // Counted after the root scene is built and before the manager exists, so any surplus at
        // the end was left by the battle.
        int others = App.Scenes.Active.Roots.Count();
        var manager = new QuestBattleManager();
        manager.InitializeSystem();
        manager.InitializeStaticData(BattleGame.SetUp(BattleGame.Story));
        game.Step(frames);
        manager.Dispose();
        // Gives loads still pending the chance to finish, since a doll arriving after Dispose
        // would otherwise go unnoticed.
        game.Step(3);
        Assert.Equal(others, App.Scenes.Active.Roots.Count());
    }

    [Fact]
    public void TheSameSeedGivesTheSameBattleWhateverIsShown()
    {
        Assert.Equal(Draws(3, 0), Draws(3, 5));
        Assert.NotEqual(Draws(3, 0), Draws(4, 0));

        // Returns the battle's seed and its first draw for the rules. The draws from App.Random in
        // between stand for effects on screen; they must not shift the rules' own sequence, so 0
        // and 5 of them give the same pair.
        static (int, int) Draws(int seed, int shown)
        {
            using var battle = new BattleGame(seed: seed);
            for (int i = 0; i < shown; i++)
                App.Random.Int(0, 100);
            return (battle.Manager.RandomSeed.Seed, battle.Manager.RulesRandom.Int(0, int.MaxValue));
        }
    }

    /// <summary>Every rule of combat asks for it several times a hit.</summary>
    [Fact]
    public void AskingForTheMergedStatusAllocatesNothing()
    {
        using var battle = new BattleGame(BattleGame.TrainingGround);
        var enemy = battle.Enemies[0];
        // This first call lies outside the measurement, so whatever it allocates once is not
        // counted against the thousand that follow.
        Assert.Equal(1, Ask());
        Assert.Equal(
            0,
            Allocated.By(() =>
            {
                for (int i = 0; i < 1000; i++)
                    Ask();
            })
        );

        float Ask() => enemy.GetComponent<StatusComponent>().GetEffectedParameter().GoodBadParameter.GutsCount;
    }
}
