namespace GameEngine.ReferenceCount;

/// <summary>The assets in use by their resource path, whoever uses them.</summary>
public class ReferenceData
{
    private readonly Dictionary<string, ReferenceItem> mItemDictionary = [];

    public void AddItem(
        string key,
        string? assetBundlePath,
        object data,
        bool isAssetBundle,
        bool isCreate,
        bool isCreateRelation
    ) => mItemDictionary[key] = new ReferenceItem(data, assetBundlePath, isAssetBundle, isCreate, isCreateRelation);

    public void DestroyItem(string key)
    {
        if (mItemDictionary.Remove(key, out var item))
            item.DestroyData();
    }

    public void DestroyItemAll()
    {
        foreach (string key in mItemDictionary.Keys)
            DestroyItem(key);
    }

    public bool IsExistence(string key) => mItemDictionary.ContainsKey(key);

    public object? GetData(string key) => mItemDictionary.GetValueOrDefault(key)?.TargetData;

    /// <summary>The path of an asset; none for one that is not in use.</summary>
    public string? GetKey(object? data)
    {
        if (data == null)
            return null;
        foreach (var (key, item) in mItemDictionary)
            if (item.TargetData == data)
                return key;
        return null;
    }
}

/// <summary>An asset in use, and what has to go with it.</summary>
/// <param name="isCreate">It was made while the game ran.</param>
/// <param name="isCreateRelation">It is a sprite whose texture is counted on its own.</param>
public class ReferenceItem(object data, string? assetBundlePath, bool isAssetBundle, bool isCreate, bool isCreateRelation)
{
    public object TargetData => data;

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
