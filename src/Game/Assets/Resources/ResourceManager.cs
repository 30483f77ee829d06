using System.Collections;
using GameEngine.ReferenceCount;

namespace GameEngine.Resource;

/// <summary>
/// Hands out the game's assets by resource path, and keeps templates with spare copies of them, grouped by tags so that
/// whoever loaded them can let them go together.
/// </summary>
public partial class ResourceManager : IService
{
    private const string DefaultTag = "Global";

    private static readonly PerGame<ResourceManager> sInstance = new(() => new());

    private readonly ReferenceManager mReferenceManager = new();
    private readonly Dictionary<string, Resource> mNameResourceDictionary = [];
    private readonly Dictionary<object, Resource> mPrototypeResourceDictionary = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<string, List<Resource>> mTagResourceDictionary = [];
    private int mRunningTaskNumber;

    public static ResourceManager Instance => sInstance.Value;

    /// <summary>What is loaded from now on belongs to this tag.</summary>
    public string CurrentTag { get; set; } = DefaultTag;

    /// <summary>How many templates are being looked up.</summary>
    public int LoadingItemNumber => mRunningTaskNumber;

    /// <summary>How many templates and other prototypes are kept.</summary>
    public int CachedNumber => mPrototypeResourceDictionary.Count;

    /// <summary>How many pictures and other simple objects are in use.</summary>
    public int ReferencedNumber => mReferenceManager.Count;

    public void RunAsyncTask(IEnumerator routine) => GameManager.Instance.StartRoutine(AsyncTask(routine));

    /// <summary>Ends with another routine.</summary>
    public IEnumerator AsyncTask(IEnumerator routine)
    {
        yield return routine;
    }

    public void AddResourceToTag(string tag, Resource resource)
    {
        if (!mTagResourceDictionary.TryGetValue(tag, out var list))
        {
            list = [];
            mTagResourceDictionary[tag] = list;
        }
        list.Add(resource);
    }

    /// <summary>Lets go of everything of a tag; copies that are in use keep their template unless forced.</summary>
    public void RemoveAllResourcesCacheByTag(string tag, bool isForceDispose)
    {
        foreach (var resource in mTagResourceDictionary.GetValueOrDefault(tag)?.ToArray() ?? [])
            if (isForceDispose || !resource.IsControllableDispose || resource.ReferenceCount == 0)
                Remove(resource);
    }

    /// <summary>Lets go of the templates of which no copy is in use.</summary>
    public void RemoveUnusedResourcesCache()
    {
        foreach (var resource in mNameResourceDictionary.Values.ToArray())
            if (resource is { IsControllableDispose: true, ReferenceCount: 0 })
                Remove(resource);
    }

    public void RemoveAllResourcesCache()
    {
        foreach (var resource in mPrototypeResourceDictionary.Values.ToArray())
            Remove(resource);
    }

    private void Remove(Resource resource)
    {
        foreach (string path in resource.Paths)
            mNameResourceDictionary.Remove(path);
        mPrototypeResourceDictionary.Remove(resource.Asset);
        if (mTagResourceDictionary.TryGetValue(resource.Tag, out var list) && list.Remove(resource) && list.Count == 0)
            mTagResourceDictionary.Remove(resource.Tag);
        resource.Dispose();
    }
}
