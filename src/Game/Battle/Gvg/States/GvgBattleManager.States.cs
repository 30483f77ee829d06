using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Cutscene;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>A state that hears which phase the server is in.</summary>
public interface IStateGvg
{
    void UpdateNetworkSequence(float time, BattleNetworkSequence sequenceId, NetworkSequenceData sequenceData);
}

public partial class GvgBattleManager
{
    /// <summary>One step of a guild battle, with its way of listening to the server and to the player.</summary>
    public abstract class GvgState : State, IStateGvg
    {
        protected GvgBattleManager Battle { get; } = Instance;

        public sealed override void OnEnter(BattleManager manager)
        {
            if (CreateActionTrigger() is { } trigger)
                Controllers.RegisterVirtualController(trigger);
            if (CreateNetworkEvent() is { } hooks)
                ServiceLocator.RegisterService(hooks);
            Enter();
        }

        public sealed override void OnExit(BattleManager manager)
        {
            Controllers.UnregisterVirtualController<ActionTrigger_Gvg>();
            ServiceLocator.UnregisterService<NetworkEventBase_Gvg>();
            Exit();
        }

        public virtual void UpdateNetworkSequence(
            float time,
            BattleNetworkSequence sequenceId,
            NetworkSequenceData sequenceData
        ) { }

        protected virtual NetworkEventBase_Gvg? CreateNetworkEvent() => new NetworkEventIdle_Gvg();

        protected virtual ActionTrigger_Gvg? CreateActionTrigger() => null;

        protected virtual void Enter() { }

        protected virtual void Exit() { }

        /// <summary>Scenes and loads still report their end when the battle has moved on.</summary>
        protected void GoTo(State next)
        {
            if (Battle._StateMachine.CurrentState == this)
                Battle._StateMachine.CurrentState = next;
        }

        /// <summary>Cuts short whatever is being shown, but for a shot that the local player is standing against.</summary>
        /// <returns>True once nothing is left.</returns>
        protected bool ClearStage()
        {
            var own = Battle.OwnPlayer;
            bool isDefending = own.GetComponent<ActionComponent>().BlockCommand is IAttacker attack && attack.Attacker != own;
            if (!Commands.IsCommandListEmpty && !isDefending)
                ForceClear();
            return Commands.IsCommandListEmpty;
        }

        protected static void ForceClear()
        {
            Manager.Instance.ForceClear();
            Commands.ForceClearCommand();
        }
    }
}
