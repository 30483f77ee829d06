using Vantrel.Records;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>A player or a resident: the way to his subjects, and from there to all that a call needs.</summary>
internal sealed record Account(Realm Realm, int UserId)
{
    /// <summary>The ten digits that players see and give to each other.</summary>
    public string Id => Identity.Id;
    public Beginning Beginning => Identity.Beginning;
    public DateTime Made => Identity.Made;
    public bool IsResident => Beginning == Beginning.Resident;
    public string Name => Get<Player>().Name;

    /// <summary>
    /// From when the periods of the tables count. In an older store a clock may have left the beginning in the future.
    /// </summary>
    public DateTime FirstDay => Made < Clock.Now ? Made.Date : Clock.Today;

    public World World => Realm.World;
    public ServerClock Clock => Realm.Clock;
    public Random Random => Realm.Random;

    public Club? Club => Realm.All<Club>().Find(club => club.Member(UserId) != null);
    public DateTime LastVisit => Realm.Get<Residents>().RowOf(this)?.LastVisit(Clock.Now) ?? Get<Player>().LastVisit;

    private Identity Identity => Realm.Get<Identity>(UserId);

    public T Get<T>()
        where T : class, ISubject => Realm.GetOrBegin<T>($"{UserId}", this, subject => subject.Begin());

    public void Announce(Happened kind, int id = 0, int count = 1, GenericItemType itemKind = default)
    {
        foreach (var listener in Realm.Listeners)
            listener.Hear(this, new Happening(kind, id, count, itemKind));
    }

    public override string ToString() => $"account {UserId}";
}
