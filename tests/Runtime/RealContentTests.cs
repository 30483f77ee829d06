namespace Vantrel.Tests.Runtime;

public class RealContentTests
{
    [Fact]
    public void EverythingInTheContentFolderCanBeBuilt()
    {
        using var game = new TestGame();
        var library = new ContentLibrary(typeof(Vantrel.Engine.GameManager).Assembly);
        library.Add(ContentPack.ReadFolder(Path.Combine(AppContext.BaseDirectory, "content")));
        Assert.NotEmpty(library.Paths);
        library.BuildAll();
    }
}
