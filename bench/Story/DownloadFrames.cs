/*
 * Checks that the game stays fluent while it downloads all its asset bundles behind a story.
 * Measure starts the story, waits until its loading is over and only then starts the clock and the
 * download, so loading does not count.
 */
using System.Diagnostics;
using Vantrel.Adventure;
using Vantrel.Download;
using Vantrel.Engine;

namespace Vantrel.Bench.Window;

/// <summary>Everything is downloaded while the first story of the prologue plays.</summary>
internal static class DownloadFrames
{
    private const int FramesBetweenTaps = 30;
    private const int LongestDownload = 30;
    private const int LeastRate = 30;

    public static bool Measure()
    {
        using var game = new ShownGame("--skip-tutorial");
        game.PlayToTitle();
        AdventureUtility.StartSceneAdventure("Prologue_0001_00_00_00_00", null);
        game.PlayUntil(() => !ServiceLocator.Require<LoadingManager>().IsLoading);
        var downloader = AssetBundleDownloader.Instance;
        var clock = Stopwatch.StartNew();
        int frames = 0;
        downloader.StartDownloadAllAssetBundles();
        game.PlayUntil(() =>
        {
            // The condition also drives the story: each 30th call taps the current turn. The null
            // checks let the download go on after the story has ended.
            if (++frames % FramesBetweenTaps == 0)
                ServiceLocator.Get<AdventureExecutor>()?.TurnList.CurrentTurn?.NotifyClicked();
            return !downloader.IsRunning;
        });
        var (done, total) = downloader.FileCount;
        double seconds = clock.Elapsed.TotalSeconds;
        Console.WriteLine(
            FormattableString.Invariant($"{done} of {total} files in {seconds:0.0} s, at {frames / seconds:0} frames a second")
        );
        // Needs all three: 900 frames in 25 s are 36 a second and pass, but not if one file is
        // missing.
        return done == total && seconds <= LongestDownload && frames / seconds >= LeastRate;
    }
}
