/*
 * Runs many automatic fights of one quest and prints how often it is won and how fast the fights
 * are computed. Run checks the options and may first start itself again in a process with a larger
 * young heap. A Series then holds the set-up as bytes, the first seed and the policy, and spreads
 * its fights over the cores. A count of one prints the log of that fight instead of the table.
 */
using System.Diagnostics;
using Vantrel.Records;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Battle;

namespace Vantrel.Bench.Battle;

/// <summary>Fights a quest from many seeds on all cores, to weigh its balance and the speed of the rules.</summary>
internal static class Battles
{
    private const string Usage =
        "battles [--quest ID] [--seed N] [--count N] [--cores N] [--level N] [--eager 1] [--continues N]";
    /// <summary>
    /// The runtime reads this variable when it starts, so it cannot be changed from within. Its
    /// presence also tells the child process not to start another.
    /// </summary>
    private const string YoungHeap = "DOTNET_GCgen0size";

    public static int Run(string[] arguments)
    {
        Dictionary<string, int> options = new()
        {
            ["--quest"] = Proving.SampleFight,
            ["--seed"] = 1,
            ["--count"] = 10_000,
            ["--cores"] = Environment.ProcessorCount,
            ["--level"] = 1,
            ["--eager"] = 0,
            ["--continues"] = 0,
        };
        // An odd number of arguments leaves a last chunk of one, which fails the pattern. If an
        // option is given twice, the later value holds.
        foreach (var pair in arguments.Chunk(2))
        {
            if (pair is not [var name, var text] || !options.ContainsKey(name) || !int.TryParse(text, out int value))
                return Refuse(Usage);
            options[name] = value;
        }
        // Seeds may be zero or negative, but at least one fight, core and level is needed.
        if (options["--count"] < 1 || options["--cores"] < 1 || options["--level"] < 1)
            return Refuse(Usage);
        if (Proving.World.Find<Quest>(options["--quest"]) == null)
            return Refuse($"There is no quest {options["--quest"]}.");
        // A single fight is only logged and not timed, so it runs in this process.
        if (options["--count"] > 1 && Environment.GetEnvironmentVariable(YoungHeap) == null)
            return RunWithRoom(arguments);
        byte[] setUp = Proving.SetUp(options["--quest"], level: options["--level"]).GetByteData();
        var series = new Series(setUp, options["--seed"], new BattlePolicy(options["--eager"] != 0, options["--continues"]));
        if (options["--count"] == 1)
            series.WriteLog();
        else
            Measure(series, options["--count"], options["--cores"]);
        return 0;
    }

    // Each collection stops all cores, and the small young heap that suits a frame is full after a few fights.
    private static int RunWithRoom(string[] arguments)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(Battles).Assembly.Location, "battles", .. arguments]);
        // The value is read as hexadecimal: 256 MB is written as 10000000.
        start.Environment[YoungHeap] = $"{256 << 20:X}";
        using var process = Process.Start(start)!;
        process.WaitForExit();
        return process.ExitCode;
    }

    private static int Refuse(string reason)
    {
        Console.Error.WriteLine(reason);
        return 2;
    }

    private static void Measure(Series series, int count, int cores)
    {
        // Until the runtime has compiled the hot paths, it is the compiler that is measured.
        int few = Math.Min(count, 2000);
        series.Fight(few, cores);
        var all = series.Fight(count, cores);
        // The run on one core has its own smaller count, which is enough to compare rates and
        // gives the processor time of a fight without other workers beside it.
        var one = series.Fight(few, 1);
        WriteTable(series.NewSetUp(), all.Outcomes);
        Console.WriteLine(
            $"{all.PerSecond:N0} fights a second on {cores} cores, {all.PerSecond / one.PerSecond:F1} times one core"
        );
        Console.WriteLine($"{one.ProcessorTime.TotalMilliseconds / few:F2} ms of processor time a fight");
    }

    private static void WriteTable(QuestBattleInitializeData setUp, BattleOutcome[] outcomes)
    {
        var won = Array.FindAll(outcomes, outcome => outcome.IsWon);
        Console.WriteLine(
            $"{setUp.Title}: {won.Length:N0} of {outcomes.Length:N0} won, {(double)won.Length / outcomes.Length:P1}"
        );
        // Average throws on an empty sequence, so the table ends here without a victory. All the
        // averages below are over won fights only.
        if (won.Length == 0)
            return;
        for (int wave = 0; wave < setUp._WaveDataListCount; wave++)
            Console.WriteLine($"  {won.Average(outcome => outcome.Turns[wave]), 7:F1}  turns in wave {wave + 1}");
        Console.WriteLine($"  {won.Average(outcome => outcome.HpLeft), 7:P1}  HP left");
        foreach (var mission in setUp.MissionReferenceList)
            Console.WriteLine(
                $"  {won.Average(outcome => outcome.MissionsMet.Count(met => (int)met == mission.Id)), 7:P1}  {mission.Text}"
            );
    }

    private sealed record Round(BattleOutcome[] Outcomes, double PerSecond, TimeSpan ProcessorTime);

    private sealed record Series(byte[] SetUp, int FirstSeed, BattlePolicy Policy)
    {
        /// <summary>
        /// Each call builds a new object from the same bytes, so workers do not share one.
        /// </summary>
        public QuestBattleInitializeData NewSetUp() => new(SetUp, 0);

        /// <summary>
        /// Fights with the first seed alone. To read the log of the fight with seed 42, pass --seed
        /// 42 --count 1 and the same other options.
        /// </summary>
        public void WriteLog()
        {
            using var battles = new UnseenBattles();
            battles.Fight(NewSetUp(), FirstSeed, Policy, Console.WriteLine);
        }

        // A battle's seed is its place in the table, whichever core fights it.
        public Round Fight(int count, int cores)
        {
            var outcomes = new BattleOutcome[count];
            // Starts one below the first index, because Increment returns the value after adding.
            int next = -1;
            var clock = Stopwatch.StartNew();
            var used = Environment.CpuUsage.TotalTime;
            // LongRunning asks for a thread for each worker instead of a place in the pool.
            // WaitAll throws if one of them failed.
            Task.WaitAll([
                .. Enumerable.Range(0, cores).Select(_ => Task.Factory.StartNew(Work, TaskCreationOptions.LongRunning)),
            ]);
            return new(outcomes, count / clock.Elapsed.TotalSeconds, Environment.CpuUsage.TotalTime - used);

            void Work()
            {
                using var battles = new UnseenBattles();
                var setUp = NewSetUp();
                // Each index is handed out once, so workers write to different places and need no
                // lock, and a slow fight holds up one worker only. With 10 fights on 4 cores each
                // worker ends on an index from 10 to 13.
                for (int index = Interlocked.Increment(ref next); index < count; index = Interlocked.Increment(ref next))
                    outcomes[index] = battles.Fight(setUp, FirstSeed + index, Policy);
            }
        }
    }
}
