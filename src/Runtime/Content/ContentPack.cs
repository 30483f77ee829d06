namespace Vantrel.Runtime;

/// <summary>One content file, read but not yet built. Games may share it.</summary>
public sealed class ContentPack
{
    public const string Templates = "templates";
    public const string Scenes = "scenes";
    private const string Tables = "tables";

    private ContentPack(string file, ContentNode root) => (File, Root) = (file, root);

    public string File { get; }
    internal ContentNode Root { get; }

    /// <summary>The path of everything in the file.</summary>
    public IEnumerable<string> Paths => Root.Fields.Values.SelectMany(things => things.Fields.Keys);

    public static ContentPack Parse(string file, string text)
    {
        var root = ContentNode.Parse(file, text);
        if (root.Fields.Remove(Tables, out var tables))
        {
            if (!tables.IsList) throw tables.Error("Tables are a list, in [ ].");
            foreach (var table in tables.Items) ContentTable.Expand(table, root);
        }
        foreach (var section in root.Fields.Values)
            if (!section.IsObject)
                throw section.Error("A section lists its things by path, in { }.");
        return new ContentPack(file, root);
    }

    /// <summary>Reads every .json file of a folder and of the folders in it.</summary>
    public static List<ContentPack> ReadFolder(string folder) =>
    [
        .. Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal)
            .Select(file => Parse(Path.GetRelativePath(folder, file), System.IO.File.ReadAllText(file))),
    ];
}
