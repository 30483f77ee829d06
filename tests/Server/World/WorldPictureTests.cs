/*
 * Checks the pictures that belong to the rows of the sample world. The first test turns table ids
 * into paths by way of AssetKind, looks these up in sPictures, and then compares what the icons
 * are made of. The second reads the rarity of each film from its small picture. FileFor serves
 * only the failure message, where it suggests the file a missing path belongs in.
 */
using Vantrel.Assets;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

/// <summary>Nothing in the world falls back to a placeholder, and what its pictures say of it is true.</summary>
public class WorldPictureTests
{
    private static readonly World sWorld = SampleWorld.Tables;
    /// <summary>
    /// Must stand above sPictures, which is built from it. A path that occurs in two files makes
    /// ToDictionary throw there, so each picture can be defined only once.
    /// </summary>
    private static readonly List<ContentPack> sFiles = ContentPack.ReadFolder(SampleWorld.ContentFolder);

    /// <summary>What each picture is made of, by its path.</summary>
    private static readonly Dictionary<string, ContentNode> sPictures = sFiles
        .SelectMany(file => file.Root["SymbolSprite"]?.Fields ?? [])
        .ToDictionary();

    [Fact]
    public void EveryRowHasItsPicturesAndNoTwoLookTheSame()
    {
        var dolls = Ids<Doll>(row => row.Id);
        var films = Ids<Film>(row => row.Id);
        // These must exist and also differ from one another, whereas the pictures in others only
        // have to exist.
        string[] icons =
        [
            .. sWorld.All<Goods>().Select(row => ResourceManager_Vantrel.KindOf(row.Kind)!.Of(row.Id)),
            .. Paths(dolls, AssetKind.DollIcon, AssetKind.AwakeDollIcon, AssetKind.StarIcon, AssetKind.PersonIcon),
            .. Paths([.. films, 9998, 9999], AssetKind.FilmSmall),
            .. Paths(Ids<Clothes>(row => row.Id), AssetKind.EquipIcon),
            .. Paths(Ids<Hair>(row => row.Id), AssetKind.AvatarHead),
            .. Paths(Ids<Face>(row => row.Id), AssetKind.AvatarFace),
            .. Paths(Ids<Voice>(row => row.Id), AssetKind.AvatarVoice),
            .. Paths(
                [.. Ids<FilmSkill>(row => row.Id), .. Ids<Burst>(row => row.Id), .. Ids<Passive>(row => row.Id)],
                AssetKind.PassiveSkill
            ),
            .. Paths(Ids<Tactics>(row => row.Id), AssetKind.Tactics),
            .. Paths(Ids<ResidentClub>(row => row.Emblem), AssetKind.TeamEmblem),
        ];
        string[] others =
        [
            .. Paths(
                dolls,
                AssetKind.DriveIconAsync,
                AssetKind.DollCardIllustName,
                AssetKind.DollSkill,
                AssetKind.DollSkillCutin
            ),
            .. Paths(dolls, AssetKind.Tribute),
            .. Paths(Ids<Enemy>(row => row.Master / 100), AssetKind.DriveIcon),
            .. Paths(films, AssetKind.FilmBig),
            .. sWorld.All<StampSet>().SelectMany(set => set.Codes.Select((_, image) => $"Stamp/stamp_{set.Id:D2}_{image:D2}")),
            .. Paths([.. Vantrel.Records.StampId.Gestures], AssetKind.PictureMotion),
            .. Paths([.. sWorld.All<Doll>().SelectMany(row => Enumerable.Range(row.Grade * 10, 3)).Distinct()], AssetKind.Rarity),
            .. Paths([.. Enumerable.Range(1, sWorld.All<Quality>().Count)], AssetKind.Quality),
            .. Enum.GetNames<PartColour>().Select(colour => AssetKind.AvatarColor.Of(colour)),
        ];

        // This comes before the checks below because they index sPictures directly and would throw
        // at the first missing path instead of listing them all.
        string[] missing = [.. icons.Concat(others).Except(sPictures.Keys).Select(path => $"{FileFor(path)} lacks {path}.")];
        Assert.True(missing is [], string.Join('\n', missing));
        // A cache takes these as they are.
        Assert.DoesNotContain(icons, path => sPictures[path]["size"] != null);
        // Icons are compared by their texts alone, joined into one string, so a difference in
        // anything else does not tell two apart. A path listed twice in icons fails as well.
        Assert.Distinct(icons.Select(path => string.Join(' ', sPictures[path].Texts().Select(text => text.Text))));

        // Distinct matters where rows share a number, as clubs may share an emblem: a repeated
        // path would look like two equal icons.
        static int[] Ids<T>(Func<T, int> id)
            where T : class => [.. sWorld.All<T>().Select(id).Distinct()];
        // Pairs every kind with every id, so 2 kinds and 3 ids give 6 paths.
        static IEnumerable<string> Paths(int[] ids, params AssetKind[] kinds) =>
            kinds.SelectMany(kind => ids.Select(id => kind.Of(id, 0)));
    }

    [Fact]
    public void PicturesTellTheRaritiesOfFilms()
    {
        foreach (var film in sWorld.All<Film>())
            Says(AssetKind.FilmSmall.Of(film.Id), $"rarity={film.Rarity}");

        // The word has to equal one whole text of the picture; being part of a longer one is not
        // enough.
        static void Says(string path, string word) => Assert.Contains(word, sPictures[path].Texts().Select(text => text.Text));
    }

    /// <summary>The file with the most pictures of the same kind.</summary>
    private static string FileFor(string path)
    {
        // Takes the path up to its first digit, so Stamp/stamp_01_02 becomes Stamp/stamp_. If no
        // file has such a picture, all counts are 0 and MaxBy settles on the first file.
        string kind = string.Concat(path.TakeWhile(letter => !char.IsDigit(letter)));
        return $"content/{sFiles.MaxBy(file => file.Paths.Count(other => other.StartsWith(kind, StringComparison.Ordinal)))!.File}";
    }
}
