using Vantrel.Battle.ActionCommand;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Quest.ActionCommand;

/// <summary>What the commands of a quest battle have in common.</summary>
internal static class QuestStaging
{
    private static BattleCharacter_Camera_Quest? QuestCamera =>
        BattleManager.Instance.CameraCharacter as BattleCharacter_Camera_Quest;

    /// <summary>Leaves the camera to the scenes, and returns the state to release it into.</summary>
    public static EQuestCameraState HoldCamera()
    {
        var state = QuestCamera?.GetCurrentStateType() ?? EQuestCameraState.Null;
        QuestCamera?.ForceChangeState(EQuestCameraState.Wait);
        return state;
    }

    public static void ReleaseCamera(EQuestCameraState state) => QuestCamera?.ForceChangeState(state);

    /// <summary>After the bare stage of a burst: the camera, the attacker and the enemies are where they wait.</summary>
    public static void PutBack(BattleCharacter attacker)
    {
        var quest = QuestBattleManager.Instance;
        if (Camera.Main?.Transform is { } camera && quest.SpawnPointList is QuestSpawnPointList points)
        {
            camera.Position = points.GetWaitCameraPosition(quest.EnemyPositionPattern);
            camera.Rotation = points.GetWaitCameraRotation(quest.EnemyPositionPattern);
        }
        attacker.SetDefaultTransform();
        quest.RequireTeam(ETeamId.TeamOpponent).CharacterList.ForEach(Staging.SetDefaultTransform);
    }

    public static BattleScene EnemyAction(BattleCharacter enemy, EEnemyActionActorIndex action)
    {
        var script = new ScriptName(SkillCutSceneScriptPlayer.StartPhaseCutSceneScriptPrefix, ScriptName.Enemies, (int)action);
        return new BattleScene(new(script.Family, 0))
            .Cast(Type_Attacker, script, enemy)
            .ClosesInOn(enemy, script)
            .CleansUp(enemy.MakeSolid);
    }

    /// <summary>In a quest, dolls may hit certain enemies harder.</summary>
    public static CombatProcessSequence_SkillBurst.Arguments WithSpecialTargets(
        this CombatProcessSequence_SkillBurst.Arguments arguments
    )
    {
        arguments.BaseArguments.SetGetAttackRateForSpecialTargetFunc(
            CombatProcessSequence_Utility_Quest.GetAttackRateForSpecialTarget
        );
        return arguments;
    }
}
