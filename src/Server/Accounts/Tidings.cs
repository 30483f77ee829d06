using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>What a gem pass has paid for a run of its days.</summary>
internal sealed record PassPayment(string Name, int Gems, int FirstDay, int LastDay, int Days);

/// <summary>How the week has ended for the player's club, with the names of up to three rewards.</summary>
internal sealed record RankChange(string Club, int Before, int After, int Wins, int Losses, string[] Rewards);

/// <summary>
/// What the home screen is to show when the player next comes to it. Grant a reward first; this only tells of it.
/// </summary>
internal sealed class Tidings : ISubject
{
    /// <summary>Dolls and films for the news show.</summary>
    public List<Item> News { get; } = [];

    /// <summary>Paths of pages that close themselves.</summary>
    public List<string> Pages { get; } = [];
    public List<PassPayment> Payments { get; } = [];
    public RankChange? RankChange { get; set; }
    public int HelperPoints { get; set; }

    /// <summary>Unlike the rest it is told at every visit, until the player has answered.</summary>
    public bool HasUnconfirmedDraw { get; set; }

    public void MarkAsTold()
    {
        News.Clear();
        Pages.Clear();
        Payments.Clear();
        RankChange = null;
        HelperPoints = 0;
    }
}
