/*
 * Runs the turns of a duel in three states that follow one another. State_DuelPhaseBegin lets the
 * conditional arts act before the turn starts, State_DuelPhaseLoop stays until the side can do no
 * more, and State_DuelPhaseEnd leads from the attacker's phase to a new beginning and from the
 * defender's to a break or the end. The tie between them is PhaseCount: the action triggers bring
 * it down and the loop leaves when it is below 1. CurrentDuel needs a registered DuelContext, so
 * it works only between State_DuelBegin and the reset at the end.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

// The heart of a duel: the attacker's dolls act, then the defender's answer.
public partial class GvgBattleManager
{
    internal static PhaseProvider_Gvg DuelPhases => ServiceLocator.Require<PhaseProvider_Gvg>();
    internal static DuelBeginInfo CurrentDuel => ServiceLocator.Require<DuelContext>().BeginInfo;

    /// <summary>
    /// With the final whistle the server has dropped the duel: it is neither uploaded nor seen to earn anything.
    /// </summary>
    private static State? FinishIfOver()
    {
        // State_DuelPrepare empties StackedDynamicData, so only data that came in since then can
        // end this duel.
        if (DuelData.StackedDynamicData is not { NetworkSequence: (int)BattleNetworkSequence.Result } last)
            return null;
        // Fetched before the resets, since the first of them unregisters the DuelContext that
        // CurrentDuel requires.
        var duel = CurrentDuel;
        // Both resets are called by hand because State_DuelEnd is not entered here: its Enter
        // would upload the result.
        State_DuelEnd.ResetInfoBeforeDuelOnEnter(duel);
        State_DuelEnd.ResetInfoBeforeDuelOnExit(duel);
        Instance.UpdateDynamicData(last);
        return new State_BattleFinish();
    }

    /// <summary>Passive rules act, and then the next side has the turn.</summary>
    public class State_DuelPhaseBegin : State_PhaseBeginBase
    {
        public override EStateType StateType => EStateType.DuelCore;

        public override void OnEnter(BattleManager manager)
        {
            ServiceLocator.RegisterService(new NetworkEventDuel(this));
            // The real start of the phase hangs on this command: base.OnEnter runs from its
            // callback, not from here.
            Commands.GenerateCommand(
                new ActionCommand.Command_ConditionalArt.InitialData(() =>
                {
                    // By the time the callback runs another state may have taken over, and its
                    // phase must not be started from here.
                    if (manager._StateMachine.CurrentState == this)
                        base.OnEnter(manager);
                }),
                false
            );
        }

        protected override State GetNextState() => new State_DuelPhaseLoop();
    }

    public class State_DuelPhaseLoop : State_PhaseLoopBase
    {
        public override EStateType StateType => EStateType.DuelCore;

        /// <summary>
        /// The phases of the two sides lie at 0 and 1, and ^ 1 swaps them: 0 gives 1, and 1 gives
        /// 0.
        /// </summary>
        private static bool IsAllDeadOpponentTeam =>
            ((PlayerPhase)DuelPhases.Phase[DuelPhases.CurrentPhaseIndex ^ 1]).CurrentTeam.IsAllCharactersDead;

        public override void Update(BattleManager manager)
        {
            base.Update(manager);
            // Nothing is decided while commands remain, so an attack that has used up the count is
            // still shown to its end.
            if (!Commands.IsCommandListEmpty)
                return;
            if (FinishIfOver() is { } finish)
                manager._StateMachine.CurrentState = finish;
            else if (IsAllDeadOpponentTeam || !CheckActiveCharacter() || DuelPhases.CurrentPhase.PhaseCount < 1)
                manager._StateMachine.CurrentState = new State_DuelPhaseEnd();
        }
    }

    public class State_DuelPhaseEnd : State_PhaseEndBase
    {
        public override EStateType StateType => EStateType.DuelCore;

        protected override State GetNextState()
        {
            var duel = CurrentDuel;
            // Deaths are looked at only after the defender's phase, also when the defender has
            // lost his dolls in the attacker's.
            if (DuelPhases.CurrentPhase is AttackerPlayerPhase)
                return new State_DuelPhaseBegin();
            // The defender is asked first, so if both were dead the attacker would be the winner.
            if (duel.Defender.IsDead())
                return new State_DuelBreak(duel.Attacker, duel.Defender);
            if (duel.Attacker.IsDead())
                return new State_DuelBreak(duel.Defender, duel.Attacker);
            return FinishIfOver() ?? new State_DuelEnd();
        }
    }

    /// <summary>The turn of one player's dolls.</summary>
    public abstract class PlayerPhase(BattleCharacter player) : Phase
    {
        /// <summary>The skills that auto play may still try in this phase.</summary>
        public int AutoSkillCount { get; set; }

        /// <summary>
        /// Looked up once, when the phase is made, so the team provider has to be registered by
        /// then.
        /// </summary>
        public override DuelTeam CurrentTeam { get; } = ServiceLocator.Require<DuelTeamProviderBase>().GetTeam(player);

        protected BattleCharacter Player => player;

        public override void OnEnter()
        {
            base.OnEnter();
            AutoSkillCount = ConstBattleConfig.AutoSkillCount;
            // Refilled at each entry. The defender spends one for each attack, while the
            // attacker's normal attack sets it to 0 at once.
            PhaseCount = BattleConfig.Instance.PlayerPhaseCount;
        }
    }

    /// <summary>Skills and bursts at will, and one chain that ends the phase.</summary>
    public class AttackerPlayerPhase(BattleCharacter player) : PlayerPhase(player)
    {
        /// <summary>
        /// Each read makes a new trigger. That loses nothing, as the counts are kept in the phase.
        /// </summary>
        public override ActionTrigger ActionTrigger => new ActionTrigger_Private(this);

        public void GotoNextPhase() => PhaseCount = 0;

        public override void OnEnter()
        {
            Player.GetComponent<ChainComponent>().ResetChain();
            base.OnEnter();
            foreach (var doll in Player.SlaveList)
                doll.CurrentAnimatorIdleState = ECharacterIdleAnimationState.Idle;
        }

        private sealed class ActionTrigger_Private(AttackerPlayerPhase phase) : ActionTrigger_Player
        {
            protected override BattleCharacter Player => phase.Player;

            public override void TriggerNormalAttack(NormalAttackData data)
            {
                phase
                    .Player.GetComponent<NormalAttackTriggerComponent>()
                    .Trigger(new NormalAttackTriggerComponent_Gvg.Parameter(data));
                phase.GotoNextPhase();
            }

            protected override void CountAutoSkill() => phase.AutoSkillCount--;
        }
    }

    /// <summary>A normal attack for each doll.</summary>
    public class DefenderPlayerPhase(BattleCharacter player) : PlayerPhase(player)
    {
        public override ActionTrigger ActionTrigger => new ActionTrigger_Private(this);

        public void ClearActionCount() => PhaseCount = 0;

        private sealed class ActionTrigger_Private(DefenderPlayerPhase phase) : ActionTrigger
        {
            public override void TriggerNormalAttack(BattleCharacter character)
            {
                // An attack without a count left or without a target costs nothing. The target is
                // that of the doll's owner. With a PhaseCount of 3, three attacks bring it to 0
                // and a fourth call returns here.
                if (phase.PhaseCount == 0 || character.OwnerOrSelf.GetComponent<TargetComponent>().Target is not { } target)
                    return;
                character
                    .GetComponent<NormalAttackTriggerComponent>()
                    .Trigger(new NormalAttackTriggerComponent_Doll_Gvg.Parameter(target, EBattleTriggerType.Normal));
                phase.PhaseCount--;
            }
        }
    }
}
