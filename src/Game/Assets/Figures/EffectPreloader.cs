using System.Collections;

namespace Vantrel.Assets;

/// <summary>Where the pictures of effects lie, for the game and for the tools that make atlases of them.</summary>
public static class EffectAssetConfig
{
    public const string EffectCataloguePath = "Effects/EffectCatalogue";
    public const string AtlasTextureNamePrefix = "EffectAtlasTexture";
    public const string AtlasDestDirPath = "Assets/Vantrel/DynamicAssets/Effects/Export/Textures/Resources/Effects";
}

/// <summary>Lists the effects, and by their names below Effects/ the pictures of which they are made.</summary>
public sealed class EffectCatalogue
{
    [Authored]
    public List<string> EffectPathList { get; private set; } = [];

    [Authored]
    public List<string> TexturePathList { get; private set; } = [];
}

/// <summary>Loads the pictures of all effects ahead, so that no first hit has to wait for them.</summary>
public sealed class EffectPreloader : IService
{
    public const string CacheTag = "Effect";
    public const int RequestNumberPerFrame = 30;

    private readonly List<Texture> mLoadedObjectList = [];

    public bool IsLoadingFinished { get; private set; }

    private static ResourceManager Resources => ResourceManager.Instance;

    public void OnRegisteredByServiceLocator() =>
        Resources.LoadPrototypeAsync<EffectCatalogue>(
            EffectAssetConfig.EffectCataloguePath,
            catalogue => Resources.RunAsyncTask(LoadingAsyncTask(catalogue?.TexturePathList ?? []))
        );

    public void OnUnregisteredByServiceLocator()
    {
        mLoadedObjectList.ForEach(Resources.DestroyObject);
        mLoadedObjectList.Clear();
    }

    private IEnumerator LoadingAsyncTask(List<string> names)
    {
        var loads = new Countdown();
        foreach (var (index, name) in names.Index())
        {
            if (index > 0 && index % RequestNumberPerFrame == 0)
                yield return null;
            using (Resources.For(CacheTag))
                Resources.LoadPrototypeAsync("Effects/" + name, loads.Expect<Texture?>(Keep));
        }
        loads.Then(() => IsLoadingFinished = true);
    }

    private void Keep(Texture? texture)
    {
        if (texture != null)
            mLoadedObjectList.Add(texture);
    }
}
