using Vantrel.Gui;
using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

/// <summary>One look at the screen of the game that runs on this thread.</summary>
internal sealed partial class Sight
{
    private const int UsualThings = 512;

    private readonly List<Thing> mThings = new(UsualThings);
    private readonly GuiManager? mGui = ServiceLocator.Get<GuiManager>();

    public Sight()
    {
        if (mGui != null)
            Add(Stage.Root, Matrix3x2.Identity, null, 1);
        // Nothing shows through the cover of a scene change.
        Uncovered = Math.Max(0, mThings.FindLastIndex(thing => thing.Object.UserData is FadeWidget));
    }

    public static Area Screen => Stage.Mapping.ScreenRectToUi() with { X = 0, Y = 0 };
    public static bool IsLoading => ServiceLocator.Get<LoadingManager>()?.IsLoading ?? true;
    public static bool IsBusy => Common.BusyIcon.Instance is { IsVisible: true };
    public static string Scene => VantrelSceneManager.CurrentScene?.Object.Scene?.Name ?? App.Scenes.Active.Name;

    /// <summary>Not the splashes, the notice of maintenance or a page for developers.</summary>
    public static bool IsPartOfTheGame =>
        Scene
            is "SceneTitle"
                or "EventRelease"
                or "SceneAdventure"
                or "SceneStoryAdventure"
                or "SceneQuestBattle"
                or "SceneGvgBattle"
        || Scene.StartsWith("Menu", StringComparison.Ordinal) && Scene is not ("MenuQuestGvG" or "MenuGvg");

    /// <summary>From the lowest to the highest.</summary>
    public IEnumerable<Thing> Things => mThings.Skip(Uncovered);

    public IEnumerable<Thing> Texts => Things.Where(thing => thing.Text != null && thing.IsShown);

    public IEnumerable<Widget> Popups =>
        mGui == null
            ? []
            : Things
                .Where(thing =>
                    thing.Object.Parent?.UserData is { } layer && (layer == mGui.Root_Popup || layer == mGui.Root_ErrorPopup)
                )
                .Select(thing => thing.Object.UserData)
                .OfType<Widget>();

    private static Stage Stage => MovieClipOverlayCameraBehaviour.instance;
    private int Uncovered { get; }

    /// <summary>A point of the stage as the pointer has it.</summary>
    public static Vector2 ToPixel(Vector2 point)
    {
        var pixel = point / Stage.Mapping.DeviceRatio;
        return pixel with { Y = Stage.Mapping.ScreenSize.Y - pixel.Y };
    }

    public static Vector2 FromPixel(Vector2 pixel) => Stage.Mapping.PixelToStage(pixel);

    /// <summary>What has this path or just this text, from the top of the screen down.</summary>
    /// <param name="beside">Leaves only what shares the smallest clip with this other thing, as its row in a list.</param>
    public IEnumerable<Thing> Named(string name, string? beside = null)
    {
        string[] path = name.Split('/');
        var found = Things.Where(thing => (thing.HasPath(path) || thing.Reads(name)) && !thing.Seen.IsEmpty).ToList();
        if (beside != null)
            found = [.. Named(beside).SelectMany(other => Nearest(found, other))];
        return found.OrderBy(thing => (thing.Seen.Y, thing.Seen.X));
    }

    /// <summary>The same, and texts that only hold it among other words.</summary>
    public IEnumerable<Thing> Showing(string name) =>
        Named(name).Where(thing => thing.IsShown).Concat(Texts.Where(thing => thing.Mentions(name)));

    /// <summary>Changes while anything moves, fades or counts, apart from what does so for ever.</summary>
    public int Fingerprint(DisplayObject? within = null)
    {
        var hash = new HashCode();
        Add(within ?? Stage.Root);
        return hash.ToHashCode();

        void Add(DisplayObject thing)
        {
            if (!thing.Visible || thing.UserData is Vantrel.DevTools.OverlayLines)
                return;
            hash.Add(
                (thing.Position, thing.Scale, thing.Alpha, thing.ClipRect, (thing as Vantrel.Runtime.Clips.TextField)?.Text)
            );
            if (thing is MovieClip { Loop: true, PlayState: not PlayState.Stopped } || thing is not DisplayContainer holder)
                return;
            hash.Add((thing as MovieClip)?.CurrentFrame);
            for (int i = 0; i < holder.ChildCount; i++)
                Add(holder.Children[i]);
        }
    }

    public override string ToString() =>
        mGui == null
            ? "The game has shown nothing yet."
            : $"""
                Scene: {Scene}{(IsLoading ? ", loading" : "")}{(IsBusy ? ", busy" : "")}
                Popups: {string.Join(", ", Popups.Select(popup => popup.GetType().Name))}
                Texts: {string.Join(" | ", Texts.Select(thing => thing.Text!.ReplaceLineEndings(" ")).Distinct())}
                To tap: {string.Join(", ", Touchables().Select(target => Label(target.Thing)))}
                """;

    private static IEnumerable<Thing> Nearest(List<Thing> things, Thing other) =>
        Thing
            .Upwards(other.Object)
            .Select(holder => things.FindAll(thing => thing.LiesIn(holder)))
            .FirstOrDefault(inside => inside.Count > 0)
        ?? [];

    private void Add(DisplayObject thing, in Matrix3x2 around, Area? cut, float alpha)
    {
        if (!thing.Visible || thing is Vantrel.Runtime.Clips.Shape || thing is MovieClip { IsNeedCheckAlpha: true, Alpha: 0 })
            return;
        var matrix = thing.Matrix * around;
        if (thing.ClipRect?.Transform(matrix) is { } own)
            cut = cut?.Intersect(own) ?? own;
        alpha *= thing.Alpha;
        mThings.Add(new Thing(thing, matrix, cut, alpha, mThings.Count));
        if (thing is not DisplayContainer holder)
            return;
        for (int i = 0; i < holder.ChildCount; i++)
            Add(holder.Child(i)!, matrix, cut, alpha);
    }
}
