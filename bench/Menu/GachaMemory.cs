/*
 * Checks that models and pictures do not accumulate in the gacha menu. Enter grants the dolls and
 * waits for the first one on the top screen. IsSteady then runs an action many times and compares
 * the resource counts after the first run with those after the last, once for the rotating top
 * screen and once for draws.
 */
using GameEngine.Resource;
using Menu;
using Vantrel.Engine;
using Vantrel.Gui;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Bench.Window;

/// <summary>Tenfold draws of a veteran who has every doll, so that no story comes between them.</summary>
internal static class GachaMemory
{
    private const int Draws = 20;
    private const int Rest = 20;

    // The three featured things take 18 seconds; the clock runs fast meanwhile.
    private const int Haste = 10;
    /// <summary>
    /// 18 seconds at 30 frames a second, ten times as fast: 54 frames.
    /// </summary>
    private const int FramesOfARound = 18 * 30 / Haste;
    private const int Rounds = 34;

    private static GachaResourcesManager Resources => ServiceLocator.Require<GachaResourcesManager>();
    private static GachaCutSceneController Controller => ServiceLocator.Require<GachaCutSceneController>();
    private static (int Models, int Pictures) Held =>
        (ResourceManager.Instance.CachedNumber, ResourceManager.Instance.ReferencedNumber);

    public static bool Measure()
    {
        using var game = Enter();
        App.Clock.TimeScale = Haste;
        bool isSteadyOnTheTop = IsSteady(
            "rounds of the top",
            Rounds,
            () =>
            {
                // Half a round passes first, then the doll must go and the next one come. Each
                // call thus ends at the same point of a round, which makes the counts comparable.
                game.Play(FramesOfARound / 2);
                game.PlayUntil(() => Resources.GachaTopDollObject == null);
                game.PlayUntil(() => Resources.GachaTopDollObject != null);
                game.Play(Haste / 2);
            }
        );
        // The draws run at normal speed.
        App.Clock.TimeScale = 1;
        bool isSteadyWhileDrawing = IsSteady(
            "draws",
            Draws,
            () =>
            {
                Draw(game);
                // Skips again every three frames until no cut scene is left.
                for (; Controller.Playing != null; game.Play(3))
                    Controller.OnSkip();
                game.Play(Rest);
                Resources.GachaResultPopup.ClosePopup();
                game.Play(Rest);
            }
        );
        return isSteadyOnTheTop && isSteadyWhileDrawing;
    }

    private static bool IsSteady(string what, int times, Action once)
    {
        // The first run loads what is needed anyway, so it sets the level. The loop starts at 1,
        // which makes times runs in total.
        once();
        var first = Held;
        for (int i = 1; i < times; i++)
            once();
        Console.WriteLine($"models and pictures: {first} after one, {Held} after {times} {what}");
        return Held.Models <= first.Models && Held.Pictures <= first.Pictures;
    }

    private static ShownGame Enter()
    {
        var game = new ShownGame();
        game.PlayToTitle();
        game.Serve(account => account.Grant([.. account.World.All<Doll>().Select(doll => Item.Doll(doll.Id))]));
        game.Visit("MenuGacha");
        game.PlayUntil(() => ServiceLocator.Get<GachaResourcesManager>()?.GachaTopDollObject != null);
        return game;
    }

    private static void Draw(ShownGame game)
    {
        var set = ServiceLocator.Require<MenuGachaStorage>().GetData.GetGachaSetList(0);
        Resources.GachaConfirmPopup.OpenPopup(set, set.Gacha10);
        var ok = Resources.GachaConfirmPopup.Bind<ButtonWidget>("mc07Popup/mc00Btn00_Ok01");
        ok.OnButtonClickedCallback!(ok);
        // Waits for the start, since the caller's skipping loop would end at once while nothing is
        // playing.
        game.PlayUntil(() => Controller.Playing != null);
    }
}
