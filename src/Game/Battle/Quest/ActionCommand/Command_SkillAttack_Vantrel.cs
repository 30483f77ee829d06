/*
 * Fits the player's skill command to a quest battle by holding the quest camera while it executes
 * and putting the attacker, the enemies and the camera back on reset.
 */
using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle.Quest.ActionCommand;

/// <summary>The player's own skill in a quest battle.</summary>
public class Command_SkillAttack_Vantrel(Command_SkillAttack_Vantrel.InitialData initialData) : Command_VantrelSkill(initialData)
{
    private EQuestCameraState mCameraState;

    protected override void OnEnterExecute()
    {
        // Held before the base class starts and released after it has finished, so all that the
        // base does on entering and leaving happens with the camera held.
        mCameraState = QuestStaging.HoldCamera();
        base.OnEnterExecute();
    }

    protected override void ResetCharacterTransform() => QuestStaging.PutBack(_InitialData.Attacker);

    protected override void OnExitExecute()
    {
        base.OnExitExecute();
        QuestStaging.ReleaseCamera(mCameraState);
    }

    /// <inheritdoc/>
    public new class InitialData(BattleCharacter attacker, BattleCharacter? target, Skill_Player skill, RandomValue random)
        : Command_VantrelSkill.InitialData(attacker, target, skill, random)
    {
        public override Command Create() => new Command_SkillAttack_Vantrel(this);
    }
}
