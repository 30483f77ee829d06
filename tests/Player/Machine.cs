/*
 * Runs one player's game on parts that survive a restart. Launch builds a GameRuntime from the
 * files, clock, line and services kept here, Step plays one frame of it, and Kill disposes of it
 * but leaves those parts for the next Launch. App and ServiceLocator speak for the game last given
 * to GameRuntime.Choose, so Step and Kill choose theirs before they touch it. Step ends with none
 * chosen, and its caller must choose again.
 */
using System.Collections.Concurrent;
using Vantrel.Assets;
using Vantrel.Runtime.Audio;

namespace Vantrel.Tests;

/// <summary>One player's device: its files, its clock and its connection, which all outlast the game that runs on it.</summary>
internal sealed class Machine
{
    private static readonly Uri sServer = new("https://localhost");
    private static readonly ContentMemo sMemo = new();

    private readonly Playground mGround;
    private readonly SteppedTime mTime;
    private readonly Opening mOpening;
    private int mSeed;

    public Machine(Playground ground, Opening opening, int seed)
    {
        mGround = ground;
        mOpening = opening;
        mSeed = seed;
        // Starts at the ground's present time, so a player who joins later begins level with it. A
        // restart keeps this same clock.
        mTime = new SteppedTime(ground.Time.GetUtcNow().UtcDateTime);
        Line = new Line(ground, Watch);
        Watch.Looked += Coverage.Note;
    }

    public Watch Watch { get; } = new();
    public Line Line { get; }
    /// <summary>
    /// Kill puts a copy in its place, so a reference taken before a restart misses what the next
    /// game writes.
    /// </summary>
    public MemoryFiles Files { get; private set; } = new();
    public IDeviceService OfferWall { get; set; } = new QuietService();
    public ISignInService SignIn { get; set; } = new NoSignIn();
    public bool IsMinimised { get; set; }
    public string LaunchUrl { get; set; } = "";
    public GameRuntime? Game { get; private set; }
    public ConcurrentQueue<string> BuiltInReads { get; } = [];

    /// <summary>
    /// Services and LaunchUrl are read here, so a change to them counts from the next launch. Each
    /// launch takes the next seed: a machine made with 1 plays with 1, and after a restart with 2.
    /// </summary>
    public void Launch()
    {
        GameRuntime.Choose(null);
        Game = new GameRuntime(
            new Platform
            {
                Time = mTime,
                Seed = mSeed++,
                Files = Files,
                Network = new Network(sServer, () => Line) { Sockets = Line.Dial },
                StorePage = sServer,
                Services = new DeviceServices
                {
                    OfferWall = OfferWall,
                    SignIn = SignIn,
                    LaunchUrl = LaunchUrl,
                },
                Content = BuiltInContent.Load(),
                Memo = mOpening.Devices == null ? sMemo : null,
                SurvivesErrors = mOpening.SurvivesErrors,
                Scenes = mOpening.Scenes,
                ReadClips = name => name == Opening.OwnLibrary ? mOpening.Clips : Platform.ReadClipFile(name),
                ReadBuiltIn = ReadBuiltIn,
                Graphics =
                    mOpening.Devices?.Graphics ?? (mGround.Album == null ? new NullGraphicsDevice() : new SparingGraphics()),
                Audio = mOpening.Devices?.Audio ?? new SilentOutput(),
                LogOutput = line => Watch.Notice($"The log says: {line}"),
            }
        );
        Game.Log.OnFlaw = Watch.Notice;
        App.Scenes.Load(BuiltInContent.StartScene);
    }

    public void Step(double seconds)
    {
        if (Game == null || IsMinimised)
            return;
        GameRuntime.Choose(Game);
        Line.DeliverWhatIsDue();
        Game.Step(seconds);
        Watch.AfterFrame(Line.IsAwaiting);
        // Looked up while the game is still chosen, because the jobs run after it has been let go.
        var jobs = ServiceLocator.Get<SimpleJobManager>();
        GameRuntime.Choose(null);
        // Jobs are done between the frames, so that they always end in the same one. Their thread begins some frames after the
        // launch.
        jobs?.Stop();
        jobs?.RunWaitingJobs();
    }

    /// <summary>Ends the game so that nothing which it does on its way out reaches the disk or the server.</summary>
    public void Kill()
    {
        // The dying game still holds the old store, so its last writes land there and not in this
        // copy.
        var left = new MemoryFiles();
        foreach (string path in Files.List("/"))
            left.Write(path, Files.Read(path));
        Files = left;
        // Kept so that a connection which was already cut stays cut after the restart.
        bool wasCut = Line.IsCut;
        Line.IsCut = true;
        Line.ForgetLateAnswers();
        Line.BreakSockets();
        GameRuntime.Choose(Game);
        try
        {
            Game?.Dispose();
        }
        finally
        {
            Game = null;
            Line.IsCut = wasCut;
        }
    }

    private byte[] ReadBuiltIn(string path)
    {
        // Noted before the read, so a file that cannot be read is listed too.
        BuiltInReads.Enqueue(path);
        return File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, path));
    }
}
