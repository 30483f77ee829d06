using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>A doll as far as its owner has grown it.</summary>
internal sealed class OwnedDoll
{
    public int Number { get; init; }
    public int DollId { get; init; }
    public int Level { get; set; } = 1;

    /// <summary>Within the level.</summary>
    public int Exp { get; set; }
    public int LimitBreaks { get; set; }

    /// <summary>The slots of its board that are done: 0 to 2 on the first page, 3 to 8 on the second.</summary>
    public List<int> Awakened { get; set; } = [];

    /// <summary>How many of the two final awakenings are done.</summary>
    public int Stage { get; set; }

    /// <summary>0 to 399, a level for each hundred.</summary>
    public int Closeness { get; set; }
    public DateTime Date { get; init; }

    /// <summary>
    /// 0 to 11: three slots, a final awakening, six slots and the other. Setting it takes the slots in their order.
    /// </summary>
    public int AwakeCount
    {
        get => Awakened.Count + Stage;
        set
        {
            Stage =
                value >= 11 ? 2
                : value >= 4 ? 1
                : 0;
            Awakened = [.. Enumerable.Range(0, value - Stage)];
        }
    }
}

/// <summary>An account's dolls, one of each at most.</summary>
internal sealed class Dolls(Account account) : ISubject
{
    public const int First = 1001;

    public List<OwnedDoll> All { get; } = [];

    /// <summary>By a number from a request: one that is not the account's is refused.</summary>
    public OwnedDoll this[int number] => All.Find(doll => doll.Number == number) ?? throw Refused.NotOwned("ピノ");

    public OwnedDoll? Find(int dollId) => All.Find(doll => doll.DollId == dollId);

    /// <summary>One who is known to be there.</summary>
    public OwnedDoll Get(int dollId) => All.First(doll => doll.DollId == dollId);

    public void Begin()
    {
        if (account.Beginning == Beginning.New)
            Add(First);
        if (account.Beginning == Beginning.Ready)
            BeginAsReady();
        if (account.Beginning == Beginning.Veteran)
            BeginAsVeteran();
    }

    /// <summary>For beginnings and <see cref="Trade"/>; calls grant.</summary>
    public OwnedDoll Add(int dollId)
    {
        if (Find(dollId) != null)
            throw new InvalidOperationException($"Doll {dollId} is owned already.");
        All.Add(
            new OwnedDoll
            {
                Number = account.Realm.NextNumber<OwnedDoll>(),
                DollId = dollId,
                Date = account.Clock.Now,
            }
        );
        return All[^1];
    }

    // The first is one battle short of her story, and the second's has begun.
    private void BeginAsReady()
    {
        for (int i = 0; i < 8; i++)
            Add(First + i).Level = 8 - i;
        All[0].Closeness = 94;
        All[1].Closeness = 110;
    }

    // From fully grown down to untouched. Every second one is close enough for its next final awakening.
    private void BeginAsVeteran()
    {
        // Lists have four columns and there are five attributes; the dolls he lacks are strewn over all of them.
        var rows = account.World.All<Doll>().Where((_, index) => index % 7 != 3).ToList();
        foreach (var (index, row) in rows.Index())
        {
            double growth = 1 - index / (rows.Count - 1.0);
            var doll = Add(row.Id);
            doll.LimitBreaks = (int)(4.99 * growth);
            int cap = LevelCaps.Doll(row.Grade, doll.LimitBreaks);
            doll.Level = index % 8 == 0 ? cap : Math.Max(1, (int)(cap * growth));
            doll.AwakeCount = (int)(11.99 * growth);
            int needed = (doll.Stage + index % 2) switch
            {
                >= 2 => 300,
                1 => 200,
                _ => 0,
            };
            doll.Closeness = Math.Max(needed, (int)(399 * growth));
        }
    }
}
