/*
 * Books the outcome of battles and weeks on clubs and accounts. Settle takes over a played
 * battle's scores, counts them for both clubs through Count, then credits each member. EndWeek
 * moves clubs between grades, pays their players and clears the weekly numbers, and Reorder writes
 * each club's place in its grade. League makes a new instance for each catch-up, settles a day's
 * battles before ending its week, and reorders last.
 */
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle.Gvg;
using Vantrel.Server.Social;

namespace Vantrel.Server.Menu;

/// <summary>What a battle and a week come to: points, records, grades, places and rewards.</summary>
internal sealed class Settling(Realm realm, League league)
{
    /// <summary>One club in so many rises each week, and as many fall.</summary>
    private const int MovingShare = 5;

    /// <summary>
    /// Taken once, at construction: a club that joins the league later is not seen by this
    /// instance. Ids must be unique, or ToDictionary throws.
    /// </summary>
    private readonly Dictionary<int, IContender> mClubs = league.Contenders.ToDictionary(club => club.Id);

    /// <summary>
    /// Call it once per fixture, since each call counts and pays.
    /// </summary>
    public void Settle(Fixture fixture)
    {
        var record = fixture.BattleId is { } id ? realm.Find<BattleRecord>(id) : null;
        // Sides and parties are matched by position. With no record the loop does nothing, and the
        // scores and members set by Matchmaker.Decide stand. This comes before Count, which finds
        // the winner from the scores.
        foreach (var (party, side) in fixture.Parties.Zip(record?.Sides ?? []))
        {
            party.Score = side.Score;
            party.Members = [.. side.Members.Select(member => member.UserId).Where(userId => userId != Guest.UserId)];
        }
        Count(fixture);
        foreach (var (team, party) in fixture.Parties.Index())
        foreach (int userId in party.Members)
            Credit(new Account(realm, userId), fixture, team, record);
    }

    /// <summary>For the clubs alone.</summary>
    public void Count(Fixture fixture)
    {
        fixture.IsSettled = true;
        // A club that has since left the league is passed over.
        foreach (var (team, party) in fixture.Parties.Index())
            if (mClubs.GetValueOrDefault(party.ClubId) is { } club)
                club.Standing = club.Standing.After(fixture.IsWonBy(team), party.Score);
    }

    public void EndWeek()
    {
        // Grades returns finished lists, so a club that moves up is not met again in its new
        // grade.
        foreach (var grade in Grades())
        {
            // Of 12 clubs, 2 rise and 2 fall; in a grade of fewer than five nobody moves. Those
            // who stay still go through Move, because it also pays the week's reward.
            int moving = grade.Count / MovingShare;
            foreach (var (place, club) in grade.Index())
                if (place < moving)
                    Move(club, 1);
                else if (place >= grade.Count - moving)
                    Move(club, -1);
                else
                    Move(club, 0);
        }
        // Must come last: the ranking and the tidings above read the weekly numbers.
        BeginWeek();
    }

    public void BeginWeek()
    {
        foreach (var club in mClubs.Values)
            club.Standing = club.Standing with { WeeklyWins = 0, WeeklyLosses = 0, WeeklyPoints = 0 };
    }

    public void Reorder()
    {
        foreach (var (place, club) in Grades().SelectMany(grade => grade.Index()))
            club.Standing = club.Standing with { Order = place + 1 };
    }

    /// <summary>
    /// Best first within each grade, with the lower id ahead on equal points. The grades themselves
    /// come in no order of rank.
    /// </summary>
    private List<List<IContender>> Grades() =>
        [
            .. mClubs
                .Values.OrderByDescending(club => club.Standing.WeeklyPoints)
                .ThenBy(club => club.Id)
                .GroupBy(club => club.Rank)
                .Select(grade => grade.ToList()),
        ];

    private static void Credit(Account account, Fixture fixture, int team, BattleRecord? record)
    {
        var profile = account.Get<Profile>();
        bool hasWon = fixture.IsWonBy(team);
        // A resident gets only a record, no medals. He counts as having taken part if he had
        // planned the round and was last here no earlier than the day before.
        if (account.IsResident)
        {
            profile.Record = profile.Record.After(
                hasWon,
                tookPart: profile.Plans(fixture.Day, fixture.Round) && account.LastVisit >= fixture.Day.AddDays(-1)
            );
            return;
        }
        // First finds a line, since Settle copied the party's members from this same side. Without
        // a record it stays null, and Medals pays the absent share.
        var own = record?.Sides[team].Members.First(member => member.UserId == account.UserId);
        profile.Record = profile.Record.After(hasWon, tookPart: own?.WasPresent == true);
        account.Grant(
            Medals.Item(account.World).Times(Medals.For(account.World, fixture, team, record, own).Sum(reward => reward.Count))
        );
        if (own?.WasPresent != true)
            return;
        account.Announce(Happened.GuildBattleFought, fixture.Id);
        if (hasWon)
            account.Announce(Happened.GuildBattleWon, fixture.Id);
    }

    private void Move(IContender club, int grades)
    {
        int before = club.Rank;
        // At either end the clamp keeps the rank as it was.
        club.Rank = Math.Clamp(before + grades, Grade.Lowest, Grade.Highest);
        if (club is Club real)
            Reward(real, before);
    }

    private void Reward(Club club, int rankBefore)
    {
        // Paid by the new rank: a club that rises from 3 to 4 gets the reward of grade 4.
        var rewards = realm.World.Get<Grade>(club.Rank).ForWeek;
        string[] names = [.. rewards.Select(realm.World.NameOf)];
        foreach (
            var account in club.Members.Select(member => new Account(realm, member.UserId)).Where(account => !account.IsResident)
        )
        {
            account.Grant(rewards);
            // When several weeks are caught up at once, each is granted but only the last change
            // of rank is kept.
            account.Get<Tidings>().RankChange = new(
                club.Name,
                rankBefore,
                club.Rank,
                club.Standing.WeeklyWins,
                club.Standing.WeeklyLosses,
                names
            );
        }
    }
}
