/*
 * Runs a realm in a temporary folder without a game window. Residents and a veteran account are
 * set up first, then the clock is moved on by thirty days, so that the first access to the league
 * has that time to catch up on. The catching up and the ranking page decide the result; the yields
 * of the played battles are only printed.
 */
using System.Diagnostics;
using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Server;

namespace Vantrel.Bench.Server;

/// <summary>
/// Times the league's catching up and its rankings, and tells what a played battle scores for a drawn one to go by.
/// </summary>
internal static class LeagueSpeed
{
    private const int Pages = 50;

    public static bool Run()
    {
        string folder = Directory.CreateTempSubdirectory("vantrel-league-").FullName;
        var time = new ShiftedTime(TimeProvider.System);
        var options = ServerStart.OptionsFor(folder) with { Time = time };
        double catchingUp;
        double page;
        // The realm is disposed of before its folder is deleted.
        using (var realm = new Realm(World.Load(options.ContentFolder), options))
        {
            realm.Enter(() => realm.Get<Residents>().MoveIn());
            var account = realm.Enter(() => realm.AddAccount(Beginning.Veteran));
            time.Shift += TimeSpan.FromDays(30);
            catchingUp = Milliseconds(() => realm.Enter(() => League.Of(realm)));

            var asked = new UpLink_AstroRankingData(Call.Bytes(new UpLink_AstroRankingDataGenerator { Rank = 2, Limit = 70 }), 0);
            // The median: of 50 sorted times the one at index 25, so a few slow calls do not
            // matter. Turning the answer into bytes is part of the time.
            page = Enumerable
                .Range(0, Pages)
                .Select(_ => Milliseconds(() => realm.Enter(() => Call.Bytes(ArenaCalls.Ranking(account, asked)))))
                .Order()
                .ElementAt(Pages / 2);
            Console.WriteLine($"thirty days: {catchingUp:0} ms; a ranking page: {page:0.0} ms");
            Console.WriteLine(
                $"points for a point of strength: {string.Join(", ", Enumerable.Range(0, 8).Select(club => $"{Yield(realm, club):0.00}"))}"
            );
        }
        Directory.Delete(folder, recursive: true);
        return catchingUp < 2000 && page < 20;
    }

    private static double Yield(Realm realm, int club)
    {
        var battle = Sparring.League(realm, club);
        Sparring.Play(realm.World, battle);
        // The score of both sums as a ratio: 300 points for a strength of 200 give 1.50. The cast
        // keeps the fraction.
        return (double)battle.Members.Sum(member => member.Score)
            / battle.Members.Sum(member => TeamStrength.CalcDeckStatus(member.Dolls.Select(doll => doll.Fighter.Status)));
    }

    private static double Milliseconds(Action work)
    {
        long began = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(began).TotalMilliseconds;
    }
}
