/*
 * Fills an account with films up to the limit, then times opening, sorting and scrolling the film
 * lists in the team editor and in the sale. One list of frame times is shared: the FrameShown
 * handler adds to it and Measure clears it before each action. Besides the longest frame, the
 * number of distinct cell widgets is limited, which shows whether cells are reused.
 */
using Menu;
using Vantrel.Engine;
using Vantrel.Gui;
using Vantrel.Runtime.Device;
using Vantrel.Server.Accounts;

namespace Vantrel.Bench.Window;

/// <summary>The lists of a player who has all the films that he may have: in a team, and in the sale, whose grid growth shares.</summary>
internal static class FilmList
{
    private const int LongestFrame = 100,
        MostCells = 32;
    private const int Rest = 15,
        ScrollFrames = 200,
        ScrollStep = 60;

    public static bool Run()
    {
        using var game = new ShownGame(Smoothing.None, "veteran");
        game.PlayToTitle();
        game.Serve(account =>
        {
            var films = account.Get<Films>();
            // Copies the list from its start while it grows. With three films, i = 0 to 2 copies
            // those and i = 3 copies the first copy, so the kinds take turns. It needs at least
            // one film to begin with.
            for (int i = 0; films.All.Count < Films.Limit; i++)
                films.Add(films.All[i].FilmId);
        });
        var frames = new List<double>();
        game.FrameShown += (_, worked) => frames.Add(worked.TotalMilliseconds);

        game.Visit("MenuEdit");
        while (ServiceLocator.Get<EditTop>() == null)
            game.Play(1);
        game.Play(4 * Rest);
        FilmListPopup popup = null!;
        double opening = Measure(
            "team, opening",
            times: 1,
            Rest,
            _ => (popup = ServiceLocator.Require<EditStorage>().FilmListPopup).OpenPopup(0)
        );
        bool isTeamSmooth = SortsAndScrolls("team", popup.Bind<FrameImage>("mcPinoListWin"));

        game.Visit("MenuSellFilm");
        while (Sale() == null)
            game.Play(1);
        game.Play(4 * Rest);
        // The sale is measured first in this chain, so a poor result of the team does not skip it.
        return SortsAndScrolls("sale", Sale()!) && isTeamSmooth && opening <= LongestFrame;

        static Widget? Sale()
        {
            var root = ServiceLocator.Require<GuiManager>().Root;
            return Enumerable.Range(0, root.GetChildCount()).Select(root.GetChildAtIndex).OfType<SellFilmTop>().FirstOrDefault();
        }

        bool SortsAndScrolls(string name, Widget window)
        {
            var sortButton = window.Bind<ButtonWidget>("mcSwitchingBtn");
            // One tap for each sort key, with 15 frames after each.
            double sorting = Measure(
                $"{name}, sorting",
                EditLists.Films.Keys.Count,
                Rest,
                _ => sortButton.OnButtonClickedCallback!(sortButton)
            );
            var area = ((FrontScrollWidget)window.Bind<FrameImage>("mcScrollParent")).ScrollArea;
            var cells = new HashSet<Widget>();
            double scrolling = Measure(
                $"{name}, scrolling",
                ScrollFrames,
                1,
                step =>
                {
                    area.GotoPosition(step * ScrollStep);
                    // Entries without a widget are null and fall out. A widget that serves several
                    // entries counts once in the set.
                    cells.UnionWith(area.ItemList.Select(item => item.ReferenceItemWidget).OfType<Widget>());
                }
            );
            Console.WriteLine($"{name}: {cells.Count} cells for {area.ItemCount} entries");
            return Math.Max(sorting, scrolling) <= LongestFrame && cells.Count <= MostCells;
        }

        double Measure(string name, int times, int framesEach, Action<int> act)
        {
            frames.Clear();
            for (int i = 0; i < times; i++)
            {
                // The callback runs later, inside a frame, so it captures a copy and not the
                // shared loop variable.
                int step = i;
                ServiceLocator.Require<TimerManager>().RegisterOneTick(() => act(step));
                game.Play(framesEach);
            }
            Console.WriteLine($"{name}: {frames.Average():0} ms of the game's thread a frame, at most {frames.Max():0}");
            return frames.Max();
        }
    }
}
