using Vantrel.Adventure;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>A quest without a battle, at its place on the island.</summary>
public class StoryPanelWidget() : StoryQuestPanelBaseWidget($"{MenuQuest.SwfName}:mcStoryPnl");

/// <summary>A tap plays the quest's story, and only the first tap counts.</summary>
public abstract class StoryQuestPanelBaseWidget : QuestPanelBaseWidget
{
    private bool mIsStarted;

    protected StoryQuestPanelBaseWidget(string path)
        : base(path) => BindButton("mcQuestPnlBase", SystemSound.Confirm, GoToADV);

    private static void AdvanceTutorial()
    {
        if (TutorialProgressUtility.GetProgress() == ETutorialProgress.TU160)
            TutorialProgressUtility.UpdateProgress(ETutorialProgress.TU180);
    }

    private void GoToADV()
    {
        if (mIsStarted)
            return;
        mIsStarted = true;
        Calls.GetInitializeData.Send(new() { StoryId = storyData.StoryId }, _ => { });
        var story = StoryId.FromMaster(storyData.StoryId);
        // A new player who has not been told the first story yet still has his first battle before him.
        if (QuestPreparationTutorial.Playing is { IsBeforeFirstBattle: false })
            AdventureUtility.PlayStoryQuest(story, MenuMain.SceneName, AdvanceTutorial);
        else
            AdventureUtility.PlayStoryQuest(story, MenuQuest.SceneName);
    }
}
