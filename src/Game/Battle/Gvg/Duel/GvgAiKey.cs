namespace Vantrel.Battle.Gvg;

/// <summary>Whom the decisions of a duel have chosen.</summary>
public static class GvgAiKey
{
    public static readonly int DuelAttacker = HashCodeUtility.GetHashCode(nameof(DuelAttacker));
    public static readonly int DuelDefender = HashCodeUtility.GetHashCode(nameof(DuelDefender));
}
