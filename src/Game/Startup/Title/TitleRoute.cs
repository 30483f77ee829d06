using GameEngine.SharedData;
using Menu;
using Vantrel.Common;
using Vantrel.Net;
using Vantrel.Prologue;
using Vantrel.Records;

namespace Vantrel.Title;

/// <summary>Where a tap on the title leads, by the player's way through the tutorial.</summary>
public static class TitleRoute
{
    /// <summary>The team screen opens with the quest teams.</summary>
    private const int QuestTeams = 1;

    /// <summary>The scene of each step, and the step at which it begins; some steps begin with the one before.</summary>
    private static readonly Dictionary<int, (string Scene, int Begins)> sScenes = new()
    {
        [1010] = (MenuQuest.SceneName, 1010),
        [1020] = (MenuQuest.SceneName, 1010),
        [1030] = (MenuMain.SceneName, 1030),
        [1040] = (MenuUserRegister.SceneName, 1040),
        [1050] = (MenuUserRegister.SceneName, 1040),
        [1060] = (MenuGacha.SceneName, 1070),
        [1070] = (MenuGacha.SceneName, 1070),
        [1080] = (MenuMain.SceneName, 1090),
        [1090] = (MenuMain.SceneName, 1090),
        [1100] = (MenuEdit.SceneName, 1100),
        [1110] = (MenuMain.SceneName, 1110),
        [1120] = (MenuQuest.SceneName, 1120),
        [1130] = (MenuQuest.SceneName, 1120),
        [1140] = (MenuQuest.SceneName, 1140),
        [1150] = (MenuQuest.SceneName, 1140),
        [1160] = (MenuQuest.SceneName, 1160),
        [1170] = (MenuQuest.SceneName, 1160),
        [1180] = (MenuMain.SceneName, 1180),
        [1190] = (MenuEdit.SceneName, 1190),
        [1200] = (MenuMain.SceneName, 1200),
        [1210] = (MenuMain.SceneName, 1210),
    };

    private static SharedData RuntimeData => ServiceLocator.Require<SharedDataManager>().RuntimeData;

    public static void Go()
    {
        var progress = TutorialProgressUtility.GetProgress();
        TutorialProgressUtility.UpdateSpecialKeyEnable(progress);
        if (progress == ETutorialProgress.OP100)
            FirstStory.Play();
        else if (sScenes.TryGetValue((int)progress, out var route))
            Go(route.Scene, route.Begins);
        else
            BeginTutorial();
    }

    /// <summary>A player between two steps starts with the first quest, under the name that he has.</summary>
    private static void BeginTutorial() =>
        Calls.UpdateLoginName.Send(
            new() { RegisterUserName = "" },
            _ => Go(MenuQuest.SceneName, (int)ETutorialProgress.TU010),
            ErrorPopup.GotoTop
        );

    private static void Go(string scene, int progress)
    {
        RuntimeData.Set(SharedDataKey.TutorialProgress, progress);
        if (scene == MenuEdit.SceneName)
            RuntimeData.Set(SharedDataKey.EditTypeCode, QuestTeams);
        Menu.CommonUtility.StartPreloadChangeScene(scene, true, ELoadingEffectType.Type0);
    }
}
