namespace Vantrel.Battle.Gvg;

/// <summary>Where a duel's decisions can keep whom they have chosen. Those of today carry a choice out at once.</summary>
public static class GvgAiKey
{
    public static readonly int DuelAttacker = HashCodeUtility.GetHashCode(nameof(DuelAttacker));
    public static readonly int DuelDefender = HashCodeUtility.GetHashCode(nameof(DuelDefender));
}
