using System.Collections;
using GameEngine.SharedData;
using Vantrel.Assets;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>Keeps the player's stamps and the gestures' icons loaded through all scenes.</summary>
public class ChatlogPreloader : IService
{
    public const string CacheTag = "Chatlog";

    private const int LoadsAtOnce = 4;

    /// <summary>The server's last word on stamps and phrases; none if it has not spoken.</summary>
    public static Downlink_Chat_UnlockStampSetList? InitializeChatData()
    {
        var store = ServiceLocator.Require<SharedDataManager>().SaveData;
        return store.Get<byte[]?>(SharedDataKey.StampList, null) is { } bytes
            ? new(bytes, store.Get(SharedDataKey.StampOffset, 0))
            : null;
    }

    public void OnRegisteredByServiceLocator() => GameManager.Instance.StartRoutine(LoadResources());

    /// <summary>Nobody sees them yet, so a few come in each frame, and none under a loading screen that would stay longer.</summary>
    private static IEnumerator LoadResources()
    {
        var resources = ResourceManager.Instance;
        foreach (var loads in Loads(resources).Chunk(LoadsAtOnce))
        {
            do yield return null;
            while (ServiceLocator.Get<LoadingManager>() is { IsLoading: true });
            using (resources.InCategory((int)EResourceCategory.Chat))
                Array.ForEach(loads, static load => load());
        }
    }

    private static IEnumerable<Action> Loads(ResourceManager resources)
    {
        foreach (var stamp in InitializeChatData()?.MasterData.StampDataList.ToArray() ?? [])
            yield return () => resources.GetStampIconAsync(stamp.StampSetId, stamp.ImageNo, null);
        foreach (int gesture in StampId.Gestures)
            yield return () => resources.GetPictureMotionIconAsync(gesture, null);
    }
}
