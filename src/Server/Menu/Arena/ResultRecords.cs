/*
 * Turns one battle into the result screen's data, seen from the side given by team. The record is
 * fetched or drawn up once, at construction, and Write builds everything else from it: totals,
 * both line-ups, four rankings and the reader's own entries and rewards. Places come from Genre
 * and rewards from Medals, the same rules by which Settling pays, so a change there shows here
 * too.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle.Gvg;

namespace Vantrel.Server.Menu;

/// <summary>Writes a settled battle as one member of a club reads it.</summary>
internal sealed class ResultRecords(Account reader, Fixture fixture, int team)
{
    /// <summary>
    /// A battle without an id was only drawn and has no stored record, so one is made up from the
    /// fixture.
    /// </summary>
    private readonly BattleRecord mRecord = fixture.BattleId is { } id
        ? reader.Realm.Get<BattleRecord>(id)
        : DrawnRecord.Of(reader.Realm, fixture);

    private SideRecord Own => mRecord.Sides[team];
    private SideRecord Other => mRecord.Sides[1 - team];
    /// <summary>
    /// Null if the reader did not stand for this side, for instance because he joined later. He
    /// then gets blank entries of his own and no rewards, just as Settling credits nobody outside
    /// the party's members.
    /// </summary>
    private MemberRecord? Line => Array.Find(Own.Members, member => member.UserId == reader.UserId);

    /// <summary>
    /// 0 is a win and 1 a loss. A tie gives 0 to both sides.
    /// </summary>
    public static int Outcome(Fixture fixture, int team) => fixture.IsWonBy(team) ? 0 : 1;

    public AstroResultGenerator Write() =>
        new()
        {
            GameResult = Outcome(fixture, team),
            MyUserId = reader.UserId,
            MyTeamResultData = Totals(Own),
            OpponentTeamResultData = Totals(Other),
            MyTeamUserData = [.. Own.Members.OrderByDescending(member => member.Points).Select(User)],
            OpponentTeamUserData = [.. Other.Members.OrderByDescending(member => member.Points).Select(User)],
            MyOverallData = OwnEntry(Genre.Overall),
            MyBreakData = OwnEntry(Genre.Breaks),
            MyActionData = OwnEntry(Genre.Action),
            MySupportData = OwnEntry(Genre.Support),
            RankingList = Ranking(Genre.Overall),
            BreakRankingList = Ranking(Genre.Breaks),
            ActionRankingList = Ranking(Genre.Action),
            SupportRankingList = Ranking(Genre.Support),
            AstroRewordData = Line == null ? [] : [.. Medals.For(reader.World, fixture, team, mRecord, Line).Select(Reward)],
        };

    private static AstroScoreDataGenerator Totals(SideRecord side) =>
        new()
        {
            ClubId = side.ClubId,
            TeamName = side.Name,
            EmblemId = side.Emblem,
            TeamScore = side.Score,
            MaxChain = side.LongestChain,
            CrushCount = side.Breaks,
        };

    private AstroRewordDataGenerator Reward((string Name, int Count) reward) =>
        new()
        {
            RewordName = reward.Name,
            MedalType = (int)GvgMedalType.Astro,
            MedalName = Medals.Item(reader.World).Name,
            MedalCount = reward.Count,
        };

    private AstroScoreRankingDataGenerator Ranking(Genre genre)
    {
        // Places are counted within the group passed in, so someone can be first in his team and
        // third overall. Scores of 900, 900 and 700 give places 1, 1 and 3; the second sort key
        // orders equals in the list but does not part their places.
        List<AstroScoreRankingDetailDataGenerator> Among(MemberRecord[] members) =>
            [
                .. members
                    .OrderByDescending(genre.Score)
                    .ThenByDescending(member => member.Points)
                    .Select(member => Entry(genre, member, members)),
            ];

        return new()
        {
            OverallRankingDetailData = Among(mRecord.Members),
            MyTeamRankingDetailData = Among(Own.Members),
            OpponentTeamRankingDetailData = Among(Other.Members),
        };
    }

    private AstroScoreRankingDetailDataGenerator Entry(Genre genre, MemberRecord member, MemberRecord[] among) =>
        new()
        {
            Ranking = genre.PlaceOf(member, among),
            Score = genre.Score(member),
            UserData = User(member),
        };

    /// <summary>
    /// The reader's place is counted among the whole record's members, not his team alone. Without
    /// a line he still gets his name and present look, with zero scores.
    /// </summary>
    private AstroScoreRankingDetailDataGenerator OwnEntry(Genre genre) =>
        Line is { } line
            ? Entry(genre, line, mRecord.Members)
            : new() { UserData = User(new(reader.UserId, reader.Name, reader.Get<Wardrobe>().Worn, false, 0, 0, 0, 0, 0)) };

    /// <summary>
    /// Position counts from 1 in the side's line-up, not in the sorted lists. IndexOf gives -1 for
    /// the side a member is not in, so Max picks the other: -1 and 3 give 4. The line OwnEntry
    /// makes up is in neither side and gets 0.
    /// </summary>
    private AstroTeamUserDataGenerator User(MemberRecord member) =>
        new()
        {
            UserId = member.UserId,
            PlayerName = member.Name,
            OverallScore = member.Points,
            ActionScore = member.Attacks,
            BreakScore = member.Breaks,
            ShootScore = member.Shots,
            Position = 1 + mRecord.Sides.Max(side => Array.IndexOf(side.Members, member)),
            HairId = member.Look.Hair,
            FaceId = member.Look.Face,
            TopsId = member.Look.Top,
            BottomsId = member.Look.Bottom,
        };
}
