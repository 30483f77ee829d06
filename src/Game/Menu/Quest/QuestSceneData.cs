using Vantrel.Records;

namespace Menu;

/// <summary>
/// Where the quest menu stands between scenes. It is saved under the names of its fields, as are its parameters.
/// </summary>
public class QuestSceneData
{
    /// <summary>The scene to come back to after a quest.</summary>
    public string sceneName = MenuQuest.SceneName;
    public QuestType questType;
    public int islandId = -1;
    public int placeId;

    /// <summary>The parameters of the quest's type, if it has any.</summary>
    public string jsonStrParam = "";
}

/// <summary>What a main quest has cleared and opened.</summary>
public class QuestSceneParamMain
{
    public int clearedAreaId = -1;
    public int clearedIslandId = -1;
    public int clearedPlaceId = -1;
    public string clearedAreaName = "";
    public int nextAreaId = -1;
    public int nextIslandId = -1;
    public int nextPlaceId = -1;
    public string nextAreaName = "";
    public int IsNewLocationReleased;
}

/// <summary>Whose quest it is, and whether it ends her story.</summary>
public class QuestSceneParamDoll
{
    public int dollId;
    public bool isAllClear;
    public bool isLastQuest;
}

/// <summary>The chapter that is played again.</summary>
public class QuestSceneParamMemory
{
    public int chapterId;
}

/// <summary>The day whose quests are open.</summary>
public class QuestSceneParamWeek
{
    public WeekType WeekType = WeekType.NONE;
}
