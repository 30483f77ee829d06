namespace Vantrel.Tests;

/// <summary>A clean game without a window for one test; errors end the test.</summary>
public sealed class TestGame : IDisposable
{
    public TestGame(Platform? platform = null) => Runtime = new GameRuntime(platform ?? new Platform());

    public GameRuntime Runtime { get; }

    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
            Runtime.Step();
    }

    public void Dispose() => Runtime.Dispose();
}
