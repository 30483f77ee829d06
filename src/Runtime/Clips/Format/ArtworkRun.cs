namespace Vantrel.Runtime.Clips;

/// <summary>Collects shapes and unnamed drawings that lie directly above each other, so that they are drawn as one picture.</summary>
internal sealed class ArtworkRun(Func<Item, string, Tile> findTile)
{
    // Large plain areas cost nothing alone but much memory as part of a picture.
    private const float LargeArea = 200 * 200;

    private readonly List<(Item Item, ItemBox Box)> mItems = [];
    private readonly Dictionary<Item, ShapeSpec[]> mDrawings = [];

    /// <summary>Adds a shape; the placements of those before it come out when it cannot join them.</summary>
    public IEnumerable<Placement> Add(Item item, ItemBox box)
    {
        bool isAlone = box.Poses.Length > 1 || IsLargeAndPlain(item, box);
        if (isAlone && Flush() is { } before) yield return before;
        if (!isAlone) mItems.Add((item, box));
        else yield return Make([(item, box)], new Area(0, 0, box.Width, box.Height), box.Poses, box.Presence);
    }

    /// <summary>A shape with a name becomes a clip, since the game can bind nothing else. Its frames are its looks.</summary>
    public ClipPlacement MakeNamed(Item item, ItemBox box, string path)
    {
        var area = new Area(0, 0, box.Width, box.Height);
        var looks = Enumerable.Range(0, item.Variants).Select(frame => new Picture([Read(item, box, area, frame, new Pose(0, 0))]));
        var symbol = new Symbol
        {
            Path = $"{path}/{item.Name}", Frames = item.Variants, ShowsState = item.Variants > 1, Width = box.Width, Height = box.Height,
            Placements = [new ShapePlacement([.. looks]) { Name = "", Poses = [new Pose(0, 0)] }],
        };
        return new ClipPlacement(symbol) { Name = item.Name, Poses = box.Poses, Presence = box.Presence };
    }

    /// <summary>Adds what a symbol draws, if it is nothing but a drawing.</summary>
    public bool TryAdd(Item item, ItemBox box, Symbol symbol)
    {
        if (item.Name != "" || box.Poses.Length > 1 || symbol is not { Frames: 1, Grid: null, Cut: null }) return false;
        if (symbol.Placements is not [ShapePlacement { Name: "", Changes: false, Poses: [{ Alpha: 1 }] } drawing]) return false;
        if (drawing.Pictures[0].Shapes is [{ IsPlain: true }]) return false;
        mDrawings[item] = drawing.Pictures[0].Shapes;
        mItems.Add((item, box));
        return true;
    }

    /// <summary>The picture of the shapes that wait; none when there are none.</summary>
    public Placement? Flush()
    {
        if (mItems.Count == 0) return null;
        var made = Make([.. mItems], null, [new Pose(0, 0)], null);
        mItems.Clear();
        return made;
    }

    private bool IsLargeAndPlain(Item item, ItemBox box) =>
        box.Width * box.Height > LargeArea && Read(item, box, new Area(0, 0, box.Width, box.Height), 0, new Pose(0, 0)).IsPlain;

    private ShapePlacement Make((Item Item, ItemBox Box)[] items, Area? area, Pose[] poses, bool[]? presence)
    {
        int frames = items.Any(entry => entry.Item.Variants > 1 || (area == null && entry.Box.Presence != null)) ? items[0].Item.Scope.Frames : 1;
        var pictures = new Picture[frames];
        var known = new Dictionary<string, Picture>();
        for (int frame = 0; frame < frames; frame++)
        {
            var shown = items.Where(entry => area != null || entry.Box.Presence?[frame] != false).ToArray();
            var look = string.Join(' ', shown.Select(entry => $"{Array.IndexOf(items, entry)}:{Math.Min(frame, entry.Item.Variants - 1)}"));
            if (!known.TryGetValue(look, out var picture)) known[look] = picture = new Picture([.. shown.Select(entry => Read(entry, area, frame))]);
            pictures[frame] = picture;
        }
        return new ShapePlacement(pictures) { Name = "", Poses = poses, Presence = presence };
    }

    // Alone, a shape is placed by its pose; in a picture it is drawn at its place.
    private ShapeSpec Read((Item Item, ItemBox Box) entry, Area? area, int frame) => area is { } own
        ? Read(entry.Item, entry.Box, own, frame, new Pose(0, 0))
        : Read(entry.Item, entry.Box, AreaAt(entry.Box), frame, entry.Box.Poses[0]);

    // A shape in a picture turns around its own middle, so the area goes to where the pose takes that middle.
    private static Area AreaAt(ItemBox box)
    {
        var half = new Vector2(box.Width, box.Height) / 2;
        var corner = Vector2.Transform(half, box.Poses[0].Matrix) - half;
        return new Area(corner.X, corner.Y, box.Width, box.Height);
    }

    private ShapeSpec Read(Item item, ItemBox box, Area area, int frame, in Pose pose) => mDrawings.TryGetValue(item, out var parts)
        ? new ShapeSpec
        {
            Kind = ShapeKind.Group, Box = area, Parts = parts,
            Rotation = pose.Rotation, Scale = new Vector2(pose.ScaleX, pose.ScaleY), Alpha = pose.Alpha,
        }
        : new ShapeReader(item.At(frame), area, name => findTile(item, name)).Read(pose);
}
