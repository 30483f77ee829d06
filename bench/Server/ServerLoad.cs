using System.Collections.Concurrent;
using System.Diagnostics;
using System.Security.Cryptography.X509Certificates;
using Vantrel.Records;
using Vantrel.Server;

namespace Vantrel.Bench.Server;

/// <summary>
/// Fifty players load the sample server in a process of its own as fast as it answers, until it is killed. Half of their
/// calls change their account. The server then starts again and must know every change that it had confirmed.
/// </summary>
internal static class ServerLoad
{
    private const int Players = 50;
    private const int WantedPerSecond = 1000;

    public static async Task<int> Run(int seconds)
    {
        string folder = Directory.CreateTempSubdirectory("vantrel-load-").FullName;
        var waits = new ConcurrentBag<double>();
        var host = Process.Start(HostIn(folder))!;
        var players = await LogIn(host);

        var watch = Stopwatch.StartNew();
        var work = players.Select(player => Task.Run(() => player.Play(waits))).ToArray();
        await Task.Delay(TimeSpan.FromSeconds(seconds));
        double elapsed = watch.Elapsed.TotalSeconds;
        double[] times = [.. waits.Order()];
        int errors = players.Sum(player => player.Errors);
        host.Kill();
        await Task.WhenAll(work);
        await host.WaitForExitAsync();

        host = Process.Start(HostIn(folder))!;
        int lost = (await LogIn(host, players)).Count(player => !player.IsIntact);
        host.Kill();
        await host.WaitForExitAsync();
        Directory.Delete(folder, recursive: true);

        double rate = times.Length / elapsed;
        Console.WriteLine($"{rate:0} requests a second, {errors} errors, {times[times.Length / 2]:0.0} ms in the middle, {times[times.Length * 99 / 100]:0.0} ms for the slowest hundredth");
        Console.WriteLine($"after the kill: {Players - lost} of {Players} accounts whole");
        return rate >= WantedPerSecond && errors + lost == 0 ? 0 : 1;
    }

    /// <summary>The server's own process: it tells where it is and runs until it is killed.</summary>
    public static void Host(string folder)
    {
        var server = SampleServer.Start(new ServerOptions
        {
            ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
            StateFolder = folder,
            Log = Console.Error.WriteLine,
        });
        Console.WriteLine($"{server.Address} {Convert.ToBase64String(server.Certificate.RawData)}");
        Thread.Sleep(Timeout.Infinite);
    }

    private static ProcessStartInfo HostIn(string folder) =>
        new("dotnet", [typeof(ServerLoad).Assembly.Location, "server-host", folder]) { RedirectStandardOutput = true };

    private static async Task<Player[]> LogIn(Process host, Player[]? known = null)
    {
        string[] place = (await host.StandardOutput.ReadLineAsync())!.Split(' ');
        var network = new Network(new Uri(place[0]), X509CertificateLoader.LoadCertificate(Convert.FromBase64String(place[1])));
        known ??= [.. Enumerable.Range(0, Players).Select(_ => new Player())];
        await Task.WhenAll(known.Select(player => player.LogIn(network)));
        return known;
    }

    private sealed class Player
    {
        private Network mNetwork = null!;
        private string mLoginId = "";
        private string mToken = "";
        private int mSaved;
        private int mFound;

        public int Errors { get; private set; }

        /// <summary>Whether the account holds the last confirmed change, or the one that was under way.</summary>
        public bool IsIntact => mFound == mSaved || mFound == mSaved + 1;

        public async Task LogIn(Network network)
        {
            mNetwork = network;
            if (mLoginId == "") mLoginId = (await Call("sceneTitle/createAccount"))!.As<SceneTitleCreateAccountResponseData>().ServerID;
            var start = (await Call("sceneTitle/startUpInfo", new SceneTitleStartUpRequestDataGenerator { ServerID = mLoginId }))!
                .As<SceneTitleStartUpResponseData>();
            (mToken, mFound) = (start.Token, start.TutorialProgress);
        }

        /// <summary>Plays until the server is gone.</summary>
        public async Task Play(ConcurrentBag<double> waits)
        {
            try
            {
                while (true)
                {
                    long begin = Stopwatch.GetTimestamp();
                    await Call("menuTutorial/updateProgress", new TutorialProgressDataGenerator { Progress = mSaved + 1 });
                    mSaved++;
                    waits.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
                    begin = Stopwatch.GetTimestamp();
                    if ((await Call("menuTutorial/getProgress"))?.As<TutorialProgressData>().Progress != mSaved) Errors++;
                    waits.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
                }
            }
            catch (HttpRequestException) { }
        }

        private async Task<BinarizedData?> Call(string path, BinarizedDataGenerator? record = null)
        {
            var writer = new ByteBufferWriter();
            new HttpRequestPackageGenerator { PlatformId = "1", AppVersion = "1.0.0", Token = mToken, Data = record ?? new BinarizedDataGenerator() }.Generate(writer);
            using var answer = await mNetwork.Http.PutAsync(new Uri(mNetwork.Server, "/vantrel/api/" + path), new ByteArrayContent(writer.Buffer));
            byte[] body = await answer.Content.ReadAsByteArrayAsync();
            if (answer.IsSuccessStatusCode) return new HttpResponsePackage(body, 0).Data;
            Errors++;
            return null;
        }
    }
}
