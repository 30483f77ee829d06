/*
 * Answers the arena's four calls and gives the home screen its countdown. The caller's club leads
 * to the realm's League, whose ClubDay says how the day's two battles stand at one moment. A team
 * is 0 or 1, an index into a fixture's Parties, so the opponent is 1 - team. Result notes in
 * SeenBy who has seen a fixture, and Today reads this to show the result as checked.
 */
using System.Globalization;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle.Gvg;
using Vantrel.Server.Net;

namespace Vantrel.Server.Menu;

/// <summary>The arena: a club's battles of the day, their results, and the league's rankings.</summary>
internal sealed class ArenaCalls : ICalls
{
    private const int LongestPage = 70;
    /// <summary>
    /// Counts days that have a settled battle, so six of them can reach back further than six
    /// dates.
    /// </summary>
    private const int DaysOfHistory = 6;
    /// <summary>
    /// Stands for a battle that is not settled, or for a round without a settled battle that day.
    /// </summary>
    private const int NoOutcome = -1;

    public void Register(Api api)
    {
        api.On(Calls.GetAstroInfoData, Today);
        api.On(Calls.GetAstroRankingData, Ranking);
        api.On(Calls.GetAstroResultWeeklyData, History);
        api.On(Calls.GetAstroResult, Result);
    }

    /// <summary>
    /// For the home screen. The button of an open battle leads past the tutorial, so there is none before that is done.
    /// </summary>
    public static (GvgState State, TimeSpan Left) Countdown(Account account)
    {
        if (account.Club is not { } club || account.Get<Player>().GvgTutorialProgress != Player.GvgTutorialEnd)
            return (GvgState.None, default);
        var day = League.Of(account.Realm).DayOf(club);
        // After a battle that has run past midnight, the next day's shows once that one is settled.
        return (
            day.Open == null ? GvgState.Ready : GvgState.StartedGvg,
            day.NextChange > day.Now ? day.NextChange - day.Now : Fixture.Totalling
        );
    }

    /// <summary>
    /// Rounds up, so that 0 is sent only when the time is over: 59.2 seconds become 60, and -5
    /// become 0.
    /// </summary>
    private static int Seconds(TimeSpan time) => (int)Math.Max(Math.Ceiling(time.TotalSeconds), 0);

    public static AstroInfoDataGenerator Today(Account account)
    {
        var club = Seat.Of(account).Club;
        var league = League.Of(account.Realm);
        var day = league.DayOf(club);
        bool isComingSoon = account.World.Get<BattleKind>(BattleKind.League).IsComingSoon;
        var situation = isComingSoon ? Situation.BeforeSeason : day.Situation;
        // Each situation that can come up needs a line in the table, BeforeSeason included, or the
        // pick below has nothing to index.
        var lines = account.World.All<AnnouncerLine>().Where(line => line.When == situation).ToList();
        return new()
        {
            MyClubInfo = ClubRecords.Info(account, club),
            Astro1stData = Battle(account, league, day, day.First),
            Astro2ndData = Battle(account, league, day, day.Second),
            DjWord = lines[account.Random.Next(lines.Count)].Text,
            IsComingSoon = isComingSoon ? 1 : 0,
        };
    }

    private static AstroDataGenerator Battle(Account account, League league, ClubDay day, Fixture fixture)
    {
        int team = fixture.TeamOf(day.ClubId);
        var status = day.StatusOf(fixture);
        var own = fixture.Parties[team];
        var other = fixture.Parties[1 - team];
        // The arena opens an unseen result by itself, which is of no use to somebody who joined after it.
        if (fixture.IsSettled && (fixture.SeenBy.Contains(account.UserId) || !own.Members.Contains(account.UserId)))
            status = MenuGvgTimingType.CHECKED_RESULT;
        // Only the second battle can be in preparation. Its playing time is then counted from its
        // opening: at 20:00, with the opening at 20:03 and the end at 21:00, 180 seconds remain to
        // the start and 3420 are left to play.
        bool isWaiting = status == MenuGvgTimingType.PREPARATION;
        // This is the planned slot. The second battle can open before or after it, which shows in
        // the status and the remaining times but not here.
        string start = GvgTimeConst.GvgStartTimeDic[own.Slots[fixture.Round]];
        // IsParticipatable is 1 for everybody until the league has a match for the fixture, and
        // from then on only for those with a place in the club's own team.
        return new()
        {
            GameId = fixture.Id,
            AstroNum = fixture.Round + 1,
            AstroStatus = (int)status,
            MatchingFlg = 1,
            ServerId = Stadium.LeagueServer,
            OpponentName = other.Name,
            GameOpponentTeamEmblem = other.Emblem,
            StartTime = start,
            GameTime = start,
            RemainingGameStartTime = isWaiting ? Seconds(day.SecondOpens - day.Now) : 0,
            // Until the first enters, it is open for as long as the computer waits.
            RemainingGameTime = Seconds((fixture.Ends ?? fixture.Due) - (isWaiting ? day.SecondOpens : day.Now)),
            GameResult = fixture.IsSettled ? ResultRecords.Outcome(fixture, team) : NoOutcome,
            IsParticipatable = league.MatchOf(fixture) is { } match && match.Battle.PlaceOf(account.UserId)?.Team != team ? 0 : 1,
        };
    }

