using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Rooms;

/// <summary>What the park remembers of somebody between his visits.</summary>
internal sealed class ParkPass(Account account) : ISubject
{
    public static readonly TimeSpan VipTime = TimeSpan.FromMinutes(15);

    public DateTime TicketDay { get; private set; }
    public DateTime GiftDay { get; private set; }

    /// <summary>When his last VIP room ends.</summary>
    public DateTime VipEnd { get; set; }

    public SpinResult? LastSpin { get; set; }

    /// <summary>How often residents have called him.</summary>
    public int TimesCalled { get; set; }

    public bool IsGiftWaiting => GiftDay < account.Clock.Today;

    public float VipSecondsLeft => (float)Math.Clamp((VipEnd - account.Clock.Now).TotalSeconds, 0, VipTime.TotalSeconds);

    /// <summary>False when he has had today's.</summary>
    public bool TakeDaysTicket()
    {
        if (TicketDay >= account.Clock.Today)
            return false;
        TicketDay = account.Clock.Today;
        account.Grant(Item.WheelTicket);
        return true;
    }

    /// <summary>None when he has had today's.</summary>
    public Item? TakeDaysGift()
    {
        if (!IsGiftWaiting)
            return null;
        var gifts = account.World.All<StationGift>();
        var gift = account.Raised(Yield.Station, gifts[account.Random.Weighted([.. gifts.Select(row => row.Odds)])].Item);
        GiftDay = account.Clock.Today;
        account.Grant(gift);
        return gift;
    }

    /// <summary>Spends a key, unless his room is open already. False without one.</summary>
    public bool OpenVipRoom()
    {
        if (VipSecondsLeft > 0)
            return true;
        if (account.Count(Item.VipKey) == 0)
            return false;
        account.Pay(Item.VipKey);
        VipEnd = account.Clock.Now + VipTime;
        return true;
    }
}
