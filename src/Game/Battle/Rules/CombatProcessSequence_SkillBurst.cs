/*
 * Sorts the skill's arts in the constructor into one damage art and two lists, for the defender's
 * and the attacker's side, and works through them in that order. The damage step returns the
 * fallen, whom the later arts skip and for whom rewards are given after those arts. All steps
 * write into the one ResultData, and its damage goes to the shared ResultCache last. Subclasses
 * set the strength through GetSkillEffectRate and the kind of action through TriggerType.
 */
using System.Diagnostics.CodeAnalysis;
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A skill or burst: first its damage, then every other art on those who still stand.</summary>
public abstract partial class CombatProcessSequence_SkillBurst : CombatProcessSequence_Attack
{
    /// <summary>
    /// The position carries the meaning: neutral, up, down, high up, high down. Entries must keep
    /// this order.
    /// </summary>
    private static readonly float[] sForceDamageRate =
    [
        1,
        BattleFormulas.ForceUpSkillBurstAttackDamageRate,
        BattleFormulas.ForceDownSkillBurstAttackDamageRate,
        BattleFormulas.ForceHighUpSkillBurstAttackDamageRate,
        BattleFormulas.ForceHighDownSkillBurstAttackDamageRate,
    ];

    private readonly List<Art> mDefenderArtList = [];
    private readonly List<Art> mAttackerArtList = [];

    protected CombatProcessSequence_SkillBurst(Arguments arguments)
        : base(arguments.BaseArguments)
    {
        for (int i = 0; i < arguments.Skill.ArtCount; i++)
        {
            var art = arguments.Skill.GetArt(i);
            // The verb is tested before the side, so a damage art never lands in a list, whomever
            // it targets. Only one is kept, the last in the skill's order. An art whose side is
            // not Ally counts as one for the defenders.
            if (art.VerbCode == EVerbCode.Damage)
                DamageArt = art;
            else if (RoleTypeUtility.GetTargetSide(art.TargetTypeId.TargetRoleType) == ETargetSide.Ally)
                mAttackerArtList.Add(art);
            else
                mDefenderArtList.Add(art);
        }
    }

    /// <summary>The art that hits; a skill may have none.</summary>
    public Art? DamageArt { get; }

    protected override float[] ForceDamageRate => sForceDamageRate;

    /// <summary>The kind of action that a defeat counts for.</summary>
    protected virtual EBattleTriggerType TriggerType => EBattleTriggerType.ActiveSkill;

    /// <summary>
    /// Created at first use and then kept, so the virtual factory does not run inside the
    /// constructor, before a subclass has finished its own.
    /// </summary>
    private CombatResultData_SkillBurst ResultData => field ??= CreateCombatResultData_Skillburst(Attacker, Defender);

    protected internal override CombatResultDataBase ExecuteInternal()
    {
        var fallen = Process_IsExistDamageArt() ? ProcessBlock_Damage(DamageArt) : [];
        float effectRate = GetSkillEffectRate(Attacker);
        foreach (var art in mDefenderArtList)
            ProcessBlock_Buff(art, ResultData.DefenderResultDataList, fallen, effectRate);
        foreach (var art in mAttackerArtList)
            ProcessBlock_Buff(art, ResultData.AttackerResultDataList, fallen, effectRate);
        // Rewards wait until all arts are done, and the damage enters the cache after them.
        foreach (var target in fallen)
            Process_GainReward(Attacker, target);
        foreach (var hit in ResultData.DamageResultDataList)
            ResultCache.ApplyDamageResultData(hit);
        return ResultData;
    }

    /// <summary>
    /// The attribute tells the compiler that DamageArt is not null after a true result, which the
    /// call in ExecuteInternal relies on.
    /// </summary>
    [MemberNotNullWhen(true, nameof(DamageArt))]
    public bool Process_IsExistDamageArt() => DamageArt != null;

    public bool Process_IsExistDefenderArt() => mDefenderArtList.Count > 0;

    public bool Process_IsExistAttackerArt() => mAttackerArtList.Count > 0;

    /// <summary>A hook that nothing calls by itself.</summary>
    protected virtual void Process_SkillBegin() { }

    protected virtual CombatResultData_SkillBurst CreateCombatResultData_Skillburst(
        BattleCharacter attacker,
        BattleCharacter? defender
    ) => new(attacker, defender);

    /// <summary>How much the attacker's skills are raised, 1 being normal.</summary>
    protected virtual float GetSkillEffectRate(BattleCharacter attacker) => 1;

