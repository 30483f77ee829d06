namespace Vantrel.Engine;

/// <summary>An object that a pool creates once and hands out again and again.</summary>
public interface IPoolableObject<T>
    where T : class, IPoolableObject<T>
{
    /// <summary>The pool that created the object; none where something else did.</summary>
    ObjectPool<T>? Pool { get; set; }

    /// <summary>Its own place in the pool while in use; while free, the place of the next free object.</summary>
    int IndexInPool { get; set; }

    /// <summary>It is handed out.</summary>
    void OnProducedByPool();

    /// <summary>It is taken back, and once right after its creation.</summary>
    void OnRecycledByPool();
    void OnCreatedByPool();

    /// <summary>The pool ends and the object must release itself.</summary>
    void OnDestroyedByPool();
}

/// <summary>Returns objects to the pool that they came from.</summary>
public static class IPoolableObjectExtension
{
    public static void Destroy<T>(this IPoolableObject<T> pooled)
        where T : class, IPoolableObject<T> => PoolOf(pooled).DestroyObject((T)pooled);

    public static bool IsDestroyed<T>(this IPoolableObject<T> pooled)
        where T : class, IPoolableObject<T> => PoolOf(pooled).IsDestroyed((T)pooled);

    private static ObjectPool<T> PoolOf<T>(IPoolableObject<T> pooled)
        where T : class, IPoolableObject<T> =>
        pooled.Pool ?? throw new InvalidOperationException($"{pooled} comes from no pool.");
}
