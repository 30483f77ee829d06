/*
 * Keeps one combined delegate per key in a dictionary held per game; InvokeEvent raises whatever
 * is registered under the key.
 */
namespace Menu;

/// <summary>Lets screens tell each other about the club by a name.</summary>
public static class HeaderClubEventManager
{
    private static readonly PerGame<Dictionary<string, Action?>> evtHandler = new(() => []);

    public static void AddEvent(string key, Action callback) =>
        evtHandler.Value[key] = evtHandler.Value.GetValueOrDefault(key) + callback;

    /// <summary>
    /// The callback must equal the added one in method and target. After the last removal the key
    /// stays with a null value, which InvokeEvent treats like an unknown key.
    /// </summary>
    public static void RemoveEvent(string key, Action callback)
    {
        if (evtHandler.Value.ContainsKey(key))
            evtHandler.Value[key] -= callback;
    }

    public static void InvokeEvent(string key) => Multicast.Raise(evtHandler.Value.GetValueOrDefault(key));
}
