using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Vantrel.Battle.Gvg;
using Vantrel.Common;
using Vantrel.DevTools;
using Vantrel.Gui;
using Vantrel.Runtime.Audio;
using Vantrel.Tests.Server;

namespace Vantrel.Tests;

/// <summary>
/// Plays the whole game against the sample server, only by what a person can see and touch. After each of his steps
/// <see cref="App"/> and the services are those of his game.
/// </summary>
[StackTraceHidden]
internal sealed partial class Player : IDisposable
{
    /// <summary>Seconds of game time after which a step gives up. A dead end is known as one before that.</summary>
    private const float Patience = 70;
    private const int RememberedSteps = 15;

    [ThreadStatic]
    private static Action<Player>? sAfterWalk;

    private readonly Playground mGround;
    private readonly Machine mMachine;
    private readonly Opening mOpening;
    private readonly Queue<string> mSteps = [];
    private bool mHasFailed;

    private Player(Playground ground, Opening opening, int seed)
    {
        mGround = ground;
        mOpening = opening;
        mMachine = new Machine(ground, opening, seed);
        ground.Machines.Add(mMachine);
    }

    /// <summary>Takes a player of this thread over once his walk has ended.</summary>
    public static Action<Player>? AfterWalk
    {
        set => sAfterWalk = value;
    }

    public TestServer Server => mGround.Server;
    public Watch Watch => mMachine.Watch;

    /// <summary>What his device has from the game's next start on.</summary>
    public IDeviceService OfferWall
    {
        set => mMachine.OfferWall = value;
    }
    public ISignInService SignIn
    {
        set => mMachine.SignIn = value;
    }

    public MemoryFiles Files => mMachine.Files;

    /// <summary>The paths of the calls that have reached the server, in their order.</summary>
    public IReadOnlyList<string> Calls => mMachine.Line.Calls;

    /// <summary>The packages that have gone through his sockets in both directions, in their order.</summary>
    public IReadOnlyList<Vantrel.Records.NetworkOpCode> Packages => mMachine.Line.Packages;

    /// <summary>The files that have reached him; each with whether the game was waiting for it.</summary>
    public List<(string Path, bool IsAwaited)> Fetched => mMachine.Line.Files;

    /// <summary>The sounds and movies that his game has taken from its own files, for want of a download.</summary>
    public ConcurrentQueue<string> BuiltInReads => mMachine.BuiltInReads;

    /// <summary>The link by which his game starts from the next start on.</summary>
    public string LaunchUrl
    {
        set => mMachine.LaunchUrl = value;
    }

    public int OpenSockets => mMachine.Line.OpenSockets;

    /// <summary>How long he has played, without the times in which the game was put away.</summary>
    public TimeSpan Played => TimeSpan.FromSeconds((double)mGround.Frame / Playground.FramesPerSecond);

    /// <summary>A player who has tapped his way past the title, or as far as the first window that asks him something.</summary>
    /// <param name="beginning">"new", "ready" or "veteran".</param>
    /// <param name="hearsNews">Whether the home screen tells what each day brings, before its buttons wake.</param>
    public static Player Start(string beginning = "ready", int seed = 1, bool hearsNews = false, string? clips = null) =>
        Begin(new(beginning, seed, hearsNews), new([], clips), seed, player => player.GoIn());

    /// <summary>A player whose game has not run its first frame yet.</summary>
    public static Player AtFirstSplash(string beginning = "ready", int seed = 1) =>
        Begin(new(beginning, seed), Opening.Usual, seed);

    /// <summary>A player at the first splash, whose game draws and sounds.</summary>
    public static Player InWindow(IGraphicsDevice graphics, IAudioOutput audio, string beginning, int seed) =>
        Begin(new(beginning, seed), Opening.Usual with { Devices = (graphics, audio) }, seed);

    /// <summary>A player whom the title asks for his tap.</summary>
    public static Player AtTheTitle(string beginning = "ready") =>
        Begin(
            new(beginning, 1),
            Opening.Usual,
            1,
            player =>
            {
                player.Tap("mcSplashChild");
                player.Sees("TAP TO START");
            }
        );

    /// <summary>A player before a page of ./play --widgets.</summary>
    public static Player InGallery<TPage>(string beginning = "ready")
        where TPage : GalleryPage =>
        Begin(new(beginning, 1), new(WidgetGallery.Scenes(typeof(TPage))), 1, player => player.Finds<TPage>());

    /// <summary>
    /// A player who goes straight into a quest's battle, as with ./play --quest; after a restart he resumes it.
    /// </summary>
    public static Player InQuest(int questId, string beginning = "ready", int seed = 1, string? clips = null) =>
        Begin(new(beginning, seed), new(QuestStarter.Scenes(questId), clips), seed, player => player.Reaches("SceneQuestBattle"));

