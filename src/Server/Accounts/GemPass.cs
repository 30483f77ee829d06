using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>Pays some gems for each of thirty days, also for those on which the player stayed away.</summary>
internal sealed class GemPass(Account account) : ISubject
{
    public const int Days = 30;
    public const int GemsADay = 10;

    private const string Name = "30日ジェムパス";

    /// <summary>Its first day; none for a player without a pass.</summary>
    public DateTime? Since { get; private set; }
    public int PaidDays { get; private set; }

    // The gems of the first day are in the purse that this beginning has.
    public void Begin()
    {
        if (account.Beginning != Beginning.Ready)
            return;
        Since = account.FirstDay;
        Tell(upTo: 1);
    }

    public void PayUp()
    {
        int day = Since is { } since ? Math.Min(Days, (account.Clock.Today - since).Days + 1) : 0;
        if (day <= PaidDays)
            return;
        account.Grant(Item.Gems((day - PaidDays) * GemsADay));
        Tell(day);
    }

    private void Tell(int upTo)
    {
        var untold = account.Get<Tidings>().Payments;
        int first = untold is [var earlier] ? earlier.FirstDay : PaidDays + 1;
        untold.Clear();
        untold.Add(new PassPayment(Name, (upTo - first + 1) * GemsADay, first, upTo, Days));
        PaidDays = upTo;
    }
}
