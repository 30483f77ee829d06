/*
 * Compares a game step with and without the debug overlay. Setup loads the root scene, steps until
 * it is up and, only if HasOverlays is set, builds the overlay and registers its lines. Step
 * rewrites one line and advances the game.
 */
using Vantrel.DevTools;
using Vantrel.Engine;

namespace Vantrel.Bench.DevTools;

/// <summary>
/// A frame of the game without the overlays, and with all the lines of a guild battle, of which two change every time.
/// </summary>
[MemoryDiagnoser]
public class OverlayFrame
{
    private const int LinesOfBattle = 9;

    private GameRuntime mGame = null!;
    private ConstantDebugInfoDisplay? mDisplay;
    private int mLine;

    [Params(false, true)]
    public bool HasOverlays { get; set; }

    [GlobalSetup]
    public void Setup()
    {
        mGame = new GameRuntime(new Platform { Scenes = new SceneTable { [RootScene.Name] = RootScene.Build } });
        App.Scenes.Load(RootScene.Name);
        mGame.RunUntil(() => ServiceLocator.Get<Common.BusyIcon>() != null);
        if (!HasOverlays)
            return;
        DebugInfo.Build();
        DebugInfo.SwitchOn();
        mDisplay = App.Scenes.Find(nameof(DebugInfo))!.Require<ConstantDebugInfoDisplay>();
        for (int line = 0; line < LinesOfBattle; line++)
        {
            // Only the last handle is kept, so Step rewrites the ninth line.
            mLine = mDisplay.RegisterTextField();
            mDisplay.SetText(mLine, $"Slave Hp List : 4200, 3900, 5100, 4800, {line}");
        }
    }

    [GlobalCleanup]
    public void Cleanup() => mGame.Dispose();

    [Benchmark]
    public void Step()
    {
        // Without overlays mDisplay is null, and the text is not even formatted.
        mDisplay?.SetText(mLine, $"Network Sequence : {App.Clock.Frame}");
        mGame.Step();
    }
}
