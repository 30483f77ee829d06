namespace Vantrel.Battle;

/// <summary>Loads the scripts that every battle uses, once, and keeps them through all changes of scene.</summary>
public sealed class BattlePreloader : IService
{
    public const string CacheTag = "Battle";

    public void OnRegisteredByServiceLocator()
    {
        AssetBundleManager.Instance.AddIgnoreUnloadList("cutscenescript/quest/quest_common.assetbundle");
        using (ResourceManager.Instance.For(CacheTag))
            Common.PreloadUtility.PreloadCutSceneScript();
    }
}
