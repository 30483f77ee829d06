namespace GameEngine.ReferenceCount;

/// <summary>
/// Counts who uses an asset, by category, and lets go of the asset and of its bundle once nobody does. Assets are known
/// by their resource path.
/// </summary>
public class ReferenceManager
{
    private readonly Dictionary<string, ReferenceCount> mCountDictionary = [];
    private readonly ReferenceData mReferenceData = new();

    public int Count => mCountDictionary.Count;

    /// <summary>The category that counts where none is named.</summary>
    public int CurrentCategory { get; set; }

    public void AddReference(
        string resourcePath,
        string? assetBundlePath,
        object? data,
        bool isAssetBundle,
        bool isCreate,
        bool isCreateRelation
    ) => AddReference(CurrentCategory, resourcePath, assetBundlePath, data, isAssetBundle, isCreate, isCreateRelation);

    /// <summary>Counts one more use. Of an asset that is known already only the count changes.</summary>
    public void AddReference(
        int category,
        string resourcePath,
        string? assetBundlePath,
        object? data,
        bool isAssetBundle,
        bool isCreate,
        bool isCreateRelation
    )
    {
        if (data == null)
            return;
        if (!mReferenceData.IsExistence(resourcePath))
        {
            mCountDictionary[resourcePath] = new ReferenceCount();
            mReferenceData.AddItem(resourcePath, assetBundlePath, data, isAssetBundle, isCreate, isCreateRelation);
        }
        mCountDictionary[resourcePath].AddReference(category);
    }

    public bool ReleaseReference(object? data) => ReleaseReference(CurrentCategory, data);

    /// <summary>Takes back one use; true when it was the last one of all.</summary>
    public bool ReleaseReference(int category, object? data) =>
        mReferenceData.GetKey(data) is { } path && ReleaseReference(category, path);

    public bool ReleaseReference(string resourcePath) => ReleaseReference(CurrentCategory, resourcePath);

    public bool ReleaseReference(int category, string resourcePath) =>
        mCountDictionary.TryGetValue(resourcePath, out var count) && count.ReleaseReference(category) && Destroy(resourcePath);

    public bool ReleaseCategory(object? data) => ReleaseCategory(CurrentCategory, data);

    /// <summary>Takes back every use that a category makes of an asset.</summary>
    public bool ReleaseCategory(int category, object? data) =>
        mReferenceData.GetKey(data) is { } path && mCountDictionary[path].ReleaseCategory(category) && Destroy(path);

    /// <summary>Lets go of an asset, whoever uses it.</summary>
    public void DestroyReference(object? data)
    {
        if (mReferenceData.GetKey(data) is { } path)
            Destroy(path);
    }

    public void DestroyCategory(int category)
    {
        foreach (var (path, count) in mCountDictionary)
            if (count.ReleaseCategory(category))
                Destroy(path);
    }

    public void DestoryAll()
    {
        foreach (var count in mCountDictionary.Values)
            count.ReleaseAll();
        mCountDictionary.Clear();
        mReferenceData.DestroyItemAll();
    }

    /// <summary>The asset under a path, or none; may count one more use of it.</summary>
    public object? GetData(int category, string resourcePath, bool isCountUp)
    {
        if (isCountUp && mCountDictionary.TryGetValue(resourcePath, out var count))
            count.AddReference(category);
        return mReferenceData.GetData(resourcePath);
    }

    public object? GetData(string resourcePath, bool isCountUp) => GetData(CurrentCategory, resourcePath, isCountUp);

    public bool IsExistence(string resourcePath) => mReferenceData.IsExistence(resourcePath);

    private bool Destroy(string path)
    {
        mCountDictionary.Remove(path);
        mReferenceData.DestroyItem(path);
        return true;
    }
}

/// <summary>How often each category uses one asset.</summary>
public class ReferenceCount
{
    public Dictionary<int, int> Data { get; set; } = [];

    public int Count { get; private set; }

    public void AddReference(int category)
    {
        Data[category] = Data.GetValueOrDefault(category) + 1;
        Count++;
    }

    /// <summary>True when nobody is left.</summary>
    public bool ReleaseReference(int category)
    {
        if (!Data.TryGetValue(category, out int count))
            return false;
        if (count == 1)
            Data.Remove(category);
        else
            Data[category] = count - 1;
        return --Count == 0;
    }

    public bool ReleaseCategory(int category)
    {
        if (!Data.Remove(category, out int count))
            return false;
        Count -= count;
        return Count == 0;
    }

    public void ReleaseAll()
    {
        Data.Clear();
        Count = 0;
    }
}
