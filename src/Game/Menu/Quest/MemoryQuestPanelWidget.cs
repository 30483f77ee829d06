using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>A quest that is played again without its story. It cannot be started from here yet.</summary>
public class MemoryQuestPanelWidget() : FrameImage("MenuQuest.swf:mcQuestPnl")
{
    public void SetView(StoryData story)
    {
        SetText("txtQuest", story.StoryName);
        SetNumber("txtRecommendStrength", story.ProperParam);
        SetNumber("txtAP", story.UseAP);
        SetText("mcQuestPnlMask/txtMess", story.UnlockInfo);
        SetVisible("mcQuestPnlMask", story.IsUnLock == 0);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        BindButton("mcQuestPnlBase", () => Coming.Tell("クエスト"));
    }
}
