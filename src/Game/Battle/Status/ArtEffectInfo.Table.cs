using static Vantrel.Battle.EArtEffectId;
using Bad = Vantrel.Battle.EStatusBadType;
using Icon = Vantrel.Battle.EArtEffectDisplayId;
using Rates = Vantrel.Battle.StatusEffectUpDownParameter;
using Traits = Vantrel.Battle.StatusEffectGoodBadParameter;

namespace Vantrel.Battle;

public partial class ArtEffectInfo
{
    private static readonly Dictionary<EArtEffectId, ArtEffectInfo> mDictionary = new ArtEffectInfo[]
    {
        Revoke(RevokeStatusDown), Revoke(RevokeStatusBad), Revoke(RevokeStatusUp), Revoke(RevokeStatusGood),

        Up(AttackRateUp, (to, value) => to.AttackRate += value),
        Up(DefenseRateUp, (to, value) => to.DefenseRate += value),
        Up(SkillRateUp, (to, value) => to.SkillRate += value),
        Up(BurstRateUp, (to, value) => to.BurstRate += value),
        Up(ForceUp, (to, value) => to.ForceRate += value),
        Up(ChainUp, (to, value) => to.ChainRate += value),
        Up(HealUp, (to, value) => to.HealRate += value),
        Up(GuardUp, (to, value) => to.GuardRate += value),
        Up(AttributeUp, (to, value) => to.AttributeRate += value),
        Up(CriticalUp, (to, value) => to.CriticalRate += value),

        // A lowering shares the icon of its raising, so that both can be set off against each other.
        Down(AttackRateDown, Icon.Attack, (to, value) => to.AttackRate += value),
        Down(DefenseRateDown, Icon.Defense, (to, value) => to.DefenseRate += value),
        Down(SkillRateDown, Icon.Skill, (to, value) => to.SkillRate += value),
        Down(BurstRateDown, Icon.Burst, (to, value) => to.BurstRate += value),

        Good(IgnoreDefense, (to, value) => to.IgnoreDefenseSuccessRate = value),
        Good(IgnoreAvoid, to => to.IsIgnoreAvoid = true),
        Good(DamageUp, (to, value) => to.DamageUpRate += value),
        Good(DamageCut, (to, value) => to.DamageCutRate += value),
        Good(Avoid, (to, value) => to.AvoidSuccessRate += value),
        Good(Guts, (to, value) => to.GutsCount += (int)value, Icon.None),
        Good(AutoHeal, (to, value) => to.AutoHealHpRate += value),
        Good(BurstGaugeUp, (to, value) => to.BurstGaugeUpRate += value),
        Good(BurstGaugeUpWhenReceiptWeakForce, (to, value) => to.BurstGaugeUpRateWhenReceiptWeakForce += value),
        Good(SkillQuick, to => to.IsSkillQuick = true),
        Good(IgnoreSleep, to => to.IgnoreStatusBadFlagList[(int)Bad.Sleep] = true),
        Good(IgnoreSleepHigh, to => to.IgnoreStatusBadFlagList[(int)Bad.SleepHigh] = true),
        Good(IgnorePoison, to => to.IgnoreStatusBadFlagList[(int)Bad.Poison] = true),
        Good(IgnorePoisonHigh, to => to.IgnoreStatusBadFlagList[(int)Bad.PoisonHigh] = true),
        Good(IgnoreDark, to => to.IgnoreStatusBadFlagList[(int)Bad.Dark] = true),
        Good(IgnoreDarkHigh, to => to.IgnoreStatusBadFlagList[(int)Bad.DarkHigh] = true),
        Good(NormalAttackDamageUpRateToStrongForce, (to, value) => to.NormalAttackDamageUpRateToStrongForce = value),
        Good(NormalAttackDamageUpRateToStatusBad, (to, value) => to.NormalAttackDamageUpRateToStatusBad = value),
        Enchant(EnchantSleep, Bad.Sleep), Enchant(EnchantSleepHigh, Bad.SleepHigh),
        Enchant(EnchantPoison, Bad.Poison), Enchant(EnchantPoisonHigh, Bad.PoisonHigh),
        Enchant(EnchantWeakAbnormal, Bad.WeakAbnormal), Enchant(EnchantWeakDamage, Bad.WeakDamage),
        Enchant(EnchantDark, Bad.Dark), Enchant(EnchantDarkHigh, Bad.DarkHigh),
        Enchant(EnchantCanNotUseSkill, Bad.CanNotUseSkill),
        new(Drain, EStatusEffectType.StatusGood, (id, values, type, time) => new StatusEffect_Drain(id, values, type, time, StatusEffect_Drain.EType.Drain)),
        new(DrainHigh, EStatusEffectType.StatusGood, (id, values, type, time) => new StatusEffect_Drain(id, values, type, time, StatusEffect_Drain.EType.DrainHigh)),
        Values(Protect, (Icon)Protect, (to, values) =>
        {
            to.ProtectSuccessRate += values[0];
            to.DamageCutRateOnProtect += values[1];
        }),
        Values(SpecialAttackByEnemyId, Icon.SpecialAttack, (to, values) => Traits.Add(to.AttackUpByEnemyId, (int)values[1], values[0])),
        Values(SpecialAttackByEthnicType, Icon.SpecialAttack, (to, values) => Traits.Add(to.AttackUpByEthnicType, (int)values[1], values[0])),

        // Guild battles only show these; their server works them out.
        Shown(DamageUpWhenCoreAttack), Shown(AttackRecastSpeedUp), Shown(GvgPointUp), Shown(CoreAssultSuccessUp), Shown(AutoRecovery),
        Shown(ReduceBpCost), Shown(ReduceTpCost), Shown(ChainPower), Shown(CoreDefenseUp, Icon.CoreDefenseUp),
        Shown(DamageUpButAttackSuccessDown, Icon.DamageUpButAttackSuccessDown), Shown(AttackUpButConsumeHp, Icon.AttackUpButConsumeHp),
        Shown(DamageUpButCanNotCoreAssult, Icon.DamageUpButCanNotCoreAssult),
        Shown(AttackDefenseUpOnDeadNumber, Icon.AttackDefenseUpOnDeadNumber),
        Shown(AttackDefenseUpOnAliveNumber, Icon.AttackDefenseUpOnAliveNumber),
        Shown(AttackDefenseUpOnBadStatusNumber, Icon.AttackDefenseUpOnBadStatusNumber),
        Shown(AttackDefenseUpOnRevokeStatusNumber, Icon.AttackDefenseUpOnRevokeStatusNumber), Shown(KillPointUp, Icon.KillPointUp),

        OnAttackCount(InvokeAttackRateUpOnAttackCount, AttackRateUp), OnAttackCount(InvokeSkillRateUpOnAttackCount, SkillRateUp),
        OnAttackCount(InvokeBurstRateUpOnAttackCount, BurstRateUp), OnAttackCount(InvokeForceUpOnAttackCount, ForceUp),
        OnAttackCount(InvokeChainUpOnAttackCount, ChainUp), OnAttackCount(InvokeHealUpOnAttackCount, HealUp),
        OnRestHp(InvokeAvoidOnRestHp, Avoid), OnRestHp(InvokeAutoHealOnRestHp, AutoHeal),
        OnRestHp(InvokeBurstGaugeUpOnRestHp, BurstGaugeUp), OnRestHp(InvokeDamageUpOnRestHp, DamageUp),
        OnRestHp(InvokeBurstGaugeUpWhenReceiptWeakForceOnRestHp, BurstGaugeUpWhenReceiptWeakForce),
        Marker(InvokeDamageUpOnMaxHp, (id, values, type, time) => new StatusEffect_InvokeOnMaxHp(id, values, type, time, DamageUp)),
        ArtOnDead(InvokeAttackRateUpOnDead, AttackRateUp), ArtOnDead(InvokeDefenseRateUpOnDead, DefenseRateUp),
        ArtOnDead(InvokeAttackRateDownOnDead, AttackRateDown), ArtOnDead(InvokeDefenseRateDownOnDead, DefenseRateDown),
        Marker(InvokeBurstGaugeUpOnDead, (id, values, type, time) => new StatusEffect_InvokeBurstGaugeUpOnDead(id, values, type, time)),
        Marker(InvokeSkillCountOnDead, (id, values, type, time) => new StatusEffect_InvokeSkillCountUpOnDead(id, values, type, time)),
        BadOnDead(InvokePoisonOnDead, Bad.Poison), BadOnDead(InvokeSleepOnDead, Bad.Sleep), BadOnDead(InvokeDarkOnDead, Bad.Dark),

        Ailment(Sleep, Bad.Sleep), Ailment(SleepHigh, Bad.SleepHigh), Ailment(Poison, Bad.Poison), Ailment(PoisonHigh, Bad.PoisonHigh),
        Ailment(WeakAbnormal, Bad.WeakAbnormal), Ailment(WeakDamage, Bad.WeakDamage), Ailment(Dark, Bad.Dark), Ailment(DarkHigh, Bad.DarkHigh),
        Ailment(CanNotUseSkill, Bad.CanNotUseSkill), Ailment(CanNotUseTactics, Bad.CanNotUseTactics, Icon.CanNotUseTactics),
        Ailment(CanNotUseHealBp, Bad.CanNotUseHealBp, Icon.CanNotUseHealBp),
        ShownBad(AttackRecastSpeedDown), ShownBad(GvgPointDown), ShownBad(RaiseBpCost, Icon.RaiseBpCost), ShownBad(RaiseTpCost, Icon.RaiseTpCost),
        ShownBad(StopCombo, Icon.StopCombo), ShownBad(CanNotCoreAssult, Icon.CanNotCoreAssult),
        ShownBad(ExtendRecoverTime, Icon.ExtendRecoverTime), ShownBad(CoreDefenseDown, Icon.CoreDefenseDown),

        Marker(EnemyAction_Revenge, (id, values, type, time) => new StatusEffect_EnemyActionRevenge(id, values, type, time)),
        Marker(EnemyAction_Turn, (id, values, type, time) => new StatusEffect_EnemyActionTurn(id, values, type, time)),
        Marker(EnemyAction_Mirror, (id, values, type, time) => new StatusEffect_EnemyActionMirror(id, values, type, time)),
        Marker(EnemyAction_NextTurn, (id, values, type, time) => new StatusEffect_EnemyActionNextTurn(id, values, type, time)),
    }.ToDictionary(info => info.Id);

