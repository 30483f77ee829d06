namespace Vantrel.Server.Accounts;

/// <summary>
/// Something that <see cref="Realm.Later"/> keeps until its time: a record of ids. A refusal drops it without a word.
/// It is kept under its type's full name, so renaming that or its namespace drops those that wait.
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
        Entries.Insert(
            CountDue(time),
            new Entry(time, due.GetType().FullName!, due.GetType().Assembly.GetName().Name!, StoredForm.Write(due))
        );

    public int CountDue(DateTime now) => Entries.FindLastIndex(entry => entry.Time <= now) + 1;

    public Entry TakeFirst()
    {
        var first = Entries[0];
        Entries.RemoveAt(0);
        return first;
    }

    public sealed record Entry(DateTime Time, string Kind, string Assembly, string Json)
    {
        public IDue Read() =>
            Type.GetType($"{Kind}, {Assembly}") is { } type && type.IsAssignableTo(typeof(IDue))
                ? (IDue)StoredForm.Read(Json, type)
                : throw new InvalidDataException("There is no such thing to do.");
    }
}
