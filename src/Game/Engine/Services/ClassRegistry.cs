namespace Vantrel.Engine;

/// <summary>Keeps objects under their class and under each base class that still is a <typeparamref name="T"/>.</summary>
internal sealed class ClassRegistry<T>
    where T : class
{
    private readonly Dictionary<Type, T> mItems = [];

    public T? Find(Type type) => mItems.GetValueOrDefault(type);

    /// <summary>Enters an object; <paramref name="makeRoom"/> is called for each class that another one holds.</summary>
    public void Add(Type type, T item, Action<Type> makeRoom)
    {
        for (var key = type; key != null; key = BaseKey(key))
        {
            if (mItems.ContainsKey(key))
                makeRoom(key);
            mItems.Add(key, item);
        }
    }

    /// <summary>Removes the object held under a class from every class that holds it.</summary>
    public void Remove(Type type)
    {
        if (Find(type) is not { } item)
            return;
        foreach (var (key, held) in mItems)
            if (held == item)
                mItems.Remove(key);
    }

    private static Type? BaseKey(Type type) => typeof(T).IsAssignableFrom(type.BaseType) ? type.BaseType : null;
}
