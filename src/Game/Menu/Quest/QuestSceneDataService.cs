using System.Diagnostics.CodeAnalysis;
using Vantrel.Battle.Quest;
using Vantrel.Records;

namespace Menu;

/// <summary>Reads and saves where the quest menu stands.</summary>
public class QuestSceneDataService : IService
{
    /// <summary>The last digits of the third quest of a doll's third episode.</summary>
    private const int LastDollQuest = 303;

    public QuestSceneDataService() => Take(QuestUtilty.GetQuestSceneData());

    public QuestSceneData sceneData { get; private set; }
    public QuestSceneParamMain questSceneParamMain { get; private set; }
    public QuestSceneParamDoll questSceneParamDoll { get; private set; }
    public QuestSceneParamMemory questSceneParamMemory { get; private set; }
    public QuestSceneParamWeek questSceneParamWeek { get; private set; }

    /// <summary>What is saved serves one entry into the menu only.</summary>
    public static void ResetQuestSceneData() => QuestUtilty.SetQuestSceneData(new QuestSceneData());

    /// <summary>
    /// For a scene with quests of its own. The way back from the last quest has been gone, unless its battle can be resumed.
    /// </summary>
    public static QuestSceneDataService StartAfresh()
    {
        if (!QuestEntry.CanResume)
            ResetQuestSceneData();
        var routing = new QuestSceneDataService();
        routing.Clear();
        return routing;
    }

    public void CheckLastQuest(StoryData story) =>
        questSceneParamDoll.isLastQuest = story.IsCleared == 0 && story.StoryId % 1000 == LastDollQuest;

    /// <summary>Starts afresh without saving.</summary>
    public void Clear() => Take(new QuestSceneData());

    /// <summary>Saves with the player's scene as the one to come back to.</summary>
    public void SaveAll()
    {
        sceneData.sceneName = CommonUtility.CurrentSceneName;
        SaveParam();
    }

    public void SaveParam()
    {
        sceneData.jsonStrParam = sceneData.questType switch
        {
            QuestType.MAIN => SavedJson.Write(questSceneParamMain),
            QuestType.DOLL => SavedJson.Write(questSceneParamDoll),
            QuestType.MEMORY => SavedJson.Write(questSceneParamMemory),
            QuestType.WEEKLY => SavedJson.Write(questSceneParamWeek),
            _ => sceneData.jsonStrParam,
        };
        QuestUtilty.SetQuestSceneData(sceneData);
    }

    [MemberNotNull(nameof(sceneData), nameof(questSceneParamMain), nameof(questSceneParamDoll))]
    [MemberNotNull(nameof(questSceneParamMemory), nameof(questSceneParamWeek))]
    private void Take(QuestSceneData data)
    {
        sceneData = data;
        questSceneParamMain = Parameters<QuestSceneParamMain>(QuestType.MAIN);
        questSceneParamDoll = Parameters<QuestSceneParamDoll>(QuestType.DOLL);
        questSceneParamMemory = Parameters<QuestSceneParamMemory>(QuestType.MEMORY);
        questSceneParamWeek = Parameters<QuestSceneParamWeek>(QuestType.WEEKLY);
    }

    private T Parameters<T>(QuestType type)
        where T : new() => sceneData.questType == type ? SavedJson.Read<T>(sceneData.jsonStrParam) : new T();
}
