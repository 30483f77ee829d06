namespace Vantrel.Adventure;

public static partial class AdventureUtility
{
    /// <summary>Plays a story over the current scene. There is no player for it yet: it says so, and goes on.</summary>
    public static void StartAdventure(string advName, Action? onFinished, bool isNotErasedFinished = false) =>
        Menu.Coming.Tell("物語", onFinished);

    /// <summary>Plays a story in a scene of its own.</summary>
    public static void StartSceneAdventure(string advName, Action? onFinished) => StartAdventure(advName, onFinished);
}