    private static ArtEffectInfo Revoke(EArtEffectId id) => new(id, EStatusEffectType.None, null);

    private static ArtEffectInfo Up(EArtEffectId id, Action<Rates, float> apply) =>
        new(id, EStatusEffectType.StatusUp, (_, values, type, time) => new StatusEffect_UpDown(id, values[0], type, time, apply));

    /// <summary>The value that the action gets is negative already.</summary>
    private static ArtEffectInfo Down(EArtEffectId id, Icon icon, Action<Rates, float> apply) =>
        new(id, EStatusEffectType.StatusDown, (_, values, type, time) => new StatusEffect_UpDown(id, values[0], type, time, apply), icon);

    private static ArtEffectInfo Good(EArtEffectId id, Action<Traits> apply) =>
        new(id, EStatusEffectType.StatusGood, (_, _, type, time) => new StatusEffect_Good(id, [], type, time, (to, _) => apply(to)));

    private static ArtEffectInfo Good(EArtEffectId id, Action<Traits, float> apply, Icon? icon = null)
    {
        return new(id, EStatusEffectType.StatusGood, Create, icon);
        StatusEffectBase Create(EArtEffectId _, float[] values, EEnableType type, float time) =>
            new StatusEffect_Good(id, [values[0]], type, time, (to, kept) => apply(to, kept[0]));
    }

