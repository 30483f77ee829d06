namespace Vantrel.Records;

/// <summary>By these numbers clubs and players choose their hours of battle.</summary>
public enum AstroTimeType
{
    FIRST = 1,
    SECOND = 2,
    THIRD = 3,
    FOURTH = 4,
}
