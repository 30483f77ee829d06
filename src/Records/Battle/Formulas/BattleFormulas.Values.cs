/*
 * Holds the limits, base values and lookup tables that the formulas of this class read. Scalars
 * are constants, and the tables are built from constants and literals alone, so the order in which
 * the class's static fields are initialised does not matter. Constants are copied into assemblies
 * compiled against them, which therefore need rebuilding after a change. In the tables position
 * carries the meaning: force tables follow the numbers of DamageType, drive tables those of
 * EDriveType from Normal on, and chain tables the chain count.
 */
namespace Vantrel.Records;

public static partial class BattleFormulas
{
    /// <summary>
    /// The attack and defense maxima cap the finished multiplier, not the bonus: the formulas add 1
    /// first, so this 4 is reached at a bonus of 3, and DefenseMaxBuffRate at 7.
    /// </summary>
    public const float AttackMaxBuffRate = 4;
    public const float AttackMaxRateForDriveChain = 2;
    public const float AttackMaxRateForForce = 2.5f;
    public const float AttackMaxRateForStatusBad = 2;
    public const float DefenseMaxBuffRate = 8;

    /// <summary>No hit does less.</summary>
    public const float CeilDamage = 10;
    public const float RandomizeDamageRange = 0.05f;
    /// <summary>
    /// Also a cap on the whole multiplier, so damage can at most double through it.
    /// </summary>
    public const float DamageCutMaxRate = 2;

    /// <summary>
    /// The force tables list these in the order of DamageType, with Down before HighUp. Red
    /// attacking Green is HighUp, number 3, which picks the fourth entry, 1.5.
    /// </summary>
    public const float ForceUpNormalAttackDamageRate = 1.25f;
    public const float ForceHighUpNormalAttackDamageRate = 1.5f;
    public const float ForceDownNormalAttackDamageRate = 0.75f;
    public const float ForceHighDownNormalAttackDamageRate = 0.5f;
    public const float ForceUpSkillBurstAttackDamageRate = 1.25f;
    public const float ForceHighUpSkillBurstAttackDamageRate = 1.5f;
    public const float ForceDownSkillBurstAttackDamageRate = 0.75f;
    public const float ForceHighDownSkillBurstAttackDamageRate = 0.5f;
    public const float ForceUpStatusBadSuccessRate = 1.3f;
    public const float ForceDownStatusBadSuccessRate = 0.7f;
    public const float ForceHighUpStatusBadSuccessRate = 1.3f;
    public const float ForceHighDownStatusBadSuccessRate = 0.7f;
    public const float ForceUpDamageRateOnDamageAlignment = 2;
    public const float ForceDownDamageRateOnDamageAlignment = 0.25f;

    public const float HealDriveHealRate = 0.2f;
    public const float AttributeDriveRate = 0.2f;
    public const int ForceLinkBonus = 200;
    /// <summary>
    /// Added to the order bonus before the other factors multiply, so it weighs more when those are
    /// high.
    /// </summary>
    public const float FirstForceBonus = 0.2f;
    public const int PoisonMaxDamage = 99999;
    public const int OverDriveBonus = 50;
    public const int TandemDriveBonus = 150;
    public const int SynchroDriveBonus = 200;
    public const float DefenderBaseBurstPoint = 20;
    public const float CriticalDamageRate = 1.5f;
    public const float CriticalDamageMaxRate = 2;
    public const int ReduceRecastTurnOnSkillQuick = 2;
    public const float EffectMaxRate = 2;

    /// <summary>
    /// The cost limits bound the rate itself, in both directions, before it is taken from 1: a cost
    /// stays between half and one and a half times its base, apart from rounding up.
    /// </summary>
    public const float BpCostLimitRate = 0.5f;
    public const float TpCostLimitRate = 0.5f;
    public const float TechniqueBpCutRate = 0.2f;
    public const float TechniqueMinRate = -0.5f;
    public const float TechniqueMaxRate = 1;
    public const float AdjustGvgPointRate = 150;
    public const float CeilGvgPoint = 300;
    /// <summary>
    /// This maximum, PointUpMaxRate and KillPointMaxRate include the 1 that is added to the bonus,
    /// so they take hold at bonuses of 1.5, 2 and 5.
    /// </summary>
    public const float AbilityPassiveMaxRate = 2.5f;
    public const float PointUpMaxRate = 3;
    public const float KillPointMaxRate = 6;
    public const float KillBonusRate = 1.5f;
    public const float GvgBurstPointMax = 2000;

    /// <summary>What the relation of the forces (<see cref="DamageType"/>) makes of a normal attack.</summary>
    public static readonly float[] NormalAttackForceRate =
    [
        1,
        ForceUpNormalAttackDamageRate,
        ForceDownNormalAttackDamageRate,
        ForceHighUpNormalAttackDamageRate,
        ForceHighDownNormalAttackDamageRate,
    ];

    /// <summary>How likely a bad status takes hold, by the relation of the forces (<see cref="DamageType"/>).</summary>
    public static readonly float[] StatusBadSuccessRate =
    [
        1,
        ForceUpStatusBadSuccessRate,
        ForceDownStatusBadSuccessRate,
        ForceHighUpStatusBadSuccessRate,
        ForceHighDownStatusBadSuccessRate,
    ];

    /// <summary>By the number of different attackers.</summary>
    public static readonly int[] SynchroAttackBonusTable = [OverDriveBonus, TandemDriveBonus, SynchroDriveBonus];

    // Each of the following has one entry for every drive type: normal, force, chain, heal, guard, attribute.
    public static readonly float[] DriveRateTable = [1, 1, 1, 1, 1, 1];
    /// <summary>
    /// Drive types below Normal are looked up as Normal, so they share the first entry, 20.
    /// </summary>
    public static readonly float[] BurstDriveRateTable = [20, 70, 40, 20, 30, 20];

    // By drive type, then by the attack's place in the chain.
    public static readonly float[][] AttackOrderBonusRateTable =
    [
        [1, 1.1f, 1.2f, 1],
        [1, 1.1f, 1.2f, 1],
        [1, 1.1f, 1.2f, 1],
        [1, 1.1f, 1.2f, 1],
        [1, 1.1f, 1.2f, 1],
        [1, 1.1f, 1.2f, 1],
    ];
    /// <summary>
    /// A row is indexed by attack order from 0: a Force drive in second place gets 1.2 and in third
    /// place 1.5, while fourth place falls back to 1.
    /// </summary>
    public static readonly float[][] BurstPointOrderBonusRateTable =
    [
        [1, 1, 1, 1],
        [1, 1.2f, 1.5f, 1],
        [1, 1.5f, 2, 1],
        [1, 1, 1, 1],
        [1, 1, 1, 1],
        [1, 1, 1, 1],
    ];

    // By the chain count, then by drive type.
    public static readonly float[][] DamageChainRateTable =
    [
        [1, 1, 1, 1, 1, 1],
        [1.3f, 1.1f, 1, 1.1f, 1.3f, 1.4f],
        [1.6f, 1.2f, 1, 1.2f, 1.6f, 1.8f],
    ];
    /// <summary>
    /// The chain count is the index itself: 0 gives 1, 1 gives 1.2, and 2 or more gives 1.4.
    /// </summary>
    public static readonly float[] BurstPointChainRateTable = [1, 1.2f, 1.4f];

    public static readonly float[] GuardRateTable = [0.25f, 0.35f, 0.5f];
    /// <summary>
    /// Indexed by the number of attackers less one, so a third attacker adds only half of what the
    /// second does.
    /// </summary>
    public static readonly float[] attackerCountBonusTable = [1, 2, 2.5f];
}
