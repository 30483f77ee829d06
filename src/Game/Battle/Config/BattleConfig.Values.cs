/*
 * Holds the fixed numbers of battles and the damage formulas that need a random value. The gauge
 * maximum and burst cost depend on the type of the running battle, while the formulas take what
 * they need as arguments and spread the result through RandomNumber.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

public partial class BattleConfig
{
    public const float DamageEffectScale = 2.5f;
    public const string FieldObjectName = "Field";

    // Boxes and marks over the field shrink between these distances from the camera.
    public const float CharacterInfo3dLerpDistanceFar = 60;
    public const float CharacterInfo3dLerpDistanceNear = 1;
    public const float CharacterInfo3dLerpScaleMin = 0.7f;
    public const float CharacterInfo3dLerpScaleMax = 1.4f;
    public const float TargetIconLerpDistanceFar = 60;
    public const float TargetIconLerpDistanceNear = 1;
    public const float TargetIconLerpScaleMin = 0.7f;
    public const float TargetIconLerpScaleMax = 1.4f;

    public static readonly float[] BurstPlayHighSpeedList = [2, 3];
    public static readonly float[] CameraFovArray = [60, 45];

    /// <summary>
    /// Indexed by EBattleType: Quest reads the first entry, Gvg the second. A new battle type needs
    /// an entry here and in the cost list, or the lookup throws.
    /// </summary>
    private static readonly float[] sBurstPointMaxList = [1000, BattleFormulas.GvgBurstPointMax];
    private static readonly float[] sBurstCostList = [1000, BattleFormulas.GvgBurstPointMax];

    /// <summary>A full burst gauge.</summary>
    public static float BurstPointMax => sBurstPointMaxList[(int)CurrentBattleType];

    public static float BurstCost => sBurstCostList[(int)CurrentBattleType];

    /// <summary>
    /// Without a running battle, the values of a quest apply.
    /// </summary>
    private static EBattleType CurrentBattleType => BattleManager.Instance?._BattleType ?? EBattleType.Quest;

    public static float Planner_Calculate_RandomizeDamage(float damage, RandomValue randomValue) =>
        RandomNumber(damage, BattleFormulas.RandomizeDamageRange, randomValue);

    public static int Planner_BurstAttack_Damage(
        float attackerAttackPoint,
        float attackerBurstAttackRate,
        float defenderGuard,
        float propertyCorrectionRate,
        RandomValue randomValue
    )
    {
        // A third of the guard is taken off, and 300 is the least. Attack 1000 at rate 2 against
        // guard 300 gives 2000 - 100 = 1900; attack 100 gives 200 - 100, raised to 300.
        float damage = Math.Max(attackerAttackPoint * attackerBurstAttackRate + defenderGuard / -3, 300);
        // The spread and the property rate come after that minimum, so the result can fall below
        // 300. The cast drops the fraction.
        return (int)(RandomNumber(damage, BattleFormulas.RandomizeDamageRange, randomValue) * propertyCorrectionRate);
    }

    public static float GetCameraFovByIndex(int index) => CameraFovArray[index];

    /// <summary>Draws once, so the order of the formulas is the order of the battle's random numbers.</summary>
    private static float RandomNumber(float baseValue, float scale, RandomValue randomValue) =>
        SimpleRandom.Range(baseValue - baseValue * scale, baseValue + baseValue * scale, randomValue).FloatValue;
}
