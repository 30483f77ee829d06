namespace Menu;

/// <summary>A table in the form in which it is saved: a list of its keys and one of its values.</summary>
public class Serialization<TKey, TValue>(Dictionary<TKey, TValue> target)
    where TKey : notnull
{
    private List<TKey> keys = [];
    private List<TValue> values = [];
    private Dictionary<TKey, TValue> target = target;

    public Dictionary<TKey, TValue> ToDictionary() => target;

    public void OnBeforeSerialize() => (keys, values) = ([.. target.Keys], [.. target.Values]);

    public void OnAfterDeserialize()
    {
        target = [];
        foreach (var (key, value) in keys.Zip(values))
            target[key] = value;
    }

    public string ToJson()
    {
        OnBeforeSerialize();
        return SavedJson.Write(new ListSettings { keys = keys, values = values });
    }

    /// <summary>Reads a saved table. A damaged one is empty: it is only about how lists were sorted.</summary>
    public static Serialization<TKey, TValue> FromJson(string text)
    {
        var lists = SavedJson.Read<ListSettings>(text);
        var read = new Serialization<TKey, TValue>([]) { keys = lists.keys ?? [], values = lists.values ?? [] };
        read.OnAfterDeserialize();
        return read;
    }

    private struct ListSettings
    {
        public List<TKey>? keys;
        public List<TValue>? values;
    }
}
