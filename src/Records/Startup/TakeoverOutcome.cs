namespace Vantrel.Records;

/// <summary>How an attempt to take an account over, or to link it, has ended.</summary>
public enum TakeoverOutcome
{
    Failed,
    Done,

    /// <summary>Another account is in the way, and the player must choose.</summary>
    Conflict,
}
