using Vantrel.Records;

namespace Menu;

/// <summary>One episode of a doll's story, and its place among them.</summary>
public sealed record DollEpisode(int Index, DollQuestSectionData Section);

/// <summary>A doll's quests in their order: which one is next, and which are memories.</summary>
public sealed class DollStory(DollQuestData data)
{
    private readonly List<(DollEpisode Episode, StoryData Quest)> mQuests =
    [
        .. from episode in data.SectionListList.Select((section, index) => new DollEpisode(index, section))
        from quest in episode.Section.StoryListList
        select (episode, quest),
    ];

    /// <summary>The last open quest. Once that is cleared, a locked one that can say what it waits for.</summary>
    public (DollEpisode Episode, StoryData Quest) GetViewStoryData()
    {
        int open = mQuests.TakeWhile(entry => entry.Quest.IsUnLock != 0).Count();
        var last = mQuests[Math.Max(open - 1, 0)];
        return open < mQuests.Count && last.Quest.IsCleared == 1 && mQuests[open].Quest.UnlockInfo != "" ? mQuests[open] : last;
    }

    /// <summary>The cleared quests below their episodes. Her very last quest stays on her screen instead.</summary>
    public IEnumerable<object> Memories =>
        mQuests
            .SkipLast(1)
            .TakeWhile(entry => entry.Quest is { IsUnLock: not 0, IsCleared: not 0 })
            .GroupBy(entry => entry.Episode, entry => (object)entry.Quest)
            .SelectMany(episode => episode.Prepend(episode.Key));
}
