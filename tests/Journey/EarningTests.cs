/*
 * Checks the sample world's economy by reckoning more than by play. EarnEverything clears the
 * quests and then grants the goods of each source whose price is within reach, until no further
 * source opens; two tests build on the account that this leaves. The festival test needs no server
 * and compares prices and goals with what the days allow. The emblem test lets weeks pass for a
 * club and then picks each emblem. Sums are held to a range that starts at 1, so that empty tables
 * cannot pass.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Rooms;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Server;

namespace Vantrel.Tests.Journey;

/// <summary>Whatever a screen shows or offers, a new player can come by.</summary>
public class EarningTests
{
    private static readonly World sWorld = SampleWorld.Tables;

    /// <summary>
    /// Unlisted quests are left out both as things to clear and as sources, so what only they give
    /// counts as lacking.
    /// </summary>
    private static IEnumerable<Quest> ListedQuests =>
        sWorld.All<Quest>().Where(quest => sWorld.KindOf(quest.Id) != QuestKind.Unlisted);

    [Fact]
    public async Task EveryThingHasASourceWithinReach()
    {
        await using var server = new TestServer("new");

        var lacking = (await server.Join()).With(account =>
        {
            // Must run before the count, and within the same With, as it fills the account that is
            // then searched for gaps.
            EarnEverything(account);
            return Everything().Where(item => account.Count(item) == 0).Select(item => sWorld.Describe(item).Name).ToList();
        });

        Assert.True(lacking is [], $"Nothing gives {string.Join(", ", lacking.Distinct())}.");
    }

    [Fact]
    public async Task TheWholeArchiveOpensAndItsCoinsPayForAllThatTheyBuy()
    {
        await using var server = new TestServer("new");
        var anna = await server.Join();
        var entries = anna.With(account =>
        {
            EarnEverything(account);
            // EarnEverything may have granted archive coins too. Setting them to zero leaves only
            // what the reading below brings.
            account.Holds("archiveCoins*0");
            var index = new ArchiveIndex(account);
            Assert.Equal(sWorld.All<Section>(), index.Sections);
            return index.Entries;
        });
        Assert.DoesNotContain(entries, entry => !entry.IsUnlocked);

        foreach (var entry in entries)
            await anna.ReadsInTheArchive(entry.Type, entry.Id);

        // What it costs to buy each coin offer up to its limit. With a sum of 0 the range would
        // fail, so the test cannot pass for want of offers.
        int price = sWorld.All<Offer>().Where(offer => offer.IsPaidIn(Item.ArchiveCoins(1))).Sum(PriceOfAll);
        Assert.InRange(price, 1, anna.With(account => account.Count("archiveCoins")));
    }

    [Fact]
    public void OneRoundOfAFestivalPaysForAllItsPrizesAndLeavesTimeForItsMissions()
    {
        foreach (var festival in sWorld.All<Festival>())
        {
            int days = festival.Open.Length.Days;
            // One list for each section of the festival. Sections count from 1 and Challenges from
            // 0, hence the `- 1`. With challenges of 3 and 2 and best prizes of 50 and 100, a day
            // brings 3 * 50 + 2 * 100 = 350 medals, and ten days 3500.
            var lists = sWorld.Series(QuestKind.Event, festival.Id).GroupBy(quest => QuestIds.SectionOf(quest.Id));
            int medalsADay = lists.Sum(list => festival.Challenges[list.Key - 1] * list.Max(quest => quest.Prize!.Value.Count));

            Assert.InRange(
                sWorld.All<Offer>().Where(offer => offer.IsPaidIn(festival.Medal)).Sum(PriceOfAll),
                1,
                days * medalsADay
            );
            // A login gift for each day at most; a longer row could not be collected in one round.
            Assert.InRange(festival.Logins.Length, 1, days);
            // Quests can be cleared only as often as there are challenges: ten days of 3 + 2 allow
            // a goal of 50 at most.
            Assert.All(
                sWorld.All<Mission>().Where(row => row.Festival == festival && row.Hears == Happened.QuestCleared),
                row => Assert.InRange(row.Goal, 1, days * festival.Challenges.Sum())
            );
        }
    }

    [Fact]
    public async Task AClubThatHeadsItsGradeEachWeekGetsEveryEmblem()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        await anna.Call(Calls.CreateClub, new() { ClubName = "朝顔座" });

        // Between n grades lie n - 1 steps, so five grades take four weeks.
        for (int week = 1; week < sWorld.All<Vantrel.Server.Menu.Grade>().Count; week++)
        {
            // Set anew before each week ends, as a lead must hold for that week. Half of the
            // maximum outranks the others and still leaves room for points to be added without
            // overflow.
            anna.With(account => account.Club!.Standing = account.Club.Standing with { WeeklyPoints = int.MaxValue / 2 });
            server.Pass(TimeSpan.FromDays(7));
            await anna.Call(Calls.GetAstroInfoData);
        }

        // No assertion follows: the test rests on the call failing for an emblem that the club has
        // not earned.
        foreach (var emblem in sWorld.All<Emblem>())
            await anna.Call(Calls.UpdateEmblemSelect, new() { EmblemId = emblem.Id });
    }

    /// <summary>
    /// An offer at 30 with a limit of 5 comes to 150.
    /// </summary>
    private static int PriceOfAll(Offer offer) => offer.Cost.Count * offer.Limit;

    /// <summary>
    /// One of each thing that can be owned. A doll stands here twice, as herself and as her star,
    /// since the star needs a source too.
    /// </summary>
    private static IEnumerable<Item> Everything() =>
        [
            .. sWorld.All<Goods>().Select(goods => goods.Times(1)),
            .. sWorld.All<Doll>().SelectMany(doll => new[] { Item.Doll(doll.Id), Item.Star(doll.Id) }),
            .. sWorld.All<Film>().Select(film => Item.Film(film.Id)),
            .. sWorld.All<Clothes>().Select(piece => Item.Clothes(piece.Id)),
            .. sWorld.All<Hair>().Select(hair => new Item(GenericItemType.Ico_Head, hair.Id)),
            .. sWorld.All<Face>().Select(face => new Item(GenericItemType.Ico_Face, face.Id)),
            .. sWorld.All<Voice>().Select(voice => new Item(GenericItemType.Ico_Voice, voice.Id)),
            .. sWorld.All<StampSet>().Select(set => new Item(GenericItemType.Stamp, set.Id)),
        ];

    /// <summary>Clears every quest, and takes from every source whose price he can come by, until no more opens.</summary>
    private static void EarnEverything(ServerAccount account)
    {
        // Quests and tales come first, so that whatever depends on progress is open before the
        // sources are tried.
        foreach (int id in ListedQuests.Select(quest => quest.Id).Concat(sWorld.Tales().Select(tale => tale.Id)))
            account.Get<QuestProgress>().Clear(id, []);
        // A list of its own, because sources are taken out of it as they are used.
        var untapped = Sources().ToList();
        // Each round starts again from the top, since a grant may have opened a source passed over
        // before: a recipe waits until some offer has given its material. A source without a price
        // qualifies at once, as All is true for nothing. One piece of each price item is enough;
        // the amount is not compared, and nothing is spent.
        while (untapped.Find(source => source.Price.All(item => account.Count(item) > 0)) is { } source)
        {
            // Taking it out makes the loop end after as many rounds as there are sources at most.
            // The filter below is evaluated as the loop goes, so a thing listed twice is granted
            // once, but a doll both times.
            untapped.Remove(source);
            // A doll who comes again brings her star.
            foreach (var item in source.Goods.Where(item => item.Kind == GenericItemType.Cha_Icon_c || account.Count(item) == 0))
                account.Grant(item);
        }
    }

    /// <summary>
    /// Free goods are bundled, as nothing holds them back. Whatever has a price is a source by
    /// itself, so that one out of reach does not block the rest. OfType drops the quests that have
    /// no prize.
    /// </summary>
    private static IEnumerable<Source> Sources() =>
        [
            new(ListedQuests.SelectMany(quest => quest.Findable.Append(quest.FirstReward).Append(quest.MissionReward))),
            new(ListedQuests.Select(quest => quest.Prize).OfType<Item>()),
            new(sWorld.All<Mission>().Select(mission => mission.Reward)),
            new(sWorld.All<DailyPresent>().Select(present => present.Item)),
            new(sWorld.All<Festival>().SelectMany(festival => festival.Logins)),
            new(sWorld.All<StationGift>().Select(gift => gift.Item)),
            new(sWorld.All<Vantrel.Server.Menu.Grade>().SelectMany(grade => grade.ForWeek)),
            .. sWorld.All<WheelFace>().Select(face => new Source(face.Prizes, Item.WheelTicket)),
            .. sWorld.All<Offer>().Select(offer => new Source([offer.Goods], offer.Cost)),
            .. sWorld.All<Recipe>().Select(recipe => new Source([Item.Clothes(recipe.Piece.Id)], recipe.Materials)),
            .. from set in sWorld.All<GachaSet>()
            from draw in set.Draws.Concat(set.Tickets)
            select new Source(new Lottery(sWorld, set, draw.Odds).Lots.Select(lot => lot.Item), draw.Cost),
        ];

    /// <summary>
    /// Price is empty for what is free.
    /// </summary>
    private sealed record Source(IEnumerable<Item> Goods, params Item[] Price);
}
