using System.Text.Json;

namespace Vantrel.Runtime;

/// <summary>
/// The short way to write the template of a cut-scene script: its name, and its commands or the name of one that it equals.
/// </summary>
internal static class ContentScripts
{
    private const string Folder = "CutSceneScript/";

    private static readonly ContentNode sOwn = ContentNode.Parse(
        "scripts",
        """{"comps": [{"t": "Script", "commands": "$script"}]}"""
    );
    private static readonly ContentNode sBorrowed = ContentNode.Parse("scripts", $$"""{"use": "{{Folder}}$script"}""");

    public static void Expand(ContentNode scripts, ContentNode root)
    {
        if (!scripts.IsObject)
            throw scripts.Error("A section lists its things by path, in { }.");
        if (!root.Fields.TryGetValue(ContentPack.Templates, out var templates))
        {
            templates = scripts.Like(JsonTokenType.StartObject, "");
            root.Fields[ContentPack.Templates] = templates;
        }
        foreach (var (name, script) in scripts.Fields)
            if (
                !templates.Fields.TryAdd(
                    Folder + name,
                    ContentTables.Fill(script.IsText ? sBorrowed : sOwn, [("script", script)])
                )
            )
                throw script.Error($"The script '{name}' exists already.");
    }
}
