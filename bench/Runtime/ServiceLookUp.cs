using Vantrel.Engine;

namespace Vantrel.Bench.Runtime;

/// <summary>Finding a service, as code does many times in each frame.</summary>
[MemoryDiagnoser]
public class ServiceLookUp
{
    private GameRuntime mGame = null!;

    [GlobalSetup]
    public void Setup()
    {
        mGame = new GameRuntime(new Platform());
        ServiceLocator.RegisterService(new LocalizationManager());
    }

    [GlobalCleanup]
    public void Cleanup() => mGame.Dispose();

    [Benchmark]
    public object? Get() => ServiceLocator.Get<LocalizationManager>();
}
