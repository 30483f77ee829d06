/*
 * Fits the shared burst command to a quest battle: the computation gets the attack rate for
 * special targets, and the quest camera is held while the command executes. The reset hook puts
 * the attacker, the enemies and the camera back where they wait.
 */
using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle.Quest.ActionCommand;

/// <summary>A doll's burst in a quest battle.</summary>
public class Command_BurstAttack_Quest(Command_BurstAttack_Quest.InitialData initialData) : Command_BurstAttack(initialData)
{
    private EQuestCameraState mCameraState;

    protected override CombatProcessSequence_Burst CreateCombatProcessSequence(
        CombatProcessSequence_SkillBurst.Arguments arguments
    ) => base.CreateCombatProcessSequence(arguments.WithSpecialTargets());

    /// <summary>
    /// Remembers the state the camera had, because OnExitExecuteInternal has to release it into the
    /// same one.
    /// </summary>
    protected override void OnEnterExecuteInternal() => mCameraState = QuestStaging.HoldCamera();

    protected override void ResetCharacterTransformInternal() => QuestStaging.PutBack(Attacker);

    protected override void OnExitExecuteInternal() => QuestStaging.ReleaseCamera(mCameraState);

    /// <inheritdoc/>
    public new class InitialData(BattleCharacter attacker, BattleCharacter? defender, Skill_Burst skill, RandomValue random)
        : Command_BurstAttack.InitialData(attacker, defender, skill, random)
    {
        public override Command Create() => new Command_BurstAttack_Quest(this);
    }
}
