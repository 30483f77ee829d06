/*
 * Creates ailment effects by type and decides by a random draw whether one takes hold on a target.
 * The two steps are separate: Create neither checks resistance nor draws, and TakesHold only
 * answers yes or no, so a caller that wants both must combine them.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Makes ailments. Those that no line below names do not exist in battles.</summary>
public static class StatusBadCreator
{
    private static readonly Dictionary<EStatusBadType, Func<float, StatusEffectBadBase>> sCreateFunctions = new()
    {
        [EStatusBadType.Sleep] = _ => new StatusEffect_Sleep(StatusEffect_Sleep.EType.Sleep),
        [EStatusBadType.SleepHigh] = _ => new StatusEffect_Sleep(StatusEffect_Sleep.EType.SleepHigh),
        [EStatusBadType.Poison] = rate => new StatusEffect_Poison(rate, StatusEffect_Poison.EType.Poison),
        [EStatusBadType.PoisonHigh] = rate => new StatusEffect_Poison(rate, StatusEffect_Poison.EType.PoisonHigh),
        [EStatusBadType.WeakAbnormal] = _ => new StatusEffect_WeakAbnormal(),
        [EStatusBadType.WeakDamage] = _ => new StatusEffect_WeakDamage(),
        [EStatusBadType.Dark] = rate => new StatusEffect_Dark(rate, StatusEffect_Dark.EType.Dark),
        [EStatusBadType.DarkHigh] = rate => new StatusEffect_Dark(rate, StatusEffect_Dark.EType.DarkHigh),
        [EStatusBadType.CanNotUseSkill] = _ => new StatusEffect_CanNotUseSkill(),
        [EStatusBadType.CanNotUseTactics] = _ => new StatusEffect_CanNotUseTactics(),
        [EStatusBadType.CanNotUseHealBp] = _ => new StatusEffect_CanNotUseHealBp(),
    };

    /// <summary>
    /// Sleep, the two weaknesses and the CanNotUse types ignore effectValue; poison and darkness
    /// take it as their rate.
    /// </summary>
    public static StatusEffectBadBase? Create(EStatusBadType type, float effectValue) =>
        sCreateFunctions.TryGetValue(type, out var create) ? create(effectValue) : null;

    /// <summary>Draws whether an ailment takes hold on a target; for one that the target resists it does not even draw.</summary>
    public static bool TakesHold(
        EStatusBadType type,
        BattleCharacter attacker,
        BattleCharacter target,
        float chance,
        RandomValue randomValue
    )
    {
        var status = target.GetComponent<StatusComponent>().GetEffectedParameter().GoodBadParameter;
        if (status.IgnoreStatusBadFlagList[(int)type])
            return false;
        int damageType = DamageType.GetDamageType(attacker.ForceType, target.ForceType);
        // The rate for the two forces scales the chance: a rate of 1.5 and a chance of 0.2 give a
        // threshold of 0.3.
        float threshold = DamageType.GetRate(BattleFormulas.StatusBadSuccessRate, damageType) * chance;
        float draw = Chance.Draw(randomValue);
        // Halving the draw makes success easier on a weakened target: against a threshold of 0.3 a
        // draw of 0.5 fails, but halved to 0.25 it succeeds. A draw equal to the threshold fails.
        return (status.IsWeakAbnormal ? draw / 2 : draw) < threshold;
    }
}
