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
        Store.Set(SharedDataKey.QuestStaticDataChecksum, ChecksumOf(bytes, setUp.BaseOffset));
        Store.Flush();
    }

    /// <summary>Whether the set-up is there and whole. One that was kept without a checksum is taken as it is.</summary>
    public static bool CheckSetUp()
    {
        byte[] bytes = Read(SharedDataKey.QuestStaticData);
        string checksum = Store.Get(SharedDataKey.QuestStaticDataChecksum, "");
        if (
            bytes.Length > 0
            && (checksum == "" || checksum == ChecksumOf(bytes, Store.Get(SharedDataKey.QuestStaticDataOffset, 0)))
        )
            return true;
        Store.DeleteKey(SharedDataKey.QuestStaticData);
        return false;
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

    private static string ChecksumOf(byte[] setUp, int baseOffset) =>
        $"{baseOffset} {Convert.ToHexString(SHA256.HashData(setUp))}";
}
