using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Adventure;

public static partial class AdventureUtility
{
    /// <summary>Plays a story over the current scene. There is no player for it yet: it says so, and goes on.</summary>
    public static void StartAdventure(string advName, Action? onFinished, bool isNotErasedFinished = false) =>
        Menu.Coming.Tell("物語", onFinished);

    /// <summary>Plays a story in a scene of its own.</summary>
    public static void StartSceneAdventure(string advName, Action? onFinished) => StartAdventure(advName, onFinished);

    /// <summary>Goes to a scene by way of a story. No quest has a script yet.</summary>
    public static void PlayThenGoTo(StoryId storyId, int sequence, string nextScene) => Menu.CommonUtility.GoTo(nextScene);

    /// <summary>Reports a quest that is only a story, and goes on.</summary>
    public static void PlayStoryQuest(StoryId storyId, string nextScene, Action? onFinished = null) =>
        Calls.GetFinalizeData.Send(new() { StoryId = storyId, QuestMissionData = [], WaveResult = [] }, _ =>
        {
            onFinished?.Invoke();
            Menu.CommonUtility.GoTo(nextScene);
        }, () => Menu.CommonUtility.GoTo(nextScene));
}
