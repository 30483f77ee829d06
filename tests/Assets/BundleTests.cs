/*
 * Checks the life of asset bundles: fetching with all needs, sharing between holders, giving back,
 * sweeping, and recovery from damaged or missing data. Most tests start an AssetGame on a small
 * content, ask its bundle manager for bundles and step frames, while the ContentServer holds back,
 * spoils or records the answers. A started game already has bundles of its own, so counts are
 * compared with the number noted before the test loads anything. The rest call the manifest, the
 * packer or the disk cache directly, without a game.
 */
using System.Text;
using GameEngine.Resource;

namespace Vantrel.Tests.Assets;

public class BundleTests
{
    private const string Doll = "characters/doll/dol_1001.assetbundle";
    private const string Hair = "hair/bob.assetbundle";

    /// <summary>
    /// Dol_1001 needs Tail and Bob, and Tail needs Bob too, so loading it takes three bundles, with
    /// Bob reached by two ways. Dol_1002 needs Bob as well, which makes Bob the bundle that two
    /// dolls share.
    /// </summary>
    private const string Content = """
        {"templates": {
          "Hair/Bob": {"name": "Bob"},
          "Hair/Tail": {"use": "Hair/Bob"},
          "Characters/Doll/Dol_1001": {"kids": [{"use": "Hair/Tail"}, {"use": "Hair/Bob"}]},
          "Characters/Doll/Dol_1002": {"use": "Hair/Bob"}}}
        """;

    /// <summary>
    /// Returns the list at once, and the callback fills it as frames pass, so a test can look at it
    /// before and after a step. A failed load passes no bundle, which leaves the name empty: its
    /// text is " CommError", with a leading space.
    /// </summary>
    private static List<string> Load(string bundle)
    {
        var answers = new List<string>();
        GameManager.Instance.StartRoutine(
            AssetBundleManager.Instance.LoadAssetBundleRecursivelyAsync(
                bundle,
                (loaded, error) => answers.Add($"{loaded?.Name} {error}")
            )
        );
        return answers;
    }

    [Fact]
    public void ABundleComesWithAllThatItNeedsAndOnlyOnce()
    {
        using var game = new AssetGame(Content);
        game.Server.IsSlow = true;
        var first = Load(Doll);
        var second = Load(Doll);
        game.Step(3);
        Assert.Equal([], first);
        // Two loads make three requests, not six, and needs are asked for before what needs them.
        Assert.Equal([Hair, "hair/tail.assetbundle", Doll], game.Server.Requests);
        game.Server.Release();
        game.Step(2);
        Assert.Equal([$"{Doll} NoError"], first);
        Assert.Equal([$"{Doll} NoError"], second);
        // With the bundle in memory, the answer is there before the routine has to wait for a
        // frame.
        Assert.Equal([$"{Doll} NoError"], Load(Doll));
        Assert.Equal(3, game.Server.Requests.Count);
    }

    [Fact]
    public void ALoadThatIsGivenUpHoldsNothing()
    {
        using var game = new AssetGame(Content);
        int others = game.Bundles.LoadedCount;
        game.Server.IsSlow = true;
        var load = GameManager.Instance.StartRoutine(game.Bundles.LoadAssetBundleRecursivelyAsync(Doll, null));
        game.Step();
        // Stopped while its requests are still held back, so the answers arrive when nobody waits
        // for them. The sweep must then find no holder left over and bring the count back to where
        // it began.
        load.Stop();
        game.Server.Release();
        game.Bundles.UnloadUnusedAssetBundle(false);
        Assert.Equal((others, false), (game.Bundles.LoadedCount, game.Bundles.IsLoading));
    }

    /// <summary>
    /// Both dolls together load four bundles: two dolls, Tail and Bob. Giving back Dol_1001 frees
    /// itself and Tail at the sweep, but Bob still has Dol_1002 as its holder.
    /// </summary>
    [Fact]
    public void ABundleStaysUntilEveryHolderHasGivenItBack()
    {
        using var game = new AssetGame(Content);
        int others = game.Bundles.LoadedCount;
        Assert.NotNull(game.Bundles.LoadAssetBundleRecursively(Doll));
        Assert.NotNull(game.Bundles.LoadAssetBundleRecursively("characters/doll/dol_1002.assetbundle"));
        game.Bundles.UnloadAssetBundleRecursively(Doll);
        game.Bundles.UnloadUnusedAssetBundle(false);
        Assert.Equal(others + 2, game.Bundles.LoadedCount); // The hair is needed twice, and one of the two is left.
        // Immediate spares the sweep but not the wait: the bundles are still there after two
        // frames and gone after five.
        game.Bundles.UnloadAssetBundleRecursively("characters/doll/dol_1002.assetbundle", immediate: true);
        game.Step(2);
        Assert.Equal(others + 2, game.Bundles.LoadedCount);
        game.Step(3);
        Assert.Equal(others, game.Bundles.LoadedCount);
    }

