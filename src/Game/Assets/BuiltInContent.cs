namespace Vantrel.Assets;

/// <summary>What comes with the program: the first scenes, and whatever else must be there without a server.</summary>
public static class BuiltInContent
{
    public const string StartScene = "SceneStart";
    public static readonly string Folder = Path.Combine("Assets", "BuiltIn");

    private static readonly Lazy<List<ContentPack>> sPacks = new(() =>
        ContentPack.ReadFolder(Path.Combine(AppContext.BaseDirectory, "content", Folder))
    );

    /// <summary>A library of its own for each game, to which bundles are added as they come.</summary>
    public static ContentLibrary Load()
    {
        var library = new ContentLibrary(typeof(BuiltInContent).Assembly);
        library.Add(sPacks.Value);
        return library;
    }
}
