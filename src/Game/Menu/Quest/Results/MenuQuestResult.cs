using System.Collections;
using Vantrel.Media;

namespace Menu;

/// <summary>
/// A scene for the result of a quest. Battles show theirs over their own last scene; here one is reported that was won before.
/// </summary>
public class MenuQuestResult : FrontScreen
{
    [SceneEntry(ESceneCategory.Menu)]
    public const string SceneName = "MenuQuestResult";

    private static readonly PerGame<List<string>> sSceneList = new(() => []);

    private MenuQuestResultPopupManager? mQuestResultManager;

    /// <summary>Scenes that go with this one.</summary>
    public static List<string> sceneList => sSceneList.Value;

    protected override IEnumerator? MenuStart()
    {
        SetCategory(EResourceCategory.MenuQuestResult);
        Register(new ResultTutorialManager());
        sceneList.Clear();
        mQuestResultManager = Object.Add<MenuQuestResultPopupManager>();
        mQuestResultManager.PreRequest();
        mQuestResultManager.Open();
        return null;
    }

    protected override void TakeDown()
    {
        ServiceLocator.Get<SoundManager>()?.StopSoundEffect_Loop(ResultSound.Mall_LevelUp);
        foreach (string scene in sceneList)
            if (App.Scenes.Get(scene) is { } loaded)
                App.Scenes.UnloadAsync(loaded);
    }
}
