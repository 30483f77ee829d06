using System.Text.RegularExpressions;

namespace Vantrel.Adventure;

public static partial class AdventureUtility
{
    public const string NameListPath = Folder + "AdvbinNameList";

    private const string Folder = "Adventure/";
    private const string Ending = ".advbin";

    /// <summary>The names of all scripts, or of those in which a pattern is found.</summary>
    public static string[] FindAdventureData(Regex? regex = null)
    {
        if (ResourceManager.Instance.LoadTextAsset_Txt(NameListPath) is not { Length: > 0 } list) return [];
        return Array.FindAll(list.Split('\n'), name => regex?.IsMatch(name) != false);
    }

    /// <summary>The text of that list for the paths of all content.</summary>
    public static string NameListOf(IEnumerable<string> paths) => string.Join('\n', paths
        .Where(path => path.StartsWith(Folder, StringComparison.Ordinal) && path.EndsWith(Ending, StringComparison.Ordinal))
        .Select(path => path[Folder.Length..^Ending.Length])
        .Order(StringComparer.Ordinal));
}
