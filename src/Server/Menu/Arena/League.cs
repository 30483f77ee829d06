using Vantrel.Server.Accounts;
using Vantrel.Server.Battle.Gvg;

namespace Vantrel.Server.Menu;

/// <summary>
/// The league's calendar. Clubs with people have their two battles drawn in the morning and may fight them all day; the battles
/// of all others are drawn at night. It has no timer: it is caught up, day by day, when something has fallen due or is asked.
/// </summary>
internal sealed class League(Realm realm) : IShared
{
    /// <summary>More than the history shows.</summary>
    private const int DaysKept = 7;

    /// <summary>Whoever is away for longer finds the league as it was then, and a year older.</summary>
    private const int MostWeeksCaughtUp = 52;

    private static readonly TimeSpan sLookAgain = TimeSpan.FromMinutes(1);

    /// <summary>The first day that has not ended.</summary>
    public DateTime Day { get; private set; }
    public DateTime NextTurn { get; private set; }
    public Dice Dice { get; } = new();
    public List<FarClub> FarClubs { get; } = [];

    /// <summary>Those in which a club with accounts takes part, the oldest first.</summary>
    public List<Fixture> Fixtures { get; } = [];

    public List<IContender> Contenders => [.. realm.All<Club>(), .. FarClubs];

    private DateTime Now => realm.Clock.Now;

    public static League Of(Realm realm)
    {
        var league = realm.Get<League>();
        league.CatchUp();
        return league;
    }

    /// <summary>
    /// A new world finds the league under way: its last days are drawn, and its clubs keep the grades of their tables.
    /// </summary>
    public void Begin()
    {
        Dice.State = (ulong)realm.Random.NextInt64();
        FarClubs.AddRange(FarClub.MakeAll(realm.World, Dice));
        var matchmaker = new Matchmaker(realm, this);
        var settling = new Settling(realm, this);
        for (Day = realm.Clock.Today.AddDays(-DaysKept); Day < realm.Clock.Today; Day = Day.AddDays(1))
        {
            matchmaker.AmongTheRest(Day).ForEach(settling.Count);
            if (Day.DayOfWeek == DayOfWeek.Sunday)
                settling.BeginWeek();
        }
    }

    /// <summary>Today's, unless a battle of yesterday has run past midnight.</summary>
    public ClubDay DayOf(Club club)
    {
        var own = Fixtures.FindAll(fixture => fixture.Has(club.Id));
        var day = own.Find(fixture => !fixture.IsSettled)?.Day ?? Day;
        Fixture In(int round) => own.Single(fixture => fixture.Day == day && fixture.Round == round);
        return new(club.Id, In(Fixture.First), In(Fixture.Second), Now);
    }

    /// <summary>The battle that is open for a player's club. The first who comes fixes its line-up.</summary>
    public Match? Enter(Account account)
    {
        if (account.Club is not { } club || DayOf(club).Open is not { } fixture)
            return null;
        if (MatchOf(fixture) is { } match)
            return match;
        match = realm.InMemory<Matches>().OpenLeague(EntryOf(fixture.Parties[0], Now), EntryOf(fixture.Parties[1], Now));
        fixture.BattleId = match.Battle.Id;
        Schedule();
        return match;
    }

    public Match? MatchOf(Fixture fixture) => fixture.BattleId is { } id ? realm.InMemory<Matches>().Find(id) : null;

    /// <summary>Those who were members at a moment.</summary>
    public Entry EntryOf(Party party, DateTime moment) =>
        realm.Find<Club>(party.ClubId) is { } club
            ? Entry.Of(realm, club, moment)
            : new(party.ClubId, party.Name, party.Emblem, party.Rank, []);

