using System.Text.RegularExpressions;
using Menu;
using Vantrel.Gui;

namespace Vantrel.Tests;

/// <summary>Plays without a plan: takes what can be touched now, most likely what he has touched least, and misbehaves.</summary>
internal sealed partial class Tapper
{
    private static readonly string[] sOddTexts =
    [
        "ミラ",
        " ",
        "0",
        "-1",
        "99999999999",
        "{0}%d",
        "<b>太字</b>",
        "'; --\"\\",
        "../..",
        "😀👩‍👩‍👧",
        "ｱｲｳ ＡＢＣ",
        "مرحبا",
        "\ud83d",
        new('あ', 300),
        new('W', 40),
    ];

    private const int StrayingAllowed = 10;

    /// <summary>Every mishap leads back to the title, whose menu would take a quarter of all his taps.</summary>
    private const float HasteAtTheTitle = 0.7f;

    /// <summary>The only way into the park is a banner behind the first, which he would hardly ever come by.</summary>
    private const float TasteForBanners = 0.25f;

    private readonly Player mPlayer;
    private readonly Rng mRandom;
    private readonly (int Weight, Action<Target> Do)[] mMoves;

    public Tapper(Player player, int seed, bool restarts = true)
    {
        mPlayer = player;
        mRandom = new Rng(seed);
        mMoves =
        [
            (740, player.Tap),
            (50, TapTwice),
            (30, target => player.Hold(target.Place, mRandom.Float(0.4f, 1.5f))),
            (40, _ => player.Press(Key.Escape, atOnce: true)),
            (40, target => player.Drag(target.Place, Anywhere())),
            (25, target => player.Flick(target.Place, (Way)mRandom.Int(0, 4))),
            (15, target => player.Wheel(target.Place, mRandom.Int(-5, 6))),
            (20, _ => player.Tap(Anywhere())),
            (15, _ => TypeSomething()),
            (5, _ => player.LoseRequest()),
            (8, _ => player.LoseAnswer()),
            (6, _ => player.DelayAnswer(OneOf([0.5f, 3, GameConfig.HTTPTimeOutSeconds + 5]))),
            (restarts ? 3 : 0, _ => player.KillAndRestart(goesIn: false)),
            (restarts ? 1 : 0, _ => RestartServer()),
            (2, _ => player.LetPass(TimeSpan.FromHours(mRandom.Float(0.1f, 30)))),
        ];
    }

    public int Taps { get; private set; }

    public Curiosity Curiosity { get; } = new();

    /// <summary>No scene is coming, and no error waits for an answer.</summary>
    public static bool IsAtRest =>
        !Sight.IsLoading && !ServiceLocator.Require<GuiManager>().Root_ErrorPopup.VisibleChildren.Any();

    /// <summary>What asks about ending the game or the account.</summary>
    [GeneratedRegex("(オンブリヴァン|アプリ|ゲーム)を終了|アカウントを?削除")]
    private static partial Regex Danger { get; }

    /// <summary>Fails as a walk does, at the first fault.</summary>
    public void Play(int taps)
    {
        while (Taps < taps)
        {
            mPlayer.Idles(mRandom.Float(0.03f, 0.3f), isNoted: false);
            var sight = new Sight();
            List<Target> targets = [.. sight.Touchables()];
            if (GameRuntime.Current.QuitRequested)
                mPlayer.KillAndRestart(goesIn: false);
            else if (targets.Count == 0)
                continue;
            else if (Sight.Scene == "SceneTitle" && !sight.Popups.Any() && mRandom.Float(0, 1) < HasteAtTheTitle)
                mPlayer.GoIn();
            else if (SafeOnes(sight, targets) is { Count: > 0 } safe)
                Move(sight, safe);
            else
                mPlayer.Escape();
            Taps++;
        }
    }

