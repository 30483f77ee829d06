namespace Vantrel.Records;

/// <summary>What a main quest has brought to an end.</summary>
public enum ClearType
{
    None = 0,
    Chapter = 1,
    Episode = 2,
    Story = 99,
}

/// <summary>Whether all missions of a quest are met.</summary>
public enum MissionStatus
{
    MISSION_NOT_CLEAR = 0,
    MISSION_CLEARED_NOW = 1,
    MISSION_CLEARED = 2,
}
