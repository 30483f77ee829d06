/*
 * Plays series of guild battles by computer and prints one line of results for each kind. Run sets
 * up a realm in a temporary folder and gives Measure a function that opens the battles: between
 * residents, in practice rooms, for a player in a club of low or high rank, and between two
 * friends. Measure plays each battle twice, once for time and once for its course. The result is
 * true only if every series kept the limits.
 */
using System.Diagnostics;
using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle.Gvg;
using Vantrel.Server.Menu;
using Vantrel.Server.Storage;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Server;

namespace Vantrel.Bench.Server;

/// <summary>Lets the computer play each kind of guild battle, and tells how they go and what they cost.</summary>
internal static class GuildBalance
{
    private const int Battles = 96;
    private const int LargestUpdate = 8 * 1024;
    private const int LowRank = 2;
    private const int HighRank = 5;

    public static bool Run()
    {
        string folder = Directory.CreateTempSubdirectory("vantrel-guild-").FullName;
        var options = ServerStart.OptionsFor(folder);
        var world = World.Load(options.ContentFolder);
        Console.WriteLine(
            "kind\twins of team 0\tclose\tpoints of 0\tof 1\twith a rush by 0\tby 1\tbreaks\tlongest chain\tslowest, ms\tlargest update"
        );
        bool isMet;
        using (var realm = new Realm(world, options))
        {
            // The residents move in before the first battle is opened.
            realm.Enter(() => realm.Get<Residents>().MoveIn());
            // Without isEven, only the time and the size of the updates are judged in this series.
            isMet = Measure("league", world, number => Sparring.League(realm, number));
            foreach (var beginning in new[] { Beginning.Ready, Beginning.Veteran })
            {
                var account = realm.Enter(() => realm.AddAccount(beginning));
                // The &= operator still calls Measure when an earlier series has failed, so the
                // table is complete.
                foreach (var kind in world.All<BattleKind>().Where(kind => kind.IsPractice))
                    isMet &= Measure(
                        $"{kind.Code}, {beginning}",
                        world,
                        _ => realm.Enter(() => PracticeRoom.Open(account, kind))
                    );
                foreach (int rank in new[] { LowRank, HighRank })
                    isMet &= Measure(
                        $"league, {beginning} in a club of rank {rank}",
                        world,
                        number => realm.Enter(() => InLeague(account, rank, number)),
                        isEven: true
                    );
            }
            isMet &= Measure(
                "league, two friends in two clubs",
                world,
                _ => realm.Enter(() => BetweenFriends(realm)),
                isEven: true
            );
        }
        // Deleted only after the realm that uses the folder has been disposed.
        Directory.Delete(folder, recursive: true);
        return isMet;
    }

    /// <summary>He has taken the place of one of a club's residents, and meets any of the far clubs of its rank.</summary>
    private static GuildBattle InLeague(ServerAccount account, int rank, int number)
    {
        var realm = account.Realm;
        var club = Entry.Of(realm, realm.All<Club>().First(club => club.Rank == rank));
        var rivals = League.Of(realm).FarClubs.FindAll(far => far.Rank == rank);
        // The battle's number goes round the rivals of the same rank: with 7 of them, battle 9
        // meets the one at index 2.
        var rival = rivals[number % rivals.Count];
        // The account takes the first place and the club fills the rest, one fewer than Places, so
        // the side does not grow beyond its size.
        return new Seating(realm, realm.World.Get<BattleKind>(BattleKind.League)).Make(
            club with
            {
                Places = [account, .. club.Places.Take(Seating.Places - 1)],
            },
            new(rival.Id, rival.Name, rival.Emblem, rival.Rank, [])
        );
    }

    /// <summary>The clubs into which two windows with a veteran each come.</summary>
    private static GuildBattle BetweenFriends(Realm realm)
    {
        // Run has already added one veteran, so the first call adds the second, and later calls
        // find both.
        while (realm.Accounts.Count(account => account.Beginning == Beginning.Veteran) < 2)
            realm.AddAccount(Beginning.Veteran);
        var clubs = realm
            .Accounts.Where(account => account.Beginning == Beginning.Veteran)
            .Select(account => account.Club!)
            .ToList();
        return new Seating(realm, realm.World.Get<BattleKind>(BattleKind.League)).Make(
            Entry.Of(realm, clubs[0]),
            Entry.Of(realm, clubs[1])
        );
    }

    /// <param name="isEven">Whether either side should win, and the loser have at least half of the winner's points.</param>
    private static bool Measure(string name, World world, Func<int, GuildBattle> open, bool isEven = false)
    {
        var slowest = TimeSpan.Zero;
        int largest = 0;
        int[] rushes = [0, 0];
        // ToList opens all the battles of a series before the first is played.
        var battles = Enumerable.Range(0, Battles).Select(open).ToList();
        foreach (var battle in battles)
        {
            // The timed play uses a copy, so the battle itself is still at its beginning for the
            // second play, and the packing of updates there does not count as playing time.
            var timed = StoredForm.Copy(battle);
            // A set, so a team that rushes several times in one battle is counted once.
            var rushers = new HashSet<int>();
            long began = Stopwatch.GetTimestamp();
            Sparring.Play(world, timed);
            slowest = new[] { slowest, Stopwatch.GetElapsedTime(began) }.Max();
            Sparring.Play(
                world,
                battle,
                step: 5,
                () =>
                {
                    if (battle.CoreAttack is { } attack)
                        rushers.Add(attack.Team);
                    var update = StateRecords.Update(battle, battle.Mvp, 0);
                    // Packs the update at each call to find the largest that a client would be
                    // sent.
                    largest = Math.Max(largest, Ops.Downlink_Battle_UpdateDynamicData.Pack(update).Length);
                }
            );
            foreach (int team in rushers)
                rushes[team]++;
        }
        int wins = battles.Count(battle => battle.HasWon(0));
        // Close means that the loser has at least half of the winner's points: 60 to 100 is close,
        // 40 to 100 is not.
        int close = battles.Count(battle => 2 * battle.Sides.Min(side => side.Score) >= battle.Sides.Max(side => side.Score));
        Console.WriteLine(
            string.Join(
                '\t',
                name,
                $"{wins} of {Battles}",
                close,
                (int)battles.Average(battle => battle.Sides[0].Score),
                (int)battles.Average(battle => battle.Sides[1].Score),
                rushes[0],
                rushes[1],
                (int)battles.Average(battle => battle.Sides.Sum(side => side.Breaks)),
                (int)battles.Average(battle => battle.Sides.Max(side => side.Chain.Longest)),
                (int)slowest.TotalMilliseconds,
                largest
            )
        );
        // Of 96 battles team 0 must win 32 to 64, and at least 49 must be close.
        bool isFair = wins >= Battles / 3 && wins <= 2 * Battles / 3 && close > Battles / 2;
        // Time and size count for each series, fairness only where isEven asks for it.
        return slowest.TotalSeconds < 1 && largest < LargestUpdate && (isFair || !isEven);
    }
}
