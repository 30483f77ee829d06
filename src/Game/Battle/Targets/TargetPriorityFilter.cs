/*
 * Decides which candidates an art's priority admits and which single one it prefers. Each priority
 * maps to a rule made of a value, a direction and an optional condition. CheckTarget only filters
 * by the condition, while GetCharacter also ranks by the value. TargetPriorityType tells whether
 * GetCharacter takes the very best or draws among the best few.
 */
using Vantrel.Records;
using Type = Vantrel.Records.ETargetPriorityType;

namespace Vantrel.Battle;

/// <summary>Ranks candidates by the priority of an art.</summary>
public static class TargetPriorityFilter
{
    /// <summary>
    /// The flag says which end wins: true prefers the highest value, false the lowest. A type
    /// without an entry falls back to sNoPreference.
    /// </summary>
    private static readonly Dictionary<Type, ComparePriority> sComparePriorities = new()
    {
        [Type.GreaterAttackPoint] = new(GetPriorityValue_Attack, true),
        [Type.LessAttackPoint] = new(GetPriorityValue_Attack, false),
        [Type.GreaterDefencePoint] = new(GetPriorityValue_Defense, true),
        [Type.LessDefencePoint] = new(GetPriorityValue_Defense, false),
        [Type.GreaterHp] = new(one => Hp(one).Hp, true),
        [Type.LessHp] = new(one => Hp(one).Hp, false),
        [Type.GreaterDamage] = new(GetPriorityValue_Damage, true),
        [Type.LessDamage] = new(GetPriorityValue_Damage, false),
        [Type.GreaterMaxHp] = new(one => Hp(one).MaxHp, true),
        [Type.LessMaxHp] = new(one => Hp(one).MaxHp, false),
        [Type.GreaterStatusBad] = ThoseWith(GetPriorityValue_StatusBad, true),
        [Type.LessStatusBad] = ThoseWith(GetPriorityValue_StatusBad, false),
        [Type.GreaterStatusUp] = ThoseWith(GetPriorityValue_StatusUp, true),
        [Type.LessStatusUp] = ThoseWith(GetPriorityValue_StatusUp, false),
        [Type.GreaterStatusDown] = ThoseWith(GetPriorityValue_StatusDown, true),
        [Type.LessStatusDown] = ThoseWith(GetPriorityValue_StatusDown, false),
        [Type.GreaterDamageAndCanHeal] = new(GetPriorityValue_Damage, true, CheckCanHealAndHasDamage),
        [Type.LessDamageAndCanHeal] = new(GetPriorityValue_Damage, false, CheckCanHealAndHasDamage),
        [Type.GreaterMaxHpAndCanHeal] = new(one => Hp(one).MaxHp, true, CheckCanHealAndHasDamage),
        [Type.LessMaxHpAndCanHeal] = new(one => Hp(one).MaxHp, false, CheckCanHealAndHasDamage),
        [Type.GreaterStatusGood] = ThoseWith(GetPriorityValue_StatusGood, true),
        [Type.LessStatusGood] = ThoseWith(GetPriorityValue_StatusGood, false),
        [Type.TotalGreaterAttackPoint] = new(GetPriorityValue_TotalAttackPoint, true),
        [Type.TotalLessAttackPoint] = new(GetPriorityValue_TotalAttackPoint, false),
        [Type.TotalGreaterDefencePoint] = new(GetPriorityValue_TotalDefencePoint, true),
        [Type.TotalLessDefencePoint] = new(GetPriorityValue_TotalDefencePoint, false),
        [Type.TotalGreaterHp] = new(one => Hp(one).MaxHp, true),
        [Type.TotalLessHp] = new(one => Hp(one).MaxHp, false),
        [Type.GreaterScore] = new(one => one.GetComponent<BattleScoreComponent>().Score, true),
        [Type.LessScore] = new(one => one.GetComponent<BattleScoreComponent>().Score, false),
    };

    /// <summary>
    /// Everyone gets the same value and there is no condition, so the strict comparison in
    /// GetLimitCharacter never replaces the first candidate.
    /// </summary>
    private static readonly ComparePriority sNoPreference = new(_ => 0, true);

    /// <summary>The candidates that the priority admits at all.</summary>
    public static List<BattleCharacter> CheckTarget(Type type, List<BattleCharacter> list) =>
        list.FindAll(GetComparePriority(type).CheckTarget);

    /// <summary>The one candidate that the priority picks, if there is any.</summary>
    public static BattleCharacter? GetCharacter(Type type, List<BattleCharacter> list) =>
        TargetPriorityType.GetActionCode(type) == ETargetActionCode.Random
            ? GetRandomLimitedCharacter(GetComparePriority(type), list, TargetPriorityType.GetRangeValue(type))
            : GetLimitCharacter(GetComparePriority(type), list);

    /// <summary>
    /// The same value both ranks and admits, so characters with none of the counted effects are
    /// left out. With counts 0, 2 and 1, CheckTarget keeps 2 and 1, and a rule for the lowest then
    /// picks 1 and not 0.
    /// </summary>
    private static ComparePriority ThoseWith(Func<BattleCharacter, float> value, bool isGreater) =>
        new(value, isGreater, one => value(one) > 0);

