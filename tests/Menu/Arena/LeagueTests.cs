/*
 * Exercises the twice-daily club battles from the player's side, with a test server whose clock
 * moves only when a test passes time. A battle begins when Enter opens a league socket and sends
 * its two requests, and it goes on after the socket is closed. The tests then jump past its end
 * and read status, result, rewards and standings through ordinary calls. Grades collects the
 * ranking that the season tests compare. Tests share no server, so each one builds its own world
 * and lets its visitors join first.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle.Gvg;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

public class LeagueTests
{
    /// <summary>
    /// In seconds, 1270 in all, or 21:10. A battle entered at 12:00 therefore ends at 12:21:10, and
    /// the rows and time jumps of these tests are reckoned from that.
    /// </summary>
    private const int Length = 70 + 1200;

    // It is noon, and the veteran's club has the slots 12:30 and 19:30.
    [Theory]
    [InlineData(null, "12:00", 2, 1, GvgState.StartedGvg, "7:30")]
    [InlineData(null, "19:29", 2, 1, GvgState.StartedGvg, "0:01")]
    [InlineData(null, "19:30", 4, 2, GvgState.StartedGvg, "4:30")]
    [InlineData("12:00", "12:21", 2, 1, GvgState.StartedGvg, "0:00:10")]
    [InlineData("12:00", "12:22", 3, 1, GvgState.Ready, "0:02:10")]
    [InlineData("12:00", "12:23", 4, 1, GvgState.Ready, "0:01:10")]
    [InlineData("12:00", "12:25", 4, 2, GvgState.StartedGvg, "11:35")]
    [InlineData("19:20", "19:40", 2, 1, GvgState.StartedGvg, "0:01:10")]
    [InlineData("19:20", "19:42", 3, 2, GvgState.StartedGvg, "4:18")]
    [InlineData("23:50", "1.00:05", 4, 2, GvgState.StartedGvg, "0:06:10")]
    [InlineData("23:50", "1.00:13", 2, 1, GvgState.StartedGvg, "19:17")]
    public async Task ABattleWaitsForItsPeopleUntilTheNextIsDue(
        string? entered,
        string time,
        int first,
        int second,
        GvgState state,
        string left
    )
    {
        // Entered at 12:00, the battle ends at 12:21:10, so 12:21 leaves ten seconds. Ready then
        // lasts three minutes, until 12:24:10, which is why 12:22 leaves 2:10. After that the
        // countdown runs to the next change: 19:30 for the second battle, or midnight once the
        // second is open, as 12:25 with 11:35 left shows.
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        // Passes the difference between the wanted time and the account's clock, so two calls in a
        // row don't add up. Hours are counted from 6 January: "1.00:05" is five past midnight on
        // the 7th. The second time must be later than the first.
        void At(string hour) =>
            server.Pass(new DateTime(2027, 1, 6) + TimeSpan.Parse(hour) - anna.With(account => account.Clock.Now));
        if (entered != null)
        {
            At(entered);
            Enter(anna).Close();
        }
        At(time);

        var day = await anna.Call(Calls.GetAstroInfoData);
        Assert.Equal((first, second), (day.Astro1stData.AstroStatus, day.Astro2ndData.AstroStatus));
        Assert.Equal((state, TimeSpan.Parse(left)), anna.With(ArenaCalls.Countdown));
    }

    [Theory]
    [InlineData(Length - 5)]
    [InlineData(Length + 30)]
    [InlineData(Length + 90)]
    public async Task TwoClubsWithPeopleMeetAndAKillAroundTheSettlingPaysOnce(int killedAfter)
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        var ben = await server.Join();
        // From noon this leads to midnight, where the next day's first battle is still to be
        // fought.
        server.Pass(TimeSpan.FromHours(12));
        int before = Medals(anna);
        int points = anna.With(account => account.Club!.Standing.Points);
        int wins = (await anna.Call(Calls.GetProfile)).User.AstroVictory;
        var id = new UpLink_GvgResultGenerator { GameId = $"{(await anna.Call(Calls.GetAstroInfoData)).Astro1stData.GameId}" };
        Enter(anna).Close();
        // The id is already known, but there is no result to read while the battle runs.
        await anna.Refusal(Calls.GetAstroResult, id);

        // The three cases stop the server 5 seconds before the end, 30 after it and 90 after it.
        // With the 100 seconds below, even the earliest case reaches 95 seconds past the end, so
        // the battle must be settled in all of them.
        server.Pass(TimeSpan.FromSeconds(killedAfter));
        await anna.Call(Calls.GetPlayer);
        server.Kill();
        server.Start();
        server.Pass(TimeSpan.FromSeconds(100));

        var hers = await anna.Call(Calls.GetAstroResult, id);
        var his = await ben.Call(Calls.GetAstroResult, id);
        // The two results mirror each other: GameResult is 0 for the winner and 1 for the loser,
        // so 1 minus hers must be his.
        Assert.Equal(
            (hers.MyTeamResultData.TeamScore, 1 - hers.GameResult),
            (his.OpponentTeamResultData.TeamScore, his.GameResult)
        );
        Assert.Equal(hers.MyTeamResultData.TeamScore, hers.MyTeamUserDataList.Sum(member => member.OverallScore));
        // Anna entered and Ben did not, so the first reward differs between two members of the two
        // clubs in the same battle.
        Assert.Equal(("参加報酬", "おすそわけ"), (hers.GetAstroRewordData(0).RewordName, his.GetAstroRewordData(0).RewordName));
        // Equality rather than "at least" is what catches a second payment after the restart. The
        // club's points and her victories below are held to the same exact sums; with GameResult 0
        // her victories rise by one.
        Assert.Equal(before + hers.AstroRewordDataList.Sum(reward => reward.MedalCount), Medals(anna));
        Assert.Equal(points + hers.MyTeamResultData.TeamScore, anna.With(account => account.Club!.Standing.Points));
        Assert.Equal(5, (await anna.Call(Calls.GetAstroInfoData)).Astro1stData.AstroStatus);
        Assert.Equal(wins + 1 - hers.GameResult, (await anna.Call(Calls.GetProfile)).User.AstroVictory);
    }

    [Fact]
    public async Task BeforeTheSeasonTheAnnouncerCallsNobodyToABattle()
    {
        // The initializer sets the tables only after the constructor has run, so the restart has
        // to come before anybody joins.
        await using var server = new TestServer("veteran")
        {
            Tables = SampleWorld.With("guild.tsv", "league", "isComingSoon", "true"),
        };
        await server.Restart();
        var anna = await server.Join();

        var today = await anna.Call(Calls.GetAstroInfoData);

        Assert.Equal(1, today.IsComingSoon);
        Assert.StartsWith("開幕までもう少し", today.DjWord);
    }

    [Fact]
    public async Task SomebodyWhoJoinsAfterTheStartCannotTakePartAndReadsZeros()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var ben = await server.Join();
        // Without a club there is no battle to tell of, so the call is refused until he joins.
        await ben.Refusal(Calls.GetAstroInfoData);
        await anna.Call(Calls.JoinClub, new() { ClubId = 6 });
        Enter(anna).Close();
        await ben.Call(Calls.JoinClub, new() { ClubId = 6 });

        var first = (await ben.Call(Calls.GetAstroInfoData)).Astro1stData;
        Assert.Equal((0, Length), (first.IsParticipatable, first.RemainingGameTime));
        // The error carries RequestId 1, so already the first of the two requests that Enter sends
        // is turned down.
        Assert.Equal(1, Enter(ben).All(Ops.Downlink_Battle_ResponseError)[0].RequestId);
        server.Pass(TimeSpan.FromSeconds(Length + 60));
        var result = await ben.Call(Calls.GetAstroResult, new() { GameId = $"{first.GameId}" });
        Assert.Equal((0, 0, 0), (result.MyOverallData.Score, result.MyOverallData.Ranking, result.AstroRewordDataListCount));

        await ben.Call(Calls.LeaveClub);
        await ben.Call(Calls.CreateClub, new() { ClubName = "朝顔座" });
        // The first id is that of a real battle, but it belongs to the club he has left. The
        // others are no number, a negative one and one that no battle has; each must end in a
        // refusal.
        foreach (string id in new[] { $"{first.GameId}", "x", "-1", "99999" })
            await ben.Refusal(Calls.GetAstroResult, new UpLink_GvgResultGenerator { GameId = id });
    }

    [Fact]
    public async Task ANewWorldHasRankingsAndHistories()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        var grades = await Grades(anna);
        Assert.Equal(200, grades.SelectMany(grade => grade).DistinctBy(club => club.ClubName).Count());
        // At least one grade has to be longer than a page of 70, or Grades would never need a
        // second page and the paging would go untested.
        Assert.True(grades.Max(grade => grade.Count) > 70);
        foreach (var grade in grades)
        {
            Assert.Equal(Enumerable.Range(1, grade.Count), grade.Select(club => club.ClubOrder));
            Assert.Equal(grade.Select(club => club.WeeklyGvgPoint).OrderDescending(), grade.Select(club => club.WeeklyGvgPoint));
            var seen = (await anna.Call(Calls.GetClubInfo, new() { ClubId = grade[^1].ClubId })).ClubInfo;
            Assert.Equal((grade.Count, seen.ClubMemberCurrent), (seen.ClubOrder, seen.MemberListListCount));
        }

        var days = (await anna.Call(Calls.GetAstroResultWeeklyData)).AstroResultDayDataList;
        // Today is 6 January, so the six days before it are listed newest first and cross into
        // December. Index 2 is the 3rd.
        Assert.Equal([5, 4, 3, 2, 1, 31], days.Select(day => day.Astro1stResultData.GameDate.Day));
        var result = await anna.Call(Calls.GetAstroResult, new() { GameId = $"{days[2].Astro2ndResultData.GameId}" });
        Assert.Equal(days[2].Astro2ndResultData.AstroResult, result.GameResult);
        Assert.Equal(result.OpponentTeamResultData.TeamScore, result.OpponentTeamUserDataList.Sum(member => member.OverallScore));
        Assert.Equal(Enumerable.Range(1, 10), result.MyTeamUserDataList.Select(member => member.Position).Order());
    }

    [Fact]
    public async Task AtTheWeeksEndAFifthRisesAndAFifthFallsAndMembersAreToldOnce()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        // 4.49 days are 4 days, 11 hours and 45.6 minutes. From noon on Wednesday the 6th that is
        // shortly before midnight on Sunday, and the hour passed further down crosses into the new
        // week.
        server.Pass(TimeSpan.FromDays(4.49));
        var before = await Grades(anna);
        // Lifts her club to the top of its grade, so that it is sure to be among those that rise.
        anna.With(account => account.Club!.Standing = account.Club.Standing with { WeeklyPoints = 900_000_000 });
        int gems = anna.With(account => account.Count(Item.Gems(1)));
        server.Pass(TimeSpan.FromHours(1));

        var after = (await Grades(anna)).SelectMany(grade => grade).ToDictionary(club => club.ClubId);
        // Index 0 is the lowest grade, from which nobody falls, and index 5 the highest, from
        // which nobody rises. The fifth is rounded down: of 73 clubs, 14 rise and 14 fall.
        foreach (var (index, grade) in before.Index())
        {
            var steps = grade.ConvertAll(club => after[club.ClubId].ClubRank - club.ClubRank);
            Assert.Equal(
                (index < 5 ? grade.Count / 5 : 0, index > 0 ? grade.Count / 5 : 0),
                (steps.Count(step => step == 1), steps.Count(step => step == -1))
            );
        }
        Assert.All(after.Values, club => Assert.Equal(0, club.WeeklyGvgPoint));
        var told = (await anna.Call(Calls.GetInterrupt)).ClubRankingInfo;
        Assert.Equal((1, 3, 4, 14), (told.IsShow, told.PrevRank, told.AfterRank, told.RecordWin + told.RecordLose));
        Assert.True(anna.With(account => account.Count(Item.Gems(1))) >= gems + 50);
        // The first call has shown the news, so the second must not show it again.
        Assert.Equal(0, (await anna.Call(Calls.GetInterrupt)).ClubRankingInfo.IsShow);
    }

    [Fact]
    public async Task ThirtyDaysWithoutTheServerAreCaughtUp()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        int Fought() => anna.With(account => account.Club!.Standing.Wins + account.Club.Standing.Losses);
        int before = Fought();
        await server.Restart();
        server.Pass(TimeSpan.FromDays(30));

        // Two battles a day for thirty days make 60, though nobody entered any of them.
        Assert.Equal(before + 60, Fought());
        var user = (await anna.Call(Calls.GetProfile)).User;
        Assert.Equal(
            (84 + 51 + 60, 0, 14),
            (user.AstroVictory + user.AstroDefeat, user.AstroFrequencyOfParticipation, user.AstroFrequency)
        );
        foreach (var day in (await anna.Call(Calls.GetAstroResultWeeklyData)).AstroResultDayDataList)
            await anna.Call(Calls.GetAstroResult, new() { GameId = $"{day.Astro2ndResultData.GameId}" });
        // Old records have to go, or 60 more would have piled up. Those that the weekly list still
        // names must stay, as the loop above reads one for each day.
        Assert.InRange(server.Realm.Enter(() => server.Realm.All<BattleRecord>().Count), 12, 16);
        Assert.Empty(server.Log);
    }

    /// <summary>
    /// The full name is needed because inside this class plain Medals means this method.
    /// </summary>
    private static int Medals(Visitor visitor) =>
        visitor.With(account => account.Count(Vantrel.Server.Menu.Medals.Item(account.World).Times(1)));

    /// <summary>
    /// Returns the socket open, so a caller may read the answers or close it at once. The request
    /// ids 1 and 2 tell which request an answer belongs to.
    /// </summary>
    internal static TestSocket Enter(Visitor visitor)
    {
        var socket = visitor.Connect("gvg", server: Stadium.LeagueServer);
        socket.Send(Ops.Uplink_Battle_RequestStaticInitializationData, new() { RequestId = 1 });
        socket.Send(Ops.Uplink_Battle_RequestDynamicInitializationData, new() { RequestId = 2 });
        return socket;
    }

    /// <summary>
    /// One list for each grade from lowest to highest, so an index counts upwards from the lowest
    /// grade.
    /// </summary>
    private static async Task<List<List<ClubInfoData>>> Grades(Visitor visitor)
    {
        List<List<ClubInfoData>> grades = [];
        for (int rank = Grade.Lowest; rank <= Grade.Highest; rank++)
        {
            grades.Add([]);
            // Asks again from the number of clubs already held until a page comes back empty. With
            // 73 clubs and full pages the offsets are 0, 70 and 73. The limit of 999 is more than
            // the server grants, as the range check shows.
            while (
                (
                    await visitor.Call(
                        Calls.GetAstroRankingData,
                        new()
                        {
                            Rank = rank,
                            Limit = 999,
                            Offset = grades[^1].Count,
                        }
                    )
                ).ClubInfoDataList
                    is [_, ..] page
            )
            {
                Assert.InRange(page.Count, 1, 70);
                grades[^1].AddRange(page);
            }
        }
        return grades;
    }
}
