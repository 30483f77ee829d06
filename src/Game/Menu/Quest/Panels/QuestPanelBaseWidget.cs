using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>A quest as every list shows it: its title, whether it is new, and what keeps it locked.</summary>
public abstract class QuestPanelBaseWidget(string path) : FrameImage(path)
{
    protected StoryData storyData { get; private set; } = new();

    protected ButtonWidget mcQuestPnlBase => Bind<ButtonWidget>("mcQuestPnlBase");

    public virtual void SetView(StoryData story)
    {
        storyData = story;
        SetText("txtQuest", story.StoryName);
        SetVisible("mcNew", story.NewFlag != 0);
        SetText("mcQuestPnlMask/txtMess", story.UnlockInfo);
        SetVisible("mcQuestPnlMask", story.IsUnLock == 0);
        mcQuestPnlBase.MouseEnabled = story.IsUnLock != 0;
    }
}
