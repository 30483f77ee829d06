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
    public int BasePoint { get; set; }
    public int Damage { get; set; }
    public int AttackDollCount { get; set; }
    public float AttackerBonusRate { get; set; }
    public int AttackerBonusPoint { get; set; }
    public float ChainBonusRate { get; set; }
    public int ChainBonusPoint { get; set; }

    // These stay 0 while nobody has fallen.
    public int BaseKillPoint { get; set; }
    public float AllBreakBonusRate { get; set; }
    public float FantasisTimeBonusRate { get; set; }

    public int TotalBasePoint => BasePoint + AttackerBonusPoint + ChainBonusPoint;
    public int TotalKillPoint => (int)(BaseKillPoint * AllBreakBonusRate * FantasisTimeBonusRate);
    public int TotalGvgPoint => TotalBasePoint + TotalKillPoint;
    public bool HasAllBreakBonus => AllBreakBonusRate > 1;
    public bool HasFantasisTimeBonus => FantasisTimeBonusRate > 1;

    /// <summary>Counts an attack that has been shown for the side of its attacker.</summary>
    internal static void Count(BattleCharacter attacker, int points, int damage)
    {
        if (DuelData.DuelBeginInfo is not { } duel || DuelData.DuelCoreInfo is not { } totals)
            return;
        var side =
            attacker.TeamId == duel.Attacker.TeamId ? totals.AttackerResultData
            : duel.DefenderDollList.Contains(attacker) ? totals.DefenderResultData
            : null;
        side?.BasePoint += points;
        side?.Damage += damage;
    }
}
