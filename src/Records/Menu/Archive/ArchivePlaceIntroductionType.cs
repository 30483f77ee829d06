namespace Vantrel.Records;

/// <summary>What a profile item of an archived place tells.</summary>
public enum ArchivePlaceIntroductionType
{
    LAYE = 1,
    RULER = 2,
    TERRITORY = 3,
    SCALE = 4,
    POPULATION = 5,
    CLIMATE = 6,
    SECURITY = 7,
    PROBLEM = 8,
    AWARENESS = 9,
    VALUES = 10,
    OVERVIEW = 11,
    HISTORY = 12,
    REMARKS = 13,
}
