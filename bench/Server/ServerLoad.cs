/*
 * Loads a server in a child process, kills it in mid-work and checks that its stored state still
 * adds up. Run starts the child through HostIn, logs fifty clients in and lets each loop in
 * Client.Play, giving money to the next one in a ring. After the kill it starts a second child on
 * the same folder, logs the same clients in again and compares what the server now reports with
 * what they had counted. Host and Register are the child's side; the first line of its output
 * tells the clients where to connect.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Security.Cryptography.X509Certificates;
using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Bench.Server;

/// <summary>
/// Fifty veterans load the sample server in a process of its own as fast as it answers, until it is killed. Half of their calls
/// move money to another of them. The server then starts again and must know every gift that it had confirmed, on both sides.
/// </summary>
internal static class ServerLoad
{
    private const int Players = 50;

    // Any record with one number would do.
    private static readonly TellingCall<TutorialProgressData, TutorialProgressDataGenerator> sGive = new("bench/giveTo");
    /// <summary>
    /// Register hooks its handlers to these two calls and the clients send to their Path, so both
    /// processes agree on the names.
    /// </summary>
    private static readonly AskingCall<MoneyInfo, MoneyInfoGenerator> sMoney = new("bench/money");

    /// <summary>
    /// Returns 0 only if the rate is reached and no error, broken account or missing money is
    /// found, otherwise 1.
    /// </summary>
    public static async Task<int> Run(int seconds, int wantedPerSecond = 1000)
    {
        string folder = Directory.CreateTempSubdirectory("vantrel-load-").FullName;
        var waits = new ConcurrentBag<double>();
        var host = Process.Start(HostIn(folder))!;
        var players = await LogIn(host);
        // Copied into an array now, because the second login overwrites Money in the same clients.
        var moneyBefore = players.Select(player => player.Money).ToArray();

        var watch = Stopwatch.StartNew();
        var usedBefore = host.TotalProcessorTime;
        // The ring gives each player exactly one giver and one receiver: player 49 gives to player
        // 0. The check after the kill depends on this.
        var work = players.Select((player, i) => Task.Run(() => player.Play(players[(i + 1) % Players], waits))).ToArray();
        await Task.Delay(TimeSpan.FromSeconds(seconds));
        double elapsed = watch.Elapsed.TotalSeconds;
        // The players go on while this is read; sorting works on a copy of the waits finished so
        // far, which belongs to the elapsed time taken just before.
        double[] times = [.. waits.Order()];
        double used = (host.TotalProcessorTime - usedBefore).TotalMilliseconds / times.Length;
        int errors = players.Sum(player => player.Errors);
        host.Kill();
        // Play loops without end and returns only when the dead server makes a call throw. Waiting
        // here settles each client's count of gifts before it is compared.
        await Task.WhenAll(work);
        await host.WaitForExitAsync();

        // The same folder as before: the new process has only what the killed one had stored
        // there.
        host = Process.Start(HostIn(folder))!;
        await LogIn(host, players);
        // An account is whole if its own count fits and its money is the old sum, less what it
        // gave, plus what its giver gave. With 1000 at first, 30 given and 28 received, it must
        // hold 998. For player 0 the giver is (0 + 49) % 50 = 49. Gifts must have been 0 at the
        // start for this to hold.
        int lost = players
            .Where(
                (player, i) =>
                    !player.IsIntact || player.Money != moneyBefore[i] - player.Gifts + players[(i + Players - 1) % Players].Gifts
            )
            .Count();
        // Gifts only move money within the ring, so the total must not change. A positive number
        // means money vanished, a negative one that it was made from nothing.
        int leaked = moneyBefore.Sum() - players.Sum(player => player.Money);
        host.Kill();
        await host.WaitForExitAsync();
        Directory.Delete(folder, recursive: true);

        double rate = times.Length / elapsed;
        // The waits are sorted, so with 10,000 of them index 5000 is the middle and index 9900
        // begins the slowest hundredth.
        Console.WriteLine(
            $"{rate:0} requests a second, {errors} errors, {times[times.Length / 2]:0.0} ms in the middle, {times[times.Length * 99 / 100]:0.0} ms for the slowest hundredth"
        );
        Console.WriteLine($"{used:0.00} ms of the server's processor time for each; a gift also waits for the disk once");
        Console.WriteLine($"after the kill: {Players - lost} of {Players} accounts whole, {leaked} money gone");
        return rate >= wantedPerSecond && (errors, lost, leaked) == (0, 0, 0) ? 0 : 1;
    }

    /// <summary>The server's own process: it tells where it is and runs until it is killed.</summary>
    public static void Host(string folder)
    {
        var server = SampleServer.Start(ServerStart.OptionsFor(folder), Register, faults: null);
        // LogIn takes the first line of output and splits it at the space, so nothing may be
        // written to standard output before it. The log of the options goes to standard error for
        // that reason to hold.
        Console.WriteLine($"{server.Address} {Convert.ToBase64String(server.Certificate.RawData)}");
        // Keeps the process alive; only Kill ends it.
        Thread.Sleep(Timeout.Infinite);
    }

    private static void Register(Api api)
    {
        api.On(sMoney, account => new() { InGameCoinCount = account.Count(Item.Money(1)) });
        api.On(
                sGive,
                (account, to) =>
                {
                    // The payment, the grant and the counter belong together: Run works out from
                    // the giver's Progress how much money must have moved.
                    account.Pay(Item.Money(1));
                    account.Realm.AccountOf(to.Progress).Grant(Item.Money(1));
                    account.Get<Player>().Progress++;
                }
            )
            .Once();
    }

    /// <summary>
    /// Runs this same assembly again under dotnet, with arguments that name the server's role and
    /// its folder. Output is redirected because LogIn reads the address from it.
    /// </summary>
    private static ProcessStartInfo HostIn(string folder) =>
        new("dotnet", [typeof(ServerLoad).Assembly.Location, "server-host", folder]) { RedirectStandardOutput = true };

    /// <summary>
    /// Makes new clients on the first call. Given the known ones, it keeps their login ids and
    /// counts, so that they return to the same accounts.
    /// </summary>
    private static async Task<Client[]> LogIn(Process host, Client[]? known = null)
    {
        // Also serves as the wait for the server: the line comes only after SampleServer.Start has
        // returned.
        string[] place = (await host.StandardOutput.ReadLineAsync())!.Split(' ');
        var network = new Network(new Uri(place[0]), X509CertificateLoader.LoadCertificate(Convert.FromBase64String(place[1])));
        known ??= [.. Enumerable.Range(0, Players).Select(_ => new Client())];
        await Task.WhenAll(known.Select(player => player.LogIn(network)));
        return known;
    }

    private sealed class Client
    {
        private Network mNetwork = null!;
        private string mLoginId = "";
        private string mToken = "";
        /// <summary>
        /// Gifts that the server has answered. It is not reset at a second login, because IsIntact
        /// compares it with the stored count.
        /// </summary>
        private int mConfirmed;

        public int Errors { get; private set; }
        /// <summary>
        /// Read from the token, so it needs a finished LogIn. All players are logged in before any
        /// of them plays.
        /// </summary>
        public int UserId => Credentials.UserOf(mToken)!.Value;

        /// <summary>What the server knew at the last login.</summary>
        public int Money { get; private set; }
        /// <summary>
        /// Progress past the tutorial's end, which each gift raises by one. The kill can cut off
        /// the answer to a gift already stored, so with 30 confirmed both 30 and 31 are whole.
        /// </summary>
        public int Gifts { get; private set; }

        /// <summary>Whether the account holds the last confirmed change, or the one that was under way.</summary>
        public bool IsIntact => Gifts == mConfirmed || Gifts == mConfirmed + 1;

        public async Task LogIn(Network network)
        {
            mNetwork = network;
            // Only the first login creates an account; later ones find it again by its id.
            if (mLoginId == "")
                mLoginId = (await Ask<SceneTitleCreateAccountResponseData>("sceneTitle/createAccount")).ServerID;
            var start = await Ask<SceneTitleStartUpResponseData>(
                "sceneTitle/startUpInfo",
                new SceneTitleStartUpRequestDataGenerator { ServerID = mLoginId }
            );
            // Must be set before the money is asked for, since Call sends the token along.
            mToken = start.Token;
            Gifts = start.TutorialProgress - Player.TutorialEnd;
            Money = (await Ask<MoneyInfo>(sMoney.Path)).InGameCoinCount;
        }

        /// <summary>Plays until the server is gone.</summary>
        public async Task Play(Client friend, ConcurrentBag<double> waits)
        {
            try
            {
                while (true)
                {
                    long begin = Stopwatch.GetTimestamp();
                    await Call(sGive.Path, new TutorialProgressDataGenerator { Progress = friend.UserId });
                    mConfirmed++;
                    waits.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
                    begin = Stopwatch.GetTimestamp();
                    var progress = (await Call(Calls.GetProgress.Path))?.As<TutorialProgressData>();
                    // Only his own gifts raise a player's progress, so the answer must match his
                    // count exactly. A refused call gives null, which differs from any number and
                    // counts here as well as in Call.
                    if (progress?.Progress != Player.TutorialEnd + mConfirmed)
                        Errors++;
                    waits.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
                }
            }
            catch (HttpRequestException) { }
        }

        private async Task<T> Ask<T>(string path, BinarizedDataGenerator? record = null)
            where T : BinarizedData, new() =>
            (await Call(path, record))?.As<T>() ?? throw new InvalidOperationException($"The server refuses {path}.");

        /// <summary>
        /// A refusal is counted and gives null, while a lost connection throws
        /// HttpRequestException. Play relies on that difference: it goes on after the first and
        /// ends on the second.
        /// </summary>
        private async Task<BinarizedData?> Call(string path, BinarizedDataGenerator? record = null)
        {
            var writer = new ByteBufferWriter();
            new HttpRequestPackageGenerator
            {
                PlatformId = "1",
                AppVersion = "1.0.0",
                Token = mToken,
                Data = record ?? new BinarizedDataGenerator(),
            }.Generate(writer);
            var content = new ByteArrayContent(writer.Buffer)
            {
                Headers = { { ApiCall.NumberHeader, $"{Random.Shared.NextInt64()}" } },
            };
            using var answer = await mNetwork.Http.PutAsync(new Uri(mNetwork.Server, "/vantrel/api/" + path), content);
            byte[] body = await answer.Content.ReadAsByteArrayAsync();
            if (answer.IsSuccessStatusCode)
                return new HttpResponsePackage(body, 0).Data;
            Errors++;
            return null;
        }
    }
}
