using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>The points of one side of a duel, before any bonus.</summary>
public interface IDuelResultData
{
    int BasePoint { get; }
    int BaseKillPoint { get; }
}

/// <summary>What one side of a duel has earned, step by step.</summary>
public class DuelResultData : IDuelResultData
{
    public int BasePoint { get; private set; }
    public int Damage { get; private set; }
    public int AttackDollCount { get; private set; }
    public float AttackerBonusRate { get; private set; }
    public int AttackerBonusPoint { get; private set; }
    public float ChainBonusRate { get; private set; }
    public int ChainBonusPoint { get; private set; }

    // These stay 0 while nobody has fallen.
    public int BaseKillPoint { get; private set; }
    public float AllBreakBonusRate { get; private set; }
    public float FantasisTimeBonusRate { get; private set; }

    public int TotalBasePoint => BasePoint + AttackerBonusPoint + ChainBonusPoint;
    public int TotalKillPoint => (int)(BaseKillPoint * AllBreakBonusRate * FantasisTimeBonusRate);
    public int TotalGvgPoint => TotalBasePoint + TotalKillPoint;
    public bool HasAllBreakBonus => AllBreakBonusRate > 1;
    public bool HasFantasisTimeBonus => FantasisTimeBonusRate > 1;

    public void AddBasePoint(int point) => BasePoint += point;

    public void AddAttackerBonusPoint(int point) => AttackerBonusPoint += point;

    public void AddChainBonusRate(float rate) => ChainBonusRate += rate;

    public void AddChainBonusPoint(int point) => ChainBonusPoint += point;

    public void AddBaseKillPoint(int point) => BaseKillPoint += point;

    public void AddAllBreakBonusRate(float rate) => AllBreakBonusRate += rate;

    public void AddFantasisTimeBonusRate(float rate) => FantasisTimeBonusRate += rate;

    public void AddDamage(int damage) => Damage += damage;

    /// <param name="costs">What each doll of the side costs; only their number counts.</param>
    public void SetAttackDollCost(List<int> costs)
    {
        AttackDollCount = costs.Count;
        AttackerBonusRate = BattleFormulas.Planner_Calculate_AttackerBonus(costs.Count);
    }

    /// <summary>Counts an attack that has been shown for the side of its attacker.</summary>
    internal static void Count(BattleCharacter attacker, int points, int damage)
    {
        if (DuelData.DuelBeginInfo is not { } duel || DuelData.DuelCoreInfo is not { } totals)
            return;
        var side =
            attacker.TeamId == duel.Attacker.TeamId ? totals.AttackerResultData
            : duel.DefenderDollList.Contains(attacker) ? totals.DefenderResultData
            : null;
        side?.AddBasePoint(points);
        side?.AddDamage(damage);
    }
}
