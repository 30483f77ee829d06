namespace Menu;

/// <summary>What the screens around a quest share.</summary>
public static class QuestUtilty
{
    /// <summary>Leaves a battle for the menu of the quests.</summary>
    public static void GoToBeforeMenuQuest() => CommonUtility.StartPreloadChangeScene("MenuQuest", true, ELoadingEffectType.Type0);
}
