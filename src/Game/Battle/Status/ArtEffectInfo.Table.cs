/*
 * Lists the art effects in a dictionary by id, which GetInfo reads for icons, status types and
 * creation. Each row comes from a helper that sets these three, so the choice of helper decides
 * how the effect behaves. CreateStatusEffect finds the row and runs its function with the caller's
 * values; rows made by Revoke, Shown or ShownBad have no function, so their icon and type can be
 * read but creation returns null. Rows that invoke something on attack count, remaining HP or
 * death name another effect or an ailment, which is described by a row of its own.
 */
using Vantrel.Records;
using static Vantrel.Records.EArtEffectId;
using Bad = Vantrel.Battle.EStatusBadType;
using Icon = Vantrel.Battle.EArtEffectDisplayId;
using Rate = Vantrel.Battle.StatusEffectUpDownParameter.Rate;
using Traits = Vantrel.Battle.StatusEffectGoodBadParameter;

namespace Vantrel.Battle;

public partial class ArtEffectInfo
{
    /// <summary>
    /// Filled once, when the class is first initialized. Each id may have only one row:
    /// ToDictionary throws on a duplicate, and the failed initialization then breaks every lookup,
    /// not just that of the doubled id. The order of the rows has no effect on lookups. In the Good
    /// rows the operator matters: with += several effects add up, so two DamageCut effects of 0.1
    /// and 0.2 raise the rate by 0.3, while with = the last one applied wins, so IgnoreDefense at
    /// 0.3 and then 0.5 leaves 0.5. An ailment row also needs an entry in StatusBadCreator, or
    /// nothing is created.
    /// </summary>
    private static readonly Dictionary<EArtEffectId, ArtEffectInfo> sDictionary = new ArtEffectInfo[]
    {
        Revoke(RevokeStatusDown),
        Revoke(RevokeStatusBad),
        Revoke(RevokeStatusUp),
        Revoke(RevokeStatusGood),
        Up(AttackRateUp, Rate.Attack),
        Up(DefenseRateUp, Rate.Defense),
        Up(SkillRateUp, Rate.Skill),
        Up(BurstRateUp, Rate.Burst),
        Up(ForceUp, Rate.Force),
        Up(ChainUp, Rate.Chain),
        Up(HealUp, Rate.Heal),
        Up(GuardUp, Rate.Guard),
        Up(AttributeUp, Rate.Attribute),
        Up(CriticalUp, Rate.Critical),
        // A lowering shares the icon of its raising, so that both can be set off against each other.
        Down(AttackRateDown, Icon.Attack, Rate.Attack),
        Down(DefenseRateDown, Icon.Defense, Rate.Defense),
        Down(SkillRateDown, Icon.Skill, Rate.Skill),
        Down(BurstRateDown, Icon.Burst, Rate.Burst),
        Good(IgnoreDefense, (to, value) => to.IgnoreDefenseSuccessRate = value),
        Good(IgnoreAvoid, to => to.IsIgnoreAvoid = true),
        Good(DamageUp, (to, value) => to.AddDamageUp(value)),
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
        Enchant(EnchantSleep, Bad.Sleep),
        Enchant(EnchantSleepHigh, Bad.SleepHigh),
        Enchant(EnchantPoison, Bad.Poison),
        Enchant(EnchantPoisonHigh, Bad.PoisonHigh),
        Enchant(EnchantWeakAbnormal, Bad.WeakAbnormal),
        Enchant(EnchantWeakDamage, Bad.WeakDamage),
        Enchant(EnchantDark, Bad.Dark),
        Enchant(EnchantDarkHigh, Bad.DarkHigh),
        Enchant(EnchantCanNotUseSkill, Bad.CanNotUseSkill),
        Draining(Drain, StatusEffect_Drain.EType.Drain),
        Draining(DrainHigh, StatusEffect_Drain.EType.DrainHigh),
        Values(
            Protect,
            (Icon)Protect,
            (to, values) =>
            {
                // Protect needs two numbers, so its order of values is fixed: the first is the
                // chance to protect, the second the damage cut while protecting. Both are added to
                // what other effects have already put there. Two Protect effects with [0.3, 0.1]
                // and [0.2, 0.2] raise the success rate by 0.5 and the cut by 0.3. No upper limit
                // is applied at this point, so the success rate can pass 1 when enough effects are
                // stacked.
                to.ProtectSuccessRate += values[0];
                // A list with one value would fail here, after the success rate has already been
                // raised, so data for Protect must bring both numbers. The two SpecialAttack rows
                // below also read a second value, but as a key instead of an amount: with [0.5,
                // 12] they pass 12 and 0.5 to Traits.Add, for enemy id or ethnic type 12. The cast
                // to int drops any fraction, and since a float holds whole numbers exactly only up
                // to 16,777,216, larger ids could change on the way.
                to.DamageCutRateOnProtect += values[1];
            }
        ),
        Values(
            SpecialAttackByEnemyId,
            Icon.SpecialAttack,
            (to, values) => Traits.Add(to.AttackUpByEnemyId, (int)values[1], values[0])
        ),
        Values(
            SpecialAttackByEthnicType,
            Icon.SpecialAttack,
            (to, values) => Traits.Add(to.AttackUpByEthnicType, (int)values[1], values[0])
        ),
        // Guild battles only show these; their server works them out.
        Shown(DamageUpWhenCoreAttack),
        Shown(AttackRecastSpeedUp),
        Shown(GvgPointUp),
        Shown(CoreAssultSuccessUp),
        Shown(AutoRecovery),
        Shown(ReduceBpCost),
        Shown(ReduceTpCost),
        Shown(ChainPower),
        Shown(CoreDefenseUp, Icon.CoreDefenseUp),
        Shown(DamageUpButAttackSuccessDown, Icon.DamageUpButAttackSuccessDown),
        Shown(AttackUpButConsumeHp, Icon.AttackUpButConsumeHp),
        Shown(DamageUpButCanNotCoreAssult, Icon.DamageUpButCanNotCoreAssult),
        Shown(AttackDefenseUpOnDeadNumber, Icon.AttackDefenseUpOnDeadNumber),
        Shown(AttackDefenseUpOnAliveNumber, Icon.AttackDefenseUpOnAliveNumber),
        Shown(AttackDefenseUpOnBadStatusNumber, Icon.AttackDefenseUpOnBadStatusNumber),
        Shown(AttackDefenseUpOnRevokeStatusNumber, Icon.AttackDefenseUpOnRevokeStatusNumber),
        Shown(KillPointUp, Icon.KillPointUp),
        OnAttackCount(InvokeAttackRateUpOnAttackCount, AttackRateUp),
        OnAttackCount(InvokeSkillRateUpOnAttackCount, SkillRateUp),
        OnAttackCount(InvokeBurstRateUpOnAttackCount, BurstRateUp),
        OnAttackCount(InvokeForceUpOnAttackCount, ForceUp),
        OnAttackCount(InvokeChainUpOnAttackCount, ChainUp),
        OnAttackCount(InvokeHealUpOnAttackCount, HealUp),
        OnRestHp(InvokeAvoidOnRestHp, Avoid),
        OnRestHp(InvokeAutoHealOnRestHp, AutoHeal),
        OnRestHp(InvokeBurstGaugeUpOnRestHp, BurstGaugeUp),
        OnRestHp(InvokeDamageUpOnRestHp, DamageUp),
        OnRestHp(InvokeBurstGaugeUpWhenReceiptWeakForceOnRestHp, BurstGaugeUpWhenReceiptWeakForce),
        Marker(
            InvokeDamageUpOnMaxHp,
            (id, values, type, time) => new StatusEffect_InvokeOnMaxHp(id, values, type, time, DamageUp)
        ),
        ArtOnDead(InvokeAttackRateUpOnDead, AttackRateUp),
        ArtOnDead(InvokeDefenseRateUpOnDead, DefenseRateUp),
        ArtOnDead(InvokeAttackRateDownOnDead, AttackRateDown),
        ArtOnDead(InvokeDefenseRateDownOnDead, DefenseRateDown),
        Marker(
            InvokeBurstGaugeUpOnDead,
            (id, values, type, time) => new StatusEffect_InvokeBurstGaugeUpOnDead(id, values, type, time)
        ),
        Marker(
            InvokeSkillCountOnDead,
            (id, values, type, time) => new StatusEffect_InvokeSkillCountUpOnDead(id, values, type, time)
        ),
        BadOnDead(InvokePoisonOnDead, Bad.Poison),
        BadOnDead(InvokeSleepOnDead, Bad.Sleep),
        BadOnDead(InvokeDarkOnDead, Bad.Dark),
        Ailment(Sleep, Bad.Sleep),
        Ailment(SleepHigh, Bad.SleepHigh),
        Ailment(Poison, Bad.Poison),
        Ailment(PoisonHigh, Bad.PoisonHigh),
        Ailment(WeakAbnormal, Bad.WeakAbnormal),
        Ailment(WeakDamage, Bad.WeakDamage),
        Ailment(Dark, Bad.Dark),
        Ailment(DarkHigh, Bad.DarkHigh),
        Ailment(CanNotUseSkill, Bad.CanNotUseSkill),
        Ailment(CanNotUseTactics, Bad.CanNotUseTactics, Icon.CanNotUseTactics),
        Ailment(CanNotUseHealBp, Bad.CanNotUseHealBp, Icon.CanNotUseHealBp),
        ShownBad(AttackRecastSpeedDown),
        ShownBad(GvgPointDown),
        ShownBad(RaiseBpCost, Icon.RaiseBpCost),
        ShownBad(RaiseTpCost, Icon.RaiseTpCost),
        ShownBad(StopCombo, Icon.StopCombo),
        ShownBad(CanNotCoreAssult, Icon.CanNotCoreAssult),
        ShownBad(ExtendRecoverTime, Icon.ExtendRecoverTime),
        ShownBad(CoreDefenseDown, Icon.CoreDefenseDown),
        Marker(EnemyAction_Revenge, (id, values, type, time) => new StatusEffect_EnemyActionRevenge(id, values, type, time)),
        Marker(EnemyAction_Turn, (id, values, type, time) => new StatusEffect_EnemyActionTurn(id, values, type, time)),
        Marker(EnemyAction_Mirror, (id, values, type, time) => new StatusEffect_EnemyActionMirror(id, values, type, time)),
        Marker(EnemyAction_NextTurn, (id, values, type, time) => new StatusEffect_EnemyActionNextTurn(id, values, type, time)),
    }.ToDictionary(info => info.Id);
}
