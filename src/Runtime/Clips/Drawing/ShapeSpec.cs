namespace Vantrel.Runtime.Clips;

/// <summary>The outline of a drawn shape.</summary>
internal enum ShapeKind
{
    Rect,
    Ellipse,

    /// <summary>A star, or with an inner radius of 1 a regular polygon.</summary>
    Star,

    /// <summary>Corners with straight lines between them, which may be rounded.</summary>
    Polygon,

    /// <summary>Any outline, in the words of vector graphics: M0,0 L10,0 Q...</summary>
    Path,

    /// <summary>Further shapes, each at its own place.</summary>
    Group,
}

/// <summary>One drawn shape: its outline and all that is painted with it.</summary>
internal sealed record ShapeSpec
{
    public required ShapeKind Kind { get; init; }
    public required Area Box { get; init; }

    /// <summary>The radii of the corners: top left, top right, bottom right, bottom left.</summary>
    public Vector4 Radii { get; init; }
    public string Path { get; init; } = "";

    /// <summary>The size in which the path is written; it is fitted to the shape's own.</summary>
    public Vector2 PathSize { get; init; }
    public Vector2[] Corners { get; init; } = [];
    public ShapeSpec[] Parts { get; init; } = [];
    public int Points { get; init; } = 5;
    public float Inner { get; init; } = 0.5f;

    /// <summary>Turns and scales the shape around its middle.</summary>
    public float Rotation { get; init; }
    public Vector2 Scale { get; init; } = Vector2.One;
    public float Alpha { get; init; } = 1;

    /// <summary>Softens the whole shape by so many units.</summary>
    public float Blur { get; init; }

    public Gradient? Fill { get; init; }
    public Tile? Tile { get; init; }
    public Line? Line { get; init; }
    public Glow[] Shadows { get; init; } = [];
    public Glow[] Insets { get; init; } = [];

    /// <summary>A plain upright rectangle.</summary>
    public bool IsPlain =>
        Kind == ShapeKind.Rect
        && Fill is { Colours.Length: 1 }
        && Tile == null
        && Line == null
        && Shadows.Length == 0
        && Insets.Length == 0
        && Radii == Vector4.Zero
        && Rotation == 0
        && Blur == 0
        && Scale == Vector2.One;

    /// <summary>Everything that the shape colours, its shadows included.</summary>
    public Area Extent
    {
        get
        {
            var box = Box;
            if (Line is { IsCentred: true } line)
                box = box.Widened(line.Width / 2);
            var whole = box;
            foreach (var extent in Parts.Select(part => part.Extent))
                whole = Area.Around(whole, extent with { X = box.X + extent.X, Y = box.Y + extent.Y });
            foreach (var shadow in Shadows)
                whole = Area.Around(whole, (box with { X = box.X + shadow.X, Y = box.Y + shadow.Y }).Widened(shadow.Blur * 1.5f));
            whole = whole.Widened(Blur * 1.5f);
            if (Rotation == 0 && Scale == Vector2.One)
                return whole;
            var middle = new Vector2(Box.X + Box.Width / 2, Box.Y + Box.Height / 2);
            return whole.Transform(
                Matrix3x2.CreateScale(Scale, middle) * Matrix3x2.CreateRotation(Rotation * MathF.PI / 180, middle)
            );
        }
    }
}

/// <summary>Colours that run into each other; a single one is plain.</summary>
/// <param name="Angle">Degrees by which the direction is turned from downwards.</param>
/// <param name="Centre">Where a round gradient begins and how far it reaches, in shares of the shape.</param>
internal sealed record Gradient(Colour[] Colours, float[] Offsets, float Angle, Vector3? Centre);

/// <summary>A line along the outline: inside of it, or centred on it where there is no inside.</summary>
internal sealed record Line(float Width, Gradient Paint, float[] Dashes, bool IsCentred);

/// <summary>A soft copy of a shape, moved a little.</summary>
internal sealed record Glow(float X, float Y, float Blur, Colour Colour);

/// <summary>Artwork that repeats all over a shape.</summary>
internal sealed record Tile(ShapeSpec[] Shapes, float Width, float Height);
