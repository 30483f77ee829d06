using GameEngine.SharedData;
using Vantrel.Records;

namespace Vantrel;

/// <summary>Hands the set-up of a battle or story to the scene that plays it.</summary>
public static class SceneInitializationData
{
    private static SharedDataManager Stores => ServiceLocator.Require<SharedDataManager>();

    public static void Set(BinarizedData binarizedData) =>
        Stores.RuntimeData.Set(SharedDataKey.StageInitializeData, binarizedData);

    public static BinarizedData? Get() => Stores.RuntimeData.Get<BinarizedData?>(SharedDataKey.StageInitializeData, null);

    /// <summary>Hands over the set-up of the quest battle that was interrupted; call it only while one can be resumed.</summary>
    public static void LoadSavedQuestStaticDataToMemory()
    {
        byte[] buffer = Stores.SaveData.Get<byte[]>(SharedDataKey.QuestStaticData, []);
        Set(new QuestBattleInitializeData(buffer, Stores.SaveData.Get(SharedDataKey.QuestStaticDataOffset, 0)));
    }
}
