namespace Vantrel.Engine;

/// <summary>One pool of widgets a key, so that widgets that come and go are built once.</summary>
public class WidgetPool : IService
{
    private static readonly PerGame<WidgetPool?> sInstance = new();

    private readonly Dictionary<object, IDisposable> mWidgetPoolPerKeyDictionary = [];

    /// <summary>The first widget pool that was registered.</summary>
    public static WidgetPool? Instance => sInstance.Value;

    public void OnRegisteredByServiceLocator() => sInstance.Value ??= this;

    public void OnUnregisteredByServiceLocator()
    {
        foreach (var pool in mWidgetPoolPerKeyDictionary.Values)
            pool.Dispose();
        mWidgetPoolPerKeyDictionary.Clear();
    }

    /// <summary>Makes sure that a key has at least so many widgets.</summary>
    public void Reserve<T>(object key, int size, Func<object, T> creator)
        where T : class, IPoolableObject<T>
    {
        if (Find<T>(key) is { } pool)
            pool.Reserve(size);
        else
            mWidgetPoolPerKeyDictionary[key] = new ObjectPool<T>(size, () => creator(key));
    }

    public void Reserve<T>(int size, Func<T> creator)
        where T : class, IPoolableObject<T> => Reserve(typeof(T), size, _ => creator());

    /// <summary>Hands out a widget of a reserved key; none for any other key.</summary>
    public T? CreateObject<T>(object key)
        where T : class, IPoolableObject<T>
    {
        var pool = Find<T>(key);
        if (pool == null)
            App.Log.Write($"widget pool for {key} must have been reserved");
        return pool?.CreateObject();
    }

    public T? CreateObject<T>()
        where T : class, IPoolableObject<T> => CreateObject<T>(typeof(T));

    /// <summary>Forgets a key. Its widgets stay as they are.</summary>
    public void Remove(object key) => mWidgetPoolPerKeyDictionary.Remove(key);

    private ObjectPool<T>? Find<T>(object key)
        where T : class, IPoolableObject<T> => (ObjectPool<T>?)mWidgetPoolPerKeyDictionary.GetValueOrDefault(key);
}
