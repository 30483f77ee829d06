/*
 * Closes a side's turn and hands over to the state that a derived class names in GetNextState.
 * OnEnter ends the phase, blocks input and gathers what the statuses of the side's characters
 * yield. If there are results, a cutscene plays them and its completion moves on; otherwise the
 * move comes at once.
 */
using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle;

public partial class BattleManager
{
    /// <summary>The side's turn is over: its poison and healing act, then the next state follows.</summary>
    public abstract class State_PhaseEndBase : State_PhaseBase
    {
        public override EStateType StateType => EStateType.PhaseEnd;

        public override void OnEnter(BattleManager manager)
        {
            // CurrentPhase stays in place after this, so the results below still come from the
            // side whose turn ended.
            Phases.EndFlipPhase();
            // Must precede both ways out, since OnExit pops this value.
            manager.PushCanAcceptInput(false);
            var results = GetTargetResultDataList();
            if (results.Count == 0)
                GotoNextState(manager);
            else
                RunCutSceneScript(manager, results);
        }

        public override void OnExit(BattleManager manager) => manager.PopCanAcceptInput();

        protected abstract State GetNextState();

        private static List<TargetResultData> GetTargetResultDataList()
        {
            // Without a team the list is empty and no cutscene runs. Characters that yield null
            // are dropped by OfType.
            var characters = Phases.CurrentPhase.CurrentTeam?.CharacterList ?? [];
            return
            [
                .. characters
                    .Select(character => character.GetComponent<StatusComponent>().GetTargetResultDataOnPhaseEnd())
                    .OfType<TargetResultData>(),
            ];
        }

        private void RunCutSceneScript(BattleManager manager, List<TargetResultData> results) =>
            new ArtEffectCutSceneScriptPlayer(new("Quest/Quest", results))
            {
                OnScriptCompletedCallback = () => GotoNextState(manager),
            }.Execute();

        // A battle that is given up cuts its scenes short, and they still report their end.
        private void GotoNextState(BattleManager manager)
        {
            // Without this test, a late report would pull the battle out of whatever state it has
            // reached.
            if (manager._StateMachine.CurrentState == this)
                manager._StateMachine.CurrentState = GetNextState();
        }
    }
}
