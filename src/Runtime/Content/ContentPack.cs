/*
 * Reads a content file into sections that list things by path, the form in which ContentLibrary
 * takes them. ReadFolder calls Read for each file in ordinal order of path, and Read adds the
 * phrases found on disk. Both ways of parsing end in the private Parse, which expands the
 * shorthand sections before it makes the pack.
 */
namespace Vantrel.Runtime;

/// <summary>One content file, read but not yet built. Games may share it.</summary>
public sealed class ContentPack
{
    public const string Templates = "templates";
    public const string Scenes = "scenes";
    private const string Tables = "tables";
    private const string Scripts = "scripts";
    private const string Phrases = "phrases";
    private const string PhrasesFile = Phrases + ".json";

    /// <summary>
    /// Private, so a pack comes only out of Parse, expanded and with its sections checked.
    /// </summary>
    private ContentPack(string file, ContentNode root)
    {
        File = file;
        Root = root;
    }

    public string File { get; }
    internal ContentNode Root { get; }

    /// <summary>The path of everything in the file.</summary>
    public IEnumerable<string> Paths => Root.Fields.Values.SelectMany(things => things.Fields.Keys);

    public static ContentPack Parse(string file, string text) => Parse(file, text, null, "");

    /// <summary>Reads a file below a folder. It may use the phrases of the nearest phrases.json beside or above it.</summary>
    public static ContentPack Read(string folder, string path)
    {
        string file = Path.GetRelativePath(folder, path);
        return Parse(file, System.IO.File.ReadAllText(path), PhrasesFor(folder, file), folder);
    }

    private static ContentNode? PhrasesFor(string folder, string file)
    {
        // For scenes/town/a.json this looks in scenes/town, then scenes, then the folder itself,
        // whose relative name is empty; after that GetDirectoryName gives null. The first file
        // found ends the search, even if it has no phrases field.
        for (string? above = Path.GetDirectoryName(file); above != null; above = Path.GetDirectoryName(above))
        {
            string name = Path.Combine(above, PhrasesFile);
            string path = Path.Combine(folder, name);
            if (System.IO.File.Exists(path))
                return ContentNode.Parse(name, System.IO.File.ReadAllText(path))[Phrases];
        }
        return null;
    }

    private static ContentPack Parse(string file, string text, ContentNode? phrases, string folder)
    {
        var root = ContentNode.Parse(file, text);
        // The file's own phrases replace the inherited ones as a whole; the two are not merged.
        if (root.Fields.Remove(Phrases, out var own))
            phrases = own;
        if (root.Fields.Remove(Tables, out var tables))
        {
            if (!tables.IsList)
                throw tables.Error("Tables are a list, in [ ].");
            tables.Items.ForEach(new ContentTables(root, folder).Expand);
        }
        if (root.Fields.Remove(Scripts, out var scripts))
            ContentScripts.Expand(scripts, root);
        // Comes last, so that uses of phrases in templates made from scripts are spelt out too.
        // Without phrases, items such as ["!Wait", 12] stay as written.
        if (phrases != null)
            new ContentPhrases(phrases).Expand(root);
        // A section of another kind has no Fields, so without this check its content would
        // silently be missing from Paths.
        foreach (var section in root.Fields.Values)
            if (!section.IsObject)
                throw section.Error("A section lists its things by path, in { }.");
        return new ContentPack(file, root);
    }

    /// <summary>Reads every .json file of a folder and of the folders in it.</summary>
    public static List<ContentPack> ReadFolder(string folder) =>
        [
            .. Directory
                .EnumerateFiles(folder, "*.json", SearchOption.AllDirectories)
                .Order(StringComparer.Ordinal)
                .Select(file => Read(folder, file)),
        ];
}
