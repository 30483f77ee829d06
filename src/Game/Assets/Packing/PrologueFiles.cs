/*
 * Reads name patterns once, when it is made, and tests bundle names and sound paths against them;
 * for bundles it also follows what the matches need.
 */
using System.IO.Enumeration;

namespace Vantrel.Assets;

/// <summary>Picks the files that a new player is given first, by the patterns of the content's prologue.txt.</summary>
internal sealed class PrologueFiles(string contentFolder)
{
    private readonly string[] mPatterns = ReadPatterns(Path.Combine(contentFolder, "Assets", "prologue.txt"));

    /// <summary>
    /// Case counts, and a star also matches across slashes.
    /// </summary>
    public bool Has(string path) =>
        mPatterns.Any(pattern => FileSystemName.MatchesSimpleExpression(pattern, path, ignoreCase: false));

    /// <summary>With all that they need.</summary>
    public Dictionary<string, BundleInfo> Bundles(IReadOnlyDictionary<string, BundleInfo> all)
    {
        var picked = new Dictionary<string, BundleInfo>();
        var waiting = new Queue<string>(all.Keys.Where(Has));
        // TryAdd fails for a name already picked, so shared needs are followed once and a circle
        // ends. A needed name must be in all, or the lookup throws.
        while (waiting.TryDequeue(out string? name))
            if (picked.TryAdd(name, all[name]))
                Array.ForEach(all[name].Needs, waiting.Enqueue);
        return picked;
    }

    private static string[] ReadPatterns(string file)
    {
        // Without the file nothing matches, so both prologue lists are empty.
        if (!File.Exists(file))
            return [];
        return
        [
            .. File.ReadLines(file)
                .Where(line => !line.StartsWith('#'))
                .SelectMany(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)),
        ];
    }
}
