/*
 * Checks in a shown game that stories start quickly and play smoothly. Measure times the start of
 * one story and each frame in which its turn changes, until the stage is full. BehindADownload
 * plays another story while all bundles are fetched, and judges the mean rate of frames instead.
 * Both tap the current turn at a steady pace and return whether their limits were kept.
 */
using System.Diagnostics;
using Vantrel.Adventure;
using Vantrel.Download;
using Vantrel.Engine;
using Vantrel.Runtime.Device;

namespace Vantrel.Bench.Window;

/// <summary>The dress rehearsal in the real window, up to the turn in which six characters crowd the stage.</summary>
internal static class StoryFrames
{
    /// <summary>
    /// Milliseconds for the last two: 33 ms is about the length of one frame at 30 a second.
    /// </summary>
    private const int FramesBetweenTaps = 30,
        LongestStart = 1000,
        LongestFrame = 33;
    private const int LongestDownload = 30,
        LeastRate = 30;

    /// <summary>Everything is downloaded while the first story of the prologue plays.</summary>
    public static bool BehindADownload()
    {
        using var game = new ShownGame(Smoothing.None);
        game.PlayToTitle();
        AdventureUtility.StartSceneAdventure("Prologue_0001_00_00_00_00", null);
        game.PlayUntil(() => !ServiceLocator.Require<LoadingManager>().IsLoading);
        var (downloader, clock, frames) = (AssetBundleDownloader.Instance!, Stopwatch.StartNew(), 0);
        downloader.StartDownloadAllAssetBundles();
        game.PlayUntil(() =>
        {
            // Waiting for the download also plays the story, with a tap on each 30th call; once
            // the story is over, the null checks make the tap do nothing.
            if (++frames % FramesBetweenTaps == 0)
                ServiceLocator.Get<AdventureExecutor>()?.TurnList.CurrentTurn?.NotifyClicked();
            return !downloader.IsRunning;
        });
        var ((done, total), seconds) = (downloader.FileCount, clock.Elapsed.TotalSeconds);
        Console.WriteLine(
            FormattableString.Invariant($"{done} of {total} files in {seconds:0.0} s, at {frames / seconds:0} frames a second")
        );
        return done == total && seconds <= LongestDownload && frames / seconds >= LeastRate;
    }

    public static bool Measure()
    {
        using var game = new ShownGame(Smoothing.None);
        game.PlayToTitle();
        var clock = Stopwatch.StartNew();
        AdventureUtility.StartSceneAdventure("Main_0101_03_02_00_00", null);
        while (ServiceLocator.Require<LoadingManager>().IsLoading)
            game.Runtime.Step();
        // Covers the call that starts the story and all steps until loading is over.
        long start = clock.ElapsedMilliseconds;

        var turns = ServiceLocator.Require<AdventureExecutor>().TurnList;
        var changes = new List<long>();
        // Ends at the first turn with as many characters as the stage has positions. The first tap
        // comes at once, as 0 % 30 is 0.
        for (int frame = 0; turns.CurrentTurn!.Data.CharacterListCount < AdvCharacterRootWidget.PositionList.Length; frame++)
        {
            // Kept before the tap, so that a change is noticed whether the tap or the step brings
            // it about.
            var before = turns.CurrentTurn;
            if (frame % FramesBetweenTaps == 0)
                before.NotifyClicked();
            // Started anew for each frame, so that a change of turn is charged with its own step
            // only.
            clock.Restart();
            game.Runtime.Step();
            if (turns.CurrentTurn != before)
                changes.Add(clock.ElapsedMilliseconds);
        }
        Console.WriteLine($"starts in {start} ms, fades included; changes of turn take {string.Join(", ", changes)} ms");
        // One slow change is enough to fail: 12, 31 and 33 ms pass, 12, 31 and 34 ms do not.
        return WindowFrames.Count(game.Runtime) && start <= LongestStart && changes.Max() <= LongestFrame;
    }
}
