using Vantrel.Runtime.Audio;

namespace Vantrel.Media;

public partial class SoundManager
{
    private const string PlatformPath = "Android/";
    private const string StaticAssetsPath = "StaticAssets/";

    private static readonly PerGame<SharedSheets> sShared = new(() =>
        SharedSheets.Read(PlatformPath + StaticAssetsPath + "shared.txt")
    );

    /// <summary>Where downloaded sounds lie.</summary>
    public static string CriPersistentDataPath => Path.Combine(App.DataPath, "cri");

    public static bool IsFileExist(string path) => App.Files.Exists(path);

    /// <summary>Where a movie is read from: its download, or else the file that came with the game.</summary>
    public static string PathOf(string file)
    {
        string downloaded = Path.Combine(CriPersistentDataPath, file);
        return IsFileExist(downloaded) ? downloaded : PlatformPath + StaticAssetsPath + file;
    }

    /// <summary>
    /// Loads a sheet from its downloaded files; where they are missing or damaged, from those that came with the game.
    /// </summary>
    private static CueSheet? Load(string name, string path, bool inBackground)
    {
        // Names of sounds also come from the server and from pages.
        if (!path.All(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-' or '/'))
            return null;
        (path, var manner) = sShared.Value.Resolve(path);
        var builtIn = BuiltIn(path) with { Manner = manner };
        string downloaded = Path.Combine(CriPersistentDataPath, path);
        if (!IsFileExist(downloaded + ".acb") || !IsFileExist(downloaded + ".awb"))
            return App.Audio.AddSheet(name, inBackground, builtIn);
        var files = App.Files;
        return App.Audio.AddSheet(
            name,
            inBackground,
            new CueFiles(() => files.Read(downloaded + ".acb"), () => files.Read(downloaded + ".awb")) { Manner = manner },
            builtIn
        );
    }

    private static CueFiles BuiltIn(string path)
    {
        var read = GameRuntime.Current.Platform.ReadBuiltIn;
        string file = PlatformPath + StaticAssetsPath + path;
        return new CueFiles(() => read(file + ".acb"), () => read(file + ".awb"));
    }
}
