using System.Text.RegularExpressions;
using Vantrel.Battle.Quest;

namespace Vantrel.DevTools;

/// <summary>
/// What the battle viewer and the gallery offer. The names of the bundles tell what there is, so nothing is loaded.
/// </summary>
public static class ViewerOffers
{
    private const string DollModelDirectory = "Characters/Doll";
    private const string EnemyModelDirectory = "Characters/Enemy";
    private const string AvatarModelDirectory = "Characters/Avatar";

    /// <summary>The persons of the story keep their icons among the enemies.</summary>
    private const int FirstPerson = 5000;

    /// <summary>He has a doll's shape, and fights for nobody but himself.</summary>
    private const string MaskedLeader = "1999";

    // The last three digits with which a bundle holds a skill's blow and no model.
    private const int FirstBlow = 70;
    private const int LastBlow = 99;

    /// <summary>From this number on, the pictures of films are those of empty slots.</summary>
    private const int FirstVacancy = 9998;

    /// <summary>In the order of their values.</summary>
    public static readonly string[] DollTypeArray = ["Normal", "Guest", "FD", "NPC"];
    public static readonly string[] EnemyTypeArray = Enum.GetNames<QuestBattleManager.EEnemyType>()[..^1];

    /// <summary>As the battle's scene lists them.</summary>
    public static readonly string[] CameraPatterns = ["0 Two rows", "1 Crescent", "2 Around one", "3 Pair", "4 Large pair"];

    private static readonly string[] sStaticFieldNameArray =
    [
        .. FieldNames(1001, 1054),
        .. FieldNames(2001, 2007),
        .. FieldNames(3001, 3005),
        .. FieldNames(3501, 3501),
    ];

    public static List<string> FieldList =>
        [
            .. sStaticFieldNameArray.Where(name =>
                AssetBundleManager.Instance.BundleNames.Contains(
                    AssetBundleManager.ConvertSceneFileNameToAssetBundleScenePath(name)
                )
            ),
        ];

    public static List<string> DollModelList =>
        Ids(DollModelDirectory, "Dol_*").FindAll(id => HasModel(id) && id != MaskedLeader);
    public static List<string> EnemyIdList =>
        Ids(EnemyModelDirectory, "Ene_*").FindAll(id => HasModel(id) && int.Parse(id) < FirstPerson);

    public static List<int> Dolls => DollModelList.ConvertAll(int.Parse);

    public static List<int> Films => Ids("Film", "fil_*").ConvertAll(int.Parse).FindAll(id => id is > 0 and < FirstVacancy);

    /// <param name="place">1 to 5: hair, face, top, bottom, accessory.</param>
    public static List<string> AvatarPartList(int place) => Ids(AvatarModelDirectory, $"Ava_{place}*");

    /// <summary>The bundles of a folder, without their ending, in whose name a pattern is found; * stands for anything.</summary>
    public static IEnumerable<string> FindFileNames(string directory, string pattern)
    {
        var wanted = new Regex(Regex.Escape(pattern).Replace(@"\*", ".*"), RegexOptions.IgnoreCase);
        return AssetBundleManager
            .Instance.BundleNames.Where(path => path.StartsWith(directory + "/", StringComparison.OrdinalIgnoreCase))
            .Select(path => Path.GetFileNameWithoutExtension(path))
            .Where(name => wanted.IsMatch(name))
            .Order(StringComparer.Ordinal);
    }

    private static bool HasModel(string id) => int.Parse(id) % 1000 is < FirstBlow or > LastBlow;

    private static List<string> Ids(string directory, string pattern) =>
        [
            .. FindFileNames(directory, pattern)
                .Select(name => name[(name.IndexOf('_') + 1)..])
                .Where(id => int.TryParse(id, out _)),
        ];

    private static IEnumerable<string> FieldNames(int first, int last) =>
        Enumerable.Range(first, last - first + 1).Select(number => $"Fie_{number}");
}
