/*
 * Measures a list widget inside the running game at three lengths: at rest, under a dragging
 * finger and while it is filled. Setup serves a small clip library from memory, puts its screen on
 * the HUD layer and fills the list once, so the timed Fill shows the same names in a list that
 * already has them.
 */
using Menu;
using Vantrel.Engine;
using Vantrel.Gui;

namespace Vantrel.Bench.Gui;

/// <summary>
/// A frame of the whole game with a list in it, which must cost the same however long that is, and filling the list.
/// </summary>
[MemoryDiagnoser]
public class LongList
{
    private const string Library = """
        sym screen
          mcList list 20,100 600x900
        sym line size=570x100 : row
          txtName text 20,0 300x100 size=26
          mcBtn btnSmall 430,24 "詳細"
        """;

    private const float Step = 37;

    private GameRuntime mGame = null!;
    private ListWidget<string> mList = null!;
    private string[] mNames = [];
    private float mWay = Step;

    [Params(50, 1000, 5000)]
    public int Rows { get; set; }

    [GlobalSetup]
    public void Setup()
    {
        // The default reader is kept so that names other than "Bench" still find their own clips.
        var own = new Platform().ReadClips;
        mGame = new GameRuntime(
            new Platform
            {
                Scenes = new SceneTable { [RootScene.Name] = RootScene.Build },
                ReadClips = name => name == "Bench" ? Library : own(name),
            }
        );
        App.Scenes.Load(RootScene.Name);
        mGame.RunUntil(() => ServiceLocator.Get<Common.BusyIcon>() != null);
        var screen = new FrameImage("Bench.swf:screen");
        ServiceLocator.Require<GuiManager>().Root_Hud.AddChild(screen);
        mNames = [.. Enumerable.Range(0, Rows).Select(number => $"人形 {number:D5}")];
        mList = screen.Bind<ListWidget<string>>("mcList");
        mList.Rows.Add<ButtonWidget>("Bench.swf:line", (row, name) => row.SetText("txtName", name));
        Fill();
        // Rows are 100 high, so 50 for each starts about halfway: 50,000 for 1000 rows.
        mList.ScrollArea.GotoPosition(Rows * 50);
    }

    [GlobalCleanup]
    public void Cleanup() => mGame.Dispose();

    [Benchmark(Baseline = true)]
    public void Resting() => mGame.Step();

    /// <summary>A finger that never lifts drags it to and fro.</summary>
    [Benchmark]
    public void Scrolling()
    {
        var pointer = App.Input.Pointer;
        if (!pointer.IsHeld)
            App.Input.Press(new Vector2(100, 500));
        else
            App.Input.Move(pointer.Position + new Vector2(0, mWay));
        // The sign comes from the side the finger is on, so it heads back even while still out of
        // range. From 500, 28 moves of 37 reach 1536, which is 1036 away, and mWay becomes -37.
        if (MathF.Abs(pointer.Position.Y - 500) > 1000)
            mWay = -Step * MathF.Sign(pointer.Position.Y - 500);
        mGame.Step();
    }

    [Benchmark]
    public void Fill() => mList.Show(mNames);
}
