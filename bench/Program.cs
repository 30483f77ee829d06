using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Vantrel.Bench.Runtime;
using Vantrel.Bench.Server;

switch (args)
{
    case ["server-host", var folder]:
        ServerLoad.Host(folder);
        return 0;
    case ["field"]:
        return WindowFrames.Run();
    case ["server", ..]:
        return await ServerLoad.Run(seconds: 10);
}

// In the same process, since the project has its outputs outside the source folders.
var job = Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance);
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args, DefaultConfig.Instance.AddJob(job).WithArtifactsPath("artifacts/bench"));
return 0;
