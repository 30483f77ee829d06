/*
 * Builds all downloads in memory from the content and sound folders, then brings an output folder
 * in line with them. Update takes the lock and calls Renew, which compares paths and write times
 * with those of the last success and calls Pack only when they differ. Pack gathers assets, then
 * stories, then the list of names, because each step reads the paths that the earlier ones added.
 * Bundles, their manifest, the sounds and the download lists end in one dictionary, whose keys
 * also decide which old output files are deleted.
 */
using System.Text;
using System.Text.Json;
using Vantrel.Adventure;

namespace Vantrel.Assets;

/// <summary>
/// Turns the content folder into the files that the game fetches from its server: the bundles with their lists, and the
/// sounds.
/// </summary>
public sealed class ContentPacker(string contentFolder, string soundFolder, Action<string> log)
{
    public const string Version = "1";

    private const string Platform = "Android";

    /// <summary>
    /// Held for the whole of Renew, so that two threads calling Update neither write the same files
    /// at once nor race for mPacked.
    /// </summary>
    private readonly Lock mLock = new();
    /// <summary>
    /// The state string of the last complete run. It is null at first, so the first call packs even
    /// where the output is already up to date.
    /// </summary>
    private string? mPacked;

    /// <summary>Packs the content into a folder if a file of it has changed since the last time. Any thread may ask.</summary>
    public void Update(string outputFolder)
    {
        lock (mLock)
        {
            try
            {
                Renew(outputFolder);
            }
            catch (Exception error) when (error is ContentException or IOException or UnauthorizedAccessException)
            {
                // A mistake in the content is met before anything is written. A failed write may
                // leave some files new and others old, but mPacked is then unchanged, so the next
                // call packs again. Other kinds of exception reach the caller.
                log($"The content stays as it was: {error.Message}");
            }
        }
    }

    /// <exception cref="ContentException">The first mistake in the content.</exception>
    internal void Renew(string outputFolder)
    {
        // One line for each file, with its path and time. A file that is added, removed or renamed
        // changes the string as well, and so does one replaced by an older copy, since only
        // equality counts.
        string state = string.Join(
            '\n',
            Files()
                .Concat(Tables())
                .Concat(Sounds())
                .Concat(Stories("*"))
                .Select(file => $"{file} {File.GetLastWriteTimeUtc(file).Ticks}")
        );
        if (state == mPacked)
            return;
        var files = Pack();
        foreach (var (path, data) in files)
            Write(Path.Combine(outputFolder, path), data);
        Directory.CreateDirectory(outputFolder);
        // Runs after the writing, so that a file still offered is never missing in between. It
        // also removes a ".new" file that an interrupted Write left behind. The keys use forward
        // slashes, hence the replacement.
        foreach (string path in Directory.GetFiles(outputFolder, "*", SearchOption.AllDirectories))
            if (!files.ContainsKey(Path.GetRelativePath(outputFolder, path).Replace('\\', '/')))
                File.Delete(path);
        // Comes last, so that a run which throws on the way is not taken for done.
        mPacked = state;
    }

    /// <summary>Everything that the server offers, by the path below its folder of assets.</summary>
    public SortedDictionary<string, byte[]> Pack()
    {
        var packer = new BundlePacker(BundleOf);
        foreach (string name in AssetBundleManager.AlwaysLoaded)
            packer.Require(name);
        foreach (string file in Files())
            packer.Add(ContentPack.Read(contentFolder, file));
        // The assets have to be added by now, as packer.Paths tells the compiler what a story may
        // mention.
        foreach (var (name, script) in CompileStories(packer.Paths))
            packer.AddFile(AdventureUtility.PathOf(name), script);
        // Read after the loop above, when the scripts have been added too.
        packer.AddFile(AdventureUtility.NameListPath, Encoding.UTF8.GetBytes(AdventureUtility.NameListOf(packer.Paths)));
        var (archives, manifest) = packer.Pack();

        var files = new SortedDictionary<string, byte[]>(StringComparer.Ordinal);
        var prologue = new PrologueFiles(contentFolder);
        // Gives "1/Android/", so the manifest below lands at "1/Android/Android". Sounds go to
        // "Android/cri/", without the version.
        string folder = $"{Version}/{Platform}/";
        foreach (var (name, archive) in archives)
            files[folder + name] = archive;
        files[folder + Platform] = BundlePacker.Archive("AssetBundleManifest", manifest.Write());
        files[folder + "assetBundle_downloadList_main.json"] = BundleList(manifest.Bundles);
        files[folder + "assetBundle_downloadList_prologue.json"] = BundleList(prologue.Bundles(manifest.Bundles));
        AddSounds(files, prologue);
        return files;
    }

