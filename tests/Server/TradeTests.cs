/*
 * Checks how things enter and leave an account: grants, the present box, numbers of owned things,
 * and payments. Each test starts its own server and works on a visitor's account within a
 * transaction. Items turns the short texts of the test data into items, and Counts writes the
 * account's real amounts in the same notation, so that expected and actual state compare as text.
 * An Ear is created only after the setup, so that it hears just the events of the step under test.
 */
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

public class TradeTests
{
    /// <summary>
    /// The columns are what is granted beforehand, what is granted then, each result as outcome and
    /// count, the amounts afterwards, and what waits in the box. One item can split: with 997
    /// potions and a limit of 999, five more give New*2 and Boxed*3. A further doll turns into a
    /// star, while a second film stays a film of its own.
    /// </summary>
    [Theory]
    [InlineData("gems*3", "gems*50", "New*50", "gems*53", "")]
    [InlineData(
        "",
        "redGear*2 cotton redDrop*3 star:1014*4",
        "New*2 New*1 New*3 New*4",
        "redGear*2 cotton*1 redDrop*3 star:1014*4",
        ""
    )]
    [InlineData("potionS*997", "potionS*5", "New*2 Boxed*3", "potionS*999", "potionS*3")]
    [InlineData("money*999999999", "money*2000000000", "Boxed*2000000000", "money*999999999", "money*2000000000")]
    [InlineData("", "doll:1014", "New*1", "doll:1014*1 star:1014*0", "")]
    [InlineData("", "doll:1014*3 doll:1001", "New*1 Duplicate*2 Duplicate*1", "doll:1014*1 star:1014*2 star:1001*1", "")]
    [InlineData("", "film:12*2", "New*1 Duplicate*1", "film:12*2", "")]
    [InlineData("film:1*299", "film:12*3", "New*1 Boxed*2", "film:12*1", "film:12*2")]
    [InlineData("", "clothes:30002c clothes:30001", "New*1 Duplicate*1", "clothes:30002*1 clothes:30001*2", "")]
    [InlineData("clothes:40001*298", "clothes:30002d", "Boxed*1", "clothes:30002*0", "clothes:30002d")]
    [InlineData("", "hair:10003 face:20002", "New*1 New*1", "hair:10003*1 hair:19048*1 face:20002*1 money*0", "")]
    public async Task WhatIsGrantedArrivesOrWaitsInTheBox(
        string before,
        string granted,
        string outcomes,
        string after,
        string boxed
    )
    {
        await using var server = new TestServer();
        (await server.Join()).With(account =>
        {
            // Presents that are already there would otherwise show up in the comparison with the
            // boxed items below.
            account.Get<Presents>().Kept.Clear();
            account.Grant(Items(account, before));
            var ear = new Ear(server);

            var results = account.Grant(Items(account, granted));

            Assert.Equal(outcomes, string.Join(' ', results.Select(result => $"{result.Outcome}*{result.Item.Count}")));
            Assert.Equal(after, Counts(account, after));
            Assert.Equal(Items(account, boxed), account.Get<Presents>().All.Select(present => present.Item));
            // What went into the box has not been received yet, so the events may count only the
            // rest: 2 of the 5 potions.
            Assert.Equal(
                results.Where(result => result.Outcome != Outcome.Boxed).Sum(result => result.Item.Count),
                ear.Heard(Happened.ItemGranted).Sum(happening => happening.Count)
            );
        });
    }

    [Fact]
    public async Task APartThatIsOwnedInAnyColourBecomesItsPrice()
    {
        await using var server = new TestServer();
        (await server.Join()).With(account =>
        {
            var parts = Items(account, "hair:10002 face:20011*2 voice:3001 stamps:1");

            Assert.All(account.Grant(parts), result => Assert.Equal(Outcome.Duplicate, result.Outcome));
            // The balance can be compared with the bare sum because a new account has no money.
            // Prices count per piece, so the face given twice pays twice.
            Assert.Equal(parts.Sum(part => account.World.Describe(part).Price * part.Count), account.Count("money"));
            Assert.NotEqual(0, account.Count("money"));
        });
    }

    [Fact]
    public async Task OwnedThingsAreNumberedAcrossAccountsAndNeverTwice()
    {
        await using var server = new TestServer();
        var first = await server.Join();
        var second = await server.Join();
        int Grant(Visitor visitor, Item item) => visitor.With(account => account.Grant(item)[0].Number);

        // The film is removed before the restart, so the next number can't come from the films
        // still owned; the count itself has to outlast both.
        int sold = Grant(first, Item.Film(1));
        first.With(account => account.Get<Films>().All.Clear());
        await server.Restart();

        Assert.Equal([sold + 1, sold + 2], [Grant(second, Item.Film(1)), Grant(first, Item.Film(1))]);
        // A doll is owned once, so the second grant returns the number of the one already there.
        Assert.Equal(Grant(first, Item.Doll(1014)), Grant(first, Item.Doll(1014)));
        Assert.Throws<Refused>(() => second.With(account => account.Get<Films>()[sold + 2]));
    }

