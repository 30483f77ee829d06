using GameEngine.SharedData;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>Asks which stamps the player may send in chats, and keeps the answer for them.</summary>
public static class Uplink_Chat_GetUnlockStampSetList
{
    public static void Send(Action<bool, object?>? callback) =>
        HttpRequest_Vantrel.Put(HostConfig.Instance.HttpDomain + "/api/chat/getUnlockStampSetList", null, (isOk, data) =>
        {
            if (data is BinarizedData record) Keep(record);
            callback?.Invoke(isOk, data);
        }, () => callback?.Invoke(false, null));

    private static void Keep(BinarizedData record)
    {
        var store = ServiceLocator.Get<SharedDataManager>()!.RuntimeData;
        store.Set(SharedDataKey.StampList, record.GetByteData());
        store.Set(SharedDataKey.StampOffset, record.BaseOffset);
    }
}
