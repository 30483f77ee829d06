/*
 * Adapts skills, bursts and passive rules to a duel by overriding steps of the general commands.
 * Each attack supplies the duel's combat sequence and brackets the base's execution: it stores or
 * hides something before, and puts it back after. What is stored lives in a field of the command
 * between those two steps. Command_ConditionalArt shares its simple name with its base, which is
 * why the base is written with its namespace.
 */
using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle.Gvg.ActionCommand;

/// <summary>A doll's skill in a duel.</summary>
public class Command_SkillAttack_GvgDuel(Command_SkillAttack_GvgDuel.InitialData initialData) : Command_SkillAttack(initialData)
{
    private StoredTransformInformation? mCamera;

    protected override CombatProcessSequence_ActiveSkill CreateCombatProcessSequence(
        CombatProcessSequence_SkillBurst.Arguments arguments
    ) => new CombatProcessSequence_ActiveSkill_GvgDuel(arguments);

    /// <summary>
    /// Built from the skill and from ResultData, so the result has to exist before the avatar is
    /// created.
    /// </summary>
    protected override SkillCutSceneScriptPlayer CreateAvatar() => new(new(_InitialData.Skill, ResultData));

    protected override void OnEnterExecute()
    {
        // The camera's place is taken before the base starts the skill, which may move it. With no
        // main camera there is no transform to store.
        mCamera = StoredTransformInformation.Of(Camera.Main?.Transform);
        Attacker.HideWidget();
        base.OnEnterExecute();
    }

    protected override void OnExitExecute()
    {
        // The base finishes first. Restoring the camera or the widget earlier would leave the rest
        // of the base's exit free to disturb them.
        base.OnExitExecute();
        Attacker.RestoreWidget();
        mCamera?.Restore();
    }

    /// <inheritdoc/>
    public new class InitialData(BattleCharacter attacker, BattleCharacter? defender, Skill_Active skill, RandomValue random)
        : Command_SkillAttack.InitialData(attacker, defender, skill, random)
    {
        public override Command Create() => new Command_SkillAttack_GvgDuel(this);
    }
}

/// <summary>A doll's burst in a duel.</summary>
public class Command_BurstAttack_GvgDuel(Command_BurstAttack_GvgDuel.InitialData initialData) : Command_BurstAttack(initialData)
{
    /// <summary>
    /// Starts empty, so a reset without an earlier set restores nothing.
    /// </summary>
    private List<StoredTransformInformation> mStoredTransformInfoList = [];

    protected override CombatProcessSequence_Burst CreateCombatProcessSequence(
        CombatProcessSequence_SkillBurst.Arguments arguments
    ) => new CombatProcessSequence_Burst_GvgDuel(arguments);

    /// <summary>
    /// Remembers where the opposing fighters, the attacker and the duel camera stand. TeamId ^ 1
    /// gives the other side: 0 becomes 1, and 1 becomes 0. The spread runs the query at once, so
    /// the list contains the places of this moment and not those at the time of the reset.
    /// </summary>
    protected override void SetCharacterTransformInternal() =>
        mStoredTransformInfoList = [
            .. Battle
                .GetFighters(Attacker.TeamId ^ 1)
                .Append(Attacker)
                .Append(GvgBattleManager.Instance.GvgCamera)
                .Select(one => new StoredTransformInformation(one.Body.Transform)),
        ];

    protected override void ResetCharacterTransformInternal() => mStoredTransformInfoList.ForEach(place => place.Restore());

    /// <inheritdoc/>
    public new class InitialData(BattleCharacter attacker, BattleCharacter? defender, Skill_Burst skill, RandomValue random)
        : Command_BurstAttack.InitialData(attacker, defender, skill, random)
    {
        public override Command Create() => new Command_BurstAttack_GvgDuel(this);
    }
}

/// <summary>The player's own skill in a duel, with his dolls out of the picture. Duels do not offer it.</summary>
public class Command_SkillAttack_Vantrel(Command_SkillAttack_Vantrel.InitialData initialData) : Command_VantrelSkill(initialData)
{
    /// <summary>
    /// Null until the command has been entered, in which case leaving shows nothing.
    /// </summary>
    private Bystanders? mDolls;

    protected override CombatProcessSequence_PlayerSkill CreateCombatProcessSequence(
        CombatProcessSequence_SkillBurst.Arguments arguments
    ) => new CombatProcessSequence_PlayerSkill_GvgDuel(arguments);

    protected override void OnEnterExecute()
    {
        // Hidden before the base begins and shown after it has ended, so the dolls are out of
        // sight for all of the base's execution.
        mDolls = Bystanders.Hide(_InitialData.Attacker.SlaveList);
        base.OnEnterExecute();
    }

    protected override void OnExitExecute()
    {
        base.OnExitExecute();
        mDolls?.Show();
    }

    /// <inheritdoc/>
    public new class InitialData(BattleCharacter attacker, BattleCharacter? target, Skill_Player skill, RandomValue random)
        : Command_VantrelSkill.InitialData(attacker, target, skill, random)
    {
        public override Command Create() => new Command_SkillAttack_Vantrel(this);
    }
}

/// <summary>The passive rules at the start of a duel's phase: only those of its dolls act.</summary>
public class Command_ConditionalArt(Command_ConditionalArt.InitialData initialData)
    : Vantrel.Battle.ActionCommand.Command_ConditionalArt(initialData)
{
    /// <summary>
    /// Narrows the rules to the duel with a new list on each call: first the targeted dolls, then
    /// the active ones.
    /// </summary>
    protected override List<BattleCharacter> GetTargets() => [.. DuelData.DuelTargetDollList, .. DuelData.ActiveDolls];

    /// <inheritdoc/>
    public new class InitialData(Action? onCommandFinishedCallback)
        : Vantrel.Battle.ActionCommand.Command_ConditionalArt.InitialData(onCommandFinishedCallback)
    {
        public override Command Create() => new Command_ConditionalArt(this);
    }
}
