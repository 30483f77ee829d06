using Vantrel.Adventure;
using Vantrel.Gui;
using Vantrel.Server.Accounts;
using Vantrel.Tests.Menu;
using Vantrel.Tests.Startup;

namespace Vantrel.Tests.Journey;

/// <summary>
/// A new player who is given nothing: he only taps, and lets time pass. Of his account he looks up what the screens show too.
/// </summary>
internal sealed partial class Traveller(Player player)
{
    /// <summary>Whoever needs more is stuck.</summary>
    private const int MostDays = 10;
    private const float LongestBattle = 900;

    /// <summary>What he taps to get on when he is told something.</summary>
    private static readonly string[] sOnwards =
    [
        "mcTapArea",
        "mcEnterBtn",
        "ホームへ",
        "閉じる",
        "mcCover",
        "Area_Touch",
        "mcPopupRewardAnimation",
        "mcPopupAccept3/mcRedBtn",
        "mcFunctionOpenChara/bg001",
        "はい",
    ];

    private readonly HashSet<string> mPictured = [];

    private int Day => Knows(account => (account.Clock.Today - account.FirstDay).Days + 1);

    public void TakesTheTutorial()
    {
        new Newcomer(player).PlaysTo(Vantrel.Server.Accounts.Player.TutorialEnd);
        ArrivesAtHome();
        Notes("has taken the tutorial");
    }

    public void LooksBack()
    {
        GoesHome();
        TakesHisRewards();
        player.Picture("at the end");
        var (level, dolls) = Knows(account => (account.Player.Level, account.Get<Dolls>().All.Count));
        Notes(
            $"is done after {mBattles} quest battles ({mDefeats} lost) and {player.Played.TotalMinutes:F0} minutes of play: "
                + $"level {level}, {dolls} dolls, strength {Strength}, {player.Owns("gems")} gems"
        );
    }

    private static bool CanTouch(Sight sight, string name) => !Sight.IsLoading && sight.ToTouch(name) != null;

    private T Knows<T>(Func<ServerAccount, T> fact) => player.Server.With(fact);

    private void Notes(string what) => Console.WriteLine($"Day {Day}: he {what}");

    private void SeesForTheFirstTime(string what)
    {
        if (mPictured.Add(what))
            player.Picture(what);
    }

    /// <summary>Skips stories and closes notices, guides and results, until he is where he wants to be.</summary>
    private void ReadsOnUntil(Func<Sight, bool> isThere, float within = 70)
    {
        while (true)
        {
            player.SkipsStoriesUntil(sight => isThere(sight) || Onwards(sight) != null, within);
            // What comes next may only be on its way.
            player.Idles(0.5f, isNoted: false);
            var sight = new Sight();
            if (isThere(sight))
                return;
            if (Onwards(sight) is not { } target)
                continue;
            string? popup = sight.Popups.LastOrDefault()?.GetType().Name;
            if (popup != null && !mPictured.Contains(popup))
                SeesForTheFirstTime(popup);
            else
                player.Tap(target);
        }

        static Target? Onwards(Sight sight) =>
            Sight.IsLoading || ServiceLocator.Get<AdventureExecutor>() is { IsFinished: false }
                ? null
                : sOnwards.Select(name => sight.ToTouch(name)).FirstOrDefault(target => target != null);
    }

    private void ReadsOnTo(string button) => ReadsOnUntil(sight => CanTouch(sight, button));

    private void ArrivesAtHome() =>
        ReadsOnUntil(sight => HomeSteps.IsAwake && CanTouch(sight, "mcPresent") && !sight.Popups.Any());

    private void TapsInTheFooter(string button) => player.Tap(player.BacksOutTo($"mcFooter/{button}"));

    private void GoesHome()
    {
        TapsInTheFooter("mcHomeBtn");
        ArrivesAtHome();
    }

    /// <summary>Quits, and starts the game again at the same hour tomorrow.</summary>
    private void Sleeps()
    {
        Assert.True(Day < MostDays, $"He is stuck: it is day {Day}.");
        player.LetPass(TimeSpan.FromDays(1));
        player.KillAndRestart();
        ArrivesAtHome();
    }

    /// <summary>Turns the wheel until the cell of a list is in view, and taps it.</summary>
    private void Picks<T>(Func<T, bool> isWanted)
    {
        player.Sees("mcScrollParent");
        var list = player.Finds<global::Menu.FrontScrollWidget>();
        var cells = list.ScrollArea.ItemList.ToList();
        var wanted = cells.First(cell => cell.Reference is T thing && isWanted(thing));
        var window = new Sight().Lists().First().Cut!.Value;
        bool IsInView(ScrollWidget.Item cell) => cell.ReferenceItemWidget is { } shown && window.Contains(shown.Middle());
        while (!IsInView(wanted))
        {
            player.Wheel(Sight.Middle(window), notches: cells.IndexOf(wanted) < cells.FindIndex(IsInView) ? 1 : -1);
            player.Idles(0.5f, isNoted: false);
        }
        player.Tap(wanted.ReferenceItemWidget!.Middle());
    }
}
