/*
 * Measures the home screen in three ways: its frames at rest, the time to enter it from the
 * archive, and the frames while a full present box opens. The box is filled on the server before
 * the first visit, and nothing is left to be told, so that no notice gets in the way.
 */
using System.Diagnostics;
using Vantrel.Assets;
using Vantrel.Engine;
using Vantrel.Gui;
using Vantrel.Runtime.Device;
using Vantrel.Server;
using Vantrel.Server.Accounts;

namespace Vantrel.Bench.Window;

/// <summary>What the home screen costs on a day with nothing to announce.</summary>
internal static class HomeFrames
{
    private const double LongestEntry = 1.5,
        LongestFrame = 100;
    private const int FramesOfOpening = 45;

    private static MyPageResourcesManager? Home => ServiceLocator.Get<MyPageResourcesManager>();

    public static bool Measure()
    {
        using var game = new ShownGame(Smoothing.None);
        game.PlayToTitle();
        game.Realm.Enter(() => FillBox(game.Realm.Accounts[^1]));
        game.Visit("MenuMain");
        // The single & runs each check even after a failed one, from left to right. FullBox relies
        // on Entry having left the home screen open.
        return WindowFrames.Count(game.Runtime) & Entry(game) & FullBox(game);
    }

    private static void FillBox(Vantrel.Server.Accounts.Account account)
    {
        var (box, goods) = (account.Get<Presents>(), account.World.All<Goods>());
        // Takes the goods in turn: with five kinds, the seventh present is made when six are held,
        // and 6 % 5 picks index 1.
        while (box.HasRoom())
            box.Add(goods[box.All.Count % goods.Count].Times(3), "贈り物です。");
        account.Get<Tidings>().MarkAsTold();
    }

    private static bool Entry(ShownGame game)
    {
        game.Visit("MenuArchive");
        var (clock, firstFrame) = (Stopwatch.StartNew(), App.Clock.Frame);
        game.Visit("MenuMain");
        // Usable means that the present button is enabled; while a part of the screen is missing,
        // the comparison is false.
        game.PlayUntil(() => Home?.MainTopUi?.Bind<ButtonWidget>("mcPresentBox/mcPresent").IsButtonEnabled == true);
        Console.WriteLine(
            FormattableString.Invariant(
                $"usable after {clock.Elapsed.TotalSeconds:0.00} s, in {App.Clock.Frame - firstFrame} frames"
            )
        );
        return clock.Elapsed.TotalSeconds <= LongestEntry;
    }

    private static bool FullBox(ShownGame game)
    {
        var frames = new List<(TimeSpan Took, TimeSpan Worked)>();
        game.FrameShown += (took, worked) => frames.Add((took, worked));
        Home!.PresentPopup.OpenPopup();
        // Waits for 45 shown frames rather than for a number of steps.
        game.PlayUntil(() => frames.Count >= FramesOfOpening);
        double longest = frames.Max(frame => frame.Took).TotalMilliseconds;
        double worked = frames.Max(frame => frame.Worked).TotalMilliseconds;
        Console.WriteLine($"a full box: longest frame {longest:0} ms, most work of the game's thread {worked:0} ms");
        return longest <= LongestFrame;
    }
}
