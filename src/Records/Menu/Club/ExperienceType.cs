namespace Vantrel.Records;

/// <summary>The experience that a club looks for.</summary>
public enum ExperienceType
{
    No,
    Beginner,
    Intermediate,
    Advanced,
}
