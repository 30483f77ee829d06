using GameEngine.SharedData;
using Vantrel.Records;

namespace Menu;

/// <summary>The way back from a quest to where it was started.</summary>
public static class QuestUtilty
{
    private static SharedDataManager Stores => ServiceLocator.Require<SharedDataManager>();

    public static QuestSceneData GetQuestSceneData() => SavedJson.Load<QuestSceneData>(SharedDataKey.SaveData.QuestSceneData);

    public static void SetQuestSceneData(QuestSceneData data) => SavedJson.Save(SharedDataKey.SaveData.QuestSceneData, data);

    /// <summary>Keeps in which of an event's lists a quest was tapped; 0 for none.</summary>
    public static void SetEventQuest(int list) => Stores.SaveData.Set(SharedDataKey.EventQuest, list);

    /// <summary>The list of an event that a quest has just led back to, or 0. It is told once.</summary>
    public static int TakeEventReturn()
    {
        int list = Stores.RuntimeData.Get(SharedDataKey.QuestReturnEventScene, 0);
        Stores.RuntimeData.Set(SharedDataKey.QuestReturnEventScene, 0);
        return list;
    }

    /// <summary>After a win and after a retreat alike. An event's quest leads back to the list that it was in.</summary>
    public static void GoToBeforeMenuQuest()
    {
        var saved = GetQuestSceneData();
        // The list of a battle that was never finished is still kept.
        int eventList = saved.questType == QuestType.EVENT ? Stores.SaveData.Get(SharedDataKey.EventQuest, 0) : 0;
        SetEventQuest(0);
        Stores.RuntimeData.Set(SharedDataKey.QuestReturnEventScene, eventList);
        CommonUtility.GoTo(eventList != 0 ? EventRelease.SceneName : saved.sceneName);
    }
}
