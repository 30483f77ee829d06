namespace GameEngine.SharedData;

/// <summary>A store of values under the keys of <see cref="SharedDataKey"/>.</summary>
public abstract class SharedData
{
    public abstract void Clear();
    public abstract void DeleteKey(int keyHash);
    public abstract T Get<T>(int keyHash, T defaultValue);
    public abstract void Set<T>(int keyHash, T value);

    /// <summary>Makes earlier writes durable.</summary>
    public abstract void Flush();

    /// <summary>Finds a value by the full hash of a name, which may differ from the key of that name.</summary>
    public T Get<T>(string key, T defaultValue)
    {
        GDebug.LogWarning("Please use the Key hash instead of the key string to Get the object!");
        return Get(NameHash.Of(key), defaultValue);
    }

    public void Set<T>(string key, T value)
    {
        GDebug.LogWarning("Please use the Key hash instead of the key string to Set the object!");
        Set(NameHash.Of(key), value);
    }

    protected static Exception CannotLoad() => new NotSupportedException("cannot load this type from disk!");

    protected static Exception CannotSave() => new NotSupportedException("cannot save this type to disk!");
}
