namespace GameEngine.ReferenceCount;

/// <summary>
/// Counts who uses an asset, by category, and lets go of the asset and of its bundle once nobody does. Assets are known
/// by their resource path.
/// </summary>
public class ReferenceManager
{
    private readonly Dictionary<string, ReferenceItem> mItemDictionary = [];

    public int Count => mItemDictionary.Count;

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
        if (!mItemDictionary.TryGetValue(resourcePath, out var item))
        {
            item = new ReferenceItem(data, assetBundlePath, isAssetBundle, isCreate, isCreateRelation);
            mItemDictionary[resourcePath] = item;
        }
        item.Count.AddReference(category);
    }

    public bool ReleaseReference(object? data) => ReleaseReference(CurrentCategory, data);

    /// <summary>Takes back one use; true when it was the last one of all.</summary>
    public bool ReleaseReference(int category, object? data) => Find(data) is { } path && ReleaseReference(category, path);

    public bool ReleaseReference(string resourcePath) => ReleaseReference(CurrentCategory, resourcePath);

    public bool ReleaseReference(int category, string resourcePath) =>
        mItemDictionary.TryGetValue(resourcePath, out var item) && item.Count.ReleaseReference(category) && Destroy(resourcePath);

    public bool ReleaseCategory(object? data) => ReleaseCategory(CurrentCategory, data);

    /// <summary>Takes back every use that a category makes of an asset.</summary>
    public bool ReleaseCategory(int category, object? data) =>
        Find(data) is { } path && mItemDictionary[path].Count.ReleaseCategory(category) && Destroy(path);

    /// <summary>Lets go of an asset, whoever uses it.</summary>
    public void DestroyReference(object? data)
    {
        if (Find(data) is { } path)
            Destroy(path);
    }

    public void DestroyCategory(int category)
    {
        foreach (var (path, item) in mItemDictionary)
            if (item.Count.ReleaseCategory(category))
                Destroy(path);
    }

    public void DestoryAll()
    {
        foreach (string path in mItemDictionary.Keys)
            Destroy(path);
    }

    /// <summary>The asset under a path, or none; may count one more use of it.</summary>
    public object? GetData(int category, string resourcePath, bool isCountUp)
    {
        if (!mItemDictionary.TryGetValue(resourcePath, out var item))
            return null;
        if (isCountUp)
            item.Count.AddReference(category);
        return item.TargetData;
    }

    public object? GetData(string resourcePath, bool isCountUp) => GetData(CurrentCategory, resourcePath, isCountUp);

    public bool IsExistence(string resourcePath) => mItemDictionary.ContainsKey(resourcePath);

    private string? Find(object? data)
    {
        if (data == null)
            return null;
        foreach (var (path, item) in mItemDictionary)
            if (item.TargetData == data)
                return path;
        return null;
    }

    private bool Destroy(string path)
    {
        if (!mItemDictionary.Remove(path, out var item))
            return false;
        item.DestroyData();
        return true;
    }
}

/// <summary>How often each category uses one asset.</summary>
public class ReferenceCount
{
    private readonly Dictionary<int, int> mData = [];

    public int Count { get; private set; }

    public void AddReference(int category)
    {
        mData[category] = mData.GetValueOrDefault(category) + 1;
        Count++;
    }

    /// <summary>True when nobody is left.</summary>
    public bool ReleaseReference(int category)
    {
        if (!mData.TryGetValue(category, out int count))
            return false;
        if (count == 1)
            mData.Remove(category);
        else
            mData[category] = count - 1;
        return --Count == 0;
    }

    public bool ReleaseCategory(int category)
    {
        if (!mData.Remove(category, out int count))
            return false;
        Count -= count;
        return Count == 0;
    }
}

/// <summary>An asset in use, and what has to go with it.</summary>
/// <param name="isCreate">It was made while the game ran.</param>
/// <param name="isCreateRelation">It is a sprite whose texture is counted on its own.</param>
public class ReferenceItem(object data, string? assetBundlePath, bool isAssetBundle, bool isCreate, bool isCreateRelation)
{
    public object TargetData => data;
    public ReferenceCount Count { get; } = new();

    public void DestroyData()
    {
        if (isAssetBundle)
            AssetBundleManager.Instance.UnloadAssetBundleRecursively(assetBundlePath);
        if (isCreate)
            Destroy();
        else
            Unload();
    }

    private void Destroy()
    {
        if (data is Sprite sprite && !isCreateRelation)
            sprite.Texture.Dispose();
        (data as IDisposable)?.Dispose();
    }

    private void Unload()
    {
        // A template goes with its bundle.
        if (data is SceneObject)
            return;
        if (data is Sprite sprite)
            App.Content.Unload(sprite.Texture);
        App.Content.Unload(data);
    }
}
