using System.Reflection;
using Vantrel.Assets;

namespace Vantrel.Tests.Runtime;

public class RealContentTests
{
    [Fact]
    public void EverythingInTheContentFolderCanBeBuilt()
    {
        var problems = new List<string>();
        using var game = new TestGame(new Platform { ReadClips = Platform.ReadClipFile, LogOutput = problems.Add });
        var library = Read();
        Assert.NotEmpty(library.Paths);
        library.BuildAll();
        Assert.Empty(problems);
    }

    [Fact]
    public void EveryKindOfPictureHasItsPlaceholder()
    {
        using var game = new TestGame(new Platform { ReadClips = Platform.ReadClipFile });
        var library = Read();
        var paths = typeof(AssetKind).GetFields(BindingFlags.Static | BindingFlags.Public).Select(field => ((AssetKind)field.GetValue(null)!).Placeholder);
        Assert.DoesNotContain(paths, path => library.Find<Sprite>(path) == null && library.Find<Texture>(path) == null);
    }

    private static ContentLibrary Read()
    {
        var library = new ContentLibrary(typeof(Vantrel.Engine.GameManager).Assembly);
        library.Add(ContentPack.ReadFolder(Path.Combine(AppContext.BaseDirectory, "content")));
        return library;
    }
}
