namespace Vantrel.Runtime.Clips;

/// <summary>
/// Collects shapes and unnamed drawings that lie directly above each other, so that they are drawn as one picture.
/// </summary>
/// <param name="placed">Where the pictures go.</param>
internal sealed class ArtworkRun(Func<Item, string, Tile> findTile, List<Placement> placed)
{
    // Large plain areas cost nothing alone but much memory as part of a picture.
    private const float LargeArea = 200 * 200;

    private static readonly Pose[] sAtRest = [new Pose(0, 0)];

    private readonly List<Entry> mEntries = [];

    /// <summary>Adds a shape; those before it are placed when it cannot join them.</summary>
    public void Add(Item item, ItemBox box)
    {
        var entry = new Entry(item, box, null);
        bool isAlone = box.Poses.Length > 1 || IsLargeAndPlain(item, box);
        if (!isAlone)
        {
            mEntries.Add(entry);
            return;
        }
        Flush();
        placed.Add(Make([entry], isAlone: true, box.Poses, box.Presence));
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
            Placements = [new ShapePlacement([.. looks]) { Name = "", Poses = sAtRest }],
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
        mEntries.Add(new Entry(item, box, drawing.Pictures[0].Shapes));
        return true;
    }

    /// <summary>Places the picture of the shapes that wait.</summary>
    public void Flush()
    {
        if (mEntries.Count == 0)
            return;
        placed.Add(Make(mEntries, isAlone: false, sAtRest, null));
        mEntries.Clear();
    }

    private bool IsLargeAndPlain(Item item, ItemBox box) => box.Width * box.Height > LargeArea && ReadAlone(item, box, 0).IsPlain;

    /// <summary>
    /// Makes one picture for each look of the shapes. Alone, a shape is placed and hidden by its placement instead.
    /// </summary>
    private ShapePlacement Make(List<Entry> entries, bool isAlone, Pose[] poses, bool[]? presence)
    {
        bool changes = false;
        foreach (var entry in entries)
            changes |= entry.Variants > 1 || (!isAlone && entry.Box.Presence != null);
        var pictures = new Picture[changes ? entries[0].Item.Scope.Frames : 1];
        for (int frame = 0; frame < pictures.Length; frame++)
        {
            int first = 0;
            while (!LookAlike(entries, isAlone, first, frame))
                first++;
            pictures[frame] = first < frame ? pictures[first] : Draw(entries, isAlone, changes ? frame : null);
        }
        return new ShapePlacement(pictures)
        {
            Name = "",
            Poses = poses,
            Presence = presence,
        };
    }

    private static bool LookAlike(List<Entry> entries, bool isAlone, int one, int other)
    {
        foreach (var entry in entries)
        {
            bool isOn = isAlone || entry.IsOn(one);
            if (isOn != (isAlone || entry.IsOn(other)) || (isOn && entry.VariantAt(one) != entry.VariantAt(other)))
                return false;
        }
        return true;
    }

    /// <param name="frame">None where all frames look alike.</param>
    private Picture Draw(List<Entry> entries, bool isAlone, int? frame)
    {
        var shapes = new List<ShapeSpec>(entries.Count);
        foreach (var entry in entries)
            if (isAlone)
                shapes.Add(ReadAlone(entry.Item, entry.Box, frame));
            else if (entry.IsOn(frame ?? 0))
                shapes.Add(ReadAtPlace(entry, frame));
        return new Picture([.. shapes]);
    }

    private ShapeSpec ReadAlone(Item item, ItemBox box, int? frame) =>
        Read(item, new Area(0, 0, box.Width, box.Height), frame, new Pose(0, 0));

    // A shape in a picture turns around its own middle, so the area goes to where the pose takes that middle.
    private ShapeSpec ReadAtPlace(in Entry entry, int? frame)
    {
        var box = entry.Box;
        var pose = box.Poses[0];
        var half = new Vector2(box.Width, box.Height) / 2;
        var corner = Vector2.Transform(half, pose.Matrix) - half;
        var area = new Area(corner.X, corner.Y, box.Width, box.Height);
        return entry.Drawing is { } parts
            ? new ShapeSpec
            {
                Kind = ShapeKind.Group,
                Box = area,
                Parts = parts,
                Rotation = pose.Rotation,
                Scale = new Vector2(pose.ScaleX, pose.ScaleY),
                Alpha = pose.Alpha,
            }
            : Read(entry.Item, area, frame, pose);
    }

    // Reading uses the item up, so each of several looks needs one of its own.
    private ShapeSpec Read(Item item, in Area area, int? frame, in Pose pose) =>
        new ShapeReader(frame is { } one ? item.At(one) : item, area, findTile).Read(pose);

    /// <param name="Drawing">What it draws, where that is taken from a symbol.</param>
    private readonly record struct Entry(Item Item, ItemBox Box, ShapeSpec[]? Drawing)
    {
        public int Variants { get; } = Item.Variants;

        public int VariantAt(int frame) => Math.Min(frame, Variants - 1);

        public bool IsOn(int frame) => Box.Presence?[frame] != false;
    }
}
