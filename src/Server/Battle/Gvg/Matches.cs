using Vantrel.Server.Accounts;
using Vantrel.Server.Social;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>The guild battles that wait, run or have just ended. Each is caught up when somebody asks about it.</summary>
internal sealed class Matches : IEnding
{
    /// <summary>Long enough for a game that lost its connection to come back for the result.</summary>
    private const int SecondsKeptAfterEnd = 600;

    private readonly Realm mRealm;
    private readonly List<Match> mAll;

    public Matches(Realm realm)
    {
        mRealm = realm;
        mAll = realm.All<SavedBattle>().ConvertAll(kept => new Match(realm, kept));
        foreach (var match in mAll)
        foreach (var member in match.Battle.Members)
            match.Referee.Leave(member);
    }

    /// <summary>None when the next who comes to the practice room gets a new battle.</summary>
    public Match? RunningPractice =>
        CaughtUp(mAll.FindLast(match => match.Referee.Kind.IsPractice)) is { Battle.IsOver: false } last
        && (last.IsWatched || last.Battle.Zero != null && last.Battle.Kind == mRealm.Practice)
            ? last
            : null;

    public Match? Find(int id) => CaughtUp(mAll.Find(match => match.Battle.Id == id));

    /// <summary>The newest in which a player has a place.</summary>
    public Match? Of(Account account, bool isPractice) =>
        CaughtUp(
            mAll.FindLast(match => match.Referee.Kind.IsPractice == isPractice && match.Battle.PlaceOf(account.UserId) != null)
        );

    /// <summary>
    /// It waits for its first person, or for <see cref="Match.Start"/>, and leaves a <see cref="BattleRecord"/>.
    /// </summary>
    public Match OpenLeague(Entry first, Entry second) =>
        Add(new Seating(mRealm, mRealm.World.Get<BattleKind>(BattleKind.League)).Make(first, second));

    /// <summary>The battle in the practice room, which is a new one if the last is of no use to anybody.</summary>
    public Match Practice(Account comer) =>
        RunningPractice ?? Add(PracticeRoom.Open(comer, mRealm.World.Get<BattleKind>(mRealm.Practice)));

    /// <summary>
    /// The one that he is in, or else the one that is open for his club. After its end he may still come for the result.
    /// </summary>
    public Match? League(Account comer)
    {
        var league = Menu.League.Of(mRealm);
        var own = Of(comer, isPractice: false);
        return own is { Battle.IsOver: false } ? own : league.Enter(comer) ?? own;
    }

    public void Drop(int id)
    {
        mAll.RemoveAll(match => match.Battle.Id == id);
        mRealm.Remove<SavedBattle>(id);
    }

    public void End() => mAll.ForEach(match => match.Save());

    private static Match? CaughtUp(Match? match)
    {
        match?.CatchUp();
        return match;
    }

    private static bool IsSpent(Match match) =>
        !match.IsWatched && (match.Referee.Kind.IsPractice || match.Time > match.Referee.Kind.Length + SecondsKeptAfterEnd);

    private Match Add(GuildBattle battle)
    {
        var added = new Match(mRealm, new SavedBattle(battle, [new ChatLog(), new ChatLog()]));
        foreach (
            var spent in mAll.FindAll(match => match.Referee.Kind.IsPractice == added.Referee.Kind.IsPractice && IsSpent(match))
        )
        {
            spent.CatchUp();
            Drop(spent.Battle.Id);
        }
        mAll.Add(added);
        added.Save();
        return added;
    }

    /// <summary>A clock that leaps has moved the dates in the store. The battles in memory follow.</summary>
    private sealed class Moving : IAfterLeap
    {
        public void Mend(Realm realm)
        {
            foreach (var battle in realm.InMemory<Matches>().mAll.Select(match => match.Battle))
                battle.Zero = realm.Find<SavedBattle>(battle.Id)?.Battle.Zero ?? battle.Zero;
        }
    }
}
