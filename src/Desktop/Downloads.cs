using Vantrel.Download;

namespace Vantrel.Desktop;

/// <summary>What the game has fetched from its server.</summary>
internal static class Downloads
{
    private const string Bundles = "bundles";
    private const string Sounds = CriAssetDownloader.CriDirectoryName;

    public static string BuiltInSounds => Path.Combine(AppContext.BaseDirectory, "Android", "StaticAssets");

    /// <summary>A new player begins with nothing on his device.</summary>
    public static void Forget(string folder)
    {
        foreach (string path in ((string[])[Bundles, Sounds]).Select(name => Path.Combine(folder, name)).Where(Directory.Exists))
            Directory.Delete(path, recursive: true);
    }

    /// <summary>
    /// A downloaded sound hides the built-in one and is not fetched again, so an edit of it would never be heard.
    /// </summary>
    public static void DropChangedSounds(string folder, string builtInFolder)
    {
        string sounds = Path.Combine(folder, Sounds);
        if (!Directory.Exists(sounds))
            return;
        foreach (string file in Directory.GetFiles(sounds, "*", SearchOption.AllDirectories))
        {
            string source = Path.Combine(builtInFolder, Path.GetRelativePath(sounds, file));
            if (!File.Exists(source) || !File.ReadAllBytes(source).SequenceEqual(File.ReadAllBytes(file)))
                File.Delete(file);
        }
    }
}
