using Vantrel.Records;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>Tactics that a member's team has brought.</summary>
internal sealed class KnownTactics
{
    public int Id { get; init; }
    public int Level { get; init; }
    public int UsesLeft { get; set; }
}

/// <summary>Tactics that lie on a member or a club.</summary>
internal sealed class TacticsInForce
{
    public int Id { get; init; }
    public int Level { get; init; }
    public ELimitType Limit { get; init; }
    public required Effect[] Effects { get; init; }

    /// <summary>The second at which they end, or the attacks that they have left.</summary>
    public int Rest { get; set; }

    public bool IsHarmful =>
        Effects[0].Id is >= EArtEffectId.DownCategory and < EArtEffectId.GoodCategory or >= EArtEffectId.BadCategory;
}

/// <summary>One thing that tactics do. The value is never negative: the id tells the direction.</summary>
internal sealed record Effect(EArtEffectId Id, float Value);