    public static AstroRankingDataGenerator Ranking(Account account, UpLink_AstroRankingData asked)
    {
        if (asked.Rank is < Grade.Lowest or > Grade.Highest || asked.Offset < 0)
            throw new Refused("そのランキングはありません。");
        // A limit is not refused but cut to the longest page: asking for 100 from offset 70 gives
        // places 71 to 140. An offset past the end, or a limit of 0 or less, gives an empty page.
        var page = League
            .Of(account.Realm)
            .Contenders.Where(club => club.Rank == asked.Rank)
            .OrderBy(club => club.Standing.Order)
            .Skip(asked.Offset)
            .Take(Math.Min(asked.Limit, LongestPage));
        return new()
        {
            ClubInfoData =
            [
                .. page.Select(club =>
                    club is FarClub far ? FarClubRecords.Info(account.World, far) : ClubRecords.Info(account, (Club)club)
                ),
            ],
        };
    }

    private static AstroResultWeeklyDataGenerator History(Account account)
    {
        int clubId = Seat.Of(account).Club.Id;
        AstroResulDataGenerator Write(IGrouping<DateTime, Fixture> day, int round)
        {
            // Null when the club has no settled battle of this round that day; the row is then
            // written with zeros, an empty name and NoOutcome.
            var fixture = day.FirstOrDefault(fixture => fixture.Round == round);
            var other = fixture?.Parties[1 - fixture.TeamOf(clubId)];
            return new()
            {
                GameDate = day.Key,
                AstroNum = round + 1,
                GameId = fixture?.Id ?? 0,
                AstroResult = fixture == null ? NoOutcome : ResultRecords.Outcome(fixture, fixture.TeamOf(clubId)),
                ClubId = other?.ClubId ?? 0,
                OpponentName = other?.Name ?? "",
                ClubEmblemId = other?.Emblem ?? 0,
            };
        }

        var days = League
            .Of(account.Realm)
            .Fixtures.Where(fixture => fixture.IsSettled && fixture.Has(clubId))
            .GroupBy(fixture => fixture.Day)
            .OrderByDescending(day => day.Key)
            .Take(DaysOfHistory);
        return new()
        {
            AstroResultDayData =
            [
                .. days.Select(day => new AstroResultDayDataGenerator
                {
                    Astro1stResultData = Write(day, Fixture.First),
                    Astro2ndResultData = Write(day, Fixture.Second),
                }),
            ],
        };
    }

    private static AstroResultGenerator Result(Account account, UpLink_GvgResult asked)
    {
        int clubId = Seat.Of(account).Club.Id;
        // Another club's battle, or one that is still unsettled, is not in this list and so is
        // refused like an unknown id.
        var settled = League.Of(account.Realm).Fixtures.FindAll(fixture => fixture.IsSettled && fixture.Has(clubId));
        // Takes digits alone: a sign, a space, an empty text or a number too large for an int is
        // refused.
        var fixture =
            (int.TryParse(asked.GameId, NumberStyles.None, null, out int id) ? settled.Find(fixture => fixture.Id == id) : null)
            ?? throw new Refused("その試合の結果はありません。");
        // Once a later round was seen, the arena never opens an earlier one of the day, so it counts as seen too.
        foreach (var seen in settled.Where(other => other.Day == fixture.Day && other.Round <= fixture.Round))
            seen.SeenBy.Add(account.UserId);
        return new ResultRecords(account, fixture, fixture.TeamOf(clubId)).Write();
    }
}
