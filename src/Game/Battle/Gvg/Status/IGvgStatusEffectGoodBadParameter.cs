namespace Vantrel.Battle.Gvg;

/// <summary>What the server adds to the status effects of a guild battle.</summary>
public interface IGvgStatusEffectGoodBadParameter
{
    /// <summary>How much more an attack earns at the moment.</summary>
    float DynamicGvgPointUpRate { get; }
}
