namespace Vantrel.Runtime.Clips;

/// <summary>
/// Collects shapes and unnamed drawings that lie directly above each other, so that they are drawn as one picture.
/// </summary>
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
        if (!isAlone)
        {
            mItems.Add((item, box));
            yield break;
        }
        if (Flush() is { } before)
            yield return before;
        yield return Make([(item, box)], isAlone: true, box.Poses, box.Presence);
    }

    /// <summary>A shape with a name becomes a clip, since the game can bind nothing else. Its frames are its looks.</summary>
    public ClipPlacement MakeNamed(Item item, ItemBox box, string path)
    {
        var looks = Enumerable.Range(0, item.Variants).Select(frame => new Picture([ReadAlone(item, box, frame)]));
        var symbol = new Symbol
        {
            Path = $"{path}/{item.Name}",
            Frames = item.Variants,
            ShowsState = item.Variants > 1,
            Width = box.Width,
            Height = box.Height,
            Placements = [new ShapePlacement([.. looks]) { Name = "", Poses = [new Pose(0, 0)] }],
        };
        return new ClipPlacement(symbol)
        {
            Name = item.Name,
            Poses = box.Poses,
            Presence = box.Presence,
        };
    }

    /// <summary>Adds what a symbol draws, if it is nothing but a drawing.</summary>
    public bool TryAdd(Item item, ItemBox box, Symbol symbol)
    {
        if (item.Name != "" || box.Poses.Length > 1 || symbol is not { Frames: 1, Grid: null, Cut: null })
            return false;
        if (symbol.Placements is not [ShapePlacement { Name: "", Changes: false, Poses: [{ Alpha: 1 }] } drawing])
            return false;
        if (drawing.Pictures[0].Shapes is [{ IsPlain: true }])
            return false;
        mDrawings[item] = drawing.Pictures[0].Shapes;
        mItems.Add((item, box));
        return true;
    }

    /// <summary>The picture of the shapes that wait; none when there are none.</summary>
    public Placement? Flush()
    {
        if (mItems.Count == 0)
            return null;
        var made = Make([.. mItems], isAlone: false, [new Pose(0, 0)], null);
        mItems.Clear();
        return made;
    }

    private bool IsLargeAndPlain(Item item, ItemBox box) => box.Width * box.Height > LargeArea && ReadAlone(item, box, 0).IsPlain;

    /// <summary>
    /// Makes one picture for each look of the shapes. Alone, a shape is placed and hidden by its placement instead.
    /// </summary>
    private ShapePlacement Make((Item Item, ItemBox Box)[] items, bool isAlone, Pose[] poses, bool[]? presence)
    {
        bool changes = items.Any(entry => entry.Item.Variants > 1 || (!isAlone && entry.Box.Presence != null));
        Func<Item, ItemBox, int, ShapeSpec> read = isAlone ? ReadAlone : ReadAtPlace;
        var pictures = new Picture[changes ? items[0].Item.Scope.Frames : 1];
        var known = new Dictionary<string, Picture>();
        for (int frame = 0; frame < pictures.Length; frame++)
        {
            var shown = items.Where(entry => isAlone || entry.Box.Presence?[frame] != false).ToArray();
            var look = string.Join(
                ' ',
                shown.Select(entry => $"{Array.IndexOf(items, entry)}:{Math.Min(frame, entry.Item.Variants - 1)}")
            );
            if (!known.TryGetValue(look, out var picture))
            {
                picture = new Picture([.. shown.Select(entry => read(entry.Item, entry.Box, frame))]);
                known[look] = picture;
            }
            pictures[frame] = picture;
        }
        return new ShapePlacement(pictures)
        {
            Name = "",
            Poses = poses,
            Presence = presence,
        };
    }

    private ShapeSpec ReadAlone(Item item, ItemBox box, int frame) =>
        Read(item, new Area(0, 0, box.Width, box.Height), frame, new Pose(0, 0));

    // A shape in a picture turns around its own middle, so the area goes to where the pose takes that middle.
    private ShapeSpec ReadAtPlace(Item item, ItemBox box, int frame)
    {
        var half = new Vector2(box.Width, box.Height) / 2;
        var corner = Vector2.Transform(half, box.Poses[0].Matrix) - half;
        return Read(item, new Area(corner.X, corner.Y, box.Width, box.Height), frame, box.Poses[0]);
    }

    private ShapeSpec Read(Item item, Area area, int frame, in Pose pose) =>
        mDrawings.TryGetValue(item, out var parts)
            ? new ShapeSpec
            {
                Kind = ShapeKind.Group,
                Box = area,
                Parts = parts,
                Rotation = pose.Rotation,
                Scale = new Vector2(pose.ScaleX, pose.ScaleY),
                Alpha = pose.Alpha,
            }
            : new ShapeReader(item.At(frame), area, name => findTile(item, name)).Read(pose);
}