    [Fact]
    public void AProtectedBundleSurvivesWithoutHolders()
    {
        using var game = new AssetGame(Content);
        int others = game.Bundles.LoadedCount;
        game.Bundles.LoadAssetBundleRecursively(Hair);
        // Protection is counted like holders are. Added twice and removed once, it still keeps the
        // bundle through the first sweep, and the second removal lets it go.
        game.Bundles.AddIgnoreUnloadList(Hair);
        game.Bundles.AddIgnoreUnloadList(Hair);
        game.Bundles.UnloadAssetBundleRecursively(Hair);
        game.Bundles.RemoveIgnoreUnloadList(Hair);
        game.Bundles.UnloadUnusedAssetBundle(false);
        Assert.Equal(others + 1, game.Bundles.LoadedCount);
        game.Bundles.RemoveIgnoreUnloadList(Hair);
        game.Bundles.UnloadUnusedAssetBundle(false);
        Assert.Equal(others, game.Bundles.LoadedCount);
    }

    [Fact]
    public void ASweepTakesItsTimeAndLoadsWaitForIt()
    {
        string many = string.Join(',', Enumerable.Range(0, 70).Select(i => $"\"Thing/T{i}\": {{}}"));
        using var game = new AssetGame($"{{\"templates\": {{{many}}}}}");
        int others = game.Bundles.LoadedCount;
        for (int i = 0; i < 70; i++)
        {
            game.Bundles.LoadAssetBundleRecursively($"thing/t{i}.assetbundle");
            // Giving a bundle back does not unload it, so 70 bundles without holders pile up for
            // the sweep.
            game.Bundles.UnloadAssetBundleRecursively($"thing/t{i}.assetbundle");
        }
        // The first 30 go as soon as the routine starts, which leaves 40, and the next frame
        // leaves 10. The load of t0 stays unanswered until the sweep is over, though the server
        // answers at once, and t0 is the one bundle left at the end.
        GameManager.Instance.StartRoutine(game.Bundles.UnloadUnusedAssetBundleAsync(false, 30));
        var answer = Load("thing/t0.assetbundle");
        Assert.Equal((others + 40, 0), (game.Bundles.LoadedCount, answer.Count));
        game.Step();
        Assert.Equal((others + 10, 0), (game.Bundles.LoadedCount, answer.Count));
        game.Step(2);
        Assert.Equal((others + 1, 1), (game.Bundles.LoadedCount, answer.Count));
    }

    [Theory]
    [InlineData("cut short", "StorageError")]
    [InlineData("other bytes", "StorageError")]
    [InlineData("broken", "CommError")]
    public void ADamagedBundleIsReportedToAllWhoWaitAndFetchedAgain(string fault, string error)
    {
        using var game = new AssetGame(Content);
        int others = game.Bundles.LoadedCount;
        // Spoils Hair alone, yet the loads of the doll must fail, since they need it. Half an
        // archive or a wrong one counts as a storage error, and null breaks the connection.
        game.Server.Fault = (name, data) =>
            name != Hair
                ? data
                : fault switch
                {
                    "cut short" => data[..(data.Length / 2)],
                    "other bytes" => BundlePacker.Archive("x", [1, 2, 3]),
                    _ => null,
                };
        // Held back so that the second load joins while the first still waits. Both get the error,
        // but the log has one line.
        game.Server.IsSlow = true;
        var first = Load(Doll);
        var second = Load(Doll);
        game.Server.Release();
        game.Step(2);
        Assert.Equal([$" {error}", $" {error}"], [.. first, .. second]);
        Assert.Contains("hair/bob", Assert.Single(game.Log));
        game.Server.IsSlow = false;
        game.Server.Fault = (_, data) => data;
        var third = Load(Doll);
        game.Step(2);
        Assert.Equal([$"{Doll} NoError"], third);
        // Giving back once is enough to reach the old count, which shows that the two failed loads
        // left no holds behind.
        game.Bundles.UnloadAssetBundleRecursively(Doll);
        game.Bundles.UnloadUnusedAssetBundle(false);
        Assert.Equal(others, game.Bundles.LoadedCount);
    }

