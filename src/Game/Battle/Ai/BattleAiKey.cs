namespace Vantrel.Battle;

/// <summary>What the nodes of a battle's decisions tell each other.</summary>
public static class BattleAiKey
{
    /// <summary>The drives to choose.</summary>
    public static readonly int DollIndexList = HashCodeUtility.GetHashCode(nameof(DollIndexList));
}
