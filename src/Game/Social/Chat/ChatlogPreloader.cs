using GameEngine.SharedData;
using Vantrel.Assets;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>Keeps the player's stamps and the gestures' icons loaded through all scenes.</summary>
public class ChatlogPreloader : IService
{
    public const string CacheTag = "Chatlog";

    /// <summary>The server's last word on stamps and phrases; none if it has not spoken.</summary>
    public static Downlink_Chat_UnlockStampSetList? InitializeChatData()
    {
        var store = ServiceLocator.Require<SharedDataManager>().SaveData;
        return store.Get<byte[]?>(SharedDataKey.StampList, null) is { } bytes
            ? new(bytes, store.Get(SharedDataKey.StampOffset, 0))
            : null;
    }

    public void OnRegisteredByServiceLocator()
    {
        var resources = ResourceManager.Instance;
        using var scope = resources.InCategory((int)EResourceCategory.Chat);
        foreach (var stamp in InitializeChatData()?.MasterData.StampDataList.ToArray() ?? [])
            resources.GetStampIconAsync(stamp.StampSetId, stamp.ImageNo, null);
        foreach (int gesture in StampId.Gestures)
            resources.GetPictureMotionIconAsync(gesture, null);
    }
}
