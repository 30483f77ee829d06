namespace Vantrel.Runtime.Clips;

/// <summary>The outline of a drawn shape.</summary>
internal enum ShapeKind
{
    Rect,
    Ellipse,
    /// <summary>A star, or with an inner radius of 1 a regular polygon.</summary>
    Star,
    /// <summary>Any outline, in the words of vector graphics: M0,0 L10,0 Q...</summary>
    Path,
}

/// <summary>One drawn shape: its outline and all that is painted with it.</summary>
internal sealed record ShapeSpec
{
    public required ShapeKind Kind { get; init; }
    public required Area Box { get; init; }

    /// <summary>The radii of the corners: top left, top right, bottom right, bottom left.</summary>
    public Vector4 Radii { get; init; }
    public string Path { get; init; } = "";
    public int Points { get; init; } = 5;
    public float Inner { get; init; } = 0.5f;
    public float Rotation { get; init; }
    public Vector2 Scale { get; init; } = Vector2.One;
    public float Alpha { get; init; } = 1;

    public Gradient? Fill { get; init; }
    public Gradient? Stroke { get; init; }
    public float StrokeWidth { get; init; }
    /// <summary>Softens the whole shape by so many units.</summary>
    public float Blur { get; init; }
    public Glow? Shadow { get; init; }
    public Glow? InnerShadow { get; init; }
    public Glow? Highlight { get; init; }
    public Tile? Tile { get; init; }
}

/// <summary>Colours that run into each other; a single one is plain.</summary>
/// <param name="Angle">Degrees from downwards, counter-clockwise.</param>
internal sealed record Gradient(Colour[] Colours, float[] Offsets, float Angle, bool IsRadial, Vector3 Centre);

/// <summary>A soft copy of a shape, moved a little.</summary>
internal sealed record Glow(float X, float Y, float Blur, Colour Colour);

/// <summary>Artwork that repeats all over a shape.</summary>
internal sealed record Tile(Picture Picture, float Width, float Height, float Rotation);
