using static Vantrel.Battle.EEffectCode;
using static Vantrel.Battle.EVerbCode;
using Id = Vantrel.Battle.EArtEffectId;

namespace Vantrel.Battle;

/// <summary>Finds the art effect that belongs to a verb and an effect code.</summary>
public static class ArtEffectIdCreator
{
    private static readonly (EEffectCode, Id)[] mEnchants =
    [
        (Poison, Id.EnchantPoison), (HighPoison, Id.EnchantPoisonHigh), (Dark, Id.EnchantDark), (HighDark, Id.EnchantDarkHigh),
        (Sleep, Id.EnchantSleep), (HighSleep, Id.EnchantSleepHigh), (WeakAbnormal, Id.EnchantWeakAbnormal),
        (WeakDamage, Id.EnchantWeakDamage), (CanNotUseSkill, Id.EnchantCanNotUseSkill),
    ];

    private static readonly Dictionary<EVerbCode, (EEffectCode, Id)[]> mByVerb = new()
    {
        [BasicBuff] = [(Attack, Id.AttackRateUp), (Defense, Id.DefenseRateUp), (Skill, Id.SkillRateUp), (Burst, Id.BurstRateUp)],
        [LimitedBuff] =
        [
            (Attack, Id.AttackRateUp), (Defense, Id.DefenseRateUp), (Skill, Id.SkillRateUp), (Burst, Id.BurstRateUp),
            (Force, Id.ForceUp), (Chain, Id.ChainUp), (EEffectCode.Heal, Id.HealUp), (Guard, Id.GuardUp),
            (EEffectCode.Attribute, Id.AttributeUp), (Critical, Id.CriticalUp),
        ],
        [LimitedDebuff] = [(Attack, Id.AttackRateDown), (Defense, Id.DefenseRateDown), (Skill, Id.SkillRateDown), (Burst, Id.BurstRateDown)],
        [LimitedChange] =
        [
            (Critical, Id.CriticalUp), (DamageUp, Id.DamageUp), (DamageCut, Id.DamageCut), (IgnoreAvoid, Id.IgnoreAvoid),
            (Avoid, Id.Avoid), (IgnoreDefense, Id.IgnoreDefense), (AutoHeal, Id.AutoHeal),
            (WeakDamage, Id.NormalAttackDamageUpRateToStrongForce), (AbnormalDamage, Id.NormalAttackDamageUpRateToStatusBad),
            (Drain, Id.Drain), (HighDrain, Id.DrainHigh), (SkillQuick, Id.SkillQuick), (Protect, Id.Protect),
            (SpecialAttackByEthnicType, Id.SpecialAttackByEthnicType),
        ],
        [LimitedEnchant] = mEnchants,
        [Enchant] = mEnchants,
        [ConditionGood] =
        [
            (Critical, Id.CriticalUp), (DamageUp, Id.DamageUp), (DamageCut, Id.DamageCut),
            (WeakDamage, Id.NormalAttackDamageUpRateToStrongForce), (IgnoreDefense, Id.IgnoreDefense), (IgnoreAvoid, Id.IgnoreAvoid),
            (AbnormalDamage, Id.NormalAttackDamageUpRateToStatusBad), (Drain, Id.Drain), (HighDrain, Id.DrainHigh),
            (SpecialAttackByEnemyId, Id.SpecialAttackByEnemyId), (SpecialAttackByEthnicType, Id.SpecialAttackByEthnicType),
            (Protect, Id.Protect),
        ],
        [Always] =
        [
            (Avoid, Id.Avoid), (Guts, Id.Guts), (AutoHeal, Id.AutoHeal), (BurstUp, Id.BurstGaugeUp),
            (WeakBurst, Id.BurstGaugeUpWhenReceiptWeakForce),
        ],
        [Resist] =
        [
            (Sleep, Id.IgnoreSleep), (HighSleep, Id.IgnoreSleepHigh), (Poison, Id.IgnorePoison), (HighPoison, Id.IgnorePoisonHigh),
            (Dark, Id.IgnoreDark), (HighDark, Id.IgnoreDarkHigh),
        ],
        [AttackCountBuff] =
        [
            (Attack, Id.InvokeAttackRateUpOnAttackCount), (Skill, Id.InvokeSkillRateUpOnAttackCount),
            (Burst, Id.InvokeBurstRateUpOnAttackCount), (Force, Id.InvokeForceUpOnAttackCount),
            (Chain, Id.InvokeChainUpOnAttackCount), (EEffectCode.Heal, Id.InvokeHealUpOnAttackCount),
        ],
        [RemnantAlways] =
        [
            (Avoid, Id.InvokeAvoidOnRestHp), (AutoHeal, Id.InvokeAutoHealOnRestHp), (BurstUp, Id.InvokeBurstGaugeUpOnRestHp),
            (DamageUp, Id.InvokeDamageUpOnRestHp), (WeakBurst, Id.InvokeBurstGaugeUpWhenReceiptWeakForceOnRestHp),
        ],
        [MaxHpGood] = [(DamageUp, Id.InvokeDamageUpOnMaxHp)],
        [DyingBuff] =
        [
            (Attack, Id.InvokeAttackRateUpOnDead), (Defense, Id.InvokeDefenseRateUpOnDead),
            (BurstGauge, Id.InvokeBurstGaugeUpOnDead), (SkillCount, Id.InvokeSkillCountOnDead),
        ],
        [DyingDebuff] = [(Attack, Id.InvokeAttackRateDownOnDead), (Defense, Id.InvokeDefenseRateDownOnDead)],
        [DyingAbnormal] = [(Poison, Id.InvokePoisonOnDead), (Sleep, Id.InvokeSleepOnDead), (Dark, Id.InvokeDarkOnDead)],
        [EnemyAction] = [(Revenge, Id.EnemyAction_Revenge), (Turn, Id.EnemyAction_Turn), (Mirror, Id.EnemyAction_Mirror)],
    };

    private static readonly Dictionary<(EVerbCode, EEffectCode), Id> mIds =
        mByVerb.SelectMany(verb => verb.Value, (verb, pair) => (Codes: (verb.Key, pair.Item1), Id: pair.Item2)).ToDictionary(pair => pair.Codes, pair => pair.Id);

    /// <summary>None for codes that leave no status effect.</summary>
    public static Id Create(EVerbCode verbCode, EEffectCode effectCode) => mIds.GetValueOrDefault((verbCode, effectCode));
}