    private void CatchUp()
    {
        var matchmaker = new Matchmaker(realm, this);
        var settling = new Settling(realm, this);
        for (; ; Day = Day.AddDays(1))
        {
            var night = Day.AddDays(1);
            matchmaker.ForPeople(Day);
            foreach (var fixture in Fixtures.FindAll(fixture => !fixture.IsSettled))
                Advance(fixture, Now < night ? Now : night, matchmaker, settling);
            if (Now < night)
                break;
            matchmaker.AmongTheRest(Day).ForEach(settling.Settle);
            if (Day.DayOfWeek == DayOfWeek.Sunday)
                settling.EndWeek();
            Forget(before: night.AddDays(-DaysKept));
            int weeks = (Now - night).Days / 7;
            Day = Day.AddDays(7 * Math.Max(weeks - MostWeeksCaughtUp, 0));
        }
        settling.Reorder();
        Schedule();
    }

    private void Advance(Fixture fixture, DateTime until, Matchmaker matchmaker, Settling settling)
    {
        // A battle that runs knows best when it ends: the world's clock may have leapt.
        if (MatchOf(fixture) is { } match && (fixture.Ends == null || !match.Battle.IsOver))
        {
            // Somebody who is still loading when the time is up has come in time.
            if (until >= fixture.Due && match.IsWatched)
                match.Start();
            fixture.Ends = match.Battle.Zero?.AddSeconds(match.Referee.Kind.Length);
        }
        if (fixture.Ends == null && until >= fixture.Due)
            PlayOut(fixture, matchmaker);
        if (fixture.Ends + Fixture.Totalling <= until)
            settling.Settle(fixture);
    }

    private void PlayOut(Fixture fixture, Matchmaker matchmaker)
    {
        if (fixture.BattleId is { } waiting)
            realm.InMemory<Matches>().Drop(waiting);
        fixture.BattleId = null;
        fixture.Ends = fixture.Due - Fixture.Totalling;
        // Nobody will see more than the outcome of one that is forgotten at once.
        if (fixture.Day < realm.Clock.Today.AddDays(-DaysKept))
        {
            matchmaker.Decide(fixture);
            return;
        }
        var kind = realm.World.Get<BattleKind>(BattleKind.League);
        var battle = new Seating(realm, kind).Make(
            EntryOf(fixture.Parties[0], fixture.Due),
            EntryOf(fixture.Parties[1], fixture.Due)
        );
        battle.Zero = fixture.Ends.Value.AddSeconds(-kind.Length);
        new Referee(realm.World, battle).CatchUp(fixture.Ends.Value);
        fixture.BattleId = realm.Add(battle.Id, BattleRecord.Of(battle)).Id;
    }

    private void Forget(DateTime before) => Forget(fixture => fixture.Day < before && fixture.IsSettled);

    private void Forget(Predicate<Fixture> isMeant)
    {
        foreach (var fixture in Fixtures.FindAll(isMeant))
        {
            Fixtures.Remove(fixture);
            if (fixture.BattleId is { } id)
                realm.Remove<BattleRecord>(id);
        }
    }

    // So that a battle is settled, and every answer has the same standings, whether anybody looks at the arena or not.
    private void Schedule()
    {
        var next = Fixtures
            .Where(fixture => !fixture.IsSettled)
            .Select(fixture => fixture.Ends + Fixture.Totalling ?? (fixture.BattleId == null ? fixture.Due : Now + sLookAgain))
            .Append(Day.AddDays(1))
            .Min();
        if (NextTurn > Now && NextTurn <= next)
            return;
        NextTurn = next;
        realm.Later(next - Now, new Turn());
    }

    /// <summary>
    /// A clock that was set back leaves battles of days that are still to come, and two sets for the present one.
    /// </summary>
    private sealed class Tidying : IAfterLeap
    {
        public void Mend(Realm realm)
        {
            var league = realm.Get<League>();
            league.Forget(fixture => fixture.Day > league.Day || league.Fixtures.Exists(other => Replaces(other, fixture)));
        }

        private static bool Replaces(Fixture newer, Fixture older) =>
            newer.Id > older.Id
            && (newer.Day, newer.Round) == (older.Day, older.Round)
            && newer.Parties.Any(party => older.Has(party.ClubId));
    }

    private sealed record Turn : IDue
    {
        public void Do(Realm realm) => Of(realm);
    }
}
