/*
 * Checks the server's lottery against what it promises: the rates page, the guarantees of each
 * draw, the omens and the tutorial's free ten. The tests call Lottery, RatesPage, Omen and
 * TutorialDraw directly on one shared sample world, without a player or a client. Random draws
 * come from a generator with a fixed seed, so a failure can be repeated.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.WebUtilities;
using Vantrel.Records;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

public class LotteryTests
{
    private static readonly World sWorld = SampleWorld.Tables;

    /// <summary>
    /// Gives null when there is no page for the query.
    /// </summary>
    private static string? Page(string query) => RatesPage.Write(sWorld, new QueryCollection(QueryHelpers.ParseQuery(query)));

    [Theory]
    [InlineData("id=1", 1, 11, 0)]
    [InlineData("id=2", 2, 21, 0)]
    [InlineData("id=2", 2, 22, 1)]
    [InlineData("id=3", 3, 32, 0)]
    [InlineData("id=1&ticketId=1033", 1, 1033, 0)]
    public void TheLastResultComesAsOftenAsTheRatesPageSays(string query, int setId, int drawId, int section)
    {
        const int Times = 20_000;
        var random = new Random(1);
        var set = sWorld.Get<GachaSet>(setId);
        var draw = sWorld.Get<Draw>(drawId) with { Count = 1 };
        // Each draw is counted twice, under the item's name and under its grade and kind, such as
        // ★4ピノ, because the page has rows for both.
        var drawn = Enumerable
            .Range(0, Times)
            .Select(_ => Lottery.Draw(sWorld, set, draw, random)[^1])
            .SelectMany(lot => new[] { sWorld.Describe(lot.Item).Name, $"★{lot.Grade}{(lot.IsDoll ? "ピノ" : "フィルム")}" })
            .CountBy(name => name)
            .ToDictionary();

        // The text before the first heading is element 0 of the split, hence section + 1.
        var told = Regex
            .Matches(Page(query)!.Split("<h2>")[section + 1], @"<tr><td>(?<name>[^<]+).*<td>(?<rate>[\d.]+)%")
            .ToDictionary(
                line => line.Groups["name"].Value,
                line => double.Parse(line.Groups["rate"].Value, CultureInfo.InvariantCulture) / 100
            );

        Assert.Empty(drawn.Keys.Except(told.Keys));
        foreach (var (name, rate) in told)
        {
            // The leeway is 4.5 standard deviations of a binomial count. At a rate of 3%, 600 hits
            // are expected, the deviation is about 24.1, and counts from 492 to 708 pass.
            double leeway = 4.5 * Math.Sqrt(Times * rate * (1 - rate));
            Assert.InRange(drawn.GetValueOrDefault(name), Times * rate - leeway, Times * rate + leeway);
        }
    }

    [Theory]
    [InlineData("id=99")]
    [InlineData("id=<b>")]
    [InlineData("id=5&ticketId=1031")]
    public void ThereAreNoRatesOfWhatDoesNotExist(string query) => Assert.Null(Page(query));

    [Fact]
    public void EverythingCanBeDrawnAndTheFeaturedAreRaised()
    {
        var lots = sWorld.All<GachaSet>().ToDictionary(set => set.Id, set => new Lottery(sWorld, set, set.Draws[0].Odds).Lots);
        // Sets 1 and 3 together must hold every doll and film; items found in both are counted
        // once.
        Assert.Equal(
            sWorld.All<Doll>().Count + sWorld.All<Film>().Count,
            lots[1].Concat(lots[3]).DistinctBy(lot => lot.Item).Count()
        );
        // Set 1 is the measure: a featured item must be more than twice as likely in its own set
        // as there.
        foreach (var set in sWorld.All<GachaSet>().Where(set => set.IsFeatured))
            Assert.All(
                set.Featured,
                item =>
                    Assert.True(
                        lots[set.Id].Single(lot => lot.Item == item).Chance > 2 * lots[1].Single(lot => lot.Item == item).Chance
                    )
            );
    }

    [Fact]
    public void GuaranteesAndPicksHoldAndNoOmenPromisesTooMuch()
    {
        var random = new Random(2);
        var omens = new HashSet<int>();
        // Runs each draw and ticket 200 times, going through the picks in turn where the draw has
        // one, so that all ten omens turn up.
        foreach (var set in sWorld.All<GachaSet>())
        foreach (var draw in set.Draws.Concat(set.Tickets))
            for (int i = 0; i < 200; i++)
                omens.Add(OmenOf(set, draw, set.HasPick(draw) ? set.Picks[i % set.Picks.Length] : null));
        Assert.Equal(10, omens.Count);

        int OmenOf(GachaSet set, Draw draw, Doll? pick)
        {
            var lots = Lottery.Draw(sWorld, set, draw, random, pick);
            int omen = Omen.For(lots, random);
            Assert.Equal(draw.Count, lots.Count);
            if (pick != null)
                Assert.Contains(lots, lot => lot.Item == Item.Doll(pick.Id));
            if (GachaRecords.Offer(set, draw).IsCompensation == 1)
                Assert.Contains(lots, lot => lot is { IsDoll: true, Grade: >= 3 });
            // Omens from 2 promise at least grade 3, those from 5 grade 4, and from 7 on that lot
            // must also be a doll. Lower omens promise nothing and are not checked.
            if (omen >= 2)
                Assert.Contains(lots, lot => lot.Grade >= (omen >= 5 ? 4 : 3) && (omen < 7 || lot.IsDoll));
            return omen;
        }
    }

    [Theory]
    [InlineData(1001, 3)]
    [InlineData(1055, 3)]
    [InlineData(1060, 0)]
    public void TheTutorialsTenServeItsNextLessons(int lastOwned, int newDolls)
    {
        var random = new Random(3);
        for (int i = 0; i < 2_000; i++)
        {
            var lots = TutorialDraw.Lots(sWorld, random, item => item.Id <= lastOwned);
            Assert.Equal(GachaRules.MostResults, lots.Count);
            Assert.InRange(lots.Count(lot => lot.Grade == 4), 0, 1);
            // Distinct keeps a doll drawn twice from counting as two new ones. Nine is the most
            // possible, because one of the ten must be a film.
            Assert.InRange(lots.Where(lot => lot.IsDoll && lot.Item.Id > lastOwned).Distinct().Count(), newDolls, 9);
            Assert.Contains(lots, lot => !lot.IsDoll);
        }
    }
}
