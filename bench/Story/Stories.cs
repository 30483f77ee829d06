/*
 * Measures how long the packer takes to compile the stories found in the content folder.
 */
using Vantrel.Assets;

namespace Vantrel.Bench.Assets;

/// <summary>The texts of all stories into their scripts.</summary>
public class Stories
{
    private static readonly string sContent = Path.Combine(AppContext.BaseDirectory, "content");

    private readonly ContentPacker mPacker = new(
        sContent,
        Path.Combine(AppContext.BaseDirectory, "Android", "StaticAssets"),
        Console.Error.WriteLine
    );
    /// <summary>
    /// Gathered once when the object is made, so reading the folder is not part of the measured
    /// time.
    /// </summary>
    private readonly string[] mPaths = [.. ContentPack.ReadFolder(sContent).SelectMany(pack => pack.Paths)];

    [Benchmark]
    public int Compile() => mPacker.CompileStories(mPaths).Count;
}
