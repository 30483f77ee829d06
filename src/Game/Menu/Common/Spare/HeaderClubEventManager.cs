/*
 * Keeps one chain of callbacks per name, held per game, which screens join, leave and raise.
 */
namespace Menu;

/// <summary>Lets screens tell each other about the club by a name.</summary>
public static class HeaderClubEventManager
{
    private static readonly PerGame<Dictionary<string, Action?>> sEvtHandler = new(() => []);

    public static void AddEvent(string key, Action callback) =>
        sEvtHandler.Value[key] = sEvtHandler.Value.GetValueOrDefault(key) + callback;

    public static void RemoveEvent(string key, Action callback)
    {
        // Reading a missing key would throw. Removing the last callback leaves the key with null.
        if (sEvtHandler.Value.ContainsKey(key))
            sEvtHandler.Value[key] -= callback;
    }

    public static void InvokeEvent(string key) => Multicast.Raise(sEvtHandler.Value.GetValueOrDefault(key));
}
