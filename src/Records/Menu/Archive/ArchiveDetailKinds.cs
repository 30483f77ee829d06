namespace Vantrel.Records;

/// <summary>Which titles the rows of a profile have. The numbers are those of the texts' categories.</summary>
public enum ProfileType
{
    Doll = 1,
    Person = 2,
    Enemy = 3,
}

/// <summary>The rows of an enemy's profile that its page reads.</summary>
public static class EnemyProfileId
{
    public const int Race = 2,
        FullLength = 3,
        Risk = 16;
}

/// <summary>The pictures of a character that the archive shows as illustrations.</summary>
public enum ArchiveIllustId
{
    Card = 1,
    Figure = 2,
    Smile = 3,
}

/// <summary>The common voices that a doll's page lists.</summary>
public enum ArchiveVoiceId
{
    LevelUp = 33,
    EnhancementMax = 34,
    Intimateness1 = 35,
    Intimateness2 = 36,
    Awakening = 39,
    Gentotsu = 40,
    Gentotsu4 = 41,
}
