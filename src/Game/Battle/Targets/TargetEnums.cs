namespace Vantrel.Battle;

/// <summary>A side of the battle, seen from who acts.</summary>
public enum ETargetSide
{
    Ally,
    Opponent,
    Number,
}

/// <summary>How a target is picked among those that a priority ranks.</summary>
public enum ETargetActionCode
{
    /// <summary>The best one.</summary>
    Limit,

    /// <summary>Any of the best few.</summary>
    Random,
}
