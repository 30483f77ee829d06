using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

/// <summary>Where a finger goes.</summary>
internal enum Way
{
    Up,
    Down,
    Left,
    Right,
}

// All that he does enters the game as pointer and key input. Points count from the top left of the screen.
internal sealed partial class Player
{
    /// <summary>The game takes a press or a release in no faster than this.</summary>
    private const int FramesOfTouch = 2;
    private const int FramesOfDrag = 8;
    private const int FramesOfFlick = 3;
    private const float FlickLength = 180;
    private const int LongestScroll = 200;

    /// <summary>So long a finger rests at the end of a drag that it is no flick and leaves no momentum.</summary>
    private const int FramesOfPause = 21;

    /// <summary>Within so many frames, a second tap at the same place does not press what the first has opened there.</summary>
    private const int FramesOfDoubleClick = 10;
    private const float ReachOfDoubleClick = 16;

    private long mLastTouch = int.MinValue;
    private Vector2 mLastPlace;

    /// <summary>Waits until the thing can be touched and is at rest, and taps it.</summary>
    /// <param name="beside">Another thing in the same row or panel, where several have this name.</param>
    public void Tap(string name, string? beside = null, float within = Patience)
    {
        Note(name);
        Touch(Reach(name, beside, within), beforeRelease: () => Watch.Ears.Expect(name));
    }

    /// <summary>Taps a thing, and at once whatever lies in its place then.</summary>
    public void DoubleClick(string name, string? beside = null)
    {
        Tap(name, beside);
        Touch(mLastPlace);
    }

    /// <summary>Taps a point at once, whatever is there.</summary>
    public void Tap(Vector2 point)
    {
        Note($"{point:F0}");
        Touch(point);
    }

    public void Tap(Target target)
    {
        Note($"{target.Thing.Path} {target.Place:F0}");
        Touch(target.Place);
    }

    /// <summary>Taps where the camera shows a place of the field, as soon as nothing lies over it.</summary>
    public void TapField(Vector3 place)
    {
        Note(place);
        Touch(ReachField(() => place, $"{place}"));
    }

    /// <summary>Taps an object of the field by its name or path.</summary>
    public void TapField(string name)
    {
        Note(name);
        Touch(ReachField(() => App.Scenes.Find(name) is { } found ? MiddleOf(found) : null, name));
    }

    public void Hold(string name, float seconds = 1, string? beside = null)
    {
        Note(name);
        Touch(Reach(name, beside), Playground.FramesOf(seconds));
    }

    public void Hold(Vector2 point, float seconds = 1)
    {
        Note($"{point:F0}");
        Touch(point, Playground.FramesOf(seconds));
    }

    public void Drag(string name, string onto)
    {
        Note($"{name} onto {onto}");
        var end = AwaitThing(sight => sight.Named(onto).Select(Whole).FirstOrDefault(), $"He does not see {onto}.").Place;
        Stroke(Reach(name), end, FramesOfDrag, FramesOfPause);
    }

    public void Drag(string name, Way way, float length)
    {
        Note($"{name} {way} {length}");
        var start = Reach(name);
        Stroke(start, start + Towards(way) * length, FramesOfDrag, FramesOfPause);
    }

    public void Drag(Vector2 start, Vector2 end)
    {
        Note($"{start:F0} to {end:F0}");
        Stroke(start, end, FramesOfDrag, FramesOfPause);
    }

    public void Flick(string name, Way way)
    {
        Note($"{name} {way}");
        var start = Reach(name);
        Stroke(start, start + Towards(way) * FlickLength, FramesOfFlick, 0);
    }

    public void Flick(Vector2 start, Way way)
    {
        Note($"{start:F0} {way}");
        Stroke(start, start + Towards(way) * FlickLength, FramesOfFlick, 0);
    }

    /// <summary>Turns the wheel over a thing; below 0 is towards the end of a list.</summary>
    public void Wheel(string over, float notches)
    {
        Note($"{over} {notches}");
        Turn(AwaitThing(sight => sight.Named(over).Select(Whole).FirstOrDefault(), $"He does not see {over}.").Place, notches);
    }

    public void Wheel(Vector2 point, float notches)
    {
        Note($"{point:F0} {notches}");
        Turn(point, notches);
    }

