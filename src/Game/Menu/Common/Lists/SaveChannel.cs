using GameEngine.SharedData;

namespace Menu;

/// <summary>Keeps how the player has sorted and filtered each list. All lists share one entry for either.</summary>
public static class SaveChannel
{
    private static SharedData Store => ServiceLocator.Require<SharedDataManager>().SaveData;

    /// <summary>What was kept for a list; otherwise zero, or a new object.</summary>
    public static T Get<T>(int sharedKey, int channel)
        where T : new()
    {
        string text = Store.Get(sharedKey, "");
        if (text == "")
            Store.Set(sharedKey, new Serialization<int, int>([]).ToJson());
        else if (Serialization<int, T>.FromJson(text).ToDictionary().TryGetValue(channel, out var value))
            return value;
        return new T();
    }

    public static void Set<T>(int sharedKey, int channel, T value)
    {
        string text = Store.Get(sharedKey, "");
        var all = text == "" ? [] : Serialization<int, T>.FromJson(text).ToDictionary();
        all[channel] = value;
        Store.Set(sharedKey, new Serialization<int, T>(all).ToJson());
        Store.Flush();
    }

    /// <summary>Forgets all channels under a key.</summary>
    public static void RemoveChannel(int sharedKey) => Store.DeleteKey(sharedKey);
}