    /// <summary>A player who goes straight into a guild battle for practice. Nobody plays for him.</summary>
    public static Player InGuildBattle(string kind = "easy", string beginning = "ready", int seed = 1) =>
        Begin(
            new(beginning, seed),
            new(GuildBattleStarter.Scenes(), null),
            seed,
            player =>
            {
                player.Server.Practice = kind;
                player.Reaches(GvgBattleSceneManager.SceneName);
            }
        );

    /// <summary>A player before one widget alone, in a game that has not signed in.</summary>
    /// <param name="clips">The text of the library Test.swf.</param>
    public static Player Before(Func<Widget> screen, string? clips = null) =>
        Begin(new("ready", 1), Opening.Of(screen, clips), 1, player => player.Rest());

    /// <summary>
    /// One more player, with an account of his own on the same server. Each game runs on while the other is played.
    /// </summary>
    public Player StartAnother() => Begin(mGround, Opening.Usual, seed: 1000 * mGround.Machines.Count, player => player.GoIn());

    /// <summary>Taps through splashes and title, until he is in the game or a window asks him something.</summary>
    public void GoIn()
    {
        Note("");
        Await(
            sight =>
            {
                bool isAsked = sight
                    .Touchables()
                    .Any(target =>
                        sight.Popups.Any(popup => popup is not SplashPopup && target.Thing.LiesIn(popup.mDisplayObject))
                    );
                bool isIn =
                    !Sight.IsLoading && Sight.Scene is not ("SceneStart" or "SceneGameManager" or "SceneLogo" or "SceneTitle");
                if (isAsked || isIn)
                    return true;
                if (
                    sight.Touchables().Where(target => target.Thing.Object.UserData is not ButtonWidget).ToList() is [.., var top]
                )
                    Touch(top.Place);
                return false;
            },
            "He does not get past the title."
        );
    }

    /// <summary>From now on a fault whose report holds these words is what the walk is about.</summary>
    public void Provokes(string fault) => Watch.Excuse(fault);

    public void Dispose()
    {
        try
        {
            if (!mHasFailed && mGround.Machines is [_])
                sAfterWalk?.Invoke(this);
        }
        finally
        {
            Leave();
        }
    }

    private static Player Begin(Playground ground, Opening opening, int seed, Action<Player>? firstSteps = null)
    {
        var player = new Player(ground, opening, seed);
        try
        {
            player.mMachine.Launch();
            firstSteps?.Invoke(player);
            return player;
        }
        catch
        {
            player.Leave();
            throw;
        }
    }

    private void Leave()
    {
        mGround.Machines.Remove(mMachine);
        try
        {
            mMachine.Kill();
        }
        finally
        {
            GameRuntime.Choose(mGround.Machines.FirstOrDefault()?.Game);
            if (mGround.Machines.Count == 0)
                mGround.Dispose();
        }
    }

    /// <summary>Begins a step.</summary>
    private void Note(object? what, [CallerMemberName] string step = "")
    {
        GameRuntime.Choose(mMachine.Game);
        mSteps.Enqueue($"{Played.TotalSeconds, 8:F1} s  {step} {what}");
        if (mSteps.Count > RememberedSteps)
            mSteps.Dequeue();
    }

    private void Play(int frames)
    {
        for (int i = 0; i < frames; i++)
            Step(Clock.FixedStep);
    }

    private void Step(double seconds)
    {
        try
        {
            mGround.Step(seconds);
        }
        catch (Exception error)
        {
            // What was logged before is mostly the cause.
            string cause = mMachine.Watch.TakeFault() is { } fault ? fault + "\n" : "";
            throw Failure($"{cause}The game threw {error.GetType().Name}: {error.Message}", error);
        }
        ReportFaults();
    }

    private void ReportFaults()
    {
        foreach (var machine in mGround.Machines)
        {
            if (machine.Watch.TakeFault() is not { } fault)
                continue;
            GameRuntime.Choose(machine.Game);
            throw Failure(fault);
        }
        GameRuntime.Choose(mMachine.Game);
    }

    private WalkFailure Failure(string fault, Exception? cause = null)
    {
        mHasFailed = true;
        if (cause == null)
            mGround.Album?.Take("failed");
        string seen = GameRuntime.IsRunning ? $"{new Sight()}\n" : "";
        return new WalkFailure(fault, $"{seen}His last steps:\n{string.Join('\n', mSteps)}", cause);
    }
}

/// <summary>A player could not take a step, or has noticed a fault.</summary>
internal sealed class WalkFailure(string fault, string circumstances, Exception? cause)
    : Exception($"{fault}\n{circumstances}", cause)
{
    public string Fault => fault;
}
