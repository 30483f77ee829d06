/*
 * Picks one measurement by the command line and turns its outcome into an exit code, mostly 0 for
 * a pass and 1 for a miss. Arguments that match no case fall through to BenchmarkDotNet, which
 * gets them unchanged.
 */
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Vantrel.Bench.Battle;
using Vantrel.Bench.Server;
using Vantrel.Bench.Tour;
using Vantrel.Bench.Walks;
using Vantrel.Bench.Window;

switch (args)
{
    case ["server-host", var folder]:
        ServerLoad.Host(folder);
        return 0;
    // Stands before the other one-word commands, so a measure with the same name as one of them
    // would win.
    case [var name] when WindowFrames.Measures.TryGetValue(name, out var measure):
        return measure() ? 0 : 1;
    case ["table", .. var stretches]:
        return Table.Run(stretches);
    case ["table-of", var who, var folder, var started, .. var stretches]:
        return Table.Print(who, folder, long.Parse(started), stretches);
    case ["memory", .. var options]:
        // Exactly one option is read as the seed; none, or more than one, gives seed 1.
        return TapperMemory.Run(options is [var seed] ? int.Parse(seed) : 1) ? 0 : 1;
    case ["pictures", var folder]:
        SamplePictures.Save(folder);
        return 0;
    case ["against", var older, .. var measures]:
        // Without names after the folder or version to compare with, all window measures are run.
        return BeforeAndAfter.Run(older, measures.Length > 0 ? measures : WindowFrames.Measures.Keys) ? 0 : 1;
    case ["server-start"]:
        await ServerStart.Run();
        return 0;
    case ["battles", .. var options]:
        return Battles.Run(options);
    case ["guild-server"]:
        return GuildBalance.Run() ? 0 : 1;
    case ["rooms"]:
        return await RoomLoad.Run() ? 0 : 1;
    case ["league"]:
        return LeagueSpeed.Run() ? 0 : 1;
    case ["campaign", .. var only]:
        CampaignBalance.Run(only);
        return 0;
    case ["player"]:
        return PlayerSpeed.Run() ? 0 : 1;
    case ["server"]:
        return await ServerLoad.Run(seconds: 10);
    case ["server", var kills]:
        // Stops at the first run that does not return 0, so later ones cannot hide it.
        for (int i = 0; i < int.Parse(kills); i++)
            if (await ServerLoad.Run(seconds: 1, wantedPerSecond: 0) != 0)
                return 1;
        return 0;
}

// In the same process, since the project has its outputs outside the source folders.
var job = Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance);
BenchmarkSwitcher
    .FromAssembly(typeof(ServerLoad).Assembly)
    .Run(args, DefaultConfig.Instance.AddJob(job).WithArtifactsPath("artifacts/bench"));
return 0;
