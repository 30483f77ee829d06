namespace Vantrel.Records;

/// <summary>Whether a player wishes to be invited to a club.</summary>
public enum ClubInvitation
{
    NOT_WISH = 0,
    WISH = 1,
}
