/*
 * Tests how table files turn into typed rows, with two small tables of its own, Stall and Prize,
 * and how a Period is read and reckoned. The constructor writes items and stalls into a temporary
 * folder, and a test adds prizes with Write. It then calls Load for the rows, or Findings for the
 * messages of a load that must fail. Head, Good and the faulty rows depend on the parameters of
 * the Prize record, so they have to change together.
 */
using System.ComponentModel.DataAnnotations;
using System.Globalization;
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

public sealed class TableTests : IDisposable
{
    private const string Head = "id stall gives open role tp after odds days";
    /// <summary>
    /// Leaves out the three optional cells at the end. Its id 1 is what the first faulty row below
    /// collides with.
    /// </summary>
    private const string Good = "1 tea gems*5 always Heal 10";

    /// <summary>
    /// xUnit makes a new instance for each test case, so no two cases share a folder.
    /// </summary>
    private readonly string mFolder = Directory.CreateTempSubdirectory("vantrel-tables-").FullName;

    public TableTests()
    {
        Write("World/items", "code kind id name text price", "gems Ico_Main 1001 ジェム 宝石 0");
        // In this verbatim string \n is a backslash and an n. Loading turns it into a real line
        // break, as the first test checks.
        Write("stalls", "code sign", @"tea お茶\nあります");
    }

    public void Dispose() => Directory.Delete(mFolder, recursive: true);

    [Fact]
    public void TheFilesOfAFolderAreOneTableWhoseRowsPointAtEachOther()
    {
        // Read by its header, this row is prize 3 with tp 1 and after 7. Prize 7 names 3 in
        // return, so the two files point at each other and neither can be checked fully before the
        // other is read.
        Write("prizes/b", "# Columns come in any order.", "tp role open gives stall after id", "", "1 Burst sun gems tea 7 3");
        // A comma parts the items in gives, while in odds a bar parts the entries and a comma the
        // values within one. The second tea has no chance of its own and gets the default of 1.
        Write("prizes/a", Head, "7 tea gems*5,gems always Heal 10 3 tea,0.25|tea");

        var world = Load();

        // The rows of prizes/a come first although prizes/b was written first.
        Assert.Equal([7, 3], world.All<Prize>().Select(prize => (int)prize.Id));
        var first = world.Get<Prize>(7);
        var stall = world.Get<Stall>("tea");
        Assert.Equal("お茶\nあります", first.Stall.Sign);
        Assert.Equal([Item.Gems(5), Item.Gems(1)], first.Gives);
        Assert.Equal([new(stall, 0.25f), new(stall, 1)], first.Odds!);
        Assert.Equal((ERoleType.Burst, 7), (world.Get<Prize>(3).Role, world.Get<Prize>(3).After));
        // Cut down to a short, 65,543 would become 7. The lookup must find nothing instead of
        // returning prize 7.
        Assert.Null(world.Find<Prize>(65_536 + 7));
    }

    /// <summary>
    /// Each row has one fault, and the rest of it is valid. 40000 is beyond a short, which ends at
    /// 32,767, and 128 beyond an sbyte, which ends at 127. A role given as the number 4 is refused,
    /// though enum parsing by itself would accept digits.
    /// </summary>
    [Theory]
    [InlineData("1 tea gems always Heal 10", "id", "'1' is taken by line 2")]
    [InlineData("40000 tea gems always Heal 10", "id", "too wide")]
    [InlineData("2 tea gems always Heal 128", "tp", "too wide")]
    [InlineData("2 tea gems always Heal ten", "tp", "'ten'")]
    [InlineData("2 tea gems always Heal", "tp", "''")]
    [InlineData("2 tee gems always Heal 10", "stall", "stalls has no row 'tee'")]
    [InlineData("2 tea gem*5 always Heal 10", "gives", "items has no row 'gem'")]
    [InlineData("2 tea gems*0 always Heal 10", "gives", "count")]
    [InlineData("2 tea doll:1014 always Heal 10", "gives", "dolls has no row '1014'")]
    [InlineData("2 tea dol:1014 always Heal 10", "gives", "'dol'")]
    [InlineData("2 tea gems,gems,gems always Heal 10", "gives", "takes 1 to 2 values")]
    [InlineData("2 tea gems 2027-01-01 Heal 10", "open", "no period")]
    [InlineData("2 tea gems always 4 10", "role", "'4' is none of")]
    [InlineData("2 tea gems always Heal 10 9", "after", "prizes has no row '9'")]
    [InlineData("2 tea gems always Heal 10 1 tea,1,1", "odds", "more than 2 parts")]
    [InlineData("2 tea gems always Heal 10 1 tea,NaN", "odds", "'NaN'")]
    [InlineData("2 tea gems always Heal 10 1 tea 7,3", "days", "lowest comes first")]
    [InlineData("2 tea gems always Heal 10 1 tea 3,7 more", "days", "more cells")]
    public void AFaultIsNamedWithFileLineAndColumn(string row, string column, string words)
    {
        Write("prizes", Head, Good, "# A note counts as a line.", row);

        // Single also demands that one fault does not bring further findings with it.
        string finding = Assert.Single(Findings());

        Assert.StartsWith($"content/prizes.tsv, line 4, column {column}: ", finding);
        Assert.Contains(words, finding);
    }

