using Vantrel.Adventure;
using Vantrel.Records;
using static Vantrel.Engine.ETutorialProgress;

namespace Menu;

/// <summary>What follows from a quest's result: its popups, the tutorial's next step and the way on.</summary>
public static class QuestResultService
{
    /// <summary>In the order in which they are shown; each is made when its turn comes.</summary>
    public static IEnumerable<Func<AbstractQuestResultPopup>> Popups(Downlink_Battle_QuestResultData result)
    {
        yield return () => new QuestResultDropItemPopup(result);
        if (result.IsFirstClear == 1)
            yield return () => new NewClearPopup(result.RewardFirstClear);
        if (result.MissionStatus == (int)MissionStatus.MISSION_CLEARED_NOW)
            yield return () => new MissionClearPopup(result.RewardMissionClear);
        yield return () => new QuestGageAnimPopup(result);
        if (result.UserResultData.UserLevelUpInfoListCount > 0)
            yield return () => new UserRankUpPopup(result.UserResultData);
        foreach (var card in result.CardResultListList)
        {
            if (card.CardLevelUpInfoListCount > 0)
                yield return () => new DollLevelUpPopup(card);
            if (card.FriendshipLevelUpInfoListCount > 0)
                yield return () => new FriendshipUpPopup(card);
        }
        if (result.SupporterData is { NpcFlag: 0, FollowState: (int)FriendType.NOT_FOLLOW })
            yield return () => new FollowUserPopup(result);
    }

    public static void Tutorial()
    {
        // A grown account that was set back may meet a battle where a new player has a story, or one outside the main story.
        ETutorialProgress? next = TutorialProgressUtility.GetProgress() switch
        {
            TU010 or TU020 => TU030,
            TU120 => TU140,
            TU140 => TU160,
            TU160 => TU180,
            _ => null,
        };
        if (next != null)
            TutorialProgressUtility.UpdateProgress(next.Value);
    }

    /// <summary>
    /// Leaves for where the quest was started. A first clear moves the story on, and may be followed by some of it.
    /// </summary>
    public static void GotoNextScene(Downlink_Battle_QuestResultData result)
    {
        var routing = new QuestSceneDataService();
        var type = routing.sceneData.questType;
        bool isFirstClear = result.IsFirstClear == 1;
        if (isFirstClear && type == QuestType.MAIN)
            MoveOn(routing, result);
        if (TutorialScene() is { } scene)
        {
            routing.Clear();
            routing.sceneData.sceneName = scene;
        }
        var doll = routing.questSceneParamDoll;
        if (doll.isLastQuest)
        {
            doll.isAllClear = true;
            doll.isLastQuest = false;
        }
        routing.SaveParam();

        if (isFirstClear && type is QuestType.MAIN or QuestType.DOLL)
            AdventureUtility.PlayThenGoTo(
                StoryId.FromMaster(result.StoryId),
                EAdventureDataSequenceId.StoryEnd,
                routing.sceneData.sceneName
            );
        else
            QuestUtilty.GoToBeforeMenuQuest();
    }

    private static string? TutorialScene() =>
        TutorialProgressUtility.GetProgress() switch
        {
            TU030 or TU180 => MenuMain.SceneName,
            TU140 or TU160 => MenuQuest.SceneName,
            _ => null,
        };

    private static void MoveOn(QuestSceneDataService routing, Downlink_Battle_QuestResultData result)
    {
        var main = routing.questSceneParamMain;
        var cleared = result.CheatedStoryLocation;
        var next = result.NextStoryLocation;
        routing.sceneData.islandId = next.IslandId;
        if (cleared.PlaceId == next.PlaceId)
            routing.sceneData.placeId = next.PlaceId;
        main.clearedAreaId = cleared.AreaId;
        main.clearedAreaName = cleared.AreaName;
        main.clearedIslandId = cleared.IslandId;
        main.clearedPlaceId = cleared.PlaceId;
        main.nextAreaId = next.AreaId;
        main.nextAreaName = next.AreaName;
        main.nextIslandId = next.IslandId;
        main.nextPlaceId = next.PlaceId;
        main.IsNewLocationReleased = result.IsNewLocationReleased;
    }
}
