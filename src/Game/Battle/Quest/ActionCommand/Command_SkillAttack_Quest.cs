/*
 * Adds to the shared skill command what a quest battle needs: rates for special targets, a held
 * camera and marks on all who are involved. OnEnterExecuteInternal first looks whether the
 * computed result is an escape or a change and hands over if so. Otherwise it saves the camera and
 * sets the marks, which OnScriptCompletedInternal undoes.
 */
using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle.Quest.ActionCommand;

/// <summary>
/// A skill in a quest battle. An enemy's may turn out to be an escape or a change, which have commands of their own.
/// </summary>
public class Command_SkillAttack_Quest(Command_SkillAttack_Quest.InitialData initialData) : Command_SkillAttack(initialData)
{
    private EQuestCameraState mCameraState;
    private StoredTransformInformation? mCameraBackup;
    private List<BattleCharacter> mInvolved = [];

    protected override CombatProcessSequence_ActiveSkill CreateCombatProcessSequence(
        CombatProcessSequence_SkillBurst.Arguments arguments
    ) => base.CreateCombatProcessSequence(arguments.WithSpecialTargets());

    protected override SkillCutSceneScriptPlayer CreateAvatar() =>
        new QuestSkillCutSceneScriptPlayer(new(_InitialData.Skill, ResultData));

    protected override void OnEnterExecute()
    {
        base.OnEnterExecute();
        Attacker.HideWidget();
    }

    protected override void OnExitExecute()
    {
        Attacker.RestoreWidget();
        base.OnExitExecute();
    }

    protected override bool OnEnterExecuteInternal()
    {
        Battle.PushCanAcceptInput(false);
        // Asked before the camera is held and anybody is marked, as a skill that is handed over
        // needs neither.
        if (HandOver())
            return true;
        // Read before the scenes get the camera, so that Restore brings back the view from before
        // the skill.
        mCameraBackup = StoredTransformInformation.Of(Camera.Main?.Transform);
        mCameraState = QuestStaging.HoldCamera();
        // Whoever is in both results is listed twice. Begin and end run over this same list, so
        // their calls stay in balance.
        mInvolved = [.. ResultData.AttackerResultDataList.Keys, .. ResultData.DefenderResultDataList.Keys];
        mInvolved.ForEach(Staging.BeginBeingAttacked);
        return false;
    }

    protected override void OnScriptCompletedInternal()
    {
        Battle.PopCanAcceptInput();
        mCameraBackup?.Restore();
        QuestStaging.ReleaseCamera(mCameraState);
        mInvolved.ForEach(Staging.EndBeingAttacked);
    }

    private bool HandOver()
    {
        // Without a result of its own the attacker can neither flee nor change, and the skill is
        // played as usual.
        if (!ResultData.AttackerResultDataList.TryGetValue(Attacker, out var own))
            return false;
        // An escape goes before a change if both are set, so at most one of them is triggered.
        if (own.IsEscape)
            Attacker.GetComponent<EscapeableComponent>().Trigger();
        else if (own.IsChange)
            Attacker.GetComponent<ChangeableComponent_Enemy>().TriggerChange(own.ChangeEnemyId);
        return own.IsEscape || own.IsChange;
    }

    /// <inheritdoc/>
    public new class InitialData(BattleCharacter attacker, BattleCharacter? defender, Skill_Active skill, RandomValue random)
        : Command_SkillAttack.InitialData(attacker, defender, skill, random)
    {
        public override Command Create() => new Command_SkillAttack_Quest(this);
    }
}
