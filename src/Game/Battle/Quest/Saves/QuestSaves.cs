using System.Security.Cryptography;
using GameEngine.SharedData;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>What the device keeps of a quest battle: its set-up, its snapshot, and whether it is still open.</summary>
public static class QuestSaves
{
    public static SharedData Store => ServiceLocator.Require<SharedDataManager>().SaveData;

    /// <summary>True from the start of a battle until it is reported or given up.</summary>
    public static bool IsEnabled
    {
        get => Store.Get(SharedDataKey.IsQuestSaveDataEnable, 0) == 1;
        set
        {
            Store.Set(SharedDataKey.IsQuestSaveDataEnable, value ? 1 : 0);
            Store.Flush();
        }
    }

    /// <summary>A snapshot belongs to one set-up, and goes with it.</summary>
    public static void KeepSetUp(QuestBattleInitializeData setUp)
    {
        byte[] bytes = setUp.GetByteData();
        if (bytes.SequenceEqual(Read(SharedDataKey.QuestStaticData)))
            return;
        DropSnapshot();
        Store.Set(SharedDataKey.QuestStaticData, bytes);
        Store.Set(SharedDataKey.QuestStaticDataOffset, setUp.BaseOffset);
        Store.Set(SharedDataKey.QuestStaticDataChecksum, ChecksumOf(setUp));
        Store.Flush();
    }

    /// <summary>None when it is missing or damaged.</summary>
    public static QuestBattleInitializeData? LoadSetUp()
    {
        var setUp = new QuestBattleInitializeData(
            Read(SharedDataKey.QuestStaticData),
            Store.Get(SharedDataKey.QuestStaticDataOffset, 0)
        );
        if (ChecksumOf(setUp) == Store.Get(SharedDataKey.QuestStaticDataChecksum, ""))
            return setUp;
        Store.DeleteKey(SharedDataKey.QuestStaticData);
        return null;
    }

    public static void DropSnapshot() => Store.DeleteKey(SharedDataKey.QuestDynamicData);

    /// <summary>Empty for what cannot be read.</summary>
    internal static byte[] Read(int key)
    {
        try
        {
            return Store.Get<byte[]>(key, []);
        }
        catch (FormatException)
        {
            return [];
        }
    }

    private static string ChecksumOf(BinarizedData setUp) =>
        $"{setUp.BaseOffset} {Convert.ToHexString(SHA256.HashData(setUp.GetByteData()))}";
}
