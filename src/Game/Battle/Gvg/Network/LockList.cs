namespace Vantrel.Battle.Gvg;

/// <summary>Something whose figures can be held back while a scene is still showing the old ones.</summary>
public interface ILockableDynamicData
{
    void Lock(object key);
    void Unlock(object key);
}

/// <summary>
/// Holds locks under one key, and lets go of them together. No scene needs them while figures come with their attack.
/// </summary>
public class LockDynamicData
{
    private readonly List<ILockableDynamicData> mLockedList = [];

    public void PushLock(ILockableDynamicData lockable)
    {
        lockable.Lock(this);
        mLockedList.Add(lockable);
    }

    public void UnlockAll()
    {
        mLockedList.ForEach(lockable => lockable.Unlock(this));
        mLockedList.Clear();
    }
}

/// <summary>The locks on one thing, oldest first. What arrives meanwhile waits with the newest.</summary>
internal sealed class LockList<T>
    where T : class
{
    private readonly List<(object Key, T? Data)> mLockedInfoList = [];

    public bool IsLocked => mLockedInfoList.Count > 0;

    public T? Newest
    {
        get => mLockedInfoList[^1].Data;
        set => mLockedInfoList[^1] = (mLockedInfoList[^1].Key, value);
    }

    public void Lock(object key) => mLockedInfoList.Add((key, null));

    /// <summary>Returns what has waited with that lock.</summary>
    public T? Unlock(object key)
    {
        int index = mLockedInfoList.FindLastIndex(info => info.Key == key);
        GDebug.Assert(index >= 0 || !IsLocked, "Missing locked info.");
        if (index < 0)
            return null;
        var data = mLockedInfoList[index].Data;
        mLockedInfoList.RemoveAt(index);
        return data;
    }
}
