using Vantrel.Records;

namespace Menu;

/// <summary>The quests of a doll that are cleared, to be played again without their stories.</summary>
public class PopupPinoMemoryWidget : FrontPopupBaseWidget
{
    private readonly ListWidget<object> mList;

    public PopupPinoMemoryWidget(QuestSceneDataService routing)
        : base($"{MenuQuest.SwfName}:mcPopupPinoMemory")
    {
        mList = Bind<ListWidget<object>>("mcPopupMemory/mcScrollParent");
        mList.Rows.Add(
            () => new PinoQuestTitlePanelWidget(),
            (row, episode) => row.SetData((DollEpisode)episode),
            item => item is DollEpisode
        );
        // Her last quest may have been tapped and given up before.
        mList.Rows.Add(
            () => new PinoMemoryQuestPanelWidget { OnTapped = _ => routing.questSceneParamDoll.isLastQuest = false },
            (row, story) => row.SetView((StoryData)story)
        );
        BindButton("mcPopupMemory/mcCloseBtn", ClosePopup);
    }

    public void SetView(DollStory story)
    {
        mList.Show(story.Memories);
        OpenPopup();
    }
}
