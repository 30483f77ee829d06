/*
 * Puts the duel's own types into the ordinary attack sequences through their factory methods, and
 * scores each attack once its base class has computed it. A chain creates drives and joint blows,
 * these create normal attacks, and each normal attack writes its points into its result. The chain
 * then adds them up. Skills and bursts go through the shared Score method instead. The factories
 * and the casts depend on each other: an ordinary result type in a duel sequence makes a cast
 * fail.
 */
namespace Vantrel.Battle.Gvg;

// The attacks of a duel are those of any battle, but each also earns points.

/// <summary>A chain in a duel.</summary>
public class CombatProcessSequence_Attack_List_GvgDuel(CombatProcessSequence_Attack_List.Arguments arguments)
    : CombatProcessSequence_Attack_List(arguments)
{
    /// <summary>
    /// Kept so that all drives and joint blows of the chain draw from the same random source.
    /// </summary>
    private readonly RandomValue mRandom = arguments.Random;

    protected internal override CombatResultDataBase ExecuteInternal()
    {
        var result = (CombatResultData_Attack_List_GvgDuel)base.ExecuteInternal();
        // A joint blow gives its halved total, because the points of its single attacks are set to
        // 0 once that total is made. Any other drive gives the points of its first attack. Drives
        // of 100 and 120 with a joint blow whose dolls earned 501 add up to 100 + 120 + 250 = 470.
        result._DuelResultData.AddBasePoint(
            result.AttackResultDataList.Sum(drive =>
                drive is CombatResultData_Attack_Synchro_GvgDuel synchro
                    ? synchro.TotalGvgPoint
                    : ((CombatResultData_NormalAttack_GvgDuel)drive.ResultDataList[0]).GvgPoint
            )
        );
        return result;
    }

    protected override CombatResultData_Attack_List CreateCombatResultData_Attack_List(List<NormalAttackInformation2> attacks) =>
        new CombatResultData_Attack_List_GvgDuel(attacks);

    /// <summary>
    /// The order picks the drive's entry in the list and is also handed on to the drive.
    /// </summary>
    protected override CombatProcessSequence_Attack_Drive CreateCombatProcessSequence_Attack_Drive(
        CombatResultData_Attack_List result,
        int attackOrder,
        CombatResultCache cache
    ) =>
        new CombatProcessSequence_Attack_Drive_GvgDuel(new(result.DriveResultDataList[attackOrder], attackOrder, mRandom, cache));

    protected override CombatProcessSequence_Attack_Synchro CreateCombatProcessSequence_Attack_Synchro(
        CombatResultData_Attack_List result,
        int attackOrder,
        CombatResultCache cache
    ) =>
        new CombatProcessSequence_Attack_Synchro_GvgDuel(
            new(result.DollList, result.DriveResultDataList[attackOrder], attackOrder, mRandom, cache)
        );
}

/// <summary>One drive of such a chain.</summary>
public class CombatProcessSequence_Attack_Drive_GvgDuel(CombatProcessSequence_Attack_Drive.Arguments arguments)
    : CombatProcessSequence_Attack_Drive(arguments)
{
    /// <summary>
    /// The chain casts the first result of a drive to the duel's type, which only this sequence
    /// produces.
    /// </summary>
    protected override CombatProcessSequence_NormalAttack CreateCombatProcessSequence(
        CombatProcessSequence_NormalAttack.Arguments attack
    ) => new CombatProcessSequence_NormalAttack_GvgDuel(attack);
}

/// <summary>Its joint blow.</summary>
public class CombatProcessSequence_Attack_Synchro_GvgDuel(CombatProcessSequence_Attack_Synchro.Arguments arguments)
    : CombatProcessSequence_Attack_Synchro(arguments)
{
    protected override CombatProcessSequence_NormalAttack CreateCombatProcessSequence(
        CombatProcessSequence_NormalAttack.Arguments attack
    ) => new CombatProcessSequence_NormalAttack_GvgDuel(attack);

    /// <summary>
    /// The children must be duel drives too, since the joint blow reads points from each of their
    /// attacks.
    /// </summary>
    protected override CombatProcessSequence_Attack_Drive CreateChildCombatProcessSequence(
        CombatProcessSequence_Attack_Drive.Arguments child
    ) => new CombatProcessSequence_Attack_Drive_GvgDuel(child);

    /// <summary>
    /// The chain recognises a joint blow by this type. With another type it would be taken for a
    /// single drive, and its points would not be halved.
    /// </summary>
    protected override CombatResultData_Attack_Synchro CreateResultData(List<CombatResultData_Attack_Drive> children) =>
        new CombatResultData_Attack_Synchro_GvgDuel(children);
}

