using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>What an account has looked at in the archive. What it may look at follows from the rest of the account.</summary>
internal sealed class Bookmarks(Account account) : ISubject
{
    private const int CoinsForAnEntry = 10;

    /// <summary>Dolls, persons, enemies and words, whose ids never meet.</summary>
    public List<int> Opened { get; } = [];

    /// <summary>How many rows the list of chapters had when it was last seen.</summary>
    public int SectionsSeen { get; set; }

    /// <summary>True the first time, which is paid for.</summary>
    public bool Open(int id)
    {
        if (Opened.Contains(id))
            return false;
        Opened.Add(id);
        account.Grant(Item.ArchiveCoins(CoinsForAnEntry));
        account.Announce(Happened.ArchiveEntryRead, id);
        return true;
    }
}
