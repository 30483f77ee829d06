namespace Vantrel.Records;

/// <summary>The letter for a team's strength.</summary>
public enum DeckRank
{
    C = 1,
    B,
    A,
    S,
    SS,
}
