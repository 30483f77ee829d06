using Vantrel.Records;

namespace Menu;

/// <summary>The quests in which a material is found.</summary>
public class CommonMaterialScroll : ListWidget<StoryData>
{
    public CommonMaterialScroll()
    {
        Rows.Add(() => new MemoryQuestPanelWidget(), (row, story) => row.SetView(story));
        EmptyMessage = "入手できるクエストはありません";
    }

    public void SetContent(IReadOnlyList<StoryData> storyData) => Show(storyData);
}
