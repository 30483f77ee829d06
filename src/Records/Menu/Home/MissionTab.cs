namespace Vantrel.Records;

/// <summary>The list that a mission stands in; the records call it MissionType.</summary>
public enum MissionTab
{
    Daily = 1,
    Week = 2,
    Performance = 3,
    Event = 4,
}
