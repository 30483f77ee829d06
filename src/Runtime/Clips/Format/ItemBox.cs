namespace Vantrel.Runtime.Clips;

/// <summary>Where an item lies in its symbol, on every frame.</summary>
internal sealed class ItemBox
{
    private readonly Item mItem;

    /// <param name="natural">
    /// The size of what is placed, where the line gives none; without it, all of the symbol around it.
    /// </param>
    /// <param name="copied">The area that the item takes over from another one.</param>
    public ItemBox(Item item, int index, Area? copied, (float Width, float Height)? natural)
    {
        mItem = item;
        if (copied is { } area)
            natural = (area.Width, area.Height);
        HasSize = item.Size != null || natural != null;
        (Width, Height) = SizeOf(item) ?? natural ?? (item.Scope.Width, item.Scope.Height);
        var (x, y) = item.Place ?? ("0", "0");
        var origin = item.Scope.Origin + (copied is { } from ? new Vector2(from.X, from.Y) : Vector2.Zero);
        var (column, row) = CellOf(item, index);
        X = origin.X + PlaceOf(x, true, Width) + column * item.TakeNumber("dx", 0);
        Y = origin.Y + PlaceOf(y, false, Height) + row * item.TakeNumber("dy", 0);
        Poses = Keyframes.Read(item, this);
        Presence = ReadPresence(item.Take("on"));
    }

    public float X { get; }
    public float Y { get; }
    public float Width { get; }
    public float Height { get; }
    public bool HasSize { get; }
    public Pose[] Poses { get; }
    public Pose Rest => Poses.Length == 1 ? Poses[0] : new Pose(X, Y);
    public bool[]? Presence { get; }

    public static (float Width, float Height)? SizeOf(Item item) =>
        item.Size is { } size ? (item.Number(size.Width, "the width"), item.Number(size.Height, "the height")) : null;

    // Without a number of columns a series goes on in both directions at once.
    private static (int Column, int Row) CellOf(Item item, int index)
    {
        if (item.Take("cols") is not { } text)
            return (index, index);
        var (row, column) = Math.DivRem(index, Math.Max((int)item.Number(text, "cols"), 1));
        return (column, row);
    }

    private float PlaceOf(string text, bool isX, float own) =>
        mItem.Scope.EvaluatePlace(text, isX, own)
        ?? throw mItem.Error($"the place is '{text}'; expected a number or a sum such as c+10.");

    // on=2, on=0-3 and on=0,4-6 name the frames on which the item is there.
    private bool[]? ReadPresence(string? text)
    {
        if (text == null)
            return null;
        var present = new bool[mItem.Scope.Frames];
        foreach (var range in text.Split(','))
        {
            var ends = range.Split('-');
            int last = 0;
            if (ends.Length > 2 || !int.TryParse(ends[0], out int first) || !int.TryParse(ends[^1], out last) || last < first)
                throw mItem.Error($"on is '{text}'; expected frames such as 2 or 0-3,8.");
            if (last >= present.Length)
                throw mItem.Error($"frame {last} does not exist: the symbol has {present.Length}, counted from 0.");
            Array.Fill(present, true, first, last - first + 1);
        }
        return present;
    }
}
