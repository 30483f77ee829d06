using System.Diagnostics;
using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle.Gvg;
using Vantrel.Tests.Server;

namespace Vantrel.Bench.Server;

/// <summary>Lets the computer play each kind of guild battle, and tells how they go and what they cost.</summary>
internal static class GuildBalance
{
    private const int Battles = 48,
        LargestUpdate = 8 * 1024;

    public static bool Run()
    {
        string folder = Directory.CreateTempSubdirectory("vantrel-guild-").FullName;
        var options = ServerStart.OptionsFor(folder);
        var world = World.Load(options.ContentFolder);
        Console.WriteLine("kind\twins of team 0\twith a rush by 0\tby 1\tbreaks\tlongest chain\tslowest, ms\tlargest update");
        bool isMet;
        using (var realm = new Realm(world, options))
        {
            realm.Enter(() => realm.Get<Residents>().MoveIn());
            isMet = Measure("league", world, number => Sparring.League(realm, number));
            foreach (var beginning in new[] { Beginning.Ready, Beginning.Veteran })
            {
                var account = realm.Enter(() => realm.AddAccount(beginning));
                foreach (var kind in world.All<BattleKind>().Where(kind => kind.IsPractice))
                    isMet &= Measure(
                        $"{kind.Code}, {beginning}",
                        world,
                        _ => realm.Enter(() => PracticeRoom.Open(account, kind))
                    );
            }
        }
        Directory.Delete(folder, recursive: true);
        return isMet;
    }

    private static bool Measure(string name, World world, Func<int, GuildBattle> open)
    {
        var (slowest, largest) = (TimeSpan.Zero, 0);
        int[] rushes = [0, 0];
        var battles = Enumerable.Range(0, Battles).Select(open).ToList();
        foreach (var battle in battles)
        {
            var (timed, rushers) = (StoredForm.Copy(battle), new HashSet<int>());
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
                    largest = Math.Max(largest, Ops.Downlink_Battle_UpdateDynamicData.Pack(update).Length);
                }
            );
            foreach (int team in rushers)
                rushes[team]++;
        }
        Console.WriteLine(
            string.Join(
                '\t',
                name,
                $"{battles.Count(battle => battle.HasWon(0))} of {Battles}",
                rushes[0],
                rushes[1],
                (int)battles.Average(battle => battle.Sides.Sum(side => side.Breaks)),
                (int)battles.Average(battle => battle.Sides.Max(side => side.Chain.Longest)),
                (int)slowest.TotalMilliseconds,
                largest
            )
        );
        return slowest.TotalSeconds < 1 && largest < LargestUpdate;
    }
}
