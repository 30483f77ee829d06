namespace Vantrel.Records;

/// <summary>How the effect of a tactics skill ends: after a time or after a number of uses.</summary>
public enum ELimitType
{
    Time,
    UseCount,
}
