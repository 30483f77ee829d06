using GameEngine.SharedData;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>Asks which stamps the player may send in chats, and keeps the answer for them.</summary>
public static class Uplink_Chat_GetUnlockStampSetList
{
    public static void Send(Action? onFinished = null) => Calls.GetUnlockStampSetList.Send(Keeping(onFinished), onFinished);

    internal static Action<Downlink_Chat_UnlockStampSetList> Keeping(Action? onFinished) =>
        stamps =>
        {
            var store = ServiceLocator.Require<SharedDataManager>().SaveData;
            store.Set(SharedDataKey.StampList, stamps.GetByteData());
            store.Set(SharedDataKey.StampOffset, stamps.BaseOffset);
            onFinished?.Invoke();
        };
}

/// <summary>The same, naming a set that the player has got.</summary>
public static class Uplink_Chat_UnlockStampSet
{
    public static void Send(int stampSetId, Action? onFinished = null) =>
        Calls.UnlockStampSetList.Send(
            new() { Id = [(sbyte)stampSetId] },
            Uplink_Chat_GetUnlockStampSetList.Keeping(onFinished),
            onFinished
        );
}
