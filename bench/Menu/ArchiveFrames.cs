/*
 * Checks the doll archive in a shown game. Measure scrolls the icon list while frames are counted,
 * then opens pages one by one and times how long their pictures take. Memory reads the same set of
 * pages twice and compares what remains on the heap and in the texture table. Both return whether
 * the limits were kept and print their numbers.
 */
using System.Diagnostics;
using Menu;
using Vantrel.Engine;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Runtime.Device;
using Vantrel.Server;

namespace Vantrel.Bench.Window;

/// <summary>The archive of a veteran: his dolls' icons while they scroll, and their pages.</summary>
internal static class ArchiveFrames
{
    /// <summary>
    /// LongestWait is in milliseconds, Rest in frames.
    /// </summary>
    private const int LongestWait = 300,
        Pages = 12,
        Rest = 30;
    private const int ReadPages = 50,
        MostGrowthInMegabytes = 4;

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
        // The scrolling runs inside the game's own frames, and only while they are counted.
        timers.RegisterPermanentUpdate(Scroll, EUpdateFrequency.Frequency_1);
        bool isSmooth = WindowFrames.Count(game.Runtime);
        timers.UnregisterPermananetUpdate(Scroll);

        var waits = new List<double>();
        var icons = list
            .ScrollArea.ItemList.Select(item => (ArchiveIcon)item.Reference)
            .Where(icon => icon.EnableFlg == 1)
            .Take(Pages)
            .ToList();
        foreach (var icon in icons)
        {
            // The clock starts before the click is queued, so the wait for the next frame counts
            // as well.
            var clock = Stopwatch.StartNew();
            timers.RegisterOneTick(() => list.Rows.OnClicked!(icon));
            // A visible page is not enough: the wait lasts until its first child has a texture.
            game.PlayUntil(() =>
                manager.GetArchiveCharaDetailTop() is { IsVisible: true } page
                && page.Bind<FrameImage>("mc00Position_Pino").GetChildAtIndex(0) is SpriteWidget { TargetSprite: not null }
            );
            // One more frame, so that the one with the picture is in the time.
            game.Play(1);
            waits.Add(clock.Elapsed.TotalMilliseconds);
            ShowList();
        }
        Console.WriteLine($"a page with its picture after {waits.Average():0} ms, at most {waits.Max():0}");
        return isSmooth && waits.Max() <= LongestWait;

        // Goes from 0 to 1200 in 40 calls and back in another 40: step 1 gives 30, step 40 gives
        // 1200, step 41 gives 1170.
        void Scroll() => list.ScrollArea.GotoPosition(Math.Abs((step++ + 40) % 80 - 40) * 30);

        void ShowList()
        {
            manager.GetArchiveIconListTop().OpenPopUp();
            game.Play(Rest);
        }
    }

    /// <summary>The first pages make the screens, which stay, so only the second round is judged.</summary>
    public static bool Memory()
    {
        using var game = new ShownGame(Smoothing.None, "veteran");
        game.PlayToTitle();
        game.Visit(MenuArchive.SceneName);
        var manager = ArchiveManeger.Instance;
        List<ArchiveEntry> entries = [];
        game.Serve(account =>
            entries = new ArchiveIndex(account).Entries.FindAll(entry =>
                entry is { IsUnlocked: true, Type: ArchiveType.DOLL or ArchiveType.DEBRI }
            )
        );
        ArchiveEntry[] first = [entries[0], entries[^1]];
        // Ends with the same two pages as the first round, so each round leaves the same pages as
        // the last ones read.
        ArchiveEntry[] many = [.. entries.Skip(1).Take(ReadPages), .. first];
        Read(first);
        // The tuple is evaluated from left to right, so before belongs to the earlier reading.
        var (before, after) = (Read(many), Read(many));
        return after.Megabytes - before.Megabytes <= MostGrowthInMegabytes && after.Textures <= before.Textures;

        (long Megabytes, int Textures) Read(ArchiveEntry[] pages)
        {
            foreach (var entry in pages)
            foreach (
                var (screen, open) in new (Widget, Action)[]
                {
                    (manager.GetArchiveCharaDetailTop(), () => manager.OpenDetail(entry.Type, entry.Id, entry.Id)),
                    (manager.GetArchive3DTop(), manager.GetArchive3DTop().OpenPopUp),
                }
            )
            {
                open();
                game.PlayUntil(() => screen.IsVisible);
                game.Play(4);
            }
            // Leaves the last page and gives the game 120 frames to let go of things before the
            // heap is collected and measured.
            manager.GetArchiveTop().OpenPopUp();
            game.Play(4 * Rest);
            // The shift turns bytes into whole megabytes and drops the fraction.
            var left = (
                Megabytes: GC.GetTotalMemory(forceFullCollection: true) >> 20,
                Textures: ((RaylibGraphics)App.Graphics).TextureCount
            );
            Console.WriteLine(
                $"after {pages.Length} pages and their models: {left.Megabytes} MB of objects, {left.Textures} textures"
            );
            return left;
        }
    }
}
