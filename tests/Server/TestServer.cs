using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;
using Vantrel.Assets;
using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

/// <summary>A sample server with a state folder of its own, which can be stopped and started again, and a plain client.</summary>
internal sealed class TestServer : IAsyncDisposable
{
    /// <summary>The folder with the asset bundles. Once is enough: the content does not change while tests run.</summary>
    private static readonly Lazy<string> sAssets = new(() =>
    {
        string here = AppContext.BaseDirectory;
        string packed = Path.Combine(here, "packed");
        new ContentPacker(Path.Combine(here, "content"), Path.Combine(here, "Android", "StaticAssets"), Assert.Fail).Renew(
            packed
        );
        return packed;
    });

    /// <summary>By seed, a store into which the residents have moved: that is most of what a first start costs.</summary>
    private static readonly ConcurrentDictionary<int, Lazy<byte[]>> sFirstStores = [];

    private static readonly EnumerationOptions sOwnFiles = new()
    {
        RecurseSubdirectories = true,
        AttributesToSkip = FileAttributes.ReparsePoint,
    };

    private readonly bool mHasAssets;
    private readonly string mState = Directory.CreateTempSubdirectory("vantrel-server-").FullName;
    private readonly ShiftedTime mTime;
    private readonly int mSeed;
    private SampleServer mServer = null!;
    private Network mNetwork = null!;

    public TestServer(string beginning = "new", bool hasAssets = false, TimeProvider? time = null, int seed = 1)
    {
        Beginning = beginning;
        mHasAssets = hasAssets;
        mTime = new ShiftedTime(time ?? new SteppedTime(Noon));
        mSeed = seed;
        byte[] store = sFirstStores.GetOrAdd(seed, _ => new(MakeFirstStore)).Value;
        new DiskFiles().Write(Path.Combine(mState, Realm.FileName), store);
        Start();
    }

    /// <exception cref="ContentException">The first mistake in the content.</exception>
    public static void PackContent() => _ = sAssets.Value;

    /// <summary>A Wednesday's noon on the server's clock, in UTC.</summary>
    public static DateTime Noon => new DateTime(2027, 1, 6, 12, 0, 0) - ServerClock.Zone;

    /// <summary>Holds from the next start on.</summary>
    public World Tables { get; set; } = SampleWorld.Tables;

    public string Beginning { get; }
    public string StateFolder => mState;
    public List<string> Log { get; } = [];
    public SampleServer Running => mServer;
    public Realm Realm => mServer.Realm;

    /// <summary>The kind of battle in the practice room, also after a restart.</summary>
    public string Practice
    {
        get;
        set
        {
            field = value;
            Realm.Practice = value;
        }
    } = "easy";

    /// <summary>Holds from the next start on.</summary>
    public int OpenQuest { get; set; }

    /// <summary>Holds from the next start on.</summary>
    public bool HasDevTools { get; set; }

    /// <summary>Holds from the next start on.</summary>
    public bool CopiesStore { get; set; }

    /// <summary>Holds from the next start on.</summary>
    public TimeSpan Ping { get; set; } = SocketPump.Ping;

    /// <summary>Calls that only the tests know.</summary>
    public Action<Api> MoreCalls { get; set; } = _ => { };

    /// <summary>What happens to the next requests, in order; none means that they are served.</summary>
    public Func<HttpContext, RequestDelegate, Task> Fault { get; set; } = (context, serve) => serve(context);

    private ServerAccount FirstPlayer =>
        Realm.Accounts.First(account => account.Beginning != Vantrel.Server.Accounts.Beginning.Resident);

    public void Start()
    {
        mServer = SampleServer.Start(
            new ServerOptions
            {
                ContentFolder = SampleWorld.ContentFolder,
                World = Tables,
                StateFolder = mState,
                Beginning = Beginning,
                OpenQuest = OpenQuest,
                Practice = Practice,
                HasDevTools = HasDevTools,
                Time = mTime,
                Seed = mSeed,
                TicksByItself = false,
                Ping = Ping,
                CopiesStore = CopiesStore,
                PackAssets = folder =>
                {
                    if (mHasAssets)
                        Unpack(folder);
                },
                Log = line =>
                {
                    lock (Log)
                        Log.Add(line);
                },
            },
            api => MoreCalls(api),
            (context, serve) => Fault(context, serve)
        );
        mNetwork = new Network(mServer.Address, mServer.Certificate);
    }

