/*
 * Opens the archive in a shown game and judges two things in turn. First a callback on the game's
 * timers moves the icon list while WindowFrames counts the frames; then up to twelve enabled icons
 * are clicked one by one, each timed until its page shows a picture. Both parts use the same list,
 * so ShowList has to open it again before the scrolling and after each page.
 */
using System.Diagnostics;
using Menu;
using Vantrel.Engine;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Runtime.Device;

namespace Vantrel.Bench.Window;

/// <summary>The archive of a veteran: his dolls' icons while they scroll, and their pages.</summary>
internal static class ArchiveFrames
{
    private const int LongestWait = 300, Pages = 12, Rest = 30;

    public static bool Measure()
    {
        using var game = new ShownGame(Smoothing.None, "veteran");
        game.PlayToTitle();
        game.Visit(MenuArchive.SceneName);
        var manager = ArchiveManeger.Instance;
        manager.SetArchiveBoundary(ArchiveType.DOLL, 0, 0);
        var list = manager.GetArchiveIconListTop().Bind<ListWidget<ArchiveIcon>>("mc02_ScrollArea00");
        ShowList();

        var timers = ServiceLocator.Require<TimerManager>();
        int step = 0;
        timers.RegisterPermanentUpdate(Scroll, EUpdateFrequency.Frequency_1);
        bool isSmooth = WindowFrames.Count(game.Runtime);
        timers.UnregisterPermananetUpdate(Scroll);

        var waits = new List<double>();
        var icons = list.ScrollArea.ItemList.Select(item => (ArchiveIcon)item.Reference)
            .Where(icon => icon.EnableFlg == 1).Take(Pages).ToList();
        foreach (var icon in icons)
        {
            var clock = Stopwatch.StartNew();
            timers.RegisterOneTick(() => list.Rows.OnClicked!(icon));
            game.PlayUntil(() => manager.GetArchiveCharaDetailTop() is { IsVisible: true } page
                && page.Bind<FrameImage>("mc00Position_Pino").GetChildAtIndex(0) is SpriteWidget { TargetSprite: not null });
            // The condition only sees that the picture is set; one more frame puts the drawing of
            // it into the wait too.
            game.Play(1);
            waits.Add(clock.Elapsed.TotalMilliseconds);
            ShowList();
        }
        Console.WriteLine($"a page with its picture after {waits.Average():0} ms, at most {waits.Max():0}");
        return isSmooth && waits.Max() <= LongestWait;

        // Moves to and fro without a jump: step 0 gives 0, step 40 gives 1200, step 80 gives 0
        // again.
        void Scroll() => list.ScrollArea.GotoPosition(Math.Abs((step++ + 40) % 80 - 40) * 30);

        void ShowList()
        {
            manager.GetArchiveIconListTop().OpenPopUp();
            game.Play(Rest);
        }
    }
}