    /// <summary>
    /// Costs of one kind must be added up before they are compared: 300 and 300 exceed 500, though
    /// each alone could be paid. The large values guard against int overflow: twice 2,000,000,000
    /// would wrap to a negative sum, and 4 times 1,073,741,825 would wrap to a price of 4.
    /// </summary>
    [Theory]
    [InlineData("gems*10 redGear*2", 1, null, "gems*0 redGear*0 money*500")]
    [InlineData("money*100", 5, null, "money*0")]
    [InlineData("money*100 gems*11", 1, "アップルジェムが不足しています。", "money*500 gems*10")]
    [InlineData("money*300 money*300", 1, "ジェニーが不足しています。", "money*500")]
    [InlineData("money*2000000000 money*2000000000", 1, "ジェニーが不足しています。", "money*500")]
    [InlineData("redDrop", 1, "紅のしずくが不足しています。", "redDrop*0")]
    [InlineData("money*100", 0, "個数が正しくありません。", "money*500")]
    [InlineData("money*100", -1, "個数が正しくありません。", "money*500")]
    [InlineData("money*4", 1073741825, "個数が正しくありません。", "money*500")]
    public async Task PayingTakesAllOrNothing(string costs, int times, string? refusal, string after)
    {
        await using var server = new TestServer();
        (await server.Join()).With(account =>
        {
            account.Holds("gems*10", "money*500", "redGear*2");
            var ear = new Ear(server);

            // Times runs inside the recorded delegate too, so a refusal counts whether the
            // multiplication or the payment raises it.
            var error = Record.Exception(() => account.Pay([.. Items(account, costs).Select(cost => cost.Times(times))]));

            Assert.Equal(refusal, error?.Message);
            Assert.Equal(after, Counts(account, after));
            Assert.Equal(refusal == null ? Items(account, costs).Length : 0, ear.Heard(Happened.ItemPaid).Count);
            Assert.Throws<Refused>(() => account.Pay(Item.Money(-5)));
        });
    }

    [Fact]
    public async Task FreeGemsGoBeforePaidOnes()
    {
        await using var server = new TestServer("veteran");
        (await server.Join()).With(account =>
        {
            var purse = account.Get<Purse>();
            account.Pay(Item.Gems(4_990));
            Assert.Equal((10, 1_000), (purse.FreeGems, purse.PaidGems));
            // The 10 free gems go first and the other 15 come from the paid ones, 1,000 - 15 =
            // 985. The 7 granted afterwards are free again.
            account.Pay(Item.Gems(25));
            account.Grant(Item.Gems(7));
            Assert.Equal((7, 985), (purse.FreeGems, purse.PaidGems));
        });
    }

    [Fact]
    public async Task AFullBoxStillTakesWhatDoesNotFitAndEmptiesAfterThirtyDays()
    {
        await using var server = new TestServer();
        var visitor = await server.Join();
        visitor.With(account =>
        {
            while (account.Get<Presents>().HasRoom())
                account.Get<Presents>().Add(Item.Gems(1), "");
        });
        (int, bool) BoxAfter(int days)
        {
            server.Pass(TimeSpan.FromDays(days));
            return visitor.With(account => (account.Get<Presents>().All.Count, account.Get<Presents>().HasRoom()));
        }

        Assert.Equal((500, false), BoxAfter(29));
        visitor.With(account => account.Grant(Items(account, "potionS*1000")));
        // Of 1,000 potions 999 fit, and the last one enters the full box as number 501. A day
        // later the first 500 are thirty days old and gone, while the potion is one day old and
        // stays.
        Assert.Equal([(501, false), (1, true)], [BoxAfter(0), BoxAfter(1)]);
    }

    /// <summary>
    /// An empty text gives no items, and a name without a count means one piece.
    /// </summary>
    private static Item[] Items(ServerAccount account, string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(account.World.ParseItem)];

    /// <summary>
    /// Takes only the names from the text and looks the amounts up, so an expected text must write
    /// out every count, even *1 and *0.
    /// </summary>
    private static string Counts(ServerAccount account, string text) =>
        string.Join(' ', text.Split(' ').Select(item => item.Split('*')[0]).Select(name => $"{name}*{account.Count(name)}"));
}
