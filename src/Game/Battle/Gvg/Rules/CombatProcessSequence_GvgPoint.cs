/*
 * Turns a finished attack into points. Each hit gets a base point from its attack and defense, or
 * from its fixed damage, and CalculateHitPoint then takes it through rounding, a random draw and
 * two bonus rates. The subclasses sum the hits, pass the sum once through the total formula and
 * add it to the result that the base class creates. They read the damage results, so the attack
 * must have been executed first.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>Computes the points that an attack of a duel earns for its side. The attack itself is computed before.</summary>
public abstract class CombatProcessSequence_GvgPoint(BattleCharacter attacker, BattleCharacter? defender) : CombatProcessSequence
{
    public BattleCharacter Attacker => attacker;
    public BattleCharacter? Defender => defender;

    private StatusEffectGoodBadParameter Status => GetStatusEffectParameter(attacker).GoodBadParameter;

    /// <summary>
    /// Gives the subclasses an empty result with zero points, which they fill.
    /// </summary>
    protected internal override CombatResultDataBase ExecuteInternal() => new CombatResultData_GvgPoint(attacker, defender);

    public int GvgPoint() => ((CombatResultData_GvgPoint)Execute()).GvgPoint;

    /// <summary>What one hit adds to the sum of an attack. Draws once.</summary>
    protected int CalculateHitPoint(float basePoint, RandomValue randomValue)
    {
        // The order counts: the base is rounded before the draw, and both rates work on the drawn
        // value.
        float point = Process_RandomizeGvgBasePoint(Process_CeilGvgBasePoint(basePoint), randomValue);
        point = Process_CalculateGvgPointAbilityPassiveRate(point);
        return Process_FixGvgPoint(Process_CalculateGvgPointUpRate(point));
    }

    protected static float Process_CeilGvgBasePoint(float point) => BattleFormulas.Planner_Calculate_CeilGvgPoint(point);

    protected static float Process_RandomizeGvgBasePoint(float point, RandomValue randomValue) =>
        BattleConfig.Planner_Calculate_RandomizeDamage(point, randomValue);

    protected float Process_CalculateGvgPointAbilityPassiveRate(float point) =>
        BattleFormulas.Planner_Calculate_GvgPointAvilityPassiveRate(point, Status.GvgPointUpRate);

    /// <summary>
    /// A status without the duel interface counts as a rate of 0 rather than failing.
    /// </summary>
    protected float Process_CalculateGvgPointUpRate(float point) =>
        BattleFormulas.Planner_Calculate_GvgPointUpRate(
            point,
            (Status as IGvgStatusEffectGoodBadParameter)?.DynamicGvgPointUpRate ?? 0
        );

    /// <summary>
    /// Drops the fraction of each hit before the sum: two hits of 12.9 give 24, not 25.
    /// </summary>
    protected static int Process_FixGvgPoint(float point) => (int)point;

    protected static int Process_FixTotalGvgPoint(int point) => BattleFormulas.Planner_Calculate_TotalGvgPoint(point);
}

/// <summary>The points of a normal attack; one that misses earns none.</summary>
public class CombatProcessSequence_GvgPoint_NormalAttack(
    CombatProcessSequence_NormalAttack attack,
    CombatResultData_NormalAttack attackResult,
    RandomValue randomValue
) : CombatProcessSequence_GvgPoint(attack.Attacker, attack.Defender)
{
    protected internal override CombatResultDataBase ExecuteInternal()
    {
        var result = (CombatResultData_GvgPoint)base.ExecuteInternal();
        // A miss leaves here with zero points and takes no draw for them.
        if (attackResult.ResultType != EAttackResultType.Success)
            return result;
        // Each hit takes its own draw, so the number of hits decides how far the random values
        // advance.
        int sum = attackResult.DamageResultDataList.Sum(hit =>
            CalculateHitPoint(CalculateBasePoint(hit.IsIgnoreDefense), randomValue)
        );
        result.AddGvgPoint(Process_FixTotalGvgPoint(sum));
        return result;
    }

    private float CalculateBasePoint(bool isIgnoreDefense) =>
        BattleFormulas.Planner_Calculate_GvgPoint_NormalAttack(
            attack.CalculateBuffAttack(),
            attack.CalculateBuffDefense(),
            attackResult.HitCount,
            isIgnoreDefense
        );
}

/// <summary>The points of a skill or burst.</summary>
public class CombatProcessSequence_GvgPoint_SkillBurst(
    CombatProcessSequence_SkillBurst skillBurst,
    CombatResultData_SkillBurst skillBurstResult,
    RandomValue randomValue
) : CombatProcessSequence_GvgPoint(skillBurstResult.Attacker, skillBurstResult.Defender)
{
    /// <summary>Writes into the result of a skill what it earns.</summary>
    public static CombatResultDataBase Score(
        CombatProcessSequence_SkillBurst skill,
        CombatResultDataBase result,
        RandomValue random
    )
    {
        // The cast holds only for sequences that create the duel's own result type; any other type
        // throws here.
        var scored = (CombatResultData_SkillBurst_GvgDuel)result;
        scored.GvgPoint = new CombatProcessSequence_GvgPoint_SkillBurst(skill, scored, random).GvgPoint();
        return scored;
    }

    protected internal override CombatResultDataBase ExecuteInternal()
    {
        var result = (CombatResultData_GvgPoint)base.ExecuteInternal();
        // There is no test for a miss; without damage results the sum is 0.
        int sum = skillBurstResult.DamageResultDataList.Sum(hit => CalculateHitPoint(CalculateBasePoint(hit), randomValue));
        result.AddGvgPoint(Process_FixTotalGvgPoint(sum));
        return result;
    }

    /// <summary>
    /// A fixed hit uses its damage as the base point, so 500 damage starts from 500 and still gets
    /// the draw and the rates. Other hits use the defense of their own target, and need a damage
    /// art; an effect value of 1.5 goes in as 1500.
    /// </summary>
    private float CalculateBasePoint(DamageResultData_SkillBurst hit) =>
        hit.IsFixDamage
            ? hit.FixDamage
            : BattleFormulas.Planner_Calculate_GvgPoint_SkillBurst(
                skillBurst.CalculateBuffAttack(),
                skillBurst.CalculateBuffDefense(hit.Target),
                1,
                hit.IsIgnoreDefense,
                skillBurst.DamageArt!.GetEffectValue(0) * 1000
            );
}
