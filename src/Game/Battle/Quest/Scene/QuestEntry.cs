using Menu;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>The ways into the scene of a quest battle.</summary>
public static class QuestEntry
{
    /// <summary>True when a battle was interrupted, or won and not reported.</summary>
    public static bool CanResume => QuestSaves.IsEnabled;

    public static void Begin(QuestBattleInitializeData setUp)
    {
        Prepare(setUp);
        Enter();
    }

    /// <summary>Hands a new battle over to its scene, whenever that comes. One that was interrupted is forgotten.</summary>
    public static void Prepare(QuestBattleInitializeData setUp)
    {
        QuestSaves.IsEnabled = false;
        SceneInitializationData.Set(setUp);
        StartPreloader();
    }

    /// <summary>Gives up the battle that was interrupted.</summary>
    public static void Drop() => QuestSaves.IsEnabled = false;

    /// <param name="onDropped">Called when the saved battle is damaged and the player has read so.</param>
    public static void Resume(Action? onDropped = null)
    {
        if (QuestSaves.CheckSetUp())
        {
            SceneInitializationData.LoadSavedQuestStaticDataToMemory();
            StartPreloader();
            Enter();
            return;
        }
        QuestSaves.IsEnabled = false;
        Messages.Show("バトルの再開", "バトルのデータが壊れているため、\n再開できませんでした。", onDropped);
    }

    private static void StartPreloader() => ServiceLocator.RegisterService(new QuestBattlePreloader());

    private static void Enter() =>
        CommonUtility.StartPreloadChangeScene(QuestBattleSceneManager.SceneName, true, ELoadingEffectType.Type0);
}
