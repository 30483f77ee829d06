/*
 * Checks three things in the mall with a full wardrobe: the camera flights, scrolling the sale
 * list, and changing clothes. Flights and FullList hand their action to Frames, which collects
 * frame times and judges the average. TryingOn times each change on its own and judges the
 * longest.
 */
using System.Diagnostics;
using Menu;
using Vantrel.Cutscene;
using Vantrel.Engine;
using Vantrel.Records;
using Vantrel.Runtime.Device;
using Vantrel.Server;
using Vantrel.Server.Accounts;

namespace Vantrel.Bench.Window;

/// <summary>The flights through the mall, the list of a full wardrobe, and trying things on.</summary>
internal static class MallFrames
{
    /// <summary>
    /// Both in milliseconds; LongestFrame is that of 30 frames a second.
    /// </summary>
    private const double LongestFrame = 1000.0 / 30,
        LongestChange = 100;
    private const int Rest = 20,
        ScrollFrames = 150,
        ScrollStep = 60,
        Changes = 20;

    public static bool Run()
    {
        using var game = new ShownGame(Smoothing.None, "veteran");
        game.PlayToTitle();
        game.Serve(account =>
        {
            var (wardrobe, rows) = (account.Get<Wardrobe>(), account.World.All<Clothes>());
            // Goes through the rows once for each letter: with 100 rows, i = 250 gives row 50 and
            // "c".
            for (int i = 0; wardrobe.Clothes.Count < Wardrobe.Limit; i++)
                wardrobe.Add(rows[i % rows.Count].Id, "abcd"[i / rows.Count % 4]);
        });
        game.Visit(MenuMall.SceneName);
        game.Play(Rest);
        // The single & runs the three in this order, whatever each returns.
        return Flights(game) & FullList(game) & TryingOn(game);
    }

    private static bool Flights(ShownGame game)
    {
        var scenes = ServiceLocator.Require<MallCutSceneManager>();
        ServiceLocator.Require<MallTopManager>().mallTopWidget.Close();
        return Frames(
            game,
            "flights",
            () =>
            {
                // Flies home before each area, so that each flight to an area follows one to the
                // home position.
                foreach (
                    var area in (MallCutScene[])[scenes.cutSceneGoToExchanges, scenes.cutSceneGoToShop, scenes.cutSceneGoToSalon]
                )
                foreach (var flight in (MallCutScene[])[scenes.cutSceneGoToHome, area])
                {
                    flight.PlayCutScene(() => { });
                    // The flight is over when the manager has no processes left.
                    game.PlayUntil(() => !Manager.Instance.Processes.Any());
                }
            }
        );
    }

    private static bool FullList(ShownGame game)
    {
        var popup = ServiceLocator.Require<MallSellManager>().popupSellWidget;
        // The popup opens some time after the request, so the list is looked up only once it is
        // open.
        popup.Request();
        game.PlayUntil(() => popup.IsOpen);
        game.Play(Rest);
        var area = popup.Bind<ListWidget<SellAvatarData>>("mcPopupWin/mcScrollParent00").ScrollArea;
        bool isSmooth = Frames(
            game,
            $"a list of {area.ItemCount}",
            () =>
            {
                for (int step = 0; step < ScrollFrames; step++)
                {
                    area.GotoPosition(step * ScrollStep);
                    game.Play(1);
                }
            }
        );
        popup.HidePopup();
        return isSmooth;
    }

    /// <summary>Each change counts until the end of the frame that shows it. The first round fetches the bundles.</summary>
    private static bool TryingOn(ShownGame game)
    {
        var (salon, world) = (ServiceLocator.Require<SalonManager>(), game.Realm.World);
        var (times, works) = (new List<double>(), new List<double>());
        for (int change = 0; change < 2 * 3 * Changes; change++)
        {
            // Just one of the three moves on with each change: hair at 1, face at 2, top at 3,
            // then hair again at 4. Change 60 has the indices of change 0, so the second round
            // repeats the first. It needs at least 20 rows of each kind.
            var (hair, face, top) = ((change + 2) / 3 % Changes, (change + 1) / 3 % Changes, change / 3 % Changes);
            var (start, worked) = (Stopwatch.GetTimestamp(), ShownGame.ThreadTime());
            salon.SetAvatar(world.All<Hair>()[hair].Id, world.All<Face>()[face].Id, world.All<Clothes>()[top].Id, 40001);
            game.Play(1);
            if (change >= 3 * Changes)
            {
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                works.Add((ShownGame.ThreadTime() - worked).TotalMilliseconds);
            }
            // Three frames outside the measurement, so that one change does not run into the next.
            game.Play(3);
        }
        Console.WriteLine(
            $"a change of hair, face or top: {times.Average():0} ms, at most {times.Max():0}; "
                + $"the game's thread works {works.Average():0} ms of it, at most {works.Max():0}"
        );
        return times.Max() <= LongestChange;
    }

    /// <summary>
    /// Listens to frames only while play runs, and needs at least one of them for the averages.
    /// </summary>
    private static bool Frames(ShownGame game, string name, Action play)
    {
        var (frames, processor) = (new List<double>(), Environment.CpuUsage.TotalTime);
        void Note(TimeSpan took, TimeSpan worked) => frames.Add(took.TotalMilliseconds);
        game.FrameShown += Note;
        play();
        game.FrameShown -= Note;
        // Processor time of the whole process, so with several threads it can exceed the length of
        // a frame: 600 ms over 30 frames make 20 ms.
        double busy = (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds / frames.Count;
        Console.WriteLine($"{name}: {1000 / frames.Average():0} frames a second, {busy:0} ms of processor time a frame");
        return frames.Average() <= LongestFrame;
    }
}
