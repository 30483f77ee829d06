/*
 * Fills one result object step by step, from the draw for success to the burst points. Attack and
 * defense are calculated once, while ignoring the defense, the spread of the damage, drains and
 * ailments are settled for each hit. Drive data is optional: without it, the chain, critical and
 * attribute steps fall back to neutral values. The shared ResultCache receives the damage only
 * after the verdict on the defender, and an attack within a joint blow leaves both to the joint
 * sequence.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>
/// One normal attack: whether it lands, then hit by hit its damage, what it drains and the ailments that it inflicts, and at
/// the end whether the defender stands and what both gain for their bursts.
/// </summary>
public partial class CombatProcessSequence_NormalAttack(CombatProcessSequence_NormalAttack.Arguments arguments)
    : CombatProcessSequence_Attack(arguments.BaseArguments)
{
    public new BattleCharacter Defender => ChosenTarget;

    protected override float[] ForceDamageRate => BattleFormulas.NormalAttackForceRate;

    private DriveResultData? Drive => arguments.DriveResultData;
    private EBattleTriggerType TriggerType => arguments.BaseArguments.BattleTriggerType;

    protected internal override CombatResultDataBase ExecuteInternal()
    {
        var result = CreateResultdata_NormalAttack(Attacker, Defender, TriggerType);
        result.SetResult(Process_CheckSuccessNormalAttack());
        // A miss or a dodge is reported as one hit whose entry carries the mark. The early return
        // also skips the verdict and the burst points of both sides.
        if (result.ResultType != EAttackResultType.Success)
        {
            result.SetHitCount(1);
            if (result.ResultType == EAttackResultType.Fail)
                result.DamageResultDataList[0].SetMiss();
            else
                result.DamageResultDataList[0].SetAvoid();
            return result;
        }
        // Both values are taken before the loop, so nothing that an early hit inflicts changes
        // them for the later hits.
        float attack = ProcessBlock_CalculateBuffAttack();
        float defense = CalculateBuffDefense();
        var drains = Attacker.GetComponent<StatusComponent>().GetGoodStatusEffectList<StatusEffect_Drain>();
        result.SetHitCount(Attacker.GetComponent<NormalAttackComponent>().HitCount);
        for (int hit = 0; hit < result.HitCount; hit++)
        {
            ProcessBlock_CalculateNormalAttackDamage(result, hit, attack, defense);
            // The damage is read back from the result, so drains heal by the recorded whole
            // number. The calculation above must therefore come first.
            int damage = result.DamageResultDataList[hit].Damage;
            Process_CalculateStatusGood(drains, damage, result.AttackerDamageResultDataList[hit]);
            foreach (var ailment in Process_CalculateStatusBad(Attacker, Defender))
            {
                result.AddStatusEffectBad(hit, ailment);
                BattleEvents.Post(new Event_StatusAdded(Attacker, Defender, ailment.ArtEffectId, TriggerType));
            }
        }
        // Within a joint blow this skips not only the verdict but also the reward and the transfer
        // to the cache. Burst points are still gained below.
        if (!arguments.IsPartOfSynchro)
            ProcessBlock_CheckTargetIsDeath(result);
        Process_GainBurstGaugeInternal(result);
        return result;
    }

    protected virtual CombatResultData_NormalAttack CreateResultdata_NormalAttack(
        BattleCharacter attacker,
        BattleCharacter defender,
        EBattleTriggerType battleTriggerType
    ) => new(attacker, defender, battleTriggerType);

    // Hooks that nothing calls by itself.
    protected virtual void Process_AttackBegin() { }

    protected virtual void Process_HitBegin(int hitIndex) { }

    protected virtual void Process_HitEnd() { }

    /// <summary>Only drives that stand for their force gain by it.</summary>
    protected override float GetAttributeRate(BattleCharacter attacker, BattleCharacter defender) =>
        Drive is { DriveType: EDriveType.Attribute } drive ? UpDown(attacker).AttributeRate + drive.AttributeRate : 0;

    // A defender who cannot avoid the attack costs a draw all the same.
    private EAttackResultType Process_CheckSuccessNormalAttack()
    {
        // A failure returns after one draw; the other outcomes use two. Adding, removing or
        // swapping draws shifts the random values for everything after them.
        if (Chance.Draw(RandomValue) < GoodBad(Attacker).AttackFailRate)
            return EAttackResultType.Fail;
        return Chance.Draw(RandomValue) < GoodBad(Defender).AvoidSuccessRate && !GoodBad(Attacker).IsIgnoreAvoid
            ? EAttackResultType.Avoid
            : EAttackResultType.Success;
    }

    private float ProcessBlock_CalculateBuffAttack() =>
        Process_CalculateBuffAttack(
            Attacker,
            Process_CalculateAttackRate(Attacker),
            arguments.DriveBaseRate,
            Process_CalculateAttackRateForDriveChain(),
            Process_CalculateAttackRateForForce(Attacker, Defender),
            Process_CalculateAttackRateForStatusBad(Attacker, Defender)
        );

    private float Process_CalculateAttackRateForDriveChain()
    {
        // ChainRate is a factor with 1 as neutral, and only the part above 1 goes into the sum. A
        // ChainRate of 1.2 and a status bonus of 0.1 give about 0.3. The status bonus needs a
        // drive that uses the chain count and a chain that has already begun.
        float rate = arguments.ChainRate - 1;
        if (Drive is { IsUseChainCount: true } && ResultCache.ChainCount > 0)
            rate += UpDown(Attacker).ChainRate;
        return BattleFormulas.Planner_Calculate_AttackRateForDriveChain(rate);
    }

    private void ProcessBlock_CalculateNormalAttackDamage(
        CombatResultData_NormalAttack result,
        int hit,
        float attack,
        float defense
    )
    {
        // Drawn anew for each hit, so one hit of an attack can pass the defense while the next
        // does not.
        bool isIgnoreDefense = Chance.Draw(RandomValue) < GoodBad(Attacker).IgnoreDefenseSuccessRate;
        float damage = Process_RandomizeDamage(
            BattleFormulas.Planner_Calculate_Damage(attack, defense, result.HitCount, isIgnoreDefense)
        );
        float criticalRate = 1;
        // No draw happens here: the drive already carries the decision, and it holds for all hits.
        // An attack without a drive is never critical and keeps the rate 1. The event is posted
        // once per hit.
        if (Drive is { IsCritical: true })
        {
            result.SetCritical(hit);
            criticalRate = BattleFormulas.Planner_Calculate_NormalAttack_CriticalDamageRate(UpDown(Attacker).CriticalRate);
            BattleEvents.Post(new Event_TriggeredCritical(Attacker, Defender, TriggerType));
        }
        damage *= criticalRate * Process_CalculateDamageCut(Attacker, Defender, 0);
        // The cast drops the fraction of each hit. A damage of 100 with a critical rate of 1.5 and
        // a cut factor of 0.85 comes to 127.5 and is stored as 127.
        result.AddDamage(Defender, (int)damage, hit);
        if (isIgnoreDefense)
            result.SetIsIgnoreDefense(hit);
    }

    private void Process_CalculateStatusGood(List<StatusEffect_Drain> drains, int damage, DamageResultData_Attacker healed)
    {
        // Each drain draws and rounds down by itself. At 50 damage, two successful drains with a
        // rate of 0.25 add 12 each, 24 together and not 25.
        foreach (var drain in drains)
            if (Chance.Draw(RandomValue) < drain.DrainSuccessRate)
                healed.AddHealHp((int)(damage * drain.DrainHpRate));
    }

    private void ProcessBlock_CheckTargetIsDeath(CombatResultData_NormalAttack result)
    {
        // The hits are judged by their sum: three hits of 30 are checked once as 90, so no hit is
        // cut off because an earlier one would have sufficed.
        int damage = 0;
        foreach (var hit in result.DamageResultDataList)
            damage += hit.Damage;
        var fate = Process_CheckTargetIsDeath(ResultCache, Attacker, Defender, damage, TriggerType);
        if (fate == EFate.Guts)
            result.UseGuts();
        if (fate == EFate.Dies)
        {
            result.SetIsDead();
            Process_GainReward(Attacker, Defender);
        }
        // The check above gets the cache and the new damage as separate arguments, so the hits
        // enter the cache only after it.
        foreach (var hit in result.DamageResultDataList)
            ResultCache.ApplyDamageResultData(hit);
    }

    private void Process_GainBurstGaugeInternal(CombatResultData_NormalAttack result)
    {
        // Characters without a burst gauge gain nothing, and each side is checked by itself. The
        // attacker's points come from the drive's SmashPoint or from SetAttackerBurstPoint, and
        // are 0 otherwise.
        if (Attacker.FindComponent<BurstPointComponent>() != null)
            result.AddAttackerBurstPoint(arguments.AttackerBurstPoint);
        if (Defender.FindComponent<BurstPointComponent>() is not { } gauge)
            return;
        // The extra rate applies only if the attacker's force has the advantage. With a rate of 0
        // the defender's points are still calculated, from the gauge's own correction.
        float rate = IsAdvantaged(Attacker, Defender) ? GoodBad(Defender).BurstGaugeUpRateWhenReceiptWeakForce : 0;
        if (rate > 0)
            result.SetBurstGaugeUpWhenWeakForce();
        result.AddDefenderBurstPoint((int)BattleFormulas.Planner_Calculate_DefenderBurstPoint(gauge.BurstCorrection, rate));
    }
}