    [Fact]
    public void AllFaultsAreReportedTogetherAndEachOnce()
    {
        // The price of soda is faulty, yet the prize that gives soda must not be reported as well.
        // The misspelt column pt counts twice, once as unknown and once because tp is then absent,
        // but the row below it adds nothing.
        Write(
            "World/items/more",
            "code kind id name text price",
            "jewels Ico_Main 1001 宝石 宝石 0",
            "soda Ico_Main 1021 ソーダ 水 free"
        );
        Write("prizes/a", Head, "1 tea soda always Heal 10", "2 tee gems never Heal 10 1");
        Write("prizes/b", "id stall gives open role pt", "3 tea gems always Heal 10");

        Assert.Equal(
            [
                "content/World/items/more.tsv, line 2, column id",
                "content/World/items/more.tsv, line 3, column price",
                "content/prizes/a.tsv, line 3, column stall",
                "content/prizes/a.tsv, line 3, column open",
                "content/prizes/b.tsv, line 1, column pt",
                "content/prizes/b.tsv, line 1, column tp",
            ],
            Findings().Select(finding => finding[..finding.IndexOf(": ")])
        );
        // Load wants every table of the world, while LoadPart is content with those of the types
        // it is given.
        Assert.Contains("dolls.tsv is missing.", Assert.Throws<InvalidDataException>(() => World.Load(mFolder)).Message);
    }

    /// <summary>The account's first day is Wednesday the 6th.</summary>
    [Theory]
    [InlineData("days 1-7", "1/12 23:59", "1/6 0:00", "1/13 0:00", "1/12 23:59")]
    [InlineData("days 1-7", "1/13 0:00", "1/6 0:00", "1/13 0:00", "1/13 0:00")]
    [InlineData("days 8-14 every 21", "1/20 0:00", "2/3 0:00", "2/10 0:00", "1/20 0:00")]
    [InlineData("days 8-14 every 21", "2/24 0:00", "2/24 0:00", "3/3 0:00", "2/24 0:00")]
    [InlineData("days 8-14 every 21", "1/1 0:00", "1/13 0:00", "1/20 0:00", null)]
    [InlineData("sun-mon", "1/11 9:00", "1/10 0:00", "1/12 0:00", "1/11 9:00")]
    [InlineData("tue", "1/6 12:00", "1/12 0:00", "1/13 0:00", "1/6 0:00")]
    [InlineData("23:00-4:30", "1/7 4:29", "1/6 23:00", "1/7 4:30", "1/7 4:29")]
    [InlineData("19:30-19:50", "1/7 8:00", "1/7 19:30", "1/7 19:50", "1/6 19:50")]
    public void APeriodKnowsItsRunAndWhenItWasLastOpen(string text, string now, string start, string end, string? last)
    {
        // A missing time stands for DateTime.MinValue, which is what LastMoment returns for a
        // period that has not been open yet.
        static DateTime At(string? time) =>
            time == null ? DateTime.MinValue : DateTime.ParseExact("2027/" + time, "yyyy/M/d H:mm", CultureInfo.InvariantCulture);
        var period = Period.Parse(text);
        var firstDay = At("1/6 0:00");

        // Run gives the current run or else the next one; a period that is over and does not
        // repeat gives its past run. For days 8-14 every 21, day 8 is 1/13 and the run ends at
        // 1/20 0:00. From that moment on the answer is the run 21 days later, starting 2/3.
        Assert.Equal((At(start), At(end)), period.Run(At(now), firstDay));
        // The start belongs to the run and the end does not: days 1-7 is closed at 1/13 0:00.
        Assert.Equal(At(start) <= At(now) && At(now) < At(end), period.Includes(At(now), firstDay));
        // While the period is open this is the present moment, otherwise the end of the latest
        // run. For tue, asked on Wednesday 1/6, it is 1/6 0:00.
        Assert.Equal(At(last), period.LastMoment(At(now), firstDay));
    }

    /// <summary>
    /// Days count from 1 and may not run backwards, a repetition may not be shorter than the run
    /// itself, and a weekday cannot be paired with a time.
    /// </summary>
    [Theory]
    [InlineData("days 0-6")]
    [InlineData("days 7-1")]
    [InlineData("days 1-7 every 6")]
    [InlineData("days 1-1 every 0")]
    [InlineData("mon-19:00")]
    public void APeriodThatMakesNoSenseIsRefused(string text) => Assert.Throws<FormatException>(() => Period.Parse(text));

    /// <summary>
    /// Faults in the items table come up here too, although only the two record types are named.
    /// </summary>
    private World Load() => World.LoadPart(mFolder, typeof(Prize), typeof(Stall));

    /// <summary>
    /// Fails the test if loading succeeds. The message holds one finding per line.
    /// </summary>
    private string[] Findings() => Assert.Throws<InvalidDataException>(Load).Message.Split(Environment.NewLine);

    /// <summary>
    /// Every space becomes a tab, so no cell can contain a space. A name such as prizes/a makes a
    /// file that is part of the table prizes.
    /// </summary>
    private void Write(string table, params string[] lines)
    {
        string path = Path.Combine(mFolder, table + ".tsv");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllLines(path, lines.Select(line => line.Replace(' ', '\t')));
    }

    [Table("stalls")]
    private sealed record Stall(string Code, string Sign);

    /// <summary>
    /// Parameter names are the column names, whatever their case. Those with a default may be left
    /// out of a file or row, and the types and attributes set the limits that the faulty rows
    /// break.
    /// </summary>
    [Table("prizes")]
    private sealed record Prize(
        short Id,
        Stall Stall,
        [Length(1, 2)] Item[] Gives,
        Period Open,
        ERoleType Role,
        sbyte Tp,
        [KeyOf(typeof(Prize))] int? After = null,
        Odd[]? Odds = null,
        [Ascending] int[]? Days = null
    );

    private sealed record Odd(Stall Stall, float Chance = 1);
}