    /// <summary>Priorities that rank nothing admit everyone and pick the first.</summary>
    private static ComparePriority GetComparePriority(Type type) => sComparePriorities.GetValueOrDefault(type, sNoPreference);

    // The first candidate stands even when the priority does not admit it, so that there is always a target.
    private static BattleCharacter? GetLimitCharacter(ComparePriority rule, List<BattleCharacter> list)
    {
        if (list.Count == 0)
            return null;
        var best = list[0];
        float bestValue = rule.GetPriority(best);
        for (int i = 1; i < list.Count; i++)
        {
            if (!rule.CheckTarget(list[i]))
                continue;
            float value = rule.GetPriority(list[i]);
            // The comparison is strict, so ties go to the earlier candidate: for the highest of
            // 30, 50 and 50 the second one wins.
            if (rule.IsGreater ? value > bestValue : value < bestValue)
            {
                best = list[i];
                bestValue = value;
            }
        }
        return best;
    }

    /// <summary>
    /// Unlike GetLimitCharacter, this returns null when the priority admits nobody, even if the
    /// list has candidates.
    /// </summary>
    private static BattleCharacter? GetRandomLimitedCharacter(ComparePriority rule, List<BattleCharacter> list, int range)
    {
        var admitted = list.Where(rule.CheckTarget);
        // Both sorts are stable, so candidates of equal value keep their list order, which decides
        // who still falls within the range.
        var ranked = rule.IsGreater ? admitted.OrderByDescending(rule.GetPriority) : admitted.OrderBy(rule.GetPriority);
        // Fewer admitted than the range simply means a smaller draw: with a range of 5, eight
        // admitted leave the best five, and three leave all three.
        BattleCharacter[] best = [.. ranked.Take(range)];
        // The draw uses the random source of the battle rules and gives each of the best the same
        // standing, whatever its rank. With nobody to choose from, no number is drawn.
        return best.Length == 0 ? null : best[BattleManager.Instance.RulesRandom.Int(0, best.Length)];
    }

    /// <summary>
    /// Attack after its buff rate. The cast applies to the whole product and cuts the fraction, so
    /// 101 at a rate of 1.5 counts as 151, and values that differ only in the fraction tie.
    /// </summary>
    private static float GetPriorityValue_Attack(BattleCharacter one) =>
        (int)(
            one.GetComponent<AttackableComponent>().AtkPoint
            * BattleFormulas.Planner_Calculate_AttackBuffRate(Effects(one).UpDownParameter.AttackRate)
        );

    /// <summary>
    /// Cut to a whole number after the buff rate, as for attack.
    /// </summary>
    private static float GetPriorityValue_Defense(BattleCharacter one) =>
        (int)(Hp(one).DefPoint * BattleFormulas.Planner_Calculate_DefenseBuffRate(Effects(one).UpDownParameter.DefenseRate));

    /// <summary>
    /// Hit points missing from the maximum: 70 left of 100 gives 30, and full health gives 0.
    /// </summary>
    private static float GetPriorityValue_Damage(BattleCharacter one) => Hp(one).MaxHp - Hp(one).Hp;

    private static float GetPriorityValue_StatusBad(BattleCharacter one) =>
        one.GetComponent<StatusComponent>().GetBadStatusCount();

    private static float GetPriorityValue_StatusUp(BattleCharacter one) => one.GetComponent<StatusComponent>().GetUpStatusCount();

    private static float GetPriorityValue_StatusDown(BattleCharacter one) =>
        one.GetComponent<StatusComponent>().GetDownStatusCount();

    private static float GetPriorityValue_StatusGood(BattleCharacter one) =>
        one.GetComponent<StatusComponent>().GetGoodStatusCount();

    /// <summary>
    /// Adds up the plain points of the characters in SlaveList, without the buff rate that
    /// GetPriorityValue_Attack applies. An empty list gives 0.
    /// </summary>
    private static float GetPriorityValue_TotalAttackPoint(BattleCharacter one) =>
        one.SlaveList.Sum(doll => doll.GetComponent<AttackableComponent>().AtkPoint);

    /// <summary>
    /// Sums over SlaveList in the same way, again without buff rates.
    /// </summary>
    private static float GetPriorityValue_TotalDefencePoint(BattleCharacter one) => one.SlaveList.Sum(doll => Hp(doll).DefPoint);

    /// <summary>
    /// Both conditions must hold, so a priority that ranks by maximum hit points still passes over
    /// characters at full health and those that cannot be healed.
    /// </summary>
    private static bool CheckCanHealAndHasDamage(BattleCharacter one) =>
        !Effects(one).GoodBadParameter.CanNotHeal && GetPriorityValue_Damage(one) > 0;

    private static DamageableComponent Hp(BattleCharacter one) => one.GetComponent<DamageableComponent>();

    private static StatusEffectParameter Effects(BattleCharacter one) =>
        one.GetComponent<StatusComponent>().GetEffectedParameter();

    /// <summary>One rule: the value it compares, which end of it wins, and whom it admits.</summary>
    private sealed record ComparePriority(
        Func<BattleCharacter, float> GetPriority,
        bool IsGreater,
        Predicate<BattleCharacter>? Checker = null
    )
    {
        /// <summary>
        /// A rule without a condition admits everyone.
        /// </summary>
        public bool CheckTarget(BattleCharacter character) => Checker == null || Checker(character);
    }
}