/// <summary>A normal attack in a duel.</summary>
public class CombatProcessSequence_NormalAttack_GvgDuel(CombatProcessSequence_NormalAttack.Arguments arguments)
    : CombatProcessSequence_NormalAttack(arguments)
{
    protected internal override CombatResultDataBase ExecuteInternal()
    {
        var result = (CombatResultData_NormalAttack_GvgDuel)base.ExecuteInternal();
        // Comes after the base call because scoring reads the hit count, the success and the
        // damage of the result. The point draws therefore follow those of the attack itself.
        result.GvgPoint = new CombatProcessSequence_GvgPoint_NormalAttack(this, result, RandomValue).GvgPoint();
        return result;
    }

    protected override CombatResultData_NormalAttack CreateResultdata_NormalAttack(
        BattleCharacter attacker,
        BattleCharacter defender,
        EBattleTriggerType battleTriggerType
    ) => new CombatResultData_NormalAttack_GvgDuel(attacker, defender, battleTriggerType);
}

/// <summary>A doll's skill in a duel.</summary>
public class CombatProcessSequence_ActiveSkill_GvgDuel(CombatProcessSequence_SkillBurst.Arguments arguments)
    : CombatProcessSequence_ActiveSkill(arguments)
{
    /// <summary>
    /// The base call is an argument, so the skill is complete before Score begins.
    /// </summary>
    protected internal override CombatResultDataBase ExecuteInternal() =>
        CombatProcessSequence_GvgPoint_SkillBurst.Score(this, base.ExecuteInternal(), RandomValue);

    /// <summary>
    /// Score casts to this type and stores the points in it.
    /// </summary>
    protected override CombatResultData_SkillBurst CreateCombatResultData_Skillburst(
        BattleCharacter attacker,
        BattleCharacter? defender
    ) => new CombatResultData_SkillBurst_GvgDuel(attacker, defender);
}

/// <summary>A burst in a duel.</summary>
public class CombatProcessSequence_Burst_GvgDuel(CombatProcessSequence_SkillBurst.Arguments arguments)
    : CombatProcessSequence_Burst(arguments)
{
    /// <summary>
    /// A burst is scored by the same formula as a skill, from its own buffed attack and defense.
    /// </summary>
    protected internal override CombatResultDataBase ExecuteInternal() =>
        CombatProcessSequence_GvgPoint_SkillBurst.Score(this, base.ExecuteInternal(), RandomValue);

    protected override CombatResultData_SkillBurst CreateCombatResultData_Skillburst(
        BattleCharacter attacker,
        BattleCharacter? defender
    ) => new CombatResultData_SkillBurst_GvgDuel(attacker, defender);
}

/// <summary>The player's own skill in a duel.</summary>
public class CombatProcessSequence_PlayerSkill_GvgDuel(CombatProcessSequence_SkillBurst.Arguments arguments)
    : CombatProcessSequence_PlayerSkill(arguments)
{
    /// <summary>
    /// Passes itself as the sequence, so the points use the same attack and defense calculations as
    /// the player's skill.
    /// </summary>
    protected internal override CombatResultDataBase ExecuteInternal() =>
        CombatProcessSequence_GvgPoint_SkillBurst.Score(this, base.ExecuteInternal(), RandomValue);

    protected override CombatResultData_SkillBurst CreateCombatResultData_Skillburst(
        BattleCharacter attacker,
        BattleCharacter? defender
    ) => new CombatResultData_SkillBurst_GvgDuel(attacker, defender);
}
