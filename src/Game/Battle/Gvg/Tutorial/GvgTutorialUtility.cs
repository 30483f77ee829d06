using GameEngine.SharedData;

namespace Vantrel.Battle.Gvg;

/// <summary>The way into the scripted battle that teaches the rules.</summary>
public static class GvgTutorialUtility
{
    public static void Setup(string nextLevelName)
    {
        var store = ServiceLocator.Require<SharedDataManager>().RuntimeData;
        store.Set(SharedDataKey.GvgTutorialEnable, 1);
        store.Set(SharedDataKey.GvgTutorialNextLevel, nextLevelName);
        Menu.CommonUtility.GoTo(GvgBattleSceneManager.SceneName);
    }
}
