using GameEngine.SharedData;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>Asks which stamps the player may send in chats, and keeps the answer for them.</summary>
public static class Uplink_Chat_GetUnlockStampSetList
{
    public static void Send(Action? onFinished = null) =>
        Calls.GetUnlockStampSetList.Send(
            stamps =>
            {
                var store = ServiceLocator.Require<SharedDataManager>().RuntimeData;
                store.Set(SharedDataKey.StampList, stamps.GetByteData());
                store.Set(SharedDataKey.StampOffset, stamps.BaseOffset);
                onFinished?.Invoke();
            },
            onFinished
        );
}
