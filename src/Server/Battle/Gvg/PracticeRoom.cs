/*
 * Draws up the two entries of a practice battle and has Seating make the battle from them. The
 * rivals are listed in order of preference, people outside the own club before residents, and
 * residents by how near they come to a strength derived from the own club's average. With dev
 * tools both entries first pass through PracticePlaces, which also says on which team the first
 * comer plays.
 */
using Vantrel.Server.Accounts;
using Vantrel.Server.DevTools;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>
/// Seats everybody for a practice battle: the first comer's club on his side, other people and residents opposite.
/// </summary>
internal static class PracticeRoom
{
    private const int OwnEmblem = 1;
    private const int RivalEmblem = 2;

    public static GuildBattle Open(Account first, BattleKind kind)
    {
        var realm = first.Realm;
        var own = first.Club is { } club ? Entry.Of(realm, club) : Alone(first);
        var others = realm.Accounts.Except(own.Places).OfType<Account>().ToLookup(account => account.IsResident);

        int ofGuest = Guest.UsualStrength(realm.World, kind.GuestGrowthAt(own.Rank));
        // An empty place counts as a guest, so one strong member does not pass for a strong club:
        // if there were 10 places, one member of 100 among guests of 40 would give 46.
        double usual = Enumerable
            .Range(0, Seating.Places)
            .Average(slot => own.Places.ElementAtOrDefault(slot) is { } mate ? Strength(mate) : ofGuest);
        var residents = others[true].OrderBy(resident => Math.Abs(Strength(resident) - usual * kind.RivalStrength));
        int emblem = own.Emblem == RivalEmblem ? OwnEmblem : RivalEmblem;
        var rivals = new Entry(0, "稽古場選抜", emblem, own.Rank, [.. others[false].Concat(residents)]);
        if (!realm.HasDevTools)
            return new Seating(realm, kind).Make(own, rivals);

        var places = realm.InMemory<PracticePlaces>();
        int team = places.TeamOf(first);
        Entry Fixed(int side) => places.Fix(side == team ? own : rivals, side);
        return new Seating(realm, kind) { RivalTeam = 1 - team }.Make(Fixed(0), Fixed(1));
    }

    private static Entry Alone(Account account) => new(0, $"{account.Get<Player>().Name}の一座", OwnEmblem, Rank: 1, [account]);

    private static int Strength(Account account) => Lineup.Strength(account, Teams.Guild);
}