    /// <summary>The script of every story by its name.</summary>
    /// <param name="paths">The pictures, templates and scenes that stories may mention.</param>
    public Dictionary<string, byte[]> CompileStories(IEnumerable<string> paths)
    {
        var compiler = new StoryCompiler(new StoryCatalogue(contentFolder, soundFolder, paths));
        // Only files with the compiler's ending are compiled, while Renew watches every file in
        // the folder of scripts.
        foreach (string file in Stories("*" + StoryCompiler.Ending))
            compiler.Add(Path.GetRelativePath(contentFolder, file), File.ReadAllText(file));
        return compiler.Scripts;
    }

    /// <summary>The bundle in which the game will look for a thing.</summary>
    public static string BundleOf(string section, string path) =>
        section == ContentPack.Scenes
            ? AssetBundleManager.ConvertSceneFileNameToAssetBundleScenePath(path)
            : AssetBundleManager.ConvertResourcesPathToAssetBundlePath(path);

    private void AddSounds(SortedDictionary<string, byte[]> files, PrologueFiles prologue)
    {
        const string folder = Platform + "/cri/";
        string[] paths = [.. Sounds().Select(file => Path.GetRelativePath(soundFolder, file).Replace('\\', '/'))];
        foreach (string path in paths)
            files[folder + path] = File.ReadAllBytes(Path.Combine(soundFolder, path));
        // The lists must follow the loop, because List looks up each size in the dictionary that
        // the loop fills.
        files[folder + "criAsset_downloadList_main.json"] = List(paths);
        files[folder + "criAsset_downloadList_prologue.json"] = List([.. paths.Where(prologue.Has)]);

        byte[] List(string[] some) =>
            JsonSerializer.SerializeToUtf8Bytes(
                new { AssetPaths = some, Sizes = some.Select(path => files[folder + path].Length) }
            );
    }

    /// <summary>
    /// The four lists run in parallel: the entries at one index describe the same bundle. Crcs
    /// holds a zero for each bundle, which keeps it as long as the others.
    /// </summary>
    private static byte[] BundleList(IReadOnlyDictionary<string, BundleInfo> bundles) =>
        JsonSerializer.SerializeToUtf8Bytes(
            new
            {
                Names = bundles.Keys,
                Crcs = bundles.Select(_ => 0u),
                Hashes = bundles.Values.Select(info => info.Hash),
                Sizes = bundles.Values.Select(info => info.Size),
            }
        );

    /// <summary>What comes with the program is never fetched.</summary>
    private IEnumerable<string> Files() =>
        Directory
            .EnumerateFiles(contentFolder, "*.json", SearchOption.AllDirectories)
            .Where(file => !file.StartsWith(Path.Combine(contentFolder, BuiltInContent.Folder), StringComparison.Ordinal))
            .Order(StringComparer.Ordinal);

    /// <summary>Those of the server, from which files and stories take names and more.</summary>
    private IEnumerable<string> Tables() =>
        Directory.EnumerateFiles(contentFolder, "*.tsv", SearchOption.AllDirectories).Order(StringComparer.Ordinal);

    /// <summary>
    /// A content folder without stories is allowed and gives none. The content and sound folders
    /// themselves must exist; otherwise listing them throws an IOException, which Update logs.
    /// </summary>
    private IEnumerable<string> Stories(string pattern)
    {
        string folder = Path.Combine(contentFolder, "Story", "Scripts");
        return Directory.Exists(folder)
            ? Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            : [];
    }

    private IEnumerable<string> Sounds() =>
        Directory.EnumerateFiles(soundFolder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal);

    private static void Write(string path, byte[] data)
    {
        // Equal bytes are left alone, so an unchanged file keeps its write time.
        if (File.Exists(path) && File.ReadAllBytes(path).AsSpan().SequenceEqual(data))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Somebody may be fetching the file at this moment.
        File.WriteAllBytes(path + ".new", data);
        // The new file lies in the same folder, so it takes the old one's place by a rename, with
        // its data already complete.
        File.Move(path + ".new", path, overwrite: true);
    }
}
