/*
 * Works out points from attack and defense, and the TP and BP costs. The base point formulas start
 * from Planner_Calculate_Damage, so a change to that arithmetic moves these points too. Other
 * methods scale, divide or floor a point value handed to them; no state is kept, so the caller
 * decides the order of the steps.
 */
namespace Vantrel.Records;

public static partial class BattleFormulas
{
    public static int Planner_Calculate_TpCost(int baseTpCost, float tpCostRate) => Cost(baseTpCost, tpCostRate, TpCostLimitRate);

    public static int Planner_Calculate_BpCost(int baseBpCost, float bpCostRate) => Cost(baseBpCost, bpCostRate, BpCostLimitRate);

    public static float Planner_Calculate_GvgPoint_NormalAttack(
        float attack,
        float defense,
        float hitCount,
        bool isIgnoreDefense
    ) => Planner_Calculate_Damage(attack, defense, hitCount, isIgnoreDefense);

    public static float Planner_Calculate_GvgPoint(
        float attack,
        float defense,
        float hitCount,
        bool isIgnoreDefense,
        float skillEffectRate
    ) => Planner_Calculate_Damage(attack, defense, hitCount, isIgnoreDefense) * skillEffectRate;

    /// <summary>
    /// The effect value counts in thousandths: 1500 multiplies by 1.5, and a negative value gives 0
    /// points.
    /// </summary>
    public static float Planner_Calculate_GvgPoint_SkillBurst(
        float attack,
        float defense,
        float hitCount,
        bool isIgnoreDefense,
        float skillEffectValue
    ) => Planner_Calculate_Damage(attack, defense, hitCount, isIgnoreDefense) * (Math.Max(skillEffectValue, 0) / 1000);

    /// <summary>
    /// The cast drops the fraction, so 449 points give 2, not 3.
    /// </summary>
    public static int Planner_Calculate_TotalGvgPoint(float gvgPoint) => (int)(gvgPoint / AdjustGvgPointRate);

    public static float Planner_Calculate_CeilGvgPoint(float gvgPoint) => Math.Max(gvgPoint, CeilGvgPoint);

    public static float Planner_Calculate_GvgPointAvilityPassiveRate(float gvgPoint, float gvgPointRate) =>
        Math.Min(gvgPointRate + 1, AbilityPassiveMaxRate) * gvgPoint;

    public static float GetGvgPointChainRate(float chainRate, int chainCount)
    {
        // The two slopes meet at 100, where both give 2; beyond it each link adds half as much,
        // and the cap of 4.5 is reached at 600. With chainRate at its cap of 2, the product tops
        // out at 9.
        float byCount = chainCount <= 100 ? chainCount / 100f + 1 : chainCount / 200f + 1.5f;
        return Math.Min(chainRate + 1, 2) * Math.Min(byCount, 4.5f);
    }

    public static float Planner_Calculate_GvgPointChainRate(float gvgPoint, float chainRate, int chainCount) =>
        GetGvgPointChainRate(chainRate, chainCount) * gvgPoint;

    public static float Planner_Calculate_GvgPointUpRate(float gvgPoint, float pointUpRate) =>
        Math.Min(pointUpRate + 1, PointUpMaxRate) * gvgPoint;

    /// <summary>
    /// The count must be 1 to 3, as the table has three entries and the index is not clamped.
    /// </summary>
    public static float Planner_Calculate_AttackerBonus(int attackerCount) => attackerCountBonusTable[attackerCount - 1];

    public static int Planner_Calculate_KillPoint(float gvgPoint, float killCount, float effectRate) =>
        (int)(gvgPoint / 6 * killCount * Math.Min(effectRate + 1, KillPointMaxRate));

    /// <summary>
    /// Here a positive rate is a discount: cost 15 at 0.25 is 11.25, rounded up to 12.
    /// </summary>
    private static int Cost(int cost, float rate, float limit) =>
        (int)MathF.Ceiling(cost * (1 - Math.Clamp(rate, -limit, limit)));
}
