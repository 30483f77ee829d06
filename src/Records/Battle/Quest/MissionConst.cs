namespace Vantrel.Records;

/// <summary>The states of a quest mission, as its record spells them.</summary>
public static class MissionConst
{
    public const string MISSION_STATE_NOT_CLEAR = "NOT_CLEAR";
    public const string MISSION_STATE_CLEARED_NOW = "CLEARED_NOW";
    public const string MISSION_STATE_CLEARED = "CLEARED";
}
