using GameEngine.SharedData;
using Vantrel.Cutscene;

namespace Vantrel.Battle;

public partial class BattleManager
{
    /// <summary>The side's turn is over: its poison and healing act, then the next state follows.</summary>
    public abstract class State_PhaseEndBase : State_PhaseBase
    {
        public override EStateType StateType => EStateType.PhaseEnd;

        public override void OnEnter(BattleManager manager)
        {
            Phases.EndFlipPhase();
            manager.PushCanAcceptInput(false);
            var results = GetTargetResultDataList();
            if (results.Count == 0) GotoNextState(manager);
            else RunCutSceneScript(manager, results);
        }

        public override void OnExit(BattleManager manager) => manager.PopCanAcceptInput();

        protected abstract State GetNextState();

        private static List<TargetResultData> GetTargetResultDataList()
        {
            var characters = Phases.CurrentPhase!.CurrentTeam!.CharacterList;
            return [.. characters.Select(character => character.GetComponent<StatusComponent>().GetTargetResultDataOnPhaseEnd()).OfType<TargetResultData>()];
        }

        private static string GenerateCutSceneScriptName(int scriptId, string actorType, int actorIndex) =>
            $"Quest/QuestArtEffect_{scriptId:D4}_{actorType}_{actorIndex:D2}";

        private void RunCutSceneScript(BattleManager manager, List<TargetResultData> results)
        {
            var scenes = Manager.Instance;
            scenes.Reset();
            scenes.RegistScript(CutSceneScriptId.Type_Controller, GenerateCutSceneScriptName(0, "Controller", 0));
            for (int i = 0; i < results.Count; i++)
            {
                scenes.RegistScript(CutSceneScriptId.Type_AttackerOwner | i, GenerateCutSceneScriptName(0, "AttackerOwner", 0));
                scenes.RegistDynamicTarget(CutSceneScriptId.Type_AttackerOwner | i, results[i].Target.gameObject!);
            }
            var process = scenes.CreateProcess(CutSceneScriptId.Type_Controller, false);
            process.OnFinished += _ => GotoNextState(manager);
            for (int i = 0; i < results.Count; i++)
            {
                var thread = process.FindThread(CutSceneScriptId.Type_AttackerOwner | i);
                thread?.RegistSharedData(SharedDataKey.DamageResultDataList, new List<TargetResultData> { results[i] });
                thread?.RegistSharedData(SharedDataKey.ArtEffectResultDataList, results[i]);
            }
            scenes.RunProcess(process);
        }

        private void GotoNextState(BattleManager manager) => manager._StateMachine.CurrentState = GetNextState();
    }
}
