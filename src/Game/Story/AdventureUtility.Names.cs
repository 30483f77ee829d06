using System.Text.RegularExpressions;
using Vantrel.Assets;
using Vantrel.Records;

namespace Vantrel.Adventure;

public static partial class AdventureUtility
{
    public const string NameListPath = Folder + "AdvbinNameList";

    private const string Folder = "Adventure/";
    private const string Ending = ".advbin";

    /// <summary>The sequences from 01 to 09 come after those of the waves.</summary>
    [GeneratedRegex(@"(?<=^[^_]+(_\d+){3})_0(?=[1-9]_\d+$)")]
    private static partial Regex AfterTheResult { get; }

    /// <summary>The names of all scripts, or of those in which a pattern is found.</summary>
    public static string[] FindAdventureData(Regex? regex = null)
    {
        if (ResourceManager.Instance.LoadTextAsset_Txt(NameListPath) is not { Length: > 0 } list)
            return [];
        return Array.FindAll(list.Split('\n'), name => regex?.IsMatch(name) != false);
    }

    /// <summary>The text of that list for the paths of all content, in playing order.</summary>
    public static string NameListOf(IEnumerable<string> paths)
    {
        var names = paths
            .Where(path => path.StartsWith(Folder, StringComparison.Ordinal) && path.EndsWith(Ending, StringComparison.Ordinal))
            .Select(path => path[Folder.Length..^Ending.Length])
            .OrderBy(name => AfterTheResult.Replace(name, "_~"), StringComparer.Ordinal);
        return string.Join('\n', names);
    }

    public static bool HasStory(StoryId storyId) => ScriptsOf(storyId).Length > 0;

    /// <summary>What a quest's story is about, from before its battle to after it.</summary>
    public static string SummaryOf(StoryId storyId)
    {
        var scripts = ScriptsOf(storyId).Select(name => AdventureScript.Open(ResourceManager.Instance.LoadAdventureData(name)));
        return string.Join('\n', scripts.Select(script => script.Summary));
    }

    public static string PathOf(string advName) => Folder + advName + Ending;

    private static string[] ScriptsOf(StoryId storyId) => FindAdventureData(new Regex($"^{storyId}_"));
}
