/*
 * Answers what a story may mention, from the packed paths it is given and from files that it reads
 * when first asked. Names rest on two tables: the dolls, whose names count as the kind "cast", and
 * the names file, which is added to them. Clips and cues are found by picking one word from each
 * line of a library's or sheet's file. Whatever has been read is kept as long as the catalogue
 * lives, so later changes on disk go unseen.
 */
using System.Globalization;
using Vantrel.Runtime.Clips;

namespace Vantrel.Adventure;

/// <summary>What stories may mention: the names of things, and the pictures, scenes, clips and sounds that exist.</summary>
/// <param name="paths">Everything that is packed into bundles.</param>
public sealed class StoryCatalogue(string contentFolder, string soundFolder, IEnumerable<string> paths)
{
    private const string NamesFile = "Story/Scripts/names.txt";
    private const string DollsFile = "World/dolls.tsv";

    private readonly ClipFiles mClips = new(contentFolder);
    private readonly HashSet<string> mPaths = [.. paths];
    private readonly Dictionary<string, HashSet<string>> mWordsOfFiles = [];

    private Dictionary<(string Kind, string Name), string> Names => field ??= ReadNames();

    /// <summary>Their names by their ids.</summary>
    private Dictionary<string, string> Dolls => field ??= ReadDolls();

    public string? Find(string kind, string name) => Names.GetValueOrDefault((kind, name));

    /// <summary>
    /// Throws a FormatException for a missing name and also for a value that is no number;
    /// StoryLine.Read turns either into an error at the story's line.
    /// </summary>
    public int Id(string kind, string name) =>
        int.Parse(Find(kind, name) ?? throw new FormatException($"There is no {kind} '{name}'."), CultureInfo.InvariantCulture);

    public string? NameOfDoll(string id) => Dolls.GetValueOrDefault(id);

    public bool Has(string path) => mPaths.Contains(path);

    /// <summary>Whether a library declares the symbol of a linkage path.</summary>
    public bool HasClip(string linkage) =>
        linkage.Split(".swf:") is [var library, var symbol]
        && mClips.PathOf(library) is { } file
        && WordsOf(file, words => words is ["sym", var name, ..] ? name : null).Contains(symbol);

    public bool HasSheet(string sheet) => File.Exists(CuesOf(sheet));

    public bool HasCue(string sheet, string cue) => WordsOf(CuesOf(sheet), words => words[0]).Contains(cue);

    /// <summary>
    /// A missing file counts as one without lines, so lookups find nothing in it instead of
    /// failing.
    /// </summary>
    private static IEnumerable<StoryLine> LinesOf(string folder, string file) =>
        File.Exists(Path.Combine(folder, file)) ? StoryLine.Split(file, File.ReadAllText(Path.Combine(folder, file))) : [];

    private string CuesOf(string sheet) => Path.Combine(soundFolder, sheet + ".acb");

    /// <summary>
    /// The words are kept by file alone, not by what picks them: a second call for the same file
    /// gets the first call's words, so one file must go with one way of picking.
    /// </summary>
    private HashSet<string> WordsOf(string file, Func<string[], string?> pick)
    {
        if (!mWordsOfFiles.TryGetValue(file, out var known))
        {
            known = [.. LinesOf("", file).Select(line => pick(line.Words)).OfType<string>()];
            mWordsOfFiles[file] = known;
        }
        return known;
    }

    private Dictionary<string, string> ReadDolls()
    {
        var dolls = new Dictionary<string, string>();
        foreach (var line in LinesOf(contentFolder, DollsFile).Skip(1))
            if (line.Words is [var id, var name, ..])
                dolls[id] = name;
        return dolls;
    }

    private Dictionary<(string, string), string> ReadNames()
    {
        var names = new Dictionary<(string, string), string>();
        // Dolls go in first, so a "cast" line in the names file that repeats a doll's name is an
        // error and cannot replace its id.
        foreach (var (id, name) in Dolls)
            names[("cast", name)] = id;
        foreach (var line in LinesOf(contentFolder, NamesFile))
        {
            if (line.Words is not [var kind, var name, var value])
                throw line.Error("Write a kind, a name and what it stands for.");
            if (!names.TryAdd((kind, name), value))
                throw line.Error($"The name '{name}' is used twice.");
        }
        return names;
    }
}
