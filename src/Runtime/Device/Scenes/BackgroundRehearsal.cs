using System.Diagnostics;

namespace Vantrel.Runtime.Device;

/// <summary>
/// Lets a software renderer compile its programs beside the game, in a context of its own. The game's context finds them in
/// the renderer's cache on the disk, which takes it a millisecond instead of fifty.
/// </summary>
internal sealed class BackgroundRehearsal
{
    /// <summary>By how much the system prefers the threads of the game, which soon need what the first screens draw.</summary>
    private const int PatienceAtFirst = 4;
    private const int Patience = 10;

    /// <summary>For how long in all it lets slow frames go first. Those to come need what it has yet to compile.</summary>
    private static readonly TimeSpan sLongestRest = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan sNap = TimeSpan.FromMilliseconds(10);

    /// <summary>The renderer writes its cache when it finds the time.</summary>
    private static readonly TimeSpan sWriting = TimeSpan.FromSeconds(1);

    private static BackgroundRehearsal? sRunning;

    private readonly Thread mThread;

    /// <summary>When each way to draw was compiled.</summary>
    private readonly long[] mCompiled = new long[Rehearsal.Count];
    private volatile bool mMustStop;
    private TimeSpan mRested;

    private BackgroundRehearsal(int first)
    {
        int config = SecondContext.CurrentConfig;
        mThread = new Thread(() => Run(config, first)) { Name = "Rehearsal", IsBackground = true };
        mThread.Start();
    }

    /// <summary>Whether the frames that are seen need all that the processors can do.</summary>
    public bool MustRest { get; set; }

    /// <param name="first">The number of the first way that is not on the disk.</param>
    public static BackgroundRehearsal Begin(int first)
    {
        End();
        var running = new BackgroundRehearsal(first);
        sRunning = running;
        return running;
    }

    /// <summary>Must come before the display is left.</summary>
    public static void End()
    {
        if (sRunning is not { } running)
            return;
        sRunning = null;
        running.mMustStop = true;
        running.mThread.Join();
    }

    /// <summary>Whether a way to draw is on the disk by now.</summary>
    public bool Has(int way) =>
        Volatile.Read(ref mCompiled[way]) is > 0 and var compiled && Stopwatch.GetElapsedTime(compiled) > sWriting;

    private void Run(int config, int first)
    {
        Aside.LetOthersGoFirst(PatienceAtFirst);
        // To free all that was compiled takes a while too.
        using var context = SecondContext.Enter(config);
        if (context == null)
        {
            // The game's own context compiles them all, as if they were there.
            Array.Fill(mCompiled, 1);
            return;
        }
        var textures = new TextureStore();
        var ways = new WayWatch();
        var rehearsal = new Rehearsal(
            new SceneGraphics(textures, ways, new FramePace(Smoothing.None)),
            new ClipRenderer(textures, ways),
            ways
        );
        for (int way = first; way < Rehearsal.Count && !mMustStop; way++)
        {
            if (way >= Rehearsal.CountAtFirst)
                Aside.LetOthersGoFirst(Patience);
            rehearsal.Link(way);
            rehearsal.LinkAnew();
            Volatile.Write(ref mCompiled[way], Stopwatch.GetTimestamp());
            Rest();
        }
    }

    private void Rest()
    {
        for (; MustRest && !mMustStop && mRested < sLongestRest; mRested += sNap)
            Thread.Sleep(sNap);
    }
}