    /// <summary>
    /// The rows hold, in turn: no list, no entry, a hash that is a path, a name that climbs out of
    /// its folder, a null need, a negative size and the largest long. Assert.Throws takes the exact
    /// type, so a NullReferenceException from the parser would fail the test.
    /// </summary>
    [Theory]
    [InlineData("null")]
    [InlineData("""{"a": null}""")]
    [InlineData("""{"a": {"Hash": "../../../../etc/00000000000000", "Size": 1, "Needs": []}}""")]
    [InlineData("""{"../a": {"Hash": "00000000000000000000000000000000", "Size": 1, "Needs": []}}""")]
    [InlineData("""{"a": {"Hash": "00000000000000000000000000000000", "Size": 1, "Needs": [null]}}""")]
    [InlineData("""{"a": {"Hash": "00000000000000000000000000000000", "Size": -1, "Needs": []}}""")]
    [InlineData("""{"a": {"Hash": "00000000000000000000000000000000", "Size": 9223372036854775807, "Needs": []}}""")]
    public void AListWithImpossibleEntriesIsRefused(string list) =>
        Assert.Throws<InvalidDataException>(() => BundleManifest.Parse(Encoding.UTF8.GetBytes(list)));

    [Fact]
    public void AChainOfNeedsMayBeOfAnyLength()
    {
        const int length = 100_000;
        // Each bundle needs the next and the last needs the first, so the chain is also a ring. A
        // walk that recursed per link could run out of stack here. The deepest need comes first,
        // 99999, then down to 1, and the start itself is left out.
        var chain = Enumerable.Range(0, length).ToDictionary(i => $"{i}", i => new BundleInfo("", 1, [$"{(i + 1) % length}"]));
        var needs = new BundleManifest(chain).AllNeeds("0");
        Assert.Equal((length - 1, $"{length - 1}", "1"), (needs.Count, needs[0], needs[^1]));
    }

    [Fact]
    public void WhatWasFetchedOnceIsTakenFromTheDiskUnlessItIsDamagedThere()
    {
        var files = new MemoryFiles();
        using (var game = new AssetGame(Content, files: files))
            Assert.NotNull(game.Bundles.LoadAssetBundleRecursively(Hair));
        using (var game = new AssetGame(Content, files: files))
        {
            Assert.NotNull(game.Bundles.LoadAssetBundleRecursively(Hair));
            Assert.Empty(game.Server.Requests);
        }
        // Overwrites all that was cached, so the bytes no longer fit the manifest and Hair must be
        // fetched again. AssetGame clears the requests made during its start, which is why Hair is
        // the only one counted.
        foreach (string path in files.List("/data/bundles"))
            files.Write(path, [1, 2, 3]);
        using (var game = new AssetGame(Content, files: files))
        {
            Assert.NotNull(game.Bundles.LoadAssetBundleRecursively(Hair));
            Assert.Equal([Hair], game.Server.Requests);
        }
    }

    [Fact]
    public void AMissingListIsAskedForAgainAndTheCallerHearsOfItOnce()
    {
        // Left unstarted because the constructor would otherwise wait for the list itself.
        using var game = new AssetGame(Content, isStarted: false);
        game.Server.Fault = (_, _) => null;
        int answers = 0;
        game.Bundles.InitializeManifest(() => answers++);
        game.Step(5);
        Assert.Equal((0, false), (answers, game.Bundles.IsInitialized));
        Assert.Equal([" CommError"], Load(Hair));
        // The server has to work again before the button is pressed, or the retry would fail like
        // the first attempt.
        game.Server.Fault = (_, data) => data;
        ErrorWindow.Retry(game);
        Assert.True(game.RunUntil(() => answers > 0));
        Assert.True(game.Bundles.IsInitialized);
    }

    [Fact]
    public void EqualContentGivesEqualBytes()
    {
        byte[] first = Pack(Content);
        // Doubling the line breaks changes the text but not its meaning. The quotes around "Bob"
        // below limit the other change to the name, since in "Hair/Bob" no quote stands before
        // Bob.
        byte[] second = Pack(Content.Replace("\n", "\n\n"));
        Assert.Equal(first, second);
        Assert.NotEqual(first, Pack(Content.Replace("\"Bob\"", "\"Bab\"")));
    }

    /// <summary>
    /// Joins the archives in the order the packer gives them and adds the manifest, so a difference
    /// in order shows up as well as one in content.
    /// </summary>
    private static byte[] Pack(string json)
    {
        var packer = new BundlePacker(Vantrel.Assets.ContentPacker.BundleOf);
        packer.Add(ContentPack.Parse("test.json", json));
        var (archives, manifest) = packer.Pack();
        return [.. archives.Values.SelectMany(bytes => bytes), .. manifest.Write()];
    }

    [Fact]
    public void TheSameBytesMayArriveSeveralTimesAtOnce()
    {
        string folder = Directory.CreateTempSubdirectory("vantrel").FullName;
        try
        {
            var cache = new BundleCache(new DiskFiles(), folder);
            byte[] data = new byte[100_000];
            Parallel.For(0, 30, _ => cache.Store(ContentHash.Of(data), data));
            Assert.Equal(data, cache.Read(ContentHash.Of(data)));
            // One file must remain: thirty writers of the same hash may leave neither copies nor
            // half-written files beside it.
            Assert.Single(Directory.GetFiles(folder));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
