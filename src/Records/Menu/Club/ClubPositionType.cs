namespace Vantrel.Records;

/// <summary>What a member is in a club.</summary>
public enum ClubPositionType
{
    MASTER = 1,
    SUB_MASTER,
    ADOPTER,
    STRATEGY_PLANER,
    MEMBER,
    APPRENTICE,
}
