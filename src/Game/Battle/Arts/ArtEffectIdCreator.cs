/*
 * Translates a verb and an effect code into the id of a status effect through one fixed table.
 * ArtAction uses it twice: Find asks whether a pair has an id at all, and GiveStatusEffect asks
 * again for the id to build the effect from. A pair that is missing gives the zero value of the
 * enum instead of an exception, and Find compares that with None, so None has to remain the zero
 * member. A row here does not by itself make an art work: Find accepts only the verbs in its own
 * list, so Enchant or Resist pairs have ids but get no action there.
 */
using Vantrel.Records;
using static Vantrel.Records.EEffectCode;
using static Vantrel.Records.EVerbCode;
using Id = Vantrel.Records.EArtEffectId;

namespace Vantrel.Battle;

/// <summary>Finds the art effect that belongs to a verb and an effect code.</summary>
public static class ArtEffectIdCreator
{
    /// <summary>
    /// The verb matters as much as the effect: WeakDamage is a bonus to normal attacks under
    /// LimitedChange but EnchantWeakDamage under LimitedEnchant. Several pairs may share an id, as
    /// Critical does under LimitedBuff, LimitedChange and ConditionGood, so an id cannot be traced
    /// back to its pair. A pair entered twice would not fail; the later row would win. EnemyAction
    /// with NextTurn is absent because its handler names the id directly. Heal is written with its
    /// enum because both imported enums have a member of that name.
    /// </summary>
    private static readonly Dictionary<(EVerbCode, EEffectCode), Id> sIds = new()
    {
        [(BasicBuff, Attack)] = Id.AttackRateUp,
        [(BasicBuff, Defense)] = Id.DefenseRateUp,
        [(BasicBuff, Skill)] = Id.SkillRateUp,
        [(BasicBuff, Burst)] = Id.BurstRateUp,

        [(LimitedBuff, Attack)] = Id.AttackRateUp,
        [(LimitedBuff, Defense)] = Id.DefenseRateUp,
        [(LimitedBuff, Skill)] = Id.SkillRateUp,
        [(LimitedBuff, Burst)] = Id.BurstRateUp,
        [(LimitedBuff, Force)] = Id.ForceUp,
        [(LimitedBuff, Chain)] = Id.ChainUp,
        [(LimitedBuff, EEffectCode.Heal)] = Id.HealUp,
        [(LimitedBuff, Guard)] = Id.GuardUp,
        [(LimitedBuff, EEffectCode.Attribute)] = Id.AttributeUp,
        [(LimitedBuff, Critical)] = Id.CriticalUp,

        [(LimitedDebuff, Attack)] = Id.AttackRateDown,
        [(LimitedDebuff, Defense)] = Id.DefenseRateDown,
        [(LimitedDebuff, Skill)] = Id.SkillRateDown,
        [(LimitedDebuff, Burst)] = Id.BurstRateDown,

        [(LimitedChange, Critical)] = Id.CriticalUp,
        [(LimitedChange, DamageUp)] = Id.DamageUp,
        [(LimitedChange, DamageCut)] = Id.DamageCut,
        [(LimitedChange, IgnoreAvoid)] = Id.IgnoreAvoid,
        [(LimitedChange, Avoid)] = Id.Avoid,
        [(LimitedChange, IgnoreDefense)] = Id.IgnoreDefense,
        [(LimitedChange, AutoHeal)] = Id.AutoHeal,
        [(LimitedChange, WeakDamage)] = Id.NormalAttackDamageUpRateToStrongForce,
        [(LimitedChange, AbnormalDamage)] = Id.NormalAttackDamageUpRateToStatusBad,
        [(LimitedChange, Drain)] = Id.Drain,
        [(LimitedChange, HighDrain)] = Id.DrainHigh,
        [(LimitedChange, SkillQuick)] = Id.SkillQuick,
        [(LimitedChange, Protect)] = Id.Protect,
        [(LimitedChange, SpecialAttackByEthnicType)] = Id.SpecialAttackByEthnicType,

        [(LimitedEnchant, Poison)] = Id.EnchantPoison,
        [(LimitedEnchant, HighPoison)] = Id.EnchantPoisonHigh,
        [(LimitedEnchant, Dark)] = Id.EnchantDark,
        [(LimitedEnchant, HighDark)] = Id.EnchantDarkHigh,
        [(LimitedEnchant, Sleep)] = Id.EnchantSleep,
        [(LimitedEnchant, HighSleep)] = Id.EnchantSleepHigh,
        [(LimitedEnchant, WeakAbnormal)] = Id.EnchantWeakAbnormal,
        [(LimitedEnchant, WeakDamage)] = Id.EnchantWeakDamage,
        [(LimitedEnchant, CanNotUseSkill)] = Id.EnchantCanNotUseSkill,

        [(Enchant, Poison)] = Id.EnchantPoison,
        [(Enchant, HighPoison)] = Id.EnchantPoisonHigh,
        [(Enchant, Dark)] = Id.EnchantDark,
        [(Enchant, HighDark)] = Id.EnchantDarkHigh,
        [(Enchant, Sleep)] = Id.EnchantSleep,
        [(Enchant, HighSleep)] = Id.EnchantSleepHigh,
        [(Enchant, WeakAbnormal)] = Id.EnchantWeakAbnormal,
        [(Enchant, WeakDamage)] = Id.EnchantWeakDamage,
        [(Enchant, CanNotUseSkill)] = Id.EnchantCanNotUseSkill,

        [(ConditionGood, Critical)] = Id.CriticalUp,
        [(ConditionGood, DamageUp)] = Id.DamageUp,
        [(ConditionGood, DamageCut)] = Id.DamageCut,
        [(ConditionGood, WeakDamage)] = Id.NormalAttackDamageUpRateToStrongForce,
        [(ConditionGood, IgnoreDefense)] = Id.IgnoreDefense,
        [(ConditionGood, IgnoreAvoid)] = Id.IgnoreAvoid,
        [(ConditionGood, AbnormalDamage)] = Id.NormalAttackDamageUpRateToStatusBad,
        [(ConditionGood, Drain)] = Id.Drain,
        [(ConditionGood, HighDrain)] = Id.DrainHigh,
        [(ConditionGood, SpecialAttackByEnemyId)] = Id.SpecialAttackByEnemyId,
        [(ConditionGood, SpecialAttackByEthnicType)] = Id.SpecialAttackByEthnicType,
        [(ConditionGood, Protect)] = Id.Protect,

        [(Always, Avoid)] = Id.Avoid,
        [(Always, Guts)] = Id.Guts,
        [(Always, AutoHeal)] = Id.AutoHeal,
        [(Always, BurstUp)] = Id.BurstGaugeUp,
        [(Always, WeakBurst)] = Id.BurstGaugeUpWhenReceiptWeakForce,

        [(Resist, Sleep)] = Id.IgnoreSleep,
        [(Resist, HighSleep)] = Id.IgnoreSleepHigh,
        [(Resist, Poison)] = Id.IgnorePoison,
        [(Resist, HighPoison)] = Id.IgnorePoisonHigh,
        [(Resist, Dark)] = Id.IgnoreDark,
        [(Resist, HighDark)] = Id.IgnoreDarkHigh,

        [(AttackCountBuff, Attack)] = Id.InvokeAttackRateUpOnAttackCount,
        [(AttackCountBuff, Skill)] = Id.InvokeSkillRateUpOnAttackCount,
        [(AttackCountBuff, Burst)] = Id.InvokeBurstRateUpOnAttackCount,
        [(AttackCountBuff, Force)] = Id.InvokeForceUpOnAttackCount,
        [(AttackCountBuff, Chain)] = Id.InvokeChainUpOnAttackCount,
        [(AttackCountBuff, EEffectCode.Heal)] = Id.InvokeHealUpOnAttackCount,

        [(RemnantAlways, Avoid)] = Id.InvokeAvoidOnRestHp,
        [(RemnantAlways, AutoHeal)] = Id.InvokeAutoHealOnRestHp,
        [(RemnantAlways, BurstUp)] = Id.InvokeBurstGaugeUpOnRestHp,
        [(RemnantAlways, DamageUp)] = Id.InvokeDamageUpOnRestHp,
        [(RemnantAlways, WeakBurst)] = Id.InvokeBurstGaugeUpWhenReceiptWeakForceOnRestHp,

        [(MaxHpGood, DamageUp)] = Id.InvokeDamageUpOnMaxHp,

        [(DyingBuff, Attack)] = Id.InvokeAttackRateUpOnDead,
        [(DyingBuff, Defense)] = Id.InvokeDefenseRateUpOnDead,
        [(DyingBuff, BurstGauge)] = Id.InvokeBurstGaugeUpOnDead,
        [(DyingBuff, SkillCount)] = Id.InvokeSkillCountOnDead,

        [(DyingDebuff, Attack)] = Id.InvokeAttackRateDownOnDead,
        [(DyingDebuff, Defense)] = Id.InvokeDefenseRateDownOnDead,

        [(DyingAbnormal, Poison)] = Id.InvokePoisonOnDead,
        [(DyingAbnormal, Sleep)] = Id.InvokeSleepOnDead,
        [(DyingAbnormal, Dark)] = Id.InvokeDarkOnDead,

        [(EnemyAction, Revenge)] = Id.EnemyAction_Revenge,
        [(EnemyAction, Turn)] = Id.EnemyAction_Turn,
        [(EnemyAction, Mirror)] = Id.EnemyAction_Mirror,
    };

    /// <summary>None for codes that leave no status effect.</summary>
    public static Id Create(EVerbCode verbCode, EEffectCode effectCode) => sIds.GetValueOrDefault((verbCode, effectCode));
}
