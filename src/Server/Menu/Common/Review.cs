using Vantrel.Server.Accounts;

namespace Vantrel.Server.Menu;

/// <summary>Whether the player has been asked for a review, which happens once.</summary>
internal sealed class Review : ISubject
{
    public bool WasAsked { get; set; }
}