    /// <summary>Drags a list, the largest one on top unless he is told which, until a thing has come into view.</summary>
    public void ScrollTo(string name, string? list = null)
    {
        Note(name);
        Rest();
        if (IsInView(name))
            return;
        var scrolled = AwaitThing(sight => ListOf(sight, list), "He sees no list.").Thing;
        var window = scrolled.Cut!.Value.Intersect(Sight.Screen);
        foreach (var way in Enum.GetValues<Way>())
        {
            var half = Towards(way) * new Vector2(window.Width, window.Height) * 0.3f;
            for (int strokes = 0; strokes < LongestScroll; strokes++)
            {
                string before = Contents(scrolled);
                Stroke(Sight.Middle(window) - half, Sight.Middle(window) + half, FramesOfDrag, FramesOfPause);
                Rest();
                if (IsInView(name))
                    return;
                if (Contents(scrolled) == before)
                    break;
            }
        }
        throw Failure($"He has scrolled through {scrolled.Path} and not found {name}.");
    }

    /// <summary>Types into whatever has the keyboard.</summary>
    public void Type(string text, bool atOnce = false)
    {
        Note(text);
        if (!atOnce)
            Rest();
        Watch.Texts.Excuse(text);
        App.Input.Type(text);
        Play(FramesOfTouch);
    }

    public void Press(Key key, bool atOnce = false)
    {
        Note(key);
        if (!atOnce)
            Rest();
        App.Input.Press(key);
        App.Input.Release(key);
        Play(FramesOfTouch + 1);
    }

    public void Escape() => Press(Key.Escape);

    private static Vector2 Towards(Way way) =>
        way switch
        {
            Way.Up => -Vector2.UnitY,
            Way.Down => Vector2.UnitY,
            Way.Left => -Vector2.UnitX,
            _ => Vector2.UnitX,
        };

    private static Vector3 MiddleOf(SceneObject thing) =>
        Vector3.Transform(thing.Get<BoxCollider>()?.Center ?? Vector3.Zero, thing.Transform.ToWorld);

    private static bool IsInView(string name) =>
        new Sight().Named(name).Any(thing => thing.IsShown && thing.Seen.Contains(Sight.Middle(thing.Whole)));

    private static Target? ListOf(Sight sight, string? name) =>
        sight
            .Lists()
            .Where(list => name == null || sight.Named(name).Any(holder => list.LiesIn(holder.Object)))
            .OrderByDescending(list => list.Cut!.Value.Width * list.Cut.Value.Height)
            .Select(Whole)
            .FirstOrDefault();

    /// <summary>What a list shows and where, to whole units: one that springs back has not moved.</summary>
    private static string Contents(Thing list) =>
        string.Concat(
            new Sight()
                .Things.Where(thing =>
                    thing.LiesIn(list.Object) && !Thing.Upwards(thing.Object.Parent).Any(at => at is MovieClip { Loop: true })
                )
                .Select(thing => $"{thing.Text}{Vector2.Round(thing.Matrix.Translation)}")
        );

    private Vector2 Reach(string name, string? beside = null, float within = Patience)
    {
        var place = AwaitThing(sight => sight.ToTouch(name, beside), $"He cannot touch {name}.", within).Place;
        if (Vector2.Distance(place, mLastPlace) < ReachOfDoubleClick)
            Play((int)Math.Max(0, mLastTouch + FramesOfDoubleClick - mGround.Frame));
        return place;
    }

    private Vector2 ReachField(Func<Vector3?> place, string name)
    {
        Vector2 point = default;
        Rest();
        Await(
            sight =>
            {
                if (place() is not { } found || Camera.Main?.WorldToScreen(found) is not { Z: > 0 } seen)
                    return false;
                point = Sight.FromPixel(new Vector2(seen.X, seen.Y));
                return sight.IsFieldAt(point);
            },
            $"He cannot touch {name} in the field."
        );
        return point;
    }

    private void Touch(Vector2 point, int frames = FramesOfTouch, Action? beforeRelease = null) =>
        Stroke(point, point, 0, frames - FramesOfTouch, beforeRelease);

    private void Stroke(Vector2 start, Vector2 end, int framesOnTheWay, int framesAtTheEnd, Action? beforeRelease = null)
    {
        mLastPlace = end;
        start = Sight.ToPixel(start);
        end = Sight.ToPixel(end);
        App.Input.Press(start);
        Play(FramesOfTouch);
        for (int frame = 1; frame <= framesOnTheWay; frame++)
        {
            App.Input.Move(Vector2.Lerp(start, end, (float)frame / framesOnTheWay));
            Play(1);
        }
        Play(framesAtTheEnd);
        beforeRelease?.Invoke();
        App.Input.Release(end);
        mLastTouch = mGround.Frame;
        Play(FramesOfTouch);
    }

    private void Turn(Vector2 point, float notches)
    {
        App.Input.Move(Sight.ToPixel(point));
        App.Input.Turn(notches);
        Play(FramesOfTouch);
    }
}
