/*
 * Collects the effects of one skill or burst by character, in three collections: damage, effects
 * on the defending side and effects on the attacking side. Entries are made on demand, so each art
 * can add to a target without preparing it, and several arts on the same target share one entry.
 * Apply runs the two effect collections only; the damage entries are left for whoever shows them.
 */
namespace Vantrel.Battle;

/// <summary>The outcome of a skill or burst: what its damage and its other arts do to each character.</summary>
public class CombatResultData_SkillBurst(BattleCharacter attacker, BattleCharacter? defender) : CombatResultDataBase
{
    public override BattleCharacter Attacker { get; } = attacker;
    public override BattleCharacter? Defender { get; } = defender;
    public override EBattleTriggerType BattleType => EBattleTriggerType.Smash;
    public List<DamageResultData_SkillBurst> DamageResultDataList { get; } = [];

    // In the order in which the arts reached their targets.
    public OrderedDictionary<BattleCharacter, TargetResultData> DefenderResultDataList { get; } = [];
    public OrderedDictionary<BattleCharacter, TargetResultData> AttackerResultDataList { get; } = [];
    /// <summary>
    /// Tells whether an entry exists, not whether it holds any damage: asking GetDamageResultData
    /// for a new target is enough to make this true.
    /// </summary>
    public bool IsEffectDamage => DamageResultDataList.Count > 0;
    public bool IsEffectToDefender => DefenderResultDataList.Count > 0;
    public bool IsEffectToAttacker => AttackerResultDataList.Count > 0;

    /// <summary>
    /// Looks without creating an entry, unlike GetDamageResultData.
    /// </summary>
    public bool IsExistDamageResultData(BattleCharacter target) => DamageResultDataList.Exists(known => known.Target == target);

    public DamageResultData_SkillBurst GetDamageResultData(BattleCharacter target) => CheckAndCreateDamageResultData(target);

    /// <summary>The hit count changes nothing, as a skill shows all of its damage at once.</summary>
    public void AddDamage(BattleCharacter target, int damage, int hitCount) => GetDamageResultData(target).AddDamage(damage);

    /// <summary>
    /// Creates the target's entry if there is none, so a death without damage also counts as a
    /// damage effect.
    /// </summary>
    public void SetIsDead(BattleCharacter target) => GetDamageResultData(target).SetIsDead();

    public TargetResultData GetDefenderResultData(BattleCharacter target) =>
        CheckAndCreateTargetResultData(DefenderResultDataList, target);

    public TargetResultData GetAttackerResultData(BattleCharacter target) =>
        CheckAndCreateTargetResultData(AttackerResultDataList, target);

    public void AddDefenderStatusEffect(BattleCharacter target, StatusEffectBase effect) =>
        GetDefenderResultData(target).AddStatusEffect(effect);

    public void AddAttackerStatusEffect(BattleCharacter target, StatusEffectBase effect) =>
        GetAttackerResultData(target).AddStatusEffect(effect);

    public override void Apply()
    {
        // Effects on the defending side go first. A character found in both collections has both
        // of its entries applied.
        foreach (var result in DefenderResultDataList.Values)
            result.Apply();
        foreach (var result in AttackerResultDataList.Values)
            result.Apply();
    }

    internal DamageResultData_SkillBurst CheckAndCreateDamageResultData(BattleCharacter target)
    {
        // Keeps one entry per target, so damage of 100 and then 50 on the same character ends as a
        // single 150.
        if (DamageResultDataList.Find(known => known.Target == target) is { } found)
            return found;
        var made = new DamageResultData_SkillBurst(Attacker, target);
        DamageResultDataList.Add(made);
        return made;
    }

    /// <summary>
    /// The caller's choice of map decides the side; the same target can have separate entries in
    /// both.
    /// </summary>
    internal TargetResultData CheckAndCreateTargetResultData(
        OrderedDictionary<BattleCharacter, TargetResultData> map,
        BattleCharacter target
    )
    {
        if (map.TryGetValue(target, out var found))
            return found;
        var made = new TargetResultData(Attacker, target, BattleType);
        map.Add(target, made);
        return made;
    }
}
