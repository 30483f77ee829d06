/*
 * Calls the archive of a test server as a visitor would and checks what is open, what is paid and
 * what is refused. Each test starts its own server and joins as a visitor; With changes the
 * account directly on the server, and Call or Refusal then shows what a client gets to see. The
 * helpers at the end open a detail page and clear quests, and the tests lean on both to reach a
 * wanted state.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;
using static Vantrel.Records.ArchiveType;

namespace Vantrel.Tests.Server;

public class ArchiveCallTests
{
    /// <summary>
    /// A doll that the "ready" account can open from the start.
    /// </summary>
    private const int Akane = 1001;
    /// <summary>
    /// A doll that the account lacks until a test calls account.Doll with this number, which adds
    /// her.
    /// </summary>
    private const int Stranger = 1020;
    /// <summary>
    /// A person whose entry opens once quest 101010401 is cleared.
    /// </summary>
    private const int Captain = 5002;
    /// <summary>
    /// A glossary entry that is locked at first and opens with that same quest.
    /// </summary>
    private const int Word = 17;
    /// <summary>
    /// Both the enemy's model in the quest waves and its number in the archive.
    /// </summary>
    private const int FireDragon = 4007;

    /// <summary>
    /// Tries each rule at its edge: the last state that must still be locked, then the first that
    /// must be open. A new thing that can be unlocked needs a row with both states.
    /// </summary>
    [Fact]
    public async Task EachThingOpensWithItsStepAndNotBefore()
    {
        await using var server = new TestServer("ready");
        var world = SampleWorld.Tables;
        // The highest level without any limit break. Voice 34 is tried one level below it and then
        // at it.
        int cap = LevelCaps.Doll(world.Get<Doll>(Akane).Grade, 0);
        // Akane's own quests of section 1. The episode row clears all but the last of them for
        // step 0, since ^1 drops one, and all of them for step 1, since ^0 drops none.
        int[] episode =
        [
            .. world.Series(QuestKind.Doll, Akane).Select(quest => quest.Id).Where(id => QuestIds.SectionOf(id) == 1),
        ];
        // The last main quest that belongs to the given part, which is the one that completes it.
        int EndOf(Func<MainQuest, bool> part) => world.All<MainQuest>().Last(part).Id;
        int Meeting(int model) =>
            world
                .All<MainQuest>()
                .First(step => world.FindQuest(step.Id)?.Waves.Any(wave => wave.Any(enemy => enemy.Model == model)) == true)
                .Id;

        // The arrangement is called with 0 for just before, and with 1 for just after.
        (string Name, Action<ServerAccount, int> Arrange, Func<Visitor, Task<bool>> IsOpen)[] rules =
        [
            ("doll", (account, step) => _ = account.Doll(Stranger - 1 + step), Icon(DOLL, Stranger)),
            ("person", UpTo(101010401), Icon(PERSON, Captain)),
            ("enemy", UpTo(Meeting(FireDragon)), Icon(DEBRI, FireDragon)),
            (
                "word",
                UpTo(101010401),
                async anna =>
                    (await anna.Call(Calls.GetGlossaryArchiveTopInfo)).ArchiveGlossaryListList.Any(word => word.ArchiveId == Word)
            ),
            (
                "section",
                UpTo(EndOf(world.Get<Section>(101010301).Holds)),
                async anna =>
                    (await anna.Call(Calls.GetStoryArchiveTopInfo)).ArchiveChapterListList.Any(row => row.ChapterId == 101010301)
            ),
            (
                "island",
                UpTo(EndOf(step => step.ChapterId == 10101)),
                async anna => (await anna.Call(Calls.GetArchiveIslandIconListInfo)).ArchiveIslandListList.Count == 2
            ),
            (
                "episode",
                (account, step) => Clear(account, episode[..^(1 - step)]),
                async anna => (await Detail(anna, DOLL, Akane)).ArchiveDetailStoryListList[1] is { EnableFlg: 1, Title: not "" }
            ),
            ("voice 33", (account, step) => account.Doll(Akane).Level = 1 + step, Voice(33)),
            ("voice 34", (account, step) => account.Doll(Akane).Level = cap - 1 + step, Voice(34)),
            ("voice 35", (account, step) => account.Doll(Akane).Closeness = 99 + step, Voice(35)),
            ("voice 36", (account, step) => account.Doll(Akane).Closeness = 199 + step, Voice(36)),
            ("voice 39", (account, step) => account.Doll(Akane).AwakeCount = 10 + step, Voice(39)),
            ("voice 40", (account, step) => account.Doll(Akane).LimitBreaks = step, Voice(40)),
            ("voice 41", (account, step) => account.Doll(Akane).LimitBreaks = 3 + step, Voice(41)),
            ("figure", (account, step) => account.Doll(Akane).LimitBreaks = step, Illustration(1)),
            ("smile", (account, step) => account.Doll(Akane).AwakeCount = 10 + step, Illustration(2)),
        ];

        foreach (var (name, arrange, isOpen) in rules)
        {
            // Each rule gets a new visitor, so that nothing opened by one row can help another.
            // Within a row the second arrangement builds on the first.
            var anna = await server.Join();
            anna.With(account => arrange(account, 0));
            // For voice 35, say, a closeness of 99 must keep it locked and 100 must open it.
            // Checking only the second would let through a rule that is always open.
            Assert.False(await isOpen(anna), $"{name} is open too early");
            anna.With(account => arrange(account, 1));
            Assert.True(await isOpen(anna), $"{name} stays locked");
        }

        // Clears the main quests below questId for step 0, and questId as well for step 1, because
        // the bound is then one higher.
        Action<ServerAccount, int> UpTo(int questId) =>
            (account, step) => Clear(account, world.All<MainQuest>().Select(quest => quest.Id).Where(id => id < questId + step));

        static Func<Visitor, Task<bool>> Icon(ArchiveType type, int id) =>
            async anna =>
            {
                var icons = await anna.Call(Calls.GetArchiveIconListInfo, new() { ArchiveType = (int)type });
                // Locked entries are listed too, so Single fails if the entry is missing or
                // appears twice.
                var icon = icons.ArchiveIconListList.Single(icon => icon.ArchiveId == id);
                // Checked on each look: an open icon has a model name and is not yet visited,
                // while a locked one has no name and carries the visited flag.
                Assert.Equal((icon.EnableFlg == 1, 1 - icon.EnableFlg), (icon.ModelName != "", icon.ArchiveVisitedFlg));
                return icon.EnableFlg == 1;
            };

        static Func<Visitor, Task<bool>> Voice(int id) =>
            async anna =>
                (await Detail(anna, DOLL, Akane)).ArchiveDetailVoiceListList.Single(voice => voice.VoiceId == id).EnableFlg == 1;

        // The place counts from 0 in the list of pictures: 1 is the figure and 2 the smile.
        static Func<Visitor, Task<bool>> Illustration(int place) =>
            async anna =>
                (await anna.Call(Calls.GetArchiveIllustInfo, new() { ArchiveType = (int)DOLL, ArchiveId = Akane }))
                    .ArchiveIllustList[place]
                    .EnableFlg == 1;
    }

    /// <summary>
    /// Follows one visitor through the archive and compares coins, counts and badges before and
    /// after. The first look at an entry pays 10 coins and a second look pays nothing.
    /// </summary>
    [Fact]
    public async Task ReadingPaysOnceAndMovesHeaderAndBadges()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var before = await anna.Call(Calls.GetArchiveTopInfo);
        int coins = before.CommonArchiveTopHeader.ArchiveCoin;
        int entries = before.CommonArchiveTopHeader.RegistrationCount;
        int[] unread = Badges(before);
        // Each badge must start above 0, or the drops checked at the end could not be seen.
        Assert.DoesNotContain(0, unread);

        var first = await Detail(anna, DOLL, Akane);
        var second = await Detail(anna, DOLL, Akane);
        Assert.Equal((0, 1), (first.ArchiveVisitedFlg, second.ArchiveVisitedFlg));
        // Both pages show the same header: the first already counts its own reward, and the second
        // adds nothing to it.
        Assert.All([first, second], page => Assert.Equal((coins + 10, 1, entries), Figures(page.CommonArchiveTopHeader)));
        // Exactly one related tag is still locked, and its title must not be given away.
        Assert.Equal("", first.ArchiveDetailRelationTagListList.Single(tag => tag.EnableFlg == 0).Title);
        for (int i = 0; i < 2; i++)
            await anna.Call(Calls.GetGlossaryArchiveDetailInfo, new() { ArchiveType = (int)GLOSSARY, ArchiveId = 1 });
        await anna.Call(Calls.GetStoryArchiveTopInfo);

        var after = await anna.Call(Calls.GetArchiveTopInfo);
        // The doll and the glossary entry paid 10 each, though both were opened twice.
        Assert.Equal((coins + 20, 2, entries), Figures(after.CommonArchiveTopHeader));
        // The first and last badges fall by one for the doll and the word. Opening the story list
        // is enough to clear the third, and the second was never touched.
        Assert.Equal([unread[0] - 1, unread[1], 0, unread[3] - 1], Badges(after));

        static int[] Badges(ArchiveTopInfo top) => [.. top.CommonArchiveBadgeListList.Select(badge => badge.BadgeCount)];
        static (int, int, int) Figures(CommonArchiveTopHeader header) =>
            (header.ArchiveCoin, header.VisitedCount, header.RegistrationCount);
    }

    [Fact]
    public async Task TheTopShowsWhoeverCameLast()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        Assert.Equal(1008, await Latest(_ => { }));
        Assert.Equal(Captain, await Latest(account => Clear(account, [101010401])));
        Assert.Equal(Stranger, await Latest(account => account.Doll(Stranger)));
        // Clearing the same quest again does not make its person the newest, so the doll who
        // joined later stays on top.
        Assert.Equal(Stranger, await Latest(account => Clear(account, [101010401])));

        async Task<int> Latest(Action<ServerAccount> step)
        {
            // The clock moves on before each change, so that no two arrivals share the same time
            // and the order is certain.
            server.Pass(TimeSpan.FromMinutes(1));
            anna.With(step);
            return (await anna.Call(Calls.GetArchiveTopInfo)).CommonArchiveCharacterHeader.CharacterId;
        }
    }

    [Fact]
    public async Task WhatIsLockedOrUnknownIsRefusedAndPaysNothing()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        // Read from the account itself and not from a page header, so that the check does not
        // depend on an archive call.
        int coins = anna.With(account => account.Count(Item.ArchiveCoins(1)));
        (ApiCall, BinarizedDataGenerator)[] forbidden =
        [
            (Calls.GetArchiveDetailInfo, Entry(DOLL, Stranger)),
            (Calls.GetArchiveDetailInfo, Entry(DOLL, 9999)),
            (Calls.GetArchiveDetailInfo, Entry(PERSON, Akane)),
            (Calls.GetArchiveDetailInfo, Entry(GLOSSARY, 1)),
            (Calls.GetGlossaryArchiveDetailInfo, Entry(GLOSSARY, Word)),
            (Calls.GetGlossaryArchiveDetailInfo, Entry(DOLL, Akane)),
            (Calls.GetArchiveIconListInfo, new UpLink_ArchiveIconListInfoGenerator { ArchiveType = (int)GLOSSARY }),
            (Calls.GetArchiveIllustInfo, new UpLink_ArchiveIllustGenerator { ArchiveType = (int)DOLL, ArchiveId = Stranger }),
            (Calls.GetArchiveIslandInfo, new UpLink_ArchiveIslandGenerator { IslandId = SampleWorld.Tables.All<Island>()[1].Id }),
        ];
        // The requests cover locked entries, an unknown number, a number under the wrong type and
        // a type sent to the wrong call. Each must come back with a reason.
        foreach (var (call, request) in forbidden)
            Assert.NotEmpty(await anna.Refusal(call, request));
        // Compared once after all the requests, so a payment by any of them would show.
        Assert.Equal(coins, anna.With(account => account.Count(Item.ArchiveCoins(1))));

        static UpLink_ArchiveDetailGenerator Entry(ArchiveType type, int id) => new() { ArchiveType = (int)type, ArchiveId = id };
    }

    /// <summary>
    /// Opening a page is not a mere look: the first time it marks the entry as visited and pays for
    /// it.
    /// </summary>
    private static Task<ArchiveDetailInfo> Detail(Visitor visitor, ArchiveType type, int id) =>
        visitor.Call(Calls.GetArchiveDetailInfo, new() { ArchiveType = (int)type, ArchiveId = id });

    /// <summary>
    /// Marks the quests as cleared without playing them. Quests may be cleared already, as the
    /// second step of a rule repeats those of the first.
    /// </summary>
    private static void Clear(ServerAccount account, IEnumerable<int> quests)
    {
        foreach (int quest in quests)
            account.Get<QuestProgress>().Clear(quest, []);
    }
}
