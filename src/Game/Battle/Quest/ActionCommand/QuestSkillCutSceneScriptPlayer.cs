using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle.Quest.ActionCommand;

/// <summary>What an enemy does in place of a plain skill: the index of the scripts that show it.</summary>
public enum EEnemyActionActorIndex
{
    None,
    NextTurn,
    Change,
    Escape,
    Nothing,
    Changed,
}

/// <summary>Plays a skill of a quest battle. An enemy that gathers strength or dawdles shows only that.</summary>
public class QuestSkillCutSceneScriptPlayer(SkillCutSceneScriptPlayer.InitialData initialData)
    : SkillCutSceneScriptPlayer(initialData)
{
    private EEnemyActionActorIndex ActorIndex =>
        Result.AttackerResultDataList.GetValueOrDefault(Result.Attacker) switch
        {
            { IsNextTurn: true } => EEnemyActionActorIndex.NextTurn,
            { IsNothing: true } => EEnemyActionActorIndex.Nothing,
            _ => EEnemyActionActorIndex.None,
        };

    protected override int GetActorIndex() => (int)ActorIndex;

    protected override bool IsOnlyStartPhaseCutSceneScript() => ActorIndex != EEnemyActionActorIndex.None;

    protected override bool IsNeedSetCurrentAnimatorState() => ActorIndex == EEnemyActionActorIndex.None;

    protected override int? GetCutsceneId() =>
        Result.Attacker.FindComponent<EnemySkillComponent>()?.GetCutsceneId(_InitialData.Skill.SkillId);
}
