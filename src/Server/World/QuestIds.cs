using Vantrel.Records;
using Vantrel.Server.Menu;

namespace Vantrel.Server.Worlds;

/// <summary>The list in which a quest stands. The numbers are the first digit of its id.</summary>
internal enum QuestKind
{
    /// <summary>On no map and in no list, and always open.</summary>
    Unlisted = 0,
    Main = 1,
    Weekly = 2,
    Doll = 3,
    Search = 4,

    /// <summary>The section is its list; section 0 holds the stories without a battle.</summary>
    Event = 8,
}

/// <summary>A quest without a battle.</summary>
internal sealed record Tale(int Id, string Title);

/// <summary>
/// Finds quests by their ids: a digit for the kind, four for its owner, two for the section and two for the part.
/// </summary>
internal static class QuestIds
{
    private const int KindUnit = 100_000_000;
    private const int OwnerUnit = 10_000;

    /// <summary>The day, the doll, the island or the festival.</summary>
    public static int OwnerOf(int questId) => questId / OwnerUnit % OwnerUnit;

    public static int SectionOf(int questId) => questId / 100 % 100;

    public static QuestKind KindOf(this World world, int questId) =>
        (QuestKind)(questId / KindUnit) switch
        {
            QuestKind.Main => world.Find<MainQuest>(questId) == null ? QuestKind.Unlisted : QuestKind.Main,
            var kind => Enum.IsDefined(kind) ? kind : QuestKind.Unlisted,
        };

    /// <summary>The quests that are only a story, of the main story and of the events.</summary>
    public static IEnumerable<Tale> Tales(this World world) =>
        [
            .. world.All<MainQuest>().Where(step => step.IsTale).Select(step => new Tale(step.Id, step.Tale)),
            .. world
                .All<EventStory>()
                .Where(story => world.Find<Quest>(story.Id) == null)
                .Select(story => new Tale(story.Id, story.Title)),
        ];

    /// <summary>None for a quest of any other kind.</summary>
    public static Festival? FestivalOf(this World world, int questId) =>
        world.KindOf(questId) == QuestKind.Event ? world.Find<Festival>(OwnerOf(questId)) : null;

    /// <summary>Any battle, a doll's too.</summary>
    public static Quest? FindQuest(this World world, int questId) =>
        world.KindOf(questId) == QuestKind.Doll
            ? world.Series(QuestKind.Doll, OwnerOf(questId)).Find(quest => quest.Id == questId)
            : world.Find<Quest>(questId);

    /// <summary>By an id from a request: an unknown one is refused.</summary>
    public static Quest QuestOf(this World world, int questId) =>
        world.FindQuest(questId) ?? throw new Refused("そのクエストはありません。");

    /// <summary>The quests of one owner in their order. All dolls share one pattern.</summary>
    public static List<Quest> Series(this World world, QuestKind kind, int owner)
    {
        if (kind != QuestKind.Doll)
            return [.. Rows(owner)];
        if (world.Find<Doll>(owner) is not { } doll)
            return [];
        return
        [
            .. Rows(0).Select(row => row with { Id = row.Id + owner * OwnerUnit, Title = string.Format(row.Title, doll.Name) }),
        ];

        IEnumerable<Quest> Rows(int of) => world.All<Quest>().Where(quest => quest.Id / OwnerUnit == (int)kind * OwnerUnit + of);
    }

    /// <summary>The kind of campaign that a quest takes part in; an unlisted one in none.</summary>
    public static CampaignTarget TargetOf(this World world, int questId) =>
        world.KindOf(questId) switch
        {
            QuestKind.Main => CampaignTarget.Main,
            QuestKind.Weekly => CampaignTarget.Week,
            QuestKind.Doll => CampaignTarget.Pino,
            QuestKind.Search => CampaignTarget.Search,
            _ => default,
        };
}
