/*
 * Answers for the island screen, the world map and the replay of cleared story battles. Top shows
 * one reached island with its story and search places, and counts what waits elsewhere as badges.
 * The map and Top share Waiting, which gives 1 for the island where the story stands and otherwise
 * asks whether its search series has an open quest. Memories pages through the chapters in which
 * the account has cleared battles. All of them read the account's Voyage for how far the story has
 * come.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>The islands, the world map and the memories of the main story.</summary>
internal sealed class IslandCalls : ICalls
{
    /// <summary>
    /// Sent in place of an island id to ask for the island that the voyage is on.
    /// </summary>
    private const int WhereTheStoryIs = -1;

    public void Register(Api api)
    {
        // A chapter's end is told once, and must not be lost with the answer.
        api.On(Calls.GetIslandTop, (account, asked) => Top(account, asked.IslandId)).Once();
        // Islands that are not yet reached do not appear on the map at all.
        api.On(
            Calls.GetWorldData,
            account => new() { IslandList = [.. account.Get<Voyage>().Reached.Select(island => OnMap(account, island))] }
        );
        api.On(Calls.GetMemoryList, (account, asked) => Memories(account, asked.ChapterId));
    }

    private static IslandTopGenerator Top(Account account, int islandId)
    {
        var world = account.World;
        var voyage = account.Get<Voyage>();
        // A given id is searched only among the reached islands, so an unknown id and one still
        // ahead both end as null and are refused below.
        var island = islandId == WhereTheStoryIs ? voyage.Here : voyage.Reached.FirstOrDefault(reached => reached.Id == islandId);
        if (island == null)
            throw new Refused("その島にはまだ行けません。");
        // Places without a search quest are dropped here, which is what allows the null-forgiving
        // place.Search! further down. When the island may not be searched yet, the list is empty.
        var searches = world
            .All<Place>()
            .Where(place => place.Island == island && place.Search != null && voyage.MaySearch(island));
        bool hasSeenSearch = account.Get<Player>().Seen.HasFlag(Guide.QuestSearch);
        // Main places are given only if the next story quest lies on this island; with no next
        // quest, or one elsewhere, the list is empty. The badges count series, not quests, because
        // Waiting gives 1 or 0 for each: a doll with three uncleared episodes adds at most 1. The
        // world's badge leaves out the island being shown.
        return new()
        {
            IslandId = island.Id,
            MainQuestPlace = voyage.Next is { } next && next.Place.Island == island ? MainPlaces(account, next) : [],
            SearchQuestPlaceList = [.. searches.Select(place => Write(place, QuestRecords.Story(account, place.Search!)))],
            WorldBadge = voyage.Reached.Where(other => other != island).Sum(other => Waiting(account, other)),
            PinoQuestBadge = account.Get<Dolls>().All.Sum(doll => account.Waiting(world.Series(QuestKind.Doll, doll.DollId))),
            WeekQuestBadge = Enumerable
                .Range(1, WeekDays.Weekend)
                .Sum(day => account.Waiting(world.Series(QuestKind.Weekly, day))),
            EnteredQuestSearch = hasSeenSearch ? 1 : 0,
            ClearInfo = voyage.Report(),
            LimitedMissionBadgeCount = account.DriveBadge(),
            QuestBoostList = Campaigns.Write(account),
        };
    }

    // The game selects the first place and no other. The rest show the chapter's road.
    private static List<PlaceDataGenerator> MainPlaces(Account account, MainQuest next) =>
        [
            .. account
                .World.All<MainQuest>()
                .Where(step => step.ChapterId == next.ChapterId)
                .Prepend(next)
                .DistinctBy(step => step.Place)
                .Select(step => Write(step.Place, QuestRecords.Story(account, step))),
        ];

    private static PlaceDataGenerator Write(Place place, StoryDataGenerator story) =>
        new()
        {
            PlaceId = place.Id,
            PlaceName = place.Name,
            PositionX = place.X,
            PositionY = place.Y,
            Story = story,
        };

    // The story hides an island's search places for as long as it is there.
    private static int Waiting(Account account, Island island) =>
        account.Get<Voyage>().Next?.Place.Island == island
            ? 1
            : account.Waiting(account.World.Series(QuestKind.Search, island.Id));

    /// <summary>
    /// The badge is the same Waiting that Top sums for the other islands, so map and island screen
    /// agree.
    /// </summary>
    private static IslandDataGenerator OnMap(Account account, Island island) =>
        new()
        {
            IslandId = island.Id,
            IslandName = island.Name,
            IsNew = account.Get<Voyage>().IsNew(island) ? 1 : 0,
            BadgeNumber = Waiting(account, island),
            PositionX = island.X,
            PositionY = island.Y,
        };

    /// <summary>
    /// The chapter id is only a wish: one without cleared battles falls back to the last chapter in
    /// the list, so the answer always has a chapter.
    /// </summary>
    private static DownLink_GetMemoryListGenerator Memories(Account account, int chapterId)
    {
        // Tales are left out, so a chapter in which only tales are cleared is not offered.
        var battles = account.Get<Voyage>().Cleared.Where(step => !step.IsTale).ToList();
        // Chapters stand in the order in which they first appear among the cleared battles. A new
        // account has none and gets the world's first chapter, with no sections, so the list is
        // never empty and the index below is valid.
        List<int> chapters =
        [
            .. battles.Select(step => step.ChapterId).Distinct().DefaultIfEmpty(account.World.All<Chapter>().First().Id),
        ];
        // The device may remember a chapter of another account.
        int index = chapters.Contains(chapterId) ? chapters.IndexOf(chapterId) : chapters.Count - 1;
        var chapter = account.World.Get<Chapter>(chapters[index]);
        // The neighbours come from the list of chapters, not from the id plus or minus one. An
        // index outside the list gives 0: with chapters 1, 2 and 3, asking for 2 gives 1 and 3,
        // while asking for 9 falls back to 3 and gives 2 and 0.
        return new()
        {
            ChapterId = chapter.Id,
            ChapterName = chapter.Title,
            ChapterNumber = $"{chapter.Number}",
            PrevChapterId = chapters.ElementAtOrDefault(index - 1),
            NextChapterId = chapters.ElementAtOrDefault(index + 1),
            SectionList =
            [
                .. battles
                    .Where(step => step.ChapterId == chapter.Id)
                    .GroupBy(
                        step => step.Place,
                        (place, steps) =>
                            new SectionDataGenerator
                            {
                                SectionId = place.Id,
                                SectionTitle = place.Name,
                                StoryList = [.. steps.Select(step => QuestRecords.Story(account, step))],
                            }
                    ),
            ],
        };
    }
}
