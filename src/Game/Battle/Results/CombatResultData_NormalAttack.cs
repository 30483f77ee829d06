/*
 * Records one attack on one target while it is being calculated, with one entry per hit for the
 * damage and one for the attacker's healing. SetHitCount has to come first, since it creates the
 * entries that the methods taking a hit index write to. Outcome, death and burst points are kept
 * for the attack as a whole. Apply later hands the ailments and burst points to the characters,
 * but leaves their HP alone.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Whether a normal attack landed.</summary>
public enum EAttackResultType
{
    /// <summary>
    /// The value of ResultType until SetResult is called.
    /// </summary>
    None,
    Success,

    /// <summary>The attacker missed.</summary>
    Fail,

    /// <summary>The defender stepped aside.</summary>
    Avoid,
    /// <summary>
    /// No outcome: standing last, it equals the number of values before it, which is 4. It keeps
    /// that meaning only if new outcomes are put above it.
    /// </summary>
    Number,
}

/// <summary>The outcome of one normal attack on one target, hit by hit.</summary>
public class CombatResultData_NormalAttack(BattleCharacter attacker, BattleCharacter defender, EBattleTriggerType battleType)
    : CombatResultDataBase
{
    public override BattleCharacter Attacker { get; } = attacker;
    public override BattleCharacter Defender { get; } = defender;
    public override EBattleTriggerType BattleType => battleType;
    public EForceType AttackerForceType { get; } = attacker.ForceType;

    /// <summary>How the attacker's force stands to the defender's, as a <see cref="DamageType"/>.</summary>
    public int ForceResult { get; } = DamageType.GetDamageType(attacker.ForceType, defender.ForceType);
    public EAttackResultType ResultType { get; private set; }
    public DamageResultData_NormalAttack[] DamageResultDataList { get; private set; } = [];

    /// <summary>How each hit heals the attacker.</summary>
    public DamageResultData_Attacker[] AttackerDamageResultDataList { get; private set; } = [];
    public int AttackerBurstPoint { get; private set; }
    public int DefenderBurstPoint { get; private set; }
    public bool IsDead { get; private set; }

    public int HitCount => DamageResultDataList.Length;

    public void SetHitCount(int hitCount)
    {
        // Replaces both arrays, so damage, healing and flags from before are lost.
        DamageResultDataList = new DamageResultData_NormalAttack[hitCount];
        AttackerDamageResultDataList = new DamageResultData_Attacker[hitCount];
        for (int i = 0; i < hitCount; i++)
        {
            DamageResultDataList[i] = new(Attacker, Defender, BattleType);
            DamageResultDataList[i].AddParticleEffectAndSoundEffectForNormalAttack();
            // The attacker is also the target here, because this entry holds what the hit gives
            // back to him.
            AttackerDamageResultDataList[i] = new(Attacker, Attacker, EBattleTriggerType.Empty);
        }
    }

    public void AddDamage(int damage, int hitIndex) => DamageResultDataList[hitIndex].AddDamage(damage);

    /// <summary>Every hit strikes the one defender of the attack, whoever is named.</summary>
    public void AddDamage(BattleCharacter defender, int damage, int hitIndex) => AddDamage(damage, hitIndex);

    public void SetCritical(int hitIndex) => DamageResultDataList[hitIndex].SetIsCritical();

    public void SetIsIgnoreDefense(int hitIndex) => DamageResultDataList[hitIndex].SetIsIgnoreDefense();

    public void AddStatusEffectBad(int hitIndex, StatusEffectBadBase statusEffectBad) =>
        DamageResultDataList[hitIndex].AddStatusEffect(statusEffectBad);

    public void SetResult(EAttackResultType resultType) => ResultType = resultType;

    public void SetIsDead() => IsDead = true;

    public void AddAttackerBurstPoint(int point) => AttackerBurstPoint += point;

    public void AddDefenderBurstPoint(int point) => DefenderBurstPoint += point;

    /// <summary>
    /// Marks the last hit only, so the message about it appears when that hit is shown. Needs at
    /// least one hit, as does UseGuts.
    /// </summary>
    public void SetBurstGaugeUpWhenWeakForce() => DamageResultDataList[^1].SetBurstGaugeUpWhenWeakForce();

    /// <summary>The defender survives the attack; its last hit uses up what saved it.</summary>
    public void UseGuts()
    {
        // Each hit is shown by itself, and DamageResultDataApplyer holds damage to HP minus 1 only
        // where IsGuts is set. With 50 HP and two hits of 30, the first takes 30 and the second
        // 19, which leaves 1. Marking the use on the last hit alone spends guts once.
        foreach (var hit in DamageResultDataList)
            hit.SetGuts();
        DamageResultDataList[^1].UseGuts();
    }

    public override void Apply()
    {
        foreach (var hit in DamageResultDataList)
            hit.ApplyStatusEffects();
        // Burst points are added even if the target has fallen, whereas ApplyStatusEffects skips
        // the fallen.
        Attacker.GetComponent<BurstPointComponent>().BurstPoint += AttackerBurstPoint;
        Defender.GetComponent<BurstPointComponent>().BurstPoint += DefenderBurstPoint;
    }
}
