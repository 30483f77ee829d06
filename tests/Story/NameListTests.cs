/*
 * Packs a small folder of text assets, offers it to a game through its server, and checks which
 * script names the game then finds. The names can only be asked for once the manifest is ready and
 * loading has ended.
 */
using System.Text.RegularExpressions;
using Vantrel.Adventure;
using Vantrel.Assets;
using Vantrel.Tests.Assets;

namespace Vantrel.Tests.Story;

public sealed class NameListTests
{
    [Fact]
    public void TheGameFindsTheScriptsThatWerePacked()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            // The entries stand in the order Sub, Main, notes, while Main is expected first and
            // notes not at all; this covers both sorting and filtering.
            File.WriteAllText(
                Path.Combine(folder.FullName, "stories.json"),
                """
                {"TextAsset": {
                  "Adventure/Sub_0001_01_01_00_00.advbin": {"text": "a"},
                  "Adventure/Main_0101_01_01_00_00.advbin": {"text": "b"},
                  "Adventure/notes": {"text": "c"}}}
                """
            );
            using var game = new AssetGame("{}", isStarted: false);
            game.Server.Offer(new ContentPacker(folder.FullName, folder.FullName, Assert.Fail));
            game.Bundles.InitializeManifest(null);
            Assert.True(game.RunUntil(() => game.Bundles.IsInitialized && !game.Bundles.IsLoading));
            Assert.Equal(["Main_0101_01_01_00_00", "Sub_0001_01_01_00_00"], AdventureUtility.FindAdventureData());
            // The pattern is anchored at the start, so it is matched against the bare name without
            // its folder.
            Assert.Equal(["Sub_0001_01_01_00_00"], AdventureUtility.FindAdventureData(new Regex("^Sub_")));
        }
        finally
        {
            folder.Delete(true);
        }
    }
}
