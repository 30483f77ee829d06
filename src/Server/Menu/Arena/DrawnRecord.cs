/*
 * Makes up the members' figures for a battle of which only the scores are known. Of seeds one Dice
 * with the fixture's id, deals each team its own guests and has Side draw for the parties in turn.
 * All draws come from that one sequence, so adding, dropping or moving one changes the records of
 * past battles too.
 */
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle.Gvg;

namespace Vantrel.Server.Menu;

/// <summary>Shares the scores of a battle that was only drawn among its members, the same way each time it is read.</summary>
internal static class DrawnRecord
{
    public static BattleRecord Of(Realm realm, Fixture fixture)
    {
        var dice = new Dice { State = (ulong)fixture.Id };
        var guests = dice.Shuffled(realm.World.All<Guest>()).Chunk(Seating.Places).ToList();
        return new(
            0,
            [.. fixture.Parties.Select((party, team) => Side(realm, party, fixture.IsWonBy(team), guests[team], dice))]
        );
    }

    private static SideRecord Side(Realm realm, Party party, bool hasWon, Guest[] guests, Dice dice)
    {
        int[] attacks = [.. guests.Select(_ => dice.Between(11, 24))];
        int[] shares = [.. attacks.Select(count => count * dice.Between(70, 130))];
        // Widened to long, as score times share can exceed an int. The division rounds down: a
        // score of 100 over three equal shares gives 33 each, and the first member gets the
        // missing 1.
        int[] points = [.. shares.Select(share => (int)((long)party.Score * share / shares.Sum()))];
        points[0] += party.Score - points.Sum();

        MemberRecord Member(Guest guest, int slot)
        {
            var account = slot < party.Members.Length ? new Account(realm, party.Members[slot]) : null;
            return new(
                account?.UserId ?? Guest.UserId,
                account?.Name ?? guest.Name,
                account?.Get<Wardrobe>().Worn ?? guest.LookIn(realm.World),
                WasPresent: false,
                points[slot],
                attacks[slot],
                Breaks: dice.Between(0, hasWon ? 4 : 3),
                Shots: dice.Between(0, 5),
                Support: dice.Between(4, 16)
            );
        }
        // Kept as an array, since a second pass over the query would draw new figures and the sum
        // of breaks would not match.
        MemberRecord[] members = [.. guests.Select(Member)];
        return new(
            party.ClubId,
            party.Name,
            party.Emblem,
            party.Score,
            dice.Between(60, 190),
            members.Sum(one => one.Breaks),
            members
        );
    }
}
