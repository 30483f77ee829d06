using Vantrel.Assets;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>
/// Loads the scripts of guild battles while the player is still in the arena, and keeps them while it is registered.
/// </summary>
public sealed class GvgBattlePreloader : IService
{
    public const string CacheTag = "GvgBattle";

    private const string Bundle = "cutscenescript/gvg/gvg.assetbundle";
    private const string Production = "production/production.assetbundle";

    private Action? mLoadingFinishedCallback;
    private bool mIsLoaded;
    private bool mIsRegistered;

    /// <summary>Whoever subscribes when all is loaded is called at once.</summary>
    public event Action OnLoadingFinishedCallback
    {
        add
        {
            if (mIsLoaded)
                value();
            else
                mLoadingFinishedCallback += value;
        }
        remove => mLoadingFinishedCallback -= value;
    }

    /// <summary>Lets go of the scripts on the way to any scene that does not lead into a battle.</summary>
    public static void OnSceneChanging(string? sceneName)
    {
        if (sceneName is GvgBattleSceneManager.SceneName or Menu.MenuArena.SceneName)
            return;
        if (ServiceLocator.Get<GvgBattlePreloader>() is not { } preloader)
            return;
        AssetBundleManager.Instance.RemoveIgnoreUnloadList(Production);
        preloader.OnLoadingFinishedCallback += ServiceLocator.UnregisterService<GvgBattlePreloader>;
    }

    /// <summary>Begins for a player in the arena; what battles are staged with stays until he goes elsewhere.</summary>
    public static void Begin(Action onFinished)
    {
        var preloader = new GvgBattlePreloader();
        preloader.OnLoadingFinishedCallback += onFinished;
        ServiceLocator.RegisterService(preloader);
        AssetBundleManager.Instance.AddIgnoreUnloadList(Production);
    }

    public void OnRegisteredByServiceLocator()
    {
        mIsRegistered = true;
        AssetBundleManager.Instance.AddIgnoreUnloadList(Bundle);
        GvgBattleManager.State_PreloadResource.Preload(() => mIsRegistered, OnLoaded);
    }

    public void OnUnregisteredByServiceLocator()
    {
        mIsRegistered = false;
        AssetBundleManager.Instance.RemoveIgnoreUnloadList(Bundle);
        ResourceManager.Instance.RemoveAllResourcesCacheByTag(CacheTag, false);
    }

    private void OnLoaded()
    {
        mIsLoaded = true;
        var waiting = mLoadingFinishedCallback;
        mLoadingFinishedCallback = null;
        waiting?.Invoke();
    }
}

/// <summary>Asks ahead for what the local player's duels need.</summary>
public static class PreloadUtility
{
    public static void PreloadResource()
    {
        var resources = ResourceManager.Instance;
        resources.LoadShaderVariantCollectionAsync(EShaderVariantCollectionType.BattleCommon, null);
        resources.LoadShaderVariantCollectionAsync(EShaderVariantCollectionType.GvgBattle, null);
        if (FindLocalPlayerData() is not { } player)
            return;
        Common.PreloadUtility.LoadBattleResourceAsync(player, GvgConfig.DuelDollMaxCount);
        PreloadDriveIconAsync(player);
    }

    public static StaticBattleCharacter_PlayerData? FindLocalPlayerData() => BattleManager.Instance.LocalPlayer?.StaticPlayerData;

    public static void PreloadDriveIconAsync(StaticBattleCharacter_PlayerData player)
    {
        foreach (var doll in player._DollDataList)
            ResourceManager.Instance.TryPreloadObjectAsync<Sprite>($"Character/Icon/Cha_{doll.DollId:D2}_Icon_b", 0);
    }
}
