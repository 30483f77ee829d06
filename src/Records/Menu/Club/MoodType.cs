namespace Vantrel.Records;

/// <summary>How seriously a club plays.</summary>
public enum MoodType
{
    No,
    Chillin,
    Decent,
    Greedily,
}
