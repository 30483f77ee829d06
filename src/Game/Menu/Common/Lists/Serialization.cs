namespace Menu;

/// <summary>A table in the form in which it is saved: a list of its keys and one of its values.</summary>
public class Serialization<TKey, TValue>(Dictionary<TKey, TValue> target)
    where TKey : notnull
{
    private List<TKey> mKeys = [];
    private List<TValue> mValues = [];
    private Dictionary<TKey, TValue> mTarget = target;

    public Dictionary<TKey, TValue> ToDictionary() => mTarget;

    public void OnBeforeSerialize()
    {
        mKeys = [.. mTarget.Keys];
        mValues = [.. mTarget.Values];
    }

    public void OnAfterDeserialize()
    {
        mTarget = [];
        foreach (var (key, value) in mKeys.Zip(mValues))
            mTarget[key] = value;
    }

    public string ToJson()
    {
        OnBeforeSerialize();
        return SavedJson.Write(new ListSettings<TKey, TValue> { keys = mKeys, values = mValues });
    }

    /// <summary>Reads a saved table. A damaged one is empty: it is only about how lists were sorted.</summary>
    public static Serialization<TKey, TValue> FromJson(string text)
    {
        var lists = SavedJson.Read<ListSettings<TKey, TValue>>(text);
        var read = new Serialization<TKey, TValue>([]) { mKeys = lists.keys ?? [], mValues = lists.values ?? [] };
        read.OnAfterDeserialize();
        return read;
    }
}

internal sealed class ListSettings<TKey, TValue>
{
    public List<TKey>? keys;
    public List<TValue>? values;
}
