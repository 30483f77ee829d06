/*
 * Walks through the game's downloads while lists are malformed, files fail, the connection stalls,
 * the disk is full or an answer is late. Most walks begin at the title, where AskForAll opens the
 * question about downloading everything; the green button then starts the download. The fault has
 * to be arranged before the request it should hit. Each walk then checks what the player is told
 * and that the way on still works.
 */
using System.Globalization;
using Vantrel.Download;
using Vantrel.Net;

namespace Vantrel.Tests.Startup;

/// <summary>Downloads that are slow, or that something befalls.</summary>
public sealed class DownloadWalks
{
    private const string Trouble = "通信に失敗しました";
    private const string Sound = "Music/021.awb";
    private const string Bundle = "characters/doll/dol_1050.assetbundle";
    private const string Sounds = AssetBundleDownloader.DL_LIST_MAIN_CRI;
    private const string Bundles = AssetBundleDownloader.DL_LIST_MAIN_AB;

    /// <summary>
    /// The lists are no JSON, null, arrays of unequal length, or paths that lead out of the folder.
    /// Each must end in the same message, and the retry then gets the server's real list and can
    /// name a size.
    /// </summary>
    [Theory]
    [InlineData(Bundles, "<html>")]
    [InlineData(Bundles, """{"Names": ["a", "b"], "Crcs": [0], "Hashes": ["0"], "Sizes": [1]}""")]
    [InlineData(Sounds, "null")]
    [InlineData(Sounds, """{"AssetPaths": ["a", "b"], "Sizes": [1]}""")]
    [InlineData(Sounds, """{"AssetPaths": ["Music/../../save"], "Sizes": [1]}""")]
    [InlineData(Sounds, """{"AssetPaths": ["/etc/passwd"], "Sizes": [1]}""")]
    public void AListThatCannotBeTrustedIsAskedForAgain(string list, string text)
    {
        using var player = Player.AtTheTitle();
        player.ReplaceAnswer(list, text);
        AskForAll(player);
        player.Sees(Trouble);
        player.Tap("リトライ");
        Assert.Contains("MB", player.Reads("txtMain"), StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>
    /// Each pass of the loop spoils one answer for the file, so the game's three attempts fail and
    /// the request after the retry succeeds.
    /// </summary>
    [Theory]
    [InlineData(Bundle, null), InlineData(Bundle, "damaged"), InlineData(Sound, null), InlineData(Sound, "too short")]
    public void AFileThatFailsThreeTimesIsToldAndTheRestIsNotFetchedAgain(string file, string? body)
    {
        using var player = Player.AtTheTitle();
        for (int attempt = 0; attempt < 3; attempt++)
            if (body == null)
                player.LoseAnswer(file);
            else
                player.ReplaceAnswer(file, body);
        AskForAll(player);
        player.Tap("mcGreenBtn");
        player.Sees(Trouble);
        // No partly written file may remain, and a sound that came too short must not lie under
        // its final name, where it would pass for complete.
        Assert.DoesNotContain(player.Files.List("/"), path => path.EndsWith(".part") || file == Sound && path.EndsWith(Sound));
        player.Tap("リトライ");
        player.Sees("はじめる");
        Assert.Equal(0, player.MissingBytes());
        // Counts the background requests by path. Only the spoiled file may have been asked for
        // more than once; another path here would mean that finished files were fetched again.
        var again = player.Fetched.Where(got => !got.IsAwaited).CountBy(got => got.Path).Where(got => got.Value > 1);
        Assert.EndsWith(file, Assert.Single(again).Key);
    }

    [Fact]
    public void AStalledDownloadShowsTipsAndThenAsksForARetry()
    {
        using var player = Player.AtTheTitle();
        player.StallDownloads();
        AskForAll(player);
        player.Tap("mcGreenBtn");
        var tips = player.Finds<TipsScrollWidget>();
        HashSet<float> rests = [];
        for (int page = 0; page < 6; page++)
        {
            player.Idles(page == 0 ? 2 : 4);
            player.Picture("tip", atOnce: true);
            // The tips go round in fours, so the offset is taken modulo 4 * 528: a fifth page at
            // 2112 counts as 0 again. Six looks must give just four resting places; one caught in
            // mid-scroll would add another value and fail.
            rests.Add(tips.ScrollPosition_ScrollDirection % (4 * 528));
        }
        Assert.Equal([0, 528, 1056, 1584], rests.Order());
        player.Sees(Trouble, within: 200);
        // The connection has to work again before the retry, which would otherwise stall like the
        // first try.
        player.MendConnection();
        player.Tap("リトライ");
        player.Tap("はじめる");
        player.Reaches("SceneLogo");
        player.Idles(10);
    }

    [Theory]
    [InlineData("/cri/"), InlineData("/bundles/")]
    public void AFullDiskIsToldAndLeadsToTheLogo(string folder)
    {
        using var player = Player.AtTheTitle();
        AskForAll(player);
        // Waits until the question is there before the disk fills up, so that the failure hits the
        // download and not the steps before it.
        player.Sees("mcGreenBtn");
        player.Provokes("is not kept");
        player.Files.Before = (work, path) =>
        {
            // Only writes below the given folder fail, so sounds and bundles are tried separately
            // and other files can still be saved.
            if (work.Equals("write", StringComparison.OrdinalIgnoreCase) && path.Contains(folder))
                throw new IOException("No space left on device");
        };
        player.Tap("mcGreenBtn");
        player.Sees("端末の容量が足りず");
        // The disk has room again before the game returns to the logo, since it must then get into
        // the menu.
        player.Files.Before = (_, _) => { };
        player.Tap("mcEnterBtn");
        player.Reaches("SceneLogo");
        player.GoIn();
        player.Reaches("MenuMain");
    }

    /// <summary>
    /// First the opening movie's file is held back, then a sound near the end of the prologue. The
    /// gauge may show at most half of the missing megabytes, hence 2e6.
    /// </summary>
    [Fact]
    public void ADownloadThatOutlastsItsMovieIsWaitedFor()
    {
        using var player = Player.Start("new");
        var newcomer = new Newcomer(player);
        player.DelayAnswer(25, "Movie/Opening.usm");
        newcomer.PlaysUntil(() => new Sight().Showing("txtDL01").Any());
        // The gauge counts what is fetched now, and not all that the question before it has named.
        Assert.InRange(double.Parse(player.Reads("txtDL01"), CultureInfo.InvariantCulture), 0.1, player.MissingBytes() / 2e6);
        newcomer.PlaysUntil(() => new Sight().Showing("mcDLbarBlue").Any());
        // A question about the size must not disturb the download that runs.
        Assert.NotEqual(0, player.MissingBytes());
        player.Picture("popup");
        newcomer.PlaysTo(10);
        Assert.Equal("", AssetBundleVersionUtility.CachedAssetVersion);

        // Jumps to step 90 on the server. The game learns of it through the restart, and with one
        // sound delayed it must stop at the download scene instead of going on to the story.
        player.Server.With(account => account.Player.Progress = 90);
        player.DelayAnswer(40, "Music/020.awb");
        player.KillAndRestart();
        player.Sees("スキップ");
        player.Picture("gauge", atOnce: true);
        player.Reaches(DownloadScene.SceneName);
        player.Tap("はじめる");
        player.ReadsOnTo("この国では");
        // The step moves to 100 and the version is noted as 1 once the delayed download has been
        // waited for.
        Assert.Equal((100, "1"), (newcomer.Progress, AssetBundleVersionUtility.CachedAssetVersion));
    }

    /// <summary>
    /// Leaves the question with the size open; a caller that wants the download still has to tap
    /// the green button.
    /// </summary>
    private static void AskForAll(Player player)
    {
        player.Tap("メニュー");
        player.Tap("一括ダウンロード");
    }
}
