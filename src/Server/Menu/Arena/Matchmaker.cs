using Vantrel.Server.Accounts;
using Vantrel.Server.Battle.Gvg;

namespace Vantrel.Server.Menu;

/// <summary>Decides who meets whom, and how the battles end that are not played.</summary>
internal sealed class Matchmaker(Realm realm, League league)
{
    /// <summary>What played battles come to, for each point of the ten teams' strength.</summary>
    public const float PointsPerStrength = 0.44f;

    private const int NearestCompared = 4;

    private readonly Dictionary<int, float> mGuestStrengths = [];
    private readonly Dictionary<int, float> mAccountStrengths = [];

    /// <summary>Both battles of each club with people that has none yet. Two such clubs meet in the first.</summary>
    public void ForPeople(DateTime day)
    {
        foreach (int round in new[] { Fixture.First, Fixture.Second })
        {
            var waiting = new Queue<IContender>(Free(day, round).Where(HasPeople).OrderBy(club => club.Rank));
            while (waiting.TryDequeue(out var club))
            {
                var other = round == Fixture.First && waiting.TryDequeue(out var people) ? people : OpponentFor(club, day, round);
                league.Fixtures.Add(Make(day, round, club, other, realm.NextNumber<Fixture>()));
            }
        }
    }

    /// <summary>The day's battles of all who have had none, with their outcomes.</summary>
    public List<Fixture> AmongTheRest(DateTime day)
    {
        List<Fixture> drawn = [];
        foreach (int round in new[] { Fixture.First, Fixture.Second })
        {
            // One of an odd number sits out; that is never a club with accounts, whose history would have a gap.
            var free = league.Dice.Shuffled(Free(day, round));
            if (free.Count % 2 == 1 && free.FindLast(club => club is FarClub) is { } idle)
                free.Remove(idle);
            foreach (var pair in free.OrderBy(club => club.Rank).Chunk(2).Where(pair => pair.Length == 2))
            {
                bool isKept = pair.Any(club => club is Club);
                var fixture = Make(day, round, pair[0], pair[1], isKept ? realm.NextNumber<Fixture>() : 0);
                fixture.Ends = fixture.SlotOf(fixture.Parties[0], round);
                Decide(fixture);
                drawn.Add(fixture);
                if (isKept)
                    league.Fixtures.Add(fixture);
            }
        }
        return drawn;
    }

    /// <summary>From the strength of both sides, and chance.</summary>
    public void Decide(Fixture fixture)
    {
        foreach (var party in fixture.Parties)
            party.Members =
            [
                .. league.EntryOf(party, fixture.Day.AddDays(1)).Places.OfType<Account>().Select(account => account.UserId),
            ];
        float[] strengths = [.. fixture.Parties.Select(Strength)];
        foreach (var (team, party) in fixture.Parties.Index())
        {
            float luck = 0.75f + league.Dice.Share() / 2;
            float edge = MathF.Sqrt(strengths[team] / strengths[1 - team]);
            party.Score = (int)(PointsPerStrength * strengths[team] * edge * luck);
        }
    }

    private Fixture Make(DateTime day, int round, IContender first, IContender second, int id) =>
        new()
        {
            Id = id,
            Day = day,
            Round = round,
            Parties = [PartyOf(first), PartyOf(second)],
        };

    private Party PartyOf(IContender club) =>
        new(club.Id, club.Name, club.Emblem, club.Rank, [.. (club as Club)?.Slots ?? [2, 3]], HasPeople(club));

    private bool HasPeople(IContender club) =>
        club is Club real && real.Members.Exists(member => !new Account(realm, member.UserId).IsResident);

    private List<IContender> Free(DateTime day, int round)
    {
        var taken = league
            .Fixtures.Where(fixture => fixture.Day == day && fixture.Round == round)
            .SelectMany(fixture => fixture.Parties)
            .Select(party => party.ClubId)
            .ToHashSet();
        return league.Contenders.FindAll(club => !taken.Contains(club.Id));
    }

    // Not one that meets people today already: a player who joined it would find a battle that waits for another club's hours.
    private IContender OpponentFor(IContender club, DateTime day, int round) =>
        league.Dice.OneOf([
            .. Free(day, round)
                .Where(other =>
                    !HasPeople(other) && !league.Fixtures.Exists(fixture => fixture.Day == day && fixture.Has(other.Id))
                )
                // Two equal emblems left and right of the VS would look like a mistake.
                .OrderBy(other => other.Emblem == club.Emblem)
                .ThenBy(other => Math.Abs(other.Rank - club.Rank))
                .ThenBy(other => Math.Abs(other.Standing.WeeklyPoints - club.Standing.WeeklyPoints))
                .Take(NearestCompared),
        ]);

    private float Strength(Party party) =>
        league.FarClubs.Find(far => far.Id == party.ClubId)?.Form * Seating.Places * GuestStrength(party.Rank)
        ?? party.Members.Sum(AccountStrength) + Math.Max(Seating.Places - party.Members.Length, 0) * GuestStrength(party.Rank);

    private float AccountStrength(int userId)
    {
        if (!mAccountStrengths.TryGetValue(userId, out float strength))
        {
            strength = Math.Max(Lineup.Strength(new Account(realm, userId), Teams.Guild), 1);
            mAccountStrengths[userId] = strength;
        }
        return strength;
    }

    private float GuestStrength(int rank)
    {
        if (!mGuestStrengths.TryGetValue(rank, out float strength))
        {
            strength = Guest.UsualStrength(realm.World, realm.World.Get<BattleKind>(BattleKind.League).GuestGrowthAt(rank));
            mGuestStrengths[rank] = strength;
        }
        return strength;
    }
}
