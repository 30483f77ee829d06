/*
 * Carries a list of story names and a progress number across a scene change through the shared
 * runtime data: Play stores both and loads the scene, and OnStart reads them back there.
 * RunAdventure then plays the stories in order, the end of each starting the next, and picks the
 * battle or the menu when none is left.
 */
using GameEngine.SharedData;
using Vantrel.Adventure;
using Vantrel.Title;

namespace Vantrel.Battle.Quest;

/// <summary>Runs the scene that plays stories before a battle of the prologue, and then leads there.</summary>
public class PrologueSceneManager : StartUpSceneManager
{
    private const string SceneName = "PrologueAdventure";

    private static SharedData Store => ServiceLocator.Require<SharedDataManager>().RuntimeData;

    /// <param name="tutorialProcess">1 before the second battle and 2 before the third.</param>
    public static void Play(List<string> stories, int tutorialProcess)
    {
        Store.Set(SharedDataKey.TutorialAdventureNameList, stories);
        Store.Set(SharedDataKey.TutorialProcess, tutorialProcess);
        ServiceLocator.Require<LoadingManager>().StartLoading(SceneName, ELoadingEffectType.Type0);
    }

    public override bool IsLoadingFinished() => true;

    protected override void OnStart() => RunAdventure(new(Store.Get<List<string>>(SharedDataKey.TutorialAdventureNameList, [])));

    private static void RunAdventure(Queue<string> stories)
    {
        // The name has left the queue before Count is read, so the last argument is true for the
        // final story alone: two names give false, then true.
        if (stories.TryDequeue(out string? name))
            AdventureUtility.StartAdventure(name, () => RunAdventure(stories), stories.Count == 0);
        else
            Menu.CommonUtility.GoTo(
                Store.Get(SharedDataKey.TutorialProcess, 0) is 1 or 2
                    ? QuestBattleSceneManager.SceneName
                    : Menu.MenuMain.SceneName
            );
    }
}
