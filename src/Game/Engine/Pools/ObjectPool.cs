namespace Vantrel.Engine;

/// <summary>
/// Reuses objects that are costly to create. The free ones form a chain through their own <c>IndexInPool</c>,
/// which ends at the number of objects: new objects continue the chain without any relinking.
/// </summary>
public class ObjectPool<T> : IDisposable
    where T : class, IPoolableObject<T>
{
    private readonly List<T?> mObjectList = [];
    private int mFirstEmptyObjectIndex;
    private int mLastEmptyObjectIndex;
    private readonly Func<T> mCreator;

    /// <summary>Every pool reserves its objects at once, whatever <paramref name="useAsync"/> says.</summary>
    public ObjectPool(int size, Func<T> creator, bool useAsync = false)
    {
        mCreator = creator;
        Reserve(size);
    }

    public bool Initialized { get; private set; }

    public bool IsAllUsed => mFirstEmptyObjectIndex >= mObjectList.Count;

    /// <summary>Grows the pool to a number of objects; it never shrinks.</summary>
    public void Reserve(int size)
    {
        while (mObjectList.Count < size)
            AddNew();
        Initialized = true;
    }

    /// <summary>Hands out the object that has been free for the longest time; a pool without one doubles.</summary>
    public T CreateObject()
    {
        if (IsAllUsed)
            Reserve(Math.Max(2 * mObjectList.Count, 1));

        int position = mFirstEmptyObjectIndex;
        var item = At(position);
        mFirstEmptyObjectIndex = item.IndexInPool;
        item.IndexInPool = position;
        if (IsAllUsed)
            mLastEmptyObjectIndex = mFirstEmptyObjectIndex;
        item.OnProducedByPool();
        return item;
    }

    /// <summary>Takes an object back. One that is free already, or another pool's, is left alone.</summary>
    public void DestroyObject(T item)
    {
        if (IsDestroyed(item))
            return;
        int position = item.IndexInPool;
        item.IndexInPool = mObjectList.Count;
        if (IsAllUsed)
            mFirstEmptyObjectIndex = position;
        else
            At(mLastEmptyObjectIndex).IndexInPool = position;
        mLastEmptyObjectIndex = position;
        item.OnRecycledByPool();
    }

    /// <summary>Whether an object is free.</summary>
    public bool IsDestroyed(T item) => item.IndexInPool >= mObjectList.Count || mObjectList[item.IndexInPool] != item;

    /// <summary>Gives up an object that vanished without having been returned. Its place stays empty.</summary>
    public void DebugRemove(T item)
    {
        int position = mObjectList.IndexOf(item);
        if (position < 0)
            return;
        GDebug.LogWarning("you forgot release this resource: " + ((item as Component)?.Object.Name ?? item.ToString()));
        DestroyObject(item);
        Unlink(position, item.IndexInPool);
        mObjectList[position] = null;
    }

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Ends every object, used or free. The pool cannot be used afterwards.</summary>
    protected virtual void Dispose(bool isDisposing)
    {
        if (!isDisposing)
            return;
        foreach (var item in mObjectList)
            item?.OnDestroyedByPool();
        mObjectList.Clear();
    }

    // The chain of free objects passes no place that was given up.
    private T At(int position) =>
        mObjectList[position] ?? throw new InvalidOperationException($"Place {position} of the pool was given up.");

    private void AddNew()
    {
        int position = mObjectList.Count;
        var item = mCreator();
        mObjectList.Add(item);
        item.Pool = this;
        item.IndexInPool = position + 1;
        mLastEmptyObjectIndex = position;
        item.OnCreatedByPool();
        item.OnRecycledByPool();
    }

    private void Unlink(int position, int next)
    {
        int previous = -1;
        for (int i = mFirstEmptyObjectIndex; i != position; i = At(i).IndexInPool)
            previous = i;
        if (previous < 0)
            mFirstEmptyObjectIndex = next;
        else
            At(previous).IndexInPool = next;
        if (mLastEmptyObjectIndex == position)
            mLastEmptyObjectIndex = previous < 0 ? next : previous;
    }
}
