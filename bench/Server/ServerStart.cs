/*
 * Measures how long the sample server takes to start on an empty folder. Run reports the first
 * start apart, since it also pays for loading and compiling code, and then the middle one of
 * fifteen more. Measure gives each start a new folder and deletes it afterwards. OptionsFor also
 * serves the load test's server process.
 */
using System.Diagnostics;
using Vantrel.Server;

namespace Vantrel.Bench.Server;

/// <summary>Starts the sample server on empty folders: once as the game does, then again and again as tests do.</summary>
internal static class ServerStart
{
    private const int Repeats = 15;

    public static ServerOptions OptionsFor(string folder) =>
        new()
        {
            ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
            StateFolder = folder,
            Beginning = "veteran",
            Log = Console.Error.WriteLine,
        };

    public static async Task Run()
    {
        var first = await Measure();
        var later = new List<(double Wall, double Processor)>();
        for (int i = 0; i < Repeats; i++)
            later.Add(await Measure());
        // Tuples sort by Wall first, and index 15 / 2 = 7 is the middle of fifteen; one slow start
        // cannot shift it much.
        var middle = later.Order().ElementAt(Repeats / 2);
        Console.WriteLine($"the first start: {first.Wall:0} ms ({first.Processor:0} ms of processor time)");
        Console.WriteLine($"a later one: {middle.Wall:0} ms ({middle.Processor:0} ms of processor time)");
    }

    private static async Task<(double Wall, double Processor)> Measure()
    {
        string folder = Directory.CreateTempSubdirectory("vantrel-start-").FullName;
        var watch = Stopwatch.StartNew();
        // Counts the processor time of this whole process, so work on other threads is included.
        var used = Environment.CpuUsage.TotalTime;
        var server = SampleServer.Start(OptionsFor(folder));
        // Taken before the server is disposed, so that shutting down and deleting are not
        // measured.
        var times = (watch.Elapsed.TotalMilliseconds, (Environment.CpuUsage.TotalTime - used).TotalMilliseconds);
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
        return times;
    }
}
