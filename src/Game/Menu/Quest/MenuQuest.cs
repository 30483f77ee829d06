/*
 * Sets up the quest scene and hands the work to QuestManager. MenuStart registers the services and
 * sends the manager's request; once the loading screen has faded, the tutorial starts and the
 * manager restores where the player was. On leaving, the field scene is unloaded and the helper
 * service removed.
 */
using System.Collections;
using Vantrel.Assets;
using Vantrel.Media;

namespace Menu;

/// <summary>The quest menu: an island with its places, and the lists of the other kinds of quest.</summary>
public class MenuQuest : FrontScreen
{
    [SceneEntry(ESceneCategory.Menu, SwfName)]
    public const string SceneName = "MenuQuest";
    public const string SwfName = "MenuQuest.swf";

    private const int Music = 2;

    private QuestManager? mManager;

    public override void LoadingFadeOutFinished()
    {
        if (mManager == null)
            return;
        ServiceLocator.Require<QuestPreparationTutorial>().TutorialStart();
        mManager.RestorationQuestScene();
        Destination.SetEventCommonData(0, "");
        QuestSceneDataService.ResetQuestSceneData();
    }

    public override void MenuUnloadingFinished()
    {
        base.MenuUnloadingFinished();
        Bars.ReleaseFooter();
        // Without a manager or a field name an empty name is looked up, and nothing is unloaded
        // unless a scene is found.
        if (App.Scenes.Get(mManager?.fieldSceneName ?? "") is { } field)
            App.Scenes.UnloadAsync(field);
        App.Scenes.SetActive(Scene);
    }

    /// <summary>
    /// MenuStart does not register QuestHelper itself, so it is taken out by hand.
    /// </summary>
    protected override void TakeDown() => ServiceLocator.UnregisterService<QuestHelper>();

    protected override IEnumerator? MenuStart()
    {
        SetCategory(EResourceCategory.MenuQuest);
        // Made first because the manager is built on it.
        var routing = Register(new QuestSceneDataService());
        Register(new GenericItemIconCacheService());
        Register(new QuestPreparationTutorial());
        mManager = Register(new QuestManager(routing));
        ServiceLocator.Require<SoundManager>().PlayMusic(Music);
        Bars.Show();
        mManager.Request();
        OpenContentsController.UpdateGvgCondition();
        return null;
    }
}
