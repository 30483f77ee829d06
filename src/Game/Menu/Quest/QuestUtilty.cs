using GameEngine.SharedData;

namespace Menu;

/// <summary>The way back from a quest to where it was started.</summary>
public static class QuestUtilty
{
    public static QuestSceneData GetQuestSceneData() => SavedJson.Load<QuestSceneData>(SharedDataKey.SaveData.QuestSceneData);

    public static void SetQuestSceneData(QuestSceneData data) => SavedJson.Save(SharedDataKey.SaveData.QuestSceneData, data);

    /// <summary>After a win and after a retreat alike. An event's quest leads back to the list that it was in.</summary>
    public static void GoToBeforeMenuQuest()
    {
        var stores = ServiceLocator.Require<SharedDataManager>();
        int eventList = stores.SaveData.Get(SharedDataKey.EventQuest, 0);
        if (eventList != 0)
        {
            stores.SaveData.Set(SharedDataKey.EventQuest, 0);
            stores.RuntimeData.Set(SharedDataKey.QuestReturnEventScene, eventList);
        }
        CommonUtility.GoTo(eventList != 0 ? "EventRelease" : GetQuestSceneData().sceneName);
    }
}
