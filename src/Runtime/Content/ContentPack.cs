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

    private ContentPack(string file, ContentNode root) => (File, Root) = (file, root);

    public string File { get; }
    internal ContentNode Root { get; }

    /// <summary>The path of everything in the file.</summary>
    public IEnumerable<string> Paths => Root.Fields.Values.SelectMany(things => things.Fields.Keys);

    public static ContentPack Parse(string file, string text) => Parse(file, text, null);

    /// <summary>Reads a file below a folder. It may use the phrases of the phrases.json beside it.</summary>
    public static ContentPack Read(string folder, string path)
    {
        string beside = Path.Combine(Path.GetDirectoryName(path)!, PhrasesFile);
        var phrases = System.IO.File.Exists(beside)
            ? ContentNode.Parse(Path.GetRelativePath(folder, beside), System.IO.File.ReadAllText(beside))[Phrases]
            : null;
        return Parse(Path.GetRelativePath(folder, path), System.IO.File.ReadAllText(path), phrases);
    }

    private static ContentPack Parse(string file, string text, ContentNode? phrases)
    {
        var root = ContentNode.Parse(file, text);
        if (root.Fields.Remove(Phrases, out var own))
            phrases = own;
        if (root.Fields.Remove(Tables, out var tables))
        {
            if (!tables.IsList)
                throw tables.Error("Tables are a list, in [ ].");
            foreach (var table in tables.Items)
                ContentTable.Expand(table, root);
        }
        if (root.Fields.Remove(Scripts, out var scripts))
            ContentScripts.Expand(scripts, root);
        if (phrases != null)
            new ContentPhrases(phrases).Expand(root);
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
