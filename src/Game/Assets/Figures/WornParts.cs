namespace Vantrel.Assets;

/// <summary>Loads the parts of an avatar who changes clothes, and keeps in memory only those that are worn.</summary>
public sealed class WornParts
{
    private readonly Dictionary<int, SceneObject> mTemplates = [];

    private static ResourceManager Resources => ResourceManager.Instance;

    /// <summary>An id of 0 is no part.</summary>
    public void Load(IEnumerable<int> ids)
    {
        foreach (int id in ids.Except([0, .. mTemplates.Keys]))
            using (Resources.For(TagOf(id)))
                Keep(id, Resources.LoadPrototype<SceneObject>(PathOf(id)));
    }

    /// <summary>Loads them beside the game, with all else that an avatar takes.</summary>
    public void LoadAhead(IEnumerable<int> ids, Action onLoaded)
    {
        var loads = new Countdown();
        Resources.LoadPrototypeAsync(AvatarFactory.ResourceAvatarBasePath, loads.Expect<SceneObject?>());
        foreach (int id in ids.Except([0, .. mTemplates.Keys]))
            using (Resources.For(TagOf(id)))
                Resources.LoadPrototypeAsync(PathOf(id), loads.Expect<SceneObject?>(template => Keep(id, template)));
        loads.Then(onLoaded);
    }

    public void ReleaseAllBut(IEnumerable<int> ids)
    {
        foreach (int id in mTemplates.Keys.Except(ids).ToList())
            Release(id);
    }

    /// <summary>Ends with the scene, which unloads what its resources were made of.</summary>
    public void Clear()
    {
        foreach (int id in mTemplates.Keys)
            Resources.RemoveAllResourcesCacheByTag(TagOf(id), true);
        mTemplates.Clear();
    }

    private static string TagOf(int partId) => $"Worn{partId}";

    private static string PathOf(int partId) => string.Format(AvatarFactory.ResourcePartsPath, partId);

    private static SkinnedMeshRenderer? SkinOf(SceneObject template) => template.GetInChildren<SkinnedMeshRenderer>();

    private void Keep(int id, SceneObject? template)
    {
        if (template != null)
            mTemplates[id] = template;
    }

    private void Release(int id)
    {
        if (!mTemplates.Remove(id, out var template))
            return;
        var skin = SkinOf(template);
        // Plain parts share their material.
        var material = mTemplates.Values.Any(worn => SkinOf(worn)?.SharedMaterial == skin?.SharedMaterial)
            ? null
            : skin?.SharedMaterial;
        foreach (object asset in new object?[] { template, skin?.SharedMesh, material, material?.MainTexture }.OfType<object>())
            App.Content.Unload(asset);
        Resources.RemoveAllResourcesCacheByTag(TagOf(id), true);
    }
}
