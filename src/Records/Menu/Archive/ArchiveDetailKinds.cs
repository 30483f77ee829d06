namespace Vantrel.Records;

/// <summary>Which titles the rows of a profile have. The numbers are those of the texts' categories.</summary>
public enum ProfileType
{
    Doll = 1,
    Person = 2,
    Enemy = 3,
}

/// <summary>The rows of an enemy's profile that its page reads.</summary>
public enum ArchiveProfileType
{
    Race = 2,
    FullLength = 3,
    ARCHIVE_PROFILE_DEBRI_RISK = 16,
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
    LEVELUP_VOICE_ID = 33,
    ENHANCEMENT_MAX_VOICE_ID = 34,
    INTIMATENESS_1_VOICE_ID = 35,
    INTIMATENESS_2_VOICE_ID = 36,
    AWAKENING_VOICE_ID = 39,
    GENTOTSU_VOICE_ID = 40,
    GENTOTSU_4_VOICE_ID = 41,
}
