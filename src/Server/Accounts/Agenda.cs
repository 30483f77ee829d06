using Vantrel.Server.Storage;

namespace Vantrel.Server.Accounts;

/// <summary>
/// Something that <see cref="Realm.Later"/> keeps until its time, under the name of its class: a record of ids. A refusal drops
/// it without a word.
/// </summary>
internal interface IDue
{
    void Do(Realm realm);
}

/// <summary>The things due, the earliest first.</summary>
internal sealed class Agenda : IShared
{
    public List<Entry> Entries { get; } = [];

    public void Add(DateTime time, IDue due) =>
        Entries.Insert(CountDue(time), new Entry(time, StoredName.Of(due.GetType()), StoredForm.Write(due)));

    public int CountDue(DateTime now) => Entries.FindLastIndex(entry => entry.Time <= now) + 1;

    public Entry TakeFirst()
    {
        var first = Entries[0];
        Entries.RemoveAt(0);
        return first;
    }

    public sealed record Entry(DateTime Time, string Kind, string Json)
    {
        private static readonly Dictionary<string, Type> sKinds = Found.Types<IDue>().ToDictionary(StoredName.Of);

        // Older stores hold names with the namespace and the class around them, as in Vantrel.Server.Friends.FriendLife+Yelling.
        private string Name => Kind[(Kind.LastIndexOfAny(['.', '+']) + 1)..];

        public IDue Read() =>
            sKinds.TryGetValue(Name, out var type)
                ? (IDue)StoredForm.Read(Json, type)
                : throw new InvalidDataException("There is no such thing to do.");
    }
}
