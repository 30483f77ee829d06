/*
 * Answers the archive's screens: the top page, lists and details of characters, the story's
 * sections, the glossary and the islands. Most handlers build a fresh ArchiveIndex for the
 * account, which tells what is unlocked and what is new, and shape its entries for the client.
 * Bookmarks remembers what the player has opened, and so drives the badges and the flags for new
 * entries. Islands stand apart: they depend on what Voyage says was reached.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;
using static Vantrel.Records.ArchiveType;

namespace Vantrel.Server.Menu;

/// <summary>The encyclopedia of what an account has met.</summary>
internal sealed class ArchiveCalls : ICalls
{
    /// <summary>
    /// The types that the icon list and the detail page accept. The glossary and the story have
    /// calls of their own.
    /// </summary>
    private static readonly ArchiveType[] sCharacters = [DOLL, PERSON, DEBRI];

    public void Register(Api api)
    {
        api.On(Calls.GetArchiveTopInfo, Top).Entered(Guide.Archive);
        api.On(Calls.GetArchiveIconListInfo, Icons);
        api.On(Calls.GetArchiveDetailInfo, Detail).Once();
        api.On(Calls.GetArchiveIllustInfo, Illustrations);
        api.On(Calls.GetStoryArchiveTopInfo, Chapters);
        api.On(Calls.GetGlossaryArchiveTopInfo, Glossary);
        // The word's text was already sent with the glossary list, so this call only has to record
        // that the word was opened.
        api.On(
            Calls.GetGlossaryArchiveDetailInfo,
            (account, asked) =>
                account.Get<Bookmarks>().Open(new ArchiveIndex(account).Demand(asked.ArchiveType, asked.ArchiveId, GLOSSARY).Id)
        );
        api.On(Calls.GetArchiveIslandIconListInfo, Islands, Calls.GetArchiveIslandInfo, Island);
    }

    private static ArchiveTopInfoGenerator Top(Account account)
    {
        var index = new ArchiveIndex(account);
        // Dolls, persons and words are counted entry by entry. The story keeps only a number of
        // sections seen, so 12 sections with 9 seen give a badge of 3.
        return new()
        {
            CommonArchiveTopHeader = index.Header(),
            CommonArchiveCharacterHeader = ArchivePages.Names(account.World, index.Latest),
            CommonArchiveBadgeList =
            [
                Unopened(DOLL),
                Unopened(PERSON),
                Badge(STORY, index.Sections.Count - account.Get<Bookmarks>().SectionsSeen),
                Unopened(GLOSSARY),
            ],
        };

        // A local function, so that it can share the index already built for the header.
        CommonArchiveBadgeGenerator Unopened(ArchiveType type) => Badge(type, index.Of(type).Count(index.IsNew));

        static CommonArchiveBadgeGenerator Badge(ArchiveType type, int count) =>
            new() { ArchiveType = (int)type, BadgeCount = count };
    }

    private static ArchiveIconListInfoGenerator Icons(Account account, UpLink_ArchiveIconListInfo asked)
    {
        var index = new ArchiveIndex(account);
        var type = (ArchiveType)asked.ArchiveType;
        // The cast accepts any number the client sends, so this is the check that keeps out other
        // types and undefined values.
        if (!sCharacters.Contains(type))
            throw ArchiveIndex.NoSuchEntry();
        // Locked entries are listed too, with an empty name and EnableFlg 0, so the client can
        // show a gap. An entry without a date of its own gets the day the account was made.
        return new()
        {
            CommonArchiveTopHeader = index.Header(),
            ArchiveIconList =
            [
                .. index
                    .Of(type)
                    .Select(entry => new ArchiveIconGenerator
                    {
                        ArchiveId = entry.Id,
                        ModelId = entry.Id,
                        ModelName = entry.IsUnlocked ? entry.Name : "",
                        AcquisitionDate = entry.Since ?? account.Made,
                        EnableFlg = entry.IsUnlocked ? 1 : 0,
                        ArchiveVisitedFlg = index.IsNew(entry) ? 0 : 1,
                    }),
            ],
        };
    }

    private static ArchiveDetailInfoGenerator Detail(Account account, UpLink_ArchiveDetail asked)
    {
        var index = new ArchiveIndex(account);
        var entry = index.Demand(asked.ArchiveType, asked.ArchiveId, sCharacters);
        // Open does two jobs: it records the visit and returns whether it was the first. A second
        // call for the same entry therefore yields a different page.
        return ArchivePages.Detail(account, index, entry, isFirstVisit: account.Get<Bookmarks>().Open(entry.Id));
    }

    private static ArchiveIllustInfoGenerator Illustrations(Account account, UpLink_ArchiveIllust asked)
    {
        // Only dolls are accepted, since the pictures are drawn from the doll that the account
        // owns under the entry's id.
        var entry = new ArchiveIndex(account).Demand(asked.ArchiveType, asked.ArchiveId, DOLL);
        return new() { ArchiveIllust = ArchivePages.Illustrations(account.Get<Dolls>().Get(entry.Id)) };
    }

    private static ArchiveStoryTopInfoGenerator Chapters(Account account)
    {
        var index = new ArchiveIndex(account);
        var sections = index.Sections;
        // Showing the list counts as seeing all of it. The story badge in Top falls to 0 and rises
        // again only when more sections open up.
        account.Get<Bookmarks>().SectionsSeen = sections.Count;
        return new()
        {
            CommonArchiveTopHeader = index.Header(),
            ArchiveChapterList = sections.ConvertAll(section => Row(account.World, section)),
        };
    }

    private static ArchiveChapterGenerator Row(World world, Section section)
    {
        // A section shares its id with a main quest, and that quest leads to the chapter.
        var chapter = world.Get<Chapter>(world.Get<MainQuest>(section.Id).ChapterId);
        // ChapterId carries the section's id, as each row is a section. For episode number 2,
        // chapter number 3 and section 4, MainStoryName starts with 第2章 and ChapterTitle with 3-4.
        return new()
        {
            ChapterId = section.Id,
            AdventureDataType = (int)EAdventureDataType.Main,
            MainStoryName = $"第{chapter.EpisodeNumber}章　",
            EpisodeName = $"{chapter.Episode}　",
            ChapterName = $"{chapter.Title}\n",
            ChapterTitle = $"{chapter.Number}-{QuestIds.SectionOf(section.Id)}　{section.Title}",
            Summary = section.Summary,
        };
    }

    private static ArchiveGlossaryTopInfoGenerator Glossary(Account account)
    {
        var index = new ArchiveIndex(account);
        // Unlike the icon list, this one leaves locked words out altogether, because each row
        // carries the word's name and text.
        return new()
        {
            CommonArchiveTopHeader = index.Header(),
            ArchiveGlossaryList =
            [
                .. index
                    .Of(GLOSSARY)
                    .Where(entry => entry.IsUnlocked)
                    .Select(entry => new ArchiveGlossaryGenerator
                    {
                        ArchiveId = entry.Id,
                        ModelName = entry.Name,
                        Description = account.World.Get<Word>(entry.Id).Text,
                        NewFlg = index.IsNew(entry) ? 1 : 0,
                        ArchiveVisitedFlg = index.IsNew(entry) ? 0 : 1,
                    }),
            ],
        };
    }

    /// <summary>
    /// Only islands already reached are sent, so the list needs no flag for locked ones and is
    /// empty before the first.
    /// </summary>
    private static ArchiveIslandIconListInfoGenerator Islands(Account account) =>
        new()
        {
            CommonArchiveTopHeader = new ArchiveIndex(account).Header(),
            ArchiveIslandList =
            [
                .. account
                    .Get<Voyage>()
                    .Reached.Select(island => new ArchiveIslandGenerator { IslandId = island.Id, IslandName = island.Name }),
            ],
        };

    private static ArchiveIslandInfoGenerator Island(Account account, UpLink_ArchiveIsland asked)
    {
        // All is true for an empty list, so an account that has reached no island is refused as
        // well. This keeps the notes of islands still ahead from being read by id.
        if (account.Get<Voyage>().Reached.All(island => island.Id != asked.IslandId))
            throw ArchiveIndex.NoSuchEntry();
        // One profile row for each note of the island, with the note's heading as its id. An
        // island without notes gives an empty list, not a refusal.
        return new()
        {
            ArchiveIslandProfileList =
            [
                .. account
                    .World.All<IslandNote>()
                    .Where(note => note.Island.Id == asked.IslandId)
                    .Select(note => new ArchiveIslandProfileInfoGenerator
                    {
                        ProfileId = (int)note.Heading,
                        Description = note.Text,
                    }),
            ],
            ArchiveIslandPlaceInfoList = [],
        };
    }
}
