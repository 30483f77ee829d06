using System.Diagnostics;
using Vantrel.Bench.Window;
using Vantrel.Tests;

namespace Vantrel.Bench.Tour;

/// <summary>Taps from screen to screen in real time, and notes a row for each. Things are named as for the test player.</summary>
internal sealed class Visitor
{
    private const int FramesOfALook = 40;
    private const int FramesOfRest = 3;
    private const int LongestUnrest = 30;
    private const int FramesOfAStroke = 10;

    private static readonly TimeSpan sPatience = TimeSpan.FromSeconds(30);

    private readonly List<Frame> mFrames = [];
    private string mScreen = "";

    public Visitor(ShownGame game)
    {
        Game = game;
        game.FrameShown += mFrames.Add;
    }

    public ShownGame Game { get; }
    public List<Row> Rows { get; } = [];

    public void Starts(long started)
    {
        mScreen = "Title, from the start without splashes";
        var splashes = Game.PlayToTitle();
        var wait = Stopwatch.GetElapsedTime(started) - splashes;
        Awaits("TAP TO START");
        Note(Goals.Title, wait);
    }

    /// <summary>Where he gets stuck, he says so and goes on from home with the next stretch.</summary>
    public void Walks(Action<Visitor> stretch)
    {
        try
        {
            stretch(this);
        }
        catch (TimeoutException stuck)
        {
            Console.Error.WriteLine(stuck.Message);
            mFrames.Clear();
            mScreen = $"{stretch.Method.Name}, at or after: {mScreen}";
            Note(Goals.Menu, null);
            Game.Visit("MenuMain");
        }
    }

    /// <summary>Taps a button, and waits until something on the new screen answers the finger.</summary>
    /// <param name="use">What he does there; otherwise he only looks.</param>
    public void Opens(string screen, string button, string answering, Goals? goals = null, Action? use = null)
    {
        mScreen = screen;
        var place = Find(button);
        Opens(screen, () => Game.Touch(place), answering, goals, use);
    }

    public void Opens(string screen, Action enter, string answering, Goals? goals = null, Action? use = null)
    {
        Begin(screen);
        enter();
        var clock = Stopwatch.StartNew();
        Game.Play(1);
        Awaits(answering);
        var wait = clock.Elapsed;
        (use ?? Looks)();
        Note(goals ?? Goals.Menu, wait);
    }

    /// <summary>A row for what happens on a screen that is there.</summary>
    public void Watches(string what, Action play, Goals? goals = null)
    {
        Begin(what);
        play();
        Note(goals ?? Goals.Show, null);
    }

    public void Taps(params string[] buttons)
    {
        foreach (string button in buttons)
        {
            Game.Touch(Find(button));
            Game.Play(FramesOfRest);
        }
    }

    public void GoesBack(int times = 1)
    {
        for (int i = 0; i < times; i++)
        {
            App.Input.Press(Key.Escape);
            App.Input.Release(Key.Escape);
            Game.Play(FramesOfAStroke + FramesOfRest);
            Awaits(() => !Sight.IsLoading && !Sight.IsBusy);
        }
    }

    public void Looks() => Game.Play(FramesOfALook);

    /// <summary>Flicks through the list in the middle of the screen, so that new rows keep coming.</summary>
    public void Scrolls() => Strokes(new Vector2(320, 780), new Vector2(320, 420));

    public void Strokes(Vector2 from, Vector2 to)
    {
        Game.Play(FramesOfAStroke);
        for (int frame = 0; frame < 5 * FramesOfAStroke; frame++)
        {
            int step = frame % FramesOfAStroke;
            var place = Sight.ToPixel(Vector2.Lerp(from, to, step / (FramesOfAStroke - 1f)));
            if (step == 0)
                App.Input.Press(place);
            else if (step == FramesOfAStroke - 1)
                App.Input.Release(place);
            else
                App.Input.Move(place);
            Game.Play(1);
        }
    }

    public void Awaits(string thing) => Awaits(() => Reach(thing) != null);

    public void Awaits(Func<bool> condition) => Game.PlayUntil(condition, sPatience);

    private static Vector2? Reach(string thing) =>
        Sight.IsLoading || Sight.IsBusy || App.Screen.IsHeld ? null : new Sight().ToTouch(thing)?.Place;

    /// <summary>Waits until the thing has come to rest, unless it bobs for ever.</summary>
    private Vector2 Find(string thing)
    {
        Vector2? place = null;
        int still = 0;
        int waited = 0;
        Awaits(() =>
        {
            var seen = Reach(thing);
            still = seen == place ? still + 1 : 0;
            place = seen;
            return place != null && (still >= FramesOfRest || ++waited > LongestUnrest);
        });
        return place!.Value;
    }

    private void Begin(string screen)
    {
        mScreen = screen;
        mFrames.Clear();
    }

    private void Note(Goals goals, TimeSpan? wait)
    {
        Rows.Add(new Row(mScreen, goals, [.. mFrames], wait));
        Console.WriteLine(Rows[^1]);
    }
}
