/*
 * Uses the viewer to play a chosen story and to restart the game at a chosen step of the tutorial.
 * InViewer brings a veteran account there, whose progress is Finished. Both walks also take the
 * failing way, with a missing script or a refused and a lost request, and check that the player
 * can go on from there.
 */
using Menu;
using Vantrel.Adventure;
using Vantrel.DevTools;
using Calls = Vantrel.Records.Calls;

namespace Vantrel.Tests.DevTools;

/// <summary>Stories and steps of the tutorial, chosen in the viewer.</summary>
public sealed class StoryViewerWalks
{
    [Fact]
    public void TheControlsComeBackAfterAStoryAndWhenItCannotBeLoaded()
    {
        using var player = InViewer();
        string[] stories = AdventureUtility.FindAdventureData();
        player.Sees("ProgressDropdown/txtChoice", "Finished");
        // The third story is chosen because the list falls back to the first, so a choice that is
        // kept can be told from one that was reset.
        player.Chooses("AdvNameDropdown", stories[2]);
        player.Picture("viewer");
        player.Tap("Start");
        player.Sees("mcSkipBtn");
        player.SeesNo("BackToMenu");
        player.Picture("story");
        player.SkipsStory();
        player.Sees("AdvNameDropdown/txtChoice", stories[2]);

        player.Provokes("The script of a story is missing");
        DropDown.BindTo(player.Finds<DropDown>("AdvNameDropdown").Parent!, "AdvNameDropdown", ["Main_0000_00_00_00_00"]);
        player.Tap("Start");
        // After the failed load the viewer has its full list again, set to the first story; the
        // single name bound above is gone.
        player.Sees("AdvNameDropdown/txtChoice", stories[0]);
        player.Opens("BackToMenu", DeveloperScenes.DebugMenu);
    }

    [Fact]
    public void TheGameRestartsAtAStepOnceTheServerHasIt()
    {
        using var player = InViewer();
        player.Chooses("ProgressDropdown", "TU090");
        player.IsRefusedOnce(Calls.UpdateProgress);
        player.Tap("mcProgressBtn");
        player.ReadsTheRefusal(Player.Refusal);
        // The server refused the step, so the client's own progress must not have moved.
        Assert.Equal(ETutorialProgress.Finished, TutorialProgressUtility.GetProgress());

        player.LoseRequest(Calls.UpdateProgress.Path);
        player.Tap("mcProgressBtn");
        // Sends the lost request again. The game comes back to the developers' menu only after the
        // server has the step.
        player.Tap("mcRedBtn");
        player.ComesToDevMenu();
        player.Opens("Main", "SceneTitle");
        player.GoIn();
        player.Reaches("MenuMain");
        Assert.Equal(ETutorialProgress.TU090, TutorialProgressUtility.GetProgress());
        player.Finds<global::Menu.TutorialChild>();
        player.Picture("step");
    }

    private static Player InViewer()
    {
        var player = Player.InDevMenu("veteran");
        player.Opens("AdvViewer", DeveloperScenes.StoryViewer);
        return player;
    }
}
