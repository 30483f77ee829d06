namespace Vantrel.Records;

/// <summary>How players come into a club: at once, by application, or not at all.</summary>
public enum JoinStatusType
{
    No,
    NonApply,
    Apply,
    Non,
}
