namespace Vantrel.Runtime.Clips;

public partial class MovieClip
{
    private bool mIsInitializedScale9;

    /// <summary>Whether the clip stretches only its middle, so that its borders keep their size.</summary>
    public bool HasScale9 => mSymbol.Grid != null;

    /// <summary>
    /// The stretchable middle as it was authored, in the parent's coordinates. It does not follow later changes.
    /// </summary>
    public Area Scale9GridRect { get; private set; }

    /// <summary>What the borders take of the width and the height.</summary>
    public Vector2 Scale9Borders =>
        mSymbol.Grid is { } grid ? new Vector2(mSymbol.Width - grid.Width, mSymbol.Height - grid.Height) : Vector2.Zero;

    /// <summary>The widths and heights of the single borders.</summary>
    public float Scale9LeftWidth => mSymbol.Grid?.X ?? 0;
    public float Scale9RightWidth => Scale9Borders.X - Scale9LeftWidth;
    public float Scale9TopHeight => mSymbol.Grid?.Y ?? 0;
    public float Scale9BottomHeight => Scale9Borders.Y - Scale9TopHeight;

    /// <summary>How the clip's own artwork is stretched at its present scale; none where nothing needs care.</summary>
    internal Slices? Slices =>
        mSymbol.Grid is { } grid && Scale != Vector2.One
            ? new Slices(grid, new Vector2(mSymbol.Width, mSymbol.Height), Scale)
            : null;

    /// <summary>Notes where the middles of this clip and of those in it lie now. Only the first call counts.</summary>
    public void InitializeScale9()
    {
        foreach (var child in Children)
            (child as MovieClip)?.InitializeScale9();
        if (mIsInitializedScale9 || mSymbol.Grid is not { } grid)
            return;
        mIsInitializedScale9 = true;
        Scale9GridRect = new Area(
            X + grid.X,
            Y + grid.Y,
            mSymbol.Width * ScaleX - Scale9Borders.X,
            mSymbol.Height * ScaleY - Scale9Borders.Y
        );
    }

    /// <summary>Lays the stretchable middle over a rectangle of the parent's coordinates.</summary>
    public void RebuildScale9Rect(Area middle)
    {
        if (mSymbol.Grid is not { } grid)
            return;
        ScaleX = (MathF.Max(0, middle.Width) + Scale9Borders.X) / mSymbol.Width;
        ScaleY = (MathF.Max(0, middle.Height) + Scale9Borders.Y) / mSymbol.Height;
        X = middle.X - grid.X;
        Y = middle.Y - grid.Y;
    }
}