    public async Task Stop()
    {
        mNetwork.Dispose();
        await mServer.DisposeAsync();
    }

    /// <summary>Stops so that nothing which the server does on its way out stays on the disk.</summary>
    public void Kill()
    {
        var files = Directory.GetFiles(mState, "*", sOwnFiles).ToDictionary(path => path, File.ReadAllBytes);
        Stop().Wait();
        foreach (string path in Directory.GetFiles(mState, "*", sOwnFiles))
            File.Delete(path);
        foreach (var (path, data) in files)
            File.WriteAllBytes(path, data);
    }

    /// <param name="number">The same as before makes it a retry.</param>
    public async Task<(int Status, BinarizedData? Data, string Text)> Send(
        string path,
        string token = "",
        BinarizedDataGenerator? record = null,
        ulong? number = null
    )
    {
        var content = new ByteArrayContent(Envelope(token, record));
        content.Headers.Add(ApiCall.NumberHeader, number?.ToString() ?? Vantrel.Net.HttpRequest.NewNumber());
        using var answer = await mNetwork
            .For(mServer.Address)
            .PutAsync(new Uri(mServer.Address, "/vantrel/api/" + path), content);
        byte[] body = await answer.Content.ReadAsByteArrayAsync();
        return answer.IsSuccessStatusCode
            ? ((int)answer.StatusCode, new HttpResponsePackage(body, 0).Data, "")
            : ((int)answer.StatusCode, null, System.Text.Encoding.UTF8.GetString(body));
    }

    public async Task Restart()
    {
        await Stop();
        Start();
    }

    /// <summary>Moves the server's clock, forwards or back.</summary>
    public void Pass(TimeSpan time)
    {
        mTime.Shift += time;
        Realm.Sockets.Tick();
    }

    /// <summary>Moves it on tick by tick, as for somebody who stays in a room or a battle.</summary>
    public void Play(double seconds)
    {
        for (var left = TimeSpan.FromSeconds(seconds); left > TimeSpan.Zero; left -= SocketHub.Beat)
            Pass(left < SocketHub.Beat ? left : SocketHub.Beat);
    }

    /// <summary>Logs a further player in.</summary>
    public async Task<Visitor> Join() => new(this, (await LogIn()).Token);

    /// <summary>Sets up or reads the account of the player who came first.</summary>
    public T With<T>(Func<ServerAccount, T> work) => Realm.Enter(() => work(FirstPlayer));

    public void With(Action<ServerAccount> work) => Realm.Enter(() => work(FirstPlayer));

    /// <summary>Starts a session as the game does and returns its first answer.</summary>
    public async Task<SceneTitleStartUpResponseData> LogIn(string? loginId = null)
    {
        loginId ??= (await Send("sceneTitle/createAccount")).Data!.As<SceneTitleCreateAccountResponseData>().ServerID;
        var (status, data, _) = await Send(
            "sceneTitle/startUpInfo",
            "",
            new SceneTitleStartUpRequestDataGenerator { ServerID = loginId }
        );
        Assert.Equal(200, status);
        return data!.As<SceneTitleStartUpResponseData>();
    }

    public async ValueTask DisposeAsync()
    {
        await Stop();
        Directory.Delete(mState, recursive: true);
    }

    private byte[] MakeFirstStore()
    {
        var options = new ServerOptions
        {
            ContentFolder = "",
            StateFolder = mState,
            Time = new SteppedTime(Noon),
            Seed = mSeed,
            CopiesStore = false,
        };
        using (var realm = new Realm(SampleWorld.Tables, options))
            realm.Enter(() => realm.Get<Vantrel.Server.Accounts.Residents>().MoveIn());
        return File.ReadAllBytes(Path.Combine(mState, Realm.FileName));
    }

    private static void Unpack(string folder)
    {
        if (!Directory.Exists(folder))
            Directory.CreateSymbolicLink(folder, sAssets.Value);
    }

    private static byte[] Envelope(string token, BinarizedDataGenerator? record)
    {
        var writer = new ByteBufferWriter();
        new HttpRequestPackageGenerator
        {
            PlatformId = "1",
            AppVersion = "1.0.0",
            Token = token,
            Data = record ?? new BinarizedDataGenerator(),
        }.Generate(writer);
        return writer.Buffer;
    }
}
