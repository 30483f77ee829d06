/*
 * Runs the content that is copied beside the test binaries through the real library, to catch data
 * mistakes that small samples can't show. Read gives every test a fresh library filled from the
 * content folder and the game's assembly. The tests then build everything, look up placeholders
 * and compare descriptions with the assets they name.
 */
using System.Reflection;
using Vantrel.Assets;

namespace Vantrel.Tests.Runtime;

public class RealContentTests
{
    [Fact]
    public void EverythingInTheContentFolderCanBeBuilt()
    {
        var problems = new List<string>();
        using var game = new TestGame(new Platform { ReadClips = Platform.ReadClipFile, LogOutput = problems.Add });
        var library = Read();
        // An empty library would build without a single problem, so this guards against passing
        // when no content was found.
        Assert.NotEmpty(library.Paths);
        library.BuildAll();
        Assert.Empty(problems);
    }

    [Fact]
    public void EveryKindOfPictureHasItsPlaceholder()
    {
        using var game = new TestGame(new Platform { ReadClips = Platform.ReadClipFile });
        var library = Read();
        // Reads the kinds by reflection, so a newly added one is checked without touching the
        // test. Every public static field must hold an AssetKind, or the cast fails.
        var paths = typeof(AssetKind)
            .GetFields(BindingFlags.Static | BindingFlags.Public)
            .Select(field => ((AssetKind)field.GetValue(null)!).Placeholder);
        Assert.DoesNotContain(paths, path => library.Find<Sprite>(path) == null && library.Find<Texture>(path) == null);
    }

    [Fact]
    public void DescriptionsAndTheEffectCatalogueNameWhatExists()
    {
        using var game = new TestGame();
        var library = Read();
        foreach (string path in library.Paths.Where(path => path.EndsWith("_PreloadDesc")))
        {
            foreach (var data in library.Find<AnimatorPreloadDescData>(path)?.animatorDataList ?? [])
                Assert.NotNull(library.Find<AnimatorController>(data.animatorPath));
            // If the path holds no doll description the count is null, the comparison is false and
            // the loop is skipped. A count of 2 asks for templates ending in 00 and 01.
            for (int weapon = 0; weapon < library.Find<DollPreloadDescData>(path)?.weaponCount; weapon++)
                Assert.True(
                    library.IsTemplate(path.Replace("Dol_", "Wep_bur_").Replace("PreloadDesc", $"{weapon:D2}")),
                    $"Assets/Figures/Doll/burst-weapons.json lacks weapon {weapon} of {path}."
                );
        }
        var pictures = library.Paths.Where(path =>
            path.StartsWith("Effects/") && !library.IsTemplate(path) && library.Find<Texture>(path) != null
        );
        var listed = library.Find<EffectCatalogue>(EffectAssetConfig.EffectCataloguePath)!.TexturePathList;
        // Sorting both sides makes this a check in both directions: a picture missing from the
        // catalogue fails, and so does an entry without a picture.
        Assert.Equal(pictures.Order(), listed.Select(name => "Effects/" + name).Order());
    }

    private static ContentLibrary Read()
    {
        var library = new ContentLibrary(typeof(Vantrel.Engine.GameManager).Assembly);
        library.Add(ContentPack.ReadFolder(Path.Combine(AppContext.BaseDirectory, "content")));
        return library;
    }
}
