/*
 * Computes damage, healing, burst points and their multipliers without keeping state, so a result
 * depends only on the arguments and the shared tables. Methods that prepare a rate add 1 to a
 * bonus and limit the sum; callers then multiply it in themselves. Drive types and chain counts go
 * through ByDrive and ByChain, which bring negative drive types and overlong chains back into the
 * table. Attack order has no such help and must be 0 to 3.
 */
namespace Vantrel.Records;

/// <summary>The arithmetic of battles, for the game and for the server, which fights for those who are not there.</summary>
public static partial class BattleFormulas
{
    // Arguments named rate are bonuses around 0: 0.2 means 20 per cent more.

    public static float Planner_Calculate_DriveHealPoint(float maxHp, float effectHealRate) =>
        (effectHealRate + 1) * (HealDriveHealRate * maxHp);

    public static float Planner_Calculate_ChainRate(EDriveType driveType, int chainCount) =>
        ByDrive(ByChain(DamageChainRateTable, chainCount), driveType);

    /// <summary>
    /// A Force drive in second place that is also the first force, with chain count 1, correction 1
    /// and no effect bonus, gives 70 * (1.2 + 0.2) * 1.2 = 117.6, cut to 117.
    /// </summary>
    public static int Planner_Calculate_AttackerBurstPoint(
        float burstCorrection,
        EDriveType driveType,
        int attackOrder,
        bool isFirstForce,
        int chainCount,
        float effectRate
    ) =>
        (int)(
            ByDrive(BurstDriveRateTable, driveType)
            * burstCorrection
            * (ByDrive(BurstPointOrderBonusRateTable, driveType)[attackOrder] + (isFirstForce ? FirstForceBonus : 0))
            * ByChain(BurstPointChainRateTable, chainCount)
            * Math.Max(effectRate + 1, 0)
        );

    /// <summary>
    /// The result is a float but already whole: correction 1.25 with a bonus of 0.1 gives 27.5,
    /// returned as 27.
    /// </summary>
    public static float Planner_Calculate_DefenderBurstPoint(float burstCorrection, float effectRate) =>
        (int)(Math.Max(effectRate + 1, 0) * (DefenderBaseBurstPoint * burstCorrection));

    public static float Planner_Calculate_AttackBuffRate(float attackRate) => Math.Clamp(attackRate + 1, 0, AttackMaxBuffRate);

    public static float Planner_Calculate_AttackRateForDriveBase(EDriveType driveType, int attackOrder) =>
        ByDrive(DriveRateTable, driveType) * ByDrive(AttackOrderBonusRateTable, driveType)[attackOrder];

    public static float Planner_Calculate_AttackRateForDriveChain(float attackRate) =>
        Math.Min(attackRate + 1, AttackMaxRateForDriveChain);

    public static float Planner_Calculate_AttackRateForForce(float attackRate) => Math.Min(attackRate + 1, AttackMaxRateForForce);

    public static float Planner_Calculate_AttackRateForStatusBad(float attackRate) =>
        Math.Min(attackRate + 1, AttackMaxRateForStatusBad);

    public static float Planner_Calculate_DefenseBuffRate(float defenseRate) =>
        Math.Clamp(defenseRate + 1, 0, DefenseMaxBuffRate);

    /// <summary>
    /// Only half the defense counts: attack 300 against defense 100 over 5 hits gives 50 per hit.
    /// The result stops at 0; the minimum of 10 is applied separately by
    /// Planner_Calculate_CeilDamage. hitCount must not be 0, because float division then yields
    /// infinity or NaN instead of throwing.
    /// </summary>
    public static float Planner_Calculate_Damage(float attack, float defense, float hitCount, bool isIgnoreDefense) =>
        Math.Max((attack - (isIgnoreDefense ? 0 : 0.5f * defense)) / hitCount, 0);

    public static float Planner_Calculate_CeilDamage(float damage) => Math.Max(damage, CeilDamage);

    /// <summary>
    /// A cut is passed as a negative bonus: -0.3 leaves 0.7 of the damage, and -1 or less leaves
    /// none.
    /// </summary>
    public static float Planner_Calculate_DamageCutDamageRate(float damageCutRate) =>
        Math.Clamp(damageCutRate + 1, 0, DamageCutMaxRate);

    public static float Planner_Calculate_NormalAttack_TotalAttack(float attackPoint, float attackBuffRate) =>
        attackPoint * attackBuffRate;

    /// <summary>
    /// No 1 is added, since the base of 1.5 is already a whole multiplier; bonuses above 0.5 change
    /// nothing.
    /// </summary>
    public static float Planner_Calculate_NormalAttack_CriticalDamageRate(float effectRate) =>
        Math.Min(CriticalDamageRate + effectRate, CriticalDamageMaxRate);

    public static float Planner_Calculate_SkillAttack_EffectRate(float effectRate) =>
        Math.Clamp(effectRate + 1, 0, EffectMaxRate);

    /// <summary>
    /// Here the rate is a plain share, not a bonus: 0.25 of 1000 HP recovers 250.
    /// </summary>
    public static int Planner_SkillAttack_RecoverHp(float maxHp, float hpRecoverRate) => (int)(maxHp * hpRecoverRate);

    /// <summary>
    /// The entry of a table by drive types. Bursts, tributes and impacts have none of their own: they count as normal drives.
    /// </summary>
    public static T ByDrive<T>(T[] table, EDriveType driveType) => table[Math.Max((int)driveType, (int)EDriveType.Normal)];

    /// <summary>A chain can grow longer than its table; it then keeps the last entry.</summary>
    private static T ByChain<T>(T[] table, int chainCount) => table[Math.Min(chainCount, table.Length - 1)];
}