    protected override float GetForceDamageRate(BattleCharacter attacker, BattleCharacter defender)
    {
        if (!ResultData.GetDamageResultData(defender).IsAlignment)
            return base.GetForceDamageRate(attacker, defender);
        // Returns the difference from the normal rate, not a factor: a constant of 1.5 would give
        // 0.5, and no relation gives 0. The high grades count the same as the plain ones here.
        return ForceRelation(attacker, defender) switch
        {
            DamageType.Up or DamageType.HighUp => BattleFormulas.ForceUpDamageRateOnDamageAlignment - 1,
            DamageType.Down or DamageType.HighDown => BattleFormulas.ForceDownDamageRateOnDamageAlignment - 1,
            _ => 0,
        };
    }

    /// <summary>Hits all targets of the art, then decides about each. Returns those who fall.</summary>
    private List<BattleCharacter> ProcessBlock_Damage(Art art)
    {
        var targets = ServiceLocator
            .Require<TargetFilterBase>()
            .GetTargetList(Attacker, Defender, art.TargetTypeId, out _, false);
        foreach (var target in targets)
        {
            var hit = ResultData.GetDamageResultData(target);
            ResultData.AddDamage(target, ProcessBlock_CalculateSkillBurstDamage(art, hit, target), 1);
            hit.AddParticleEffectAndSoundEffect(art);
        }
        // The predicate does more than filter: it also marks guts and death in the result. It must
        // run exactly once per target, and it starts only after all targets have their damage.
        return targets.FindAll(ProcessBlock_CheckTargetIsDeath);
    }

    private int ProcessBlock_CalculateSkillBurstDamage(Art art, DamageResultData_SkillBurst hit, BattleCharacter target)
    {
        float effectRate = GetSkillEffectRate(Attacker);
        // The art has to fill the entry first, because the fixed damage and the ignored defense
        // are read from it below.
        art.ApplyToDamageResultData(hit, Attacker, effectRate, RandomValue);
        // Fixed damage is returned as it is, without attack, defense, random spread or damage cut.
        if (hit.IsFixDamage)
            return hit.FixDamage;
        float attack = Process_CalculateBuffAttack(
            Attacker,
            Process_CalculateAttackRate(Attacker),
            Process_CalculateAttackRateForForce(Attacker, target),
            Process_CalculateAttackRateForStatusBad(Attacker, target)
        );
        float damage = BattleFormulas.Planner_Calculate_Damage(
            attack,
            Process_CalculateBuffDefense(target),
            1,
            hit.IsIgnoreDefense
        );
        // The art's first effect value is a multiplier beside the skill's own rate. A base damage
        // of 100 with an effect rate of 1.2 and a value of 1.5 gives 180 before the spread and the
        // cut; the fraction is dropped only at the end.
        damage = Process_RandomizeDamage(damage * (effectRate * art.GetEffectValue(0)));
        return (int)(damage * Process_CalculateDamageCut(Attacker, target, hit.DamageEffectRate));
    }

    private bool ProcessBlock_CheckTargetIsDeath(BattleCharacter target)
    {
        var hit = ResultData.GetDamageResultData(target);
        var fate = Process_CheckTargetIsDeath(ResultCache, Attacker, target, hit.Damage, TriggerType);
        if (fate == EFate.Guts)
            hit.UseGuts();
        // The reward is not given here but in ExecuteInternal, which gets the fallen through the
        // true result.
        if (fate == EFate.Dies)
            ResultData.SetIsDead(target);
        return fate == EFate.Dies;
    }

    private void ProcessBlock_Buff(
        Art art,
        OrderedDictionary<BattleCharacter, TargetResultData> results,
        List<BattleCharacter> fallen,
        float effectRate
    )
    {
        var filter = ServiceLocator.Require<TargetFilterBase>();
        // The targets are looked up for each art, so they can differ from those that the damage
        // art hit.
        var targets = filter.GetTargetList(Attacker, Defender, art.TargetTypeId, out var missed, true);
        foreach (var target in targets)
        {
            // The fallen get neither an entry nor a flag for this art.
            if (fallen.Contains(target))
                continue;
            var result = ResultData.CheckAndCreateTargetResultData(results, target);
            result.PushArtSuccessedFlag(Process_Buff(art, result, target, effectRate));
        }
        // Targets that the filter reports as missed are still recorded, with a failure, so the
        // result shows the attempt.
        foreach (var target in missed)
            ResultData.CheckAndCreateTargetResultData(results, target).PushArtSuccessedFlag(false);
    }

    // Arts can be limited to dolls of certain roles. For others they do not even draw.
    private bool Process_Buff(Art art, TargetResultData result, BattleCharacter target, float effectRate)
    {
        if (target is BattleCharacter_Doll doll && !art.TargetTypeId.IsExistRoleType(doll.RoleType))
            return false;
        if (!art.CheckSuccess(Attacker, target, effectRate, RandomValue))
            return false;
        // The effects are attached once the success check has passed, even if applying the art
        // then returns false.
        result.AddParticleEffectAndSoundEffect(art);
        return art.ApplyToTargetResultData(result, Attacker, effectRate);
    }
}
