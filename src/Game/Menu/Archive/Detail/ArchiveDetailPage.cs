using Vantrel.Localize;
using Vantrel.Records;

namespace Menu;

/// <summary>The pages that a character's popup may have.</summary>
public enum ArchiveDetailPopupType
{
    NON = 0,
    INTRODUCTION = 1,
    PROFILE = 2,
    STORY = 3,
    VOICE = 4,
    DEBRI_INTRODUCTION = 5,
}

/// <summary>One page of a character's popup. The type of each item picks its cell in <see cref="ArchiveDetailScroll"/>.</summary>
public sealed record ArchiveDetailPage(
    ArchiveDetailPopupType Type,
    ArchiveLocalizeKey Caption,
    IReadOnlyList<object> Items,
    int Columns = 1
)
{
    /// <summary>The introduction, and of the others those that have something to show.</summary>
    public static List<ArchiveDetailPage> Of(ArchiveType type, ArchiveDetailInfo info)
    {
        var relations = info.ArchiveDetailRelationTagListList;
        bool isEnemy = type == ArchiveType.DEBRI;
        const ArchiveLocalizeKey introduction = ArchiveLocalizeKey.ArchiveDetailIntroduction;
        object[] related = relations.Count == 0 ? [] : [new RelationObi(), .. relations];
        List<ArchiveDetailPage> pages =
        [
            isEnemy
                ? new(ArchiveDetailPopupType.DEBRI_INTRODUCTION, introduction, [info, info.CharacterDescription])
                : new(ArchiveDetailPopupType.INTRODUCTION, introduction, [info.CharacterDescription, .. related]),
            new(
                ArchiveDetailPopupType.PROFILE,
                ArchiveLocalizeKey.ArchiveDetailProfile,
                isEnemy ? [] : info.ArchiveDetailProfileListList
            ),
            new(
                ArchiveDetailPopupType.STORY,
                ArchiveLocalizeKey.ArchiveDetailStory,
                [.. info.ArchiveDetailStoryListList.Select((story, place) => new NumberedStory(story, place))]
            ),
            new(ArchiveDetailPopupType.VOICE, ArchiveLocalizeKey.ArchiveDetailVoice, info.ArchiveDetailVoiceListList, Columns: 2),
        ];
        return pages.FindAll(page => page.Items.Count > 0);
    }

    /// <summary>The band above the relations.</summary>
    public sealed record RelationObi;

    public sealed record NumberedStory(ArchiveDetailStory Story, int OrderNum);
}
