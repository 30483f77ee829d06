using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>A battle of the main story, at its place on the island.</summary>
public class QuestPanelWidget() : BattleQuestPanelBaseWidget(new("MenuQuest.swf:mcQuestPnl", QuestType.MAIN));

/// <summary>One that was found by searching, at its place.</summary>
public class SearchPanelWidget() : BattleQuestPanelBaseWidget(new("MenuQuest.swf:mcSearchQuestPnl", QuestType.SEARCH));

/// <summary>One of the main story that is fought again.</summary>
public class MemoryQuestPanelWidget()
    : BattleQuestPanelBaseWidget(new("MenuQuest.swf:mcQuestPnl", QuestType.MEMORY, isSkipAdventure: true));

/// <summary>One of a day of the week.</summary>
public class WeekPanelWidget() : BattleQuestPanelBaseWidget(new("MenuQuest.swf:mcWeekQuestPnl", QuestType.WEEKLY));

/// <summary>One of a doll's story.</summary>
public class PinoQuestPanelWidget(bool isSkipAdventure = false)
    : BattleQuestPanelBaseWidget(new("MenuQuest.swf:mcPinoQuestPnl", QuestType.DOLL, isSkipAdventure));

/// <summary>The same to be fought again.</summary>
public class PinoMemoryQuestPanelWidget() : PinoQuestPanelWidget(isSkipAdventure: true);

/// <summary>The heading over the quests of a section.</summary>
public class SectionTitlePanelWidget() : FrameImage("MenuQuest.swf:mcSectionTitlePnl")
{
    public void SetData(SectionData section) => SetText("txtTitle", section.SectionTitle);
}

/// <summary>The heading over the quests of a doll's episode.</summary>
public class PinoQuestTitlePanelWidget() : FrameImage("MenuQuest.swf:mcPinoStoryTitlePnl")
{
    public void SetData(DollEpisode episode)
    {
        SetText("txtTitle", episode.Section.SectionTitle);
        SetFrame("mcProgress", episode.Index);
        SetFrame("mcProgress/mcProgressState", episode.Section.SectionState);
    }
}