    /// <summary>
    /// Makes taps in one menu without its bars, and counts each that leaves him there. Whenever he finds the way out, he is sent
    /// back.
    /// </summary>
    public IEnumerable<int> StaysIn(string scene, Action enter, int taps)
    {
        for (int made = 0; made < taps; )
        {
            Assert.True(Taps < StrayingAllowed * taps, $"Only {made} of {Taps} taps were made in {scene}.");
            for (int waits = 0; waits < 10 && Sight.IsLoading; waits++)
                mPlayer.Idles(0.3f, isNoted: false);
            if (IsAtRest && !Sight.IsBusy && Sight.Scene != scene && CanBeLeft(Sight.Scene))
                enter();
            Play(Taps + 1);
            if (!IsAtRest || Sight.Scene != scene)
                continue;
            Bars.Hide();
            yield return ++made;
        }
    }

    private static bool CanBeLeft(string scene) => scene.StartsWith("Menu") || scene == "SceneGvgBattle";

    /// <summary>A dangerous button is left out. Where it is a question, all of them are.</summary>
    private static List<Target> SafeOnes(Sight sight, List<Target> targets)
    {
        foreach (var warning in sight.Texts.Where(thing => Danger.IsMatch(thing.Text!.Replace("\n", ""))))
            if (
                targets.RemoveAll(target => target.Thing.Object is { UserData: ButtonWidget } button && warning.LiesIn(button))
                == 0
            )
                return [];
        return targets;
    }

    private void Move(Sight sight, List<Target> targets)
    {
        Curiosity.FindsHimselfIn(Sight.Scene);
        if (targets.FindAll(IsBanner) is [_, ..] banners && mRandom.Float(0, 1) < TasteForBanners)
        {
            var banner = OneOf(banners);
            Curiosity.Chooses(banner, isTapped: false);
            LeafThroughAndTap(banner);
            return;
        }
        var target = OneOf(targets, Curiosity.About);
        var move = OneOf(mMoves, move => move.Weight);
        Curiosity.Chooses(target, isTapped: move == mMoves[0]);
        // The field is one thing, and every place in it means something else.
        var place = Anywhere();
        if (sight.IsFieldAt(target.Place) && sight.IsFieldAt(place))
            target = target with { Place = place };
        move.Do(target);
    }

    private static bool IsBanner(Target target) => target.Thing.HasPath(["mcBannerPosition2"]);

    private void LeafThroughAndTap(Target banner)
    {
        for (int pages = mRandom.Int(1, 4); pages > 0; pages--)
        {
            mPlayer.Flick(banner.Place, Way.Left);
            mPlayer.Idles(0.5f, isNoted: false);
        }
        mPlayer.Tap(banner);
    }

    private void TapTwice(Target target)
    {
        mPlayer.Tap(target);
        var sight = new Sight();
        List<Target> targets = [.. sight.Touchables()];
        if (targets.Count == SafeOnes(sight, [.. targets]).Count)
            mPlayer.Tap(target.Place);
    }

    private void TypeSomething()
    {
        mPlayer.Type(OneOf(sOddTexts), atOnce: true);
        mPlayer.Press(OneOf([Key.Enter, Key.Enter, Key.Backspace, Key.Left]), atOnce: true);
    }

    private void RestartServer()
    {
        mPlayer.KillServer();
        mPlayer.StartServer();
    }

    private Vector2 Anywhere() => Sight.Spot(Sight.Screen, new Vector2(mRandom.Float(0, 0.999f), mRandom.Float(0, 0.999f)));

    private T OneOf<T>(IReadOnlyList<T> choices) => choices[mRandom.Int(0, choices.Count)];

    private T OneOf<T>(IReadOnlyList<T> choices, Func<T, float> weight)
    {
        float[] weights = [.. choices.Select(weight)];
        float lot = mRandom.Float(0, weights.Sum());
        for (int i = 0; i < weights.Length; i++)
        {
            lot -= weights[i];
            if (lot <= 0)
                return choices[i];
        }
        return choices[^1];
    }
}
