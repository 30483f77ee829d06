using GameEngine.SharedData;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>Asks which stamps the player may send in chats, and keeps the answer for them.</summary>
public static class Uplink_Chat_GetUnlockStampSetList
{
    public static void Send(Action? onFinished = null) => Calls.GetUnlockStampSetList.Send(stamps =>
    {
        Keep(stamps);
        onFinished?.Invoke();
    }, onFinished);

    private static void Keep(BinarizedData record)
    {
        var store = ServiceLocator.Require<SharedDataManager>().RuntimeData;
        store.Set(SharedDataKey.StampList, record.GetByteData());
        store.Set(SharedDataKey.StampOffset, record.BaseOffset);
    }
}
