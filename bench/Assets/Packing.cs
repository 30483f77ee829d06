using Vantrel.Assets;

namespace Vantrel.Bench.Assets;

/// <summary>All content into bundles, as the sample server does before it answers the first game.</summary>
[MemoryDiagnoser]
public class Packing
{
    private readonly ContentPacker mPacker = new(
        Path.Combine(AppContext.BaseDirectory, "content"),
        Path.Combine(AppContext.BaseDirectory, "Android", "StaticAssets"),
        Console.Error.WriteLine
    );

    [Benchmark]
    public int Pack() => mPacker.Pack().Count;
}
