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
    Open = 0,
    CompletedNow = 1,
    CompletedBefore = 2,
}
