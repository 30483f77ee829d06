namespace Vantrel.Records;

/// <summary>The patterns in which the scene of a quest battle lines up a team, so that none of them has a gap.</summary>
public static class DollPlaces
{
    private const sbyte Row = 0;
    private const sbyte Pair = 1;
    private const sbyte Four = 2;

    /// <summary>Whoever is left of four stands here, in their middle.</summary>
    public static readonly FormationId MiddleOfFour = new(FormationId.Forward, 3);

    public static sbyte PatternFor(int dolls) =>
        dolls switch
        {
            2 => Pair,
            4 => Four,
            _ => Row,
        };
}
