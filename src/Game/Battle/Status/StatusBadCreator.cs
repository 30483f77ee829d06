using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>What an ailment is like.</summary>
/// <param name="RevokeRate">The chance a turn to heal by itself.</param>
/// <param name="HasValue">True when ailments of this kind differ in strength.</param>
public sealed record StatusBadInfo(
    EArtEffectId Id,
    float RevokeRate,
    int EnableTime,
    bool HasValue,
    Action<StatusEffectGoodBadParameter, float> Apply
);

/// <summary>Makes ailments. Those that no line below names do not exist in battles.</summary>
public static class StatusBadCreator
{
    private static readonly Dictionary<EStatusBadType, StatusBadInfo> sInfos = new()
    {
        [EStatusBadType.Sleep] = new(EArtEffectId.Sleep, 0.4f, 3, false, (to, _) => to.IsSleep = true),
        [EStatusBadType.SleepHigh] = new(EArtEffectId.SleepHigh, 0.3f, 3, false, (to, _) => to.IsSleep = to.CanNotHeal = true),
        [EStatusBadType.Poison] = new(EArtEffectId.Poison, 0.4f, 3, true, (to, rate) => to.PoisonDamageRate += rate),
        [EStatusBadType.PoisonHigh] = new(EArtEffectId.PoisonHigh, 0.3f, 3, true, PoisonHigh),
        [EStatusBadType.WeakAbnormal] = new(EArtEffectId.WeakAbnormal, 0.4f, 3, false, (to, _) => to.IsWeakAbnormal = true),
        [EStatusBadType.WeakDamage] = new(EArtEffectId.WeakDamage, 0.3f, 3, false, (to, _) => to.IsWeakDamage = true),
        [EStatusBadType.Dark] = new(EArtEffectId.Dark, 0.4f, 3, true, Dark),
        [EStatusBadType.DarkHigh] = new(EArtEffectId.DarkHigh, 0.3f, 3, true, DarkHigh),
        [EStatusBadType.CanNotUseSkill] = new(EArtEffectId.CanNotUseSkill, 0.3f, 3, false, (to, _) => to.CanNotUseSkill = true),
        [EStatusBadType.CanNotUseTactics] = new(
            EArtEffectId.CanNotUseTactics,
            0,
            5,
            false,
            (to, _) => to.CanNotUseTactics = true
        ),
        [EStatusBadType.CanNotUseHealBp] = new(EArtEffectId.CanNotUseHealBp, 0, 5, false, (to, _) => to.CanNotUseHealBp = true),
    };

    public static StatusEffect_Bad? Create(EStatusBadType type, float effectValue) =>
        sInfos.TryGetValue(type, out var info) ? new StatusEffect_Bad(info, effectValue) : null;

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
        float threshold = DamageType.GetRate(BattleFormulas.StatusBadSuccessRate, damageType) * chance;
        float draw = Chance.Draw(randomValue);
        return (status.IsWeakAbnormal ? draw / 2 : draw) < threshold;
    }

    private static void PoisonHigh(StatusEffectGoodBadParameter to, float rate)
    {
        to.PoisonDamageRate += rate;
        to.CanNotHeal = true;
    }

    private static void Dark(StatusEffectGoodBadParameter to, float rate) => to.RaiseAttackFail(rate);

    private static void DarkHigh(StatusEffectGoodBadParameter to, float rate)
    {
        Dark(to, rate);
        to.CanNotHeal = true;
    }
}
