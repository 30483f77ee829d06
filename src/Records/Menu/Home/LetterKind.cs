namespace Vantrel.Records;

/// <summary>What a letter is about, which decides what a tap on it does.</summary>
public enum LetterKind
{
    /// <summary>The player is asked to lead his club.</summary>
    LeadOffered = 1,

    /// <summary>The player is asked to let another member lead.</summary>
    LeadRequested = 2,
    ClubNews = 3,
    ClubApplication = 4,
    Invitations = 5,
    Plain = 6,
    Follower = 7,
    Message = 8,
}