    private static ArtEffectInfo Values(EArtEffectId id, Icon icon, Action<Traits, float[]> apply) =>
        new(id, EStatusEffectType.StatusGood, (_, values, type, time) => new StatusEffect_Good(id, values, type, time, apply), icon);

    private static ArtEffectInfo Enchant(EArtEffectId id, Bad ailment) =>
        Values(id, (Icon)id, (to, values) => to._EnchantList.Add(ailment, new Traits.EnchantEffectValue(values)));

    private static ArtEffectInfo Ailment(EArtEffectId id, Bad ailment, Icon? icon = null) =>
        new(id, EStatusEffectType.StatusBad, (_, values, _, _) => StatusBadCreator.Create(ailment, values[0]), icon);

    private static ArtEffectInfo Shown(EArtEffectId id, Icon? icon = null) => new(id, EStatusEffectType.StatusGood, null, icon);

    private static ArtEffectInfo ShownBad(EArtEffectId id, Icon? icon = null) => new(id, EStatusEffectType.StatusBad, null, icon);

    private static ArtEffectInfo Marker(EArtEffectId id, CreateFunction create) =>
        new(id, EStatusEffectType.StatusGood, create, Icon.None);

    private static ArtEffectInfo OnAttackCount(EArtEffectId id, EArtEffectId invoked) =>
        Marker(id, (_, values, type, time) => new StatusEffect_InvokeOnAttackCount(id, values, type, time, invoked));

    private static ArtEffectInfo OnRestHp(EArtEffectId id, EArtEffectId invoked) =>
        Marker(id, (_, values, type, time) => new StatusEffect_InvokeOnRestHp(id, values, type, time, invoked));

    private static ArtEffectInfo ArtOnDead(EArtEffectId id, EArtEffectId invoked) =>
        Marker(id, (_, values, type, time) => new StatusEffect_InvokeArtOnDead(id, values, type, time, invoked));

    private static ArtEffectInfo BadOnDead(EArtEffectId id, Bad ailment) =>
        Marker(id, (_, values, type, time) => new StatusEffect_InvokeStatusBadOnDead(id, values, type, time, ailment));
}
