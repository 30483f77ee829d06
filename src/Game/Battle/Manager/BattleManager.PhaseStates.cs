/*
 * Supplies the opening and the acting part of a side's turn. The begin state flips the phase and
 * moves on within OnEnter. The loop state then offers the side's ActionTrigger as a controller,
 * updates the phase every frame and withdraws the controller on exit. Both reach the turn through
 * Phases, which asks the ServiceLocator anew at each use, so a PhaseProviderBase must be
 * registered first.
 */
namespace Vantrel.Battle;

public partial class BattleManager
{
    private static PhaseProviderBase Phases => ServiceLocator.Require<PhaseProviderBase>();

    public abstract class State_PhaseBase : State;

    /// <summary>Gives the turn to the other side.</summary>
    public abstract class State_PhaseBeginBase : State_PhaseBase
    {
        public override EStateType StateType => EStateType.PhaseBegin;

        public override void OnEnter(BattleManager manager)
        {
            // Comes first so that GetNextState already sees the new side as CurrentPhase.
            Phases.BeginFlipPhase();
            // Pushed before the change of state, because OnExit pops it.
            manager.PushCanAcceptInput(false);
            OnCommandFinished(manager);
        }

        public override void OnExit(BattleManager manager) => manager.PopCanAcceptInput();

        protected abstract State GetNextState();

        /// <summary>
        /// Changes the state unconditionally, so call it only while this state is current.
        /// </summary>
        protected void OnCommandFinished(BattleManager manager) => manager._StateMachine.CurrentState = GetNextState();
    }

    /// <summary>The side acts.</summary>
    public class State_PhaseLoopBase : State_PhaseBase
    {
        public override EStateType StateType => EStateType.BattleLoop;

        public override void OnEnter(BattleManager manager)
        {
            // Phase.Null and phases that don't override ActionTrigger give null, and then nothing
            // is registered.
            if (Phases.CurrentPhase.ActionTrigger is { } trigger)
                ServiceLocator.Require<VirtualController>().RegisterVirtualController<ActionTrigger>(trigger);
        }

        public override void Update(BattleManager manager) => Phases.CurrentPhase.Update();

        public override void OnExit(BattleManager manager) =>
            ServiceLocator.Require<VirtualController>().UnregisterVirtualController<ActionTrigger>();

        /// <summary>True while someone of the side can act.</summary>
        public static bool CheckActiveCharacter() =>
            Phases.CurrentPhase.CurrentTeam is { } team && team.CharacterList.Exists(CanAct);

        /// <summary>
        /// Both conditions must hold: an enabled character still cannot act while CheckStatus
        /// reports the configured status.
        /// </summary>
        internal static bool CanAct(BattleCharacter character) =>
            character.GetComponent<CharacterEnableComponent>().IsEnable
            && !character.GetComponent<StatusComponent>().CheckStatus(BattleConfig.Instance.UnActiveCharacterStatus);
    }
}
