namespace Vantrel.Records;

/// <summary>How far one of the day's guild battles has come.</summary>
public enum MenuGvgTimingType
{
    PREPARATION = 1,
    OPEN,
    AGGREGATE,
    NON_OPEN_RESULT,
    CHECKED_RESULT,
}
