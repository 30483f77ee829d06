namespace Vantrel.Server;

/// <summary>What the sample server pretends, so that one can see what the game makes of it.</summary>
public enum ServerCondition
{
    Open,
    Maintenance,

    /// <summary>Every account is closed.</summary>
    Banned,

    /// <summary>Only a later version of the game may play.</summary>
    OldGame,

    /// <summary>Everything must have been downloaded.</summary>
    OldAssets,

    /// <summary>Each download outlasts the movie that should hide it.</summary>
    Slow,
}
