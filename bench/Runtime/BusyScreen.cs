/*
 * Builds a stage of 222 rows from a small clip library, without a real graphics device, and times
 * single frames of it. Setup runs once for each value of ChangingTexts, keeps the name fields for
 * Step and plays some of the clips, so that each measured frame meets a screen already in motion.
 */
using Vantrel.Runtime.Clips;

namespace Vantrel.Bench.Clips;

/// <summary>
/// One frame of a screen with 2,000 clips, of which 300 play, while 200 texts change or nothing does.
/// </summary>
[MemoryDiagnoser]
public class BusyScreen
{
    private const string Library = """
        sym row
          - rect 0,0 300x40 r=8 fill=#ffeecc/#ccaa88 line=2,#ffffff shadow=0,2,4,#00000080
          mcIcon icon 4,4 32x32
          mcState{0..5} icon 100,10 20x20 dx=22
          mcMove moving 250,4 32x32
          txtName text 40,8 100x24 "人形 12345" size=20 outline=2,#442200
        sym icon states=3
          - ellipse wxh fill=#ff0000|#00ff00|#0000ff
        sym moving frames=30
          - star wxh fill=#ffcc00 rot@0:0,29:348
        """;

    /// <summary>
    /// Made beforehand, so formatting them does not show up in the memory figures.
    /// </summary>
    private readonly string[] mTexts = [.. Enumerable.Range(0, 1000).Select(number => $"人形 {number:D5}")];
    private readonly List<TextField> mNames = [];
    private GameRuntime mGame = null!;
    private int mFrame;

    /// <summary>
    /// Must not exceed the 222 name fields.
    /// </summary>
    [Params(0, 200)]
    public int ChangingTexts { get; set; }

    [GlobalSetup]
    public void Setup()
    {
        mGame = new GameRuntime(
            new Platform
            {
                ReadClips = name => name == "Bench" ? Library : null,
                Graphics = new NullGraphicsDevice { IsVisible = true },
            }
        );
        var stage = new SceneObject("stage").Add<Stage>();
        // A row is nine clips with itself, which makes 1998. All 222 moving clips play, and the
        // first state icon in every third row, 74 more: 296.
        for (int i = 0; i < 222; i++)
        {
            var row = App.Clips.Create("Bench.swf:row");
            row.Position = new Vector2(i % 2 * 320, i / 2 * 10);
            stage.Root.AddChild(row);
            mNames.Add((TextField)row.Child("txtName")!);
            Play(row, "mcMove");
            if (i % 3 == 0)
                Play(row, "mcState0");
        }
        // Gets the first frame over with before measuring.
        mGame.Step();
    }

    [GlobalCleanup]
    public void Cleanup() => mGame.Dispose();

    [Benchmark]
    public void Step()
    {
        mFrame++;
        // The texts move on by one each frame, so every field touched gets a different text from
        // the last time.
        for (int i = 0; i < ChangingTexts; i++)
            mNames[i].Text = mTexts[(mFrame + i) % mTexts.Length];
        mGame.Step();
    }

    private static void Play(MovieClip row, string name)
    {
        var clip = (MovieClip)row.Child(name)!;
        clip.Loop = true;
        clip.Play();
    }
}
