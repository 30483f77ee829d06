using Menu;
using Vantrel.Adventure;
using Vantrel.Common;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Prologue;

/// <summary>The story with which the prologue ends and the tutorial begins.</summary>
public static class FirstStory
{
    private const int Id = 101010101;

    /// <param name="onLeaving">Called as the way to the story's scene begins.</param>
    public static void Begin(Action? onLeaving = null)
    {
        Calls.StartTutorialQuest.Send(
            new() { StoryId = Id },
            _ => TutorialProgressUtility.UpdateProgress(ETutorialProgress.OP100, Leave),
            ErrorPopup.GotoTop
        );

        void Leave()
        {
            Play();
            onLeaving?.Invoke();
        }
    }

    public static void Play() => AdventureUtility.PlayStoryQuest(StoryId.FromMaster(Id), Menu.MenuQuest.SceneName);
}
