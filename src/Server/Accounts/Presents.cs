using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>An item that waits in the present box.</summary>
internal sealed record Present(int Number, Item Item, string Text, DateTime Date)
{
    public DateTime Expiry => Date.AddDays(30);
}

/// <summary>
/// The present box. It takes what it is given even when it is full; calls that a player starts ask for room first.
/// </summary>
internal sealed class Presents(Account account) : ISubject
{
    public const int Limit = 500;

    private const int LongestHistory = 100;

    public List<Present> Kept { get; } = [];

    /// <summary>What was taken out, with the date of that; the newest first.</summary>
    public List<Present> History { get; } = [];

    /// <summary>Those that have expired, for a clock that was ahead.</summary>
    public List<Present> Lapsed { get; } = [];

    /// <summary>Presents with a higher number are new to the player.</summary>
    public int LastListed { get; set; }

    /// <summary>Those that have not expired, the oldest first.</summary>
    public IReadOnlyList<Present> All
    {
        get
        {
            Lapse(present => present.Expiry <= account.Clock.Now);
            return Kept;
        }
    }

    public void Begin()
    {
        if (account.Beginning == Beginning.Ready)
            foreach (var row in account.World.All<FirstPresent>())
                Add(row.Item, row.Text);
        if (account.Beginning != Beginning.Veteran)
            return;
        Add(Item.Gems(50), "満員御礼の記念品です。");
        Add(Item.Money(20_000), "昨夜の公演の売り上げです。");
        Add(Item.Film(account.World.All<Film>()[^1].Id), "楽屋に届いた贈り物です。");
        Add(Item.Star(Dolls.First, 2), "常連のお客様からの差し入れです。");
        if (account.World.All<Doll>().LastOrDefault(doll => account.Get<Dolls>().Find(doll.Id) == null) is { } newcomer)
            Add(Item.Doll(newcomer.Id), "一座に新しい仲間が訪ねてきました。");
    }

    public bool HasRoom(int count = 1) => All.Count + (long)count <= Limit;

    public void DemandRoom()
    {
        if (!HasRoom())
            throw new Refused("プレゼントボックスがいっぱいです。");
    }

    public Present Add(Item item, string text)
    {
        Kept.Add(new Present(account.Realm.NextNumber<Present>(), item, text, account.Clock.Now));
        return Kept[^1];
    }

    public void Lapse(Predicate<Present> isOver)
    {
        Lapsed.AddRange(Kept.FindAll(isOver));
        Kept.RemoveAll(isOver);
        if (Lapsed.Count > Limit)
            Lapsed.RemoveRange(0, Lapsed.Count - Limit);
    }

    public void Remove(Present present) => Kept.Remove(present);

    /// <summary>
    /// Grants as much of a present as fits, and says how many that were. The rest keeps its place and its date.
    /// </summary>
    public int Receive(Present present)
    {
        var item = present.Item;
        int count = Math.Min(item.Count, account.Room(item));
        if (count == 0)
            return 0;
        if (count == item.Count)
            Remove(present);
        else
            Kept[Kept.IndexOf(present)] = present with { Item = item with { Count = item.Count - count } };
        account.Grant(item with { Count = count });
        History.Insert(0, present with { Item = item with { Count = count }, Date = account.Clock.Now });
        if (History.Count > LongestHistory)
            History.RemoveAt(LongestHistory);
        return count;
    }

    private void BringBack()
    {
        var valid = Lapsed.FindAll(present => present.Expiry > account.Clock.Now);
        Lapsed.RemoveAll(valid.Contains);
        Kept.AddRange(valid);
        Kept.Sort((one, other) => one.Number - other.Number);
    }

    private sealed class Return : IAfterLeap
    {
        public void Mend(Realm realm) =>
            realm.Accounts.FindAll(account => !account.IsResident).ForEach(account => account.Get<Presents>().BringBack());
    }
}
