/*
 * Measures the engine's own cost of a frame with a thousand components: Idler overrides Update
 * with an empty body, so no work of a component adds to the time of Step.
 */
namespace Vantrel.Bench.Runtime;

/// <summary>One frame in which a thousand objects have nothing to do.</summary>
[MemoryDiagnoser]
public class IdleFrame
{
    private GameRuntime mGame = null!;

    private sealed class Idler : Component
    {
        protected override void Update() { }
    }

    [GlobalSetup]
    public void Setup()
    {
        mGame = new GameRuntime(new Platform());
        for (int i = 0; i < 1000; i++)
            new SceneObject("idler").Add<Idler>();
    }

    [GlobalCleanup]
    public void Cleanup() => mGame.Dispose();

    [Benchmark]
    public void Step() => mGame.Step();
}
