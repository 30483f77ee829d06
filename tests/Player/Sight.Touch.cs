using Vantrel.Gui;
using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

/// <summary>A thing, and the point of the stage at which a finger reaches it.</summary>
internal readonly record struct Target(Thing Thing, Vector2 Place);

// What a finger can reach is asked of the stage itself, as it is for a real touch.
internal sealed partial class Sight
{
    /// <summary>Where he tries, as shares of a thing's width and height: the middle first, then the edges.</summary>
    private static readonly Vector2[] sSpots =
    [
        .. from y in (float[])[0.5f, 0.25f, 0.75f, 0.05f, 0.95f] from x in (float[])[0.5f, 0.15f, 0.85f] select new Vector2(x, y),
    ];

    public static Vector2 Spot(Area area, Vector2 share) => new(area.X + area.Width * share.X, area.Y + area.Height * share.Y);

    public static Vector2 Middle(Area area) => Spot(area, sSpots[0]);

    /// <summary>Where a thing of this name answers the finger; none while it is covered, switched off or out of sight.</summary>
    public Target? ToTouch(string name, string? beside = null)
    {
        var things = Named(name, beside).ToList();
        return things.Select(thing => Reach(thing, hit => IsPartOf(hit, thing))).FirstOrDefault(target => target != null)
            ?? things.Select(thing => Reach(thing, hit => ShowsThrough(hit, thing))).FirstOrDefault(target => target != null);
    }

    /// <summary>Everything that would answer a finger now.</summary>
    public IEnumerable<Target> Touchables() =>
        Things
            .Where(thing => Listens(thing.Object))
            .Select(thing => Reach(thing, hit => Listener(hit) == thing.Object))
            .OfType<Target>();

    /// <summary>The windows through which more can be seen by scrolling, the topmost first.</summary>
    public IEnumerable<Thing> Lists() =>
        Things
            .Reverse()
            .Where(thing =>
                thing.Object.ClipRect != null
                && thing.Cut?.Intersect(Screen) is { IsEmpty: false } window
                && Stage.ObjectAt(Middle(window)) is { } hit
                && Thing.Upwards(hit).Contains(thing.Object.Parent)
            );

    /// <summary>Whether a touch at this point goes past the interface into the field.</summary>
    public bool IsFieldAt(Vector2 point) =>
        IsTouchOn && Screen.Contains(point) && Stage.ObjectAt(point)?.UserData == mGui!.Root_Background;

    /// <summary>Whether a tap on what lies under this thing would do nothing. Whatever lies over both may take it.</summary>
    public bool IsDeafAt(Vector2 point, Thing under) =>
        IsTouchOn
        && Stage.ObjectAt(point) is { } hit
        && mThings.FindIndex(thing => thing.Object == hit) <= under.Order
        && (hit.UserData == mGui!.Root_Background || Listener(hit) == null);

    /// <summary>The path of a thing, and what is written on it.</summary>
    public string Label(Thing thing) =>
        thing.Object.UserData == mGui!.Root_Background ? "the background"
        : Texts.FirstOrDefault(text => text.LiesIn(thing.Object)).Text is { } text
            ? $"{thing.Path} \"{text.ReplaceLineEndings(" ")}\""
        : thing.Path;

    private bool IsTouchOn => mGui != null && Stage.IsMouseEnabled && Stage.IsTouchEnabled;

    private static ButtonWidget? ButtonAround(DisplayObject? thing) =>
        thing == null ? null : thing.UserData as ButtonWidget ?? ButtonAround(thing.Parent);

    private Target? Reach(Thing thing, Func<DisplayObject, bool> isWanted)
    {
        if (!IsTouchOn || thing.Seen is not { IsEmpty: false } area)
            return null;
        foreach (var spot in sSpots)
            if (Stage.ObjectAt(Spot(area, spot)) is { } hit && Listener(hit) != null && isWanted(hit))
                return new Target(thing, Spot(area, spot));
        return null;
    }

    /// <summary>Whether the thing, a part of it or what it is written on takes the touch.</summary>
    private static bool IsPartOf(DisplayObject hit, Thing thing) =>
        Thing.Upwards(hit).Contains(thing.Object)
        || (ButtonAround(thing.Object) is { } button ? Thing.Upwards(hit).Contains(button.mDisplayObject) : thing.LiesIn(hit));

    /// <summary>Whether the thing is a mere sign over what takes the touch.</summary>
    private bool ShowsThrough(DisplayObject hit, Thing thing) =>
        thing.IsShown && ButtonAround(thing.Object) == null && mThings.FindIndex(other => other.Object == hit) < thing.Order;

    private DisplayObject? Listener(DisplayObject hit) =>
        ButtonAround(hit) is { IsButtonEnabled: false } ? null : ListenerAround(hit);

    private DisplayObject? ListenerAround(DisplayObject? thing) =>
        thing == null || Listens(thing) ? thing : ListenerAround(thing.Parent);

    private bool Listens(DisplayObject thing)
    {
        if (thing.Parent == null)
            return false;
        bool hearsRelease =
            thing.HasListener(ClipEvent.Up)
            || thing.HasListener(ClipEvent.Click) && thing.UserData is not Widget { IsMouseClickEventActive: false };
        return hearsRelease || (thing.UserData == mGui!.Root_Background ? DoesFieldListen() : thing.HasListener(ClipEvent.Down));
    }

    // The input manager always listens to the background, and only passes on what it hears.
    private bool DoesFieldListen() =>
        mGui!.Root_Background.OnMouseDownCallback is { HasSingleTarget: false }
        || ServiceLocator.Get<InputManager>()
            is { OnMouseDownCallback: not null }
                or { OnMouseUpCallback: not null }
                or { _Touch3dManager.OnTouchDownCallback: not null }
                or { _Touch3dManager.OnTouchUpCallback: not null };
}
