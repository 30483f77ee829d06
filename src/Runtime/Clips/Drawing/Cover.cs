namespace Vantrel.Runtime.Clips;

/// <summary>Whole pixels in which nothing is seen of the quads before one of them.</summary>
internal readonly record struct Cover(Area Area, int Quad)
{
    private const int LeastPixels = 64 * 64;

    // The device places corners only to some 250th of a pixel.
    private const float Slack = 0.01f;

    /// <summary>Whether it hides enough to be worth a thought.</summary>
    public bool IsWorthIt => Area.Width * Area.Height >= LeastPixels;

    public bool Hides(in Area area) =>
        area.X >= Area.X && area.Y >= Area.Y && area.Right <= Area.Right && area.Bottom <= Area.Bottom;

    /// <summary>What a quad hides of those before it.</summary>
    /// <param name="solid">The pixels of the texture through which nothing shines.</param>
    public static Cover Of(in Quad quad, int number, Texture texture, in Area solid, in Area clip)
    {
        var size = new Vector2(texture.Width, texture.Height);
        var from = new Vector2(quad.Uv.X, quad.Uv.Y) * size;
        var to = new Vector2(quad.Uv.Z, quad.Uv.W) * size;
        // Between two pixels of the texture, the device mixes both.
        var inner = solid.Widened(-1).Intersect(new Area(from.X, from.Y, to.X - from.X, to.Y - from.Y));
        if (inner.IsEmpty)
            return default;
        var stretch = (quad.C - quad.A) / (to - from);
        var corner = quad.A + (new Vector2(inner.X, inner.Y) - from) * stretch;
        return Of(quad, number, new Area(corner.X, corner.Y, inner.Width * stretch.X, inner.Height * stretch.Y), clip);
    }

    /// <summary>The same for a quad without a hole.</summary>
    public static Cover Of(in Quad quad, int number, in Area clip) =>
        Of(quad, number, new Area(quad.A.X, quad.A.Y, quad.C.X - quad.A.X, quad.C.Y - quad.A.Y), clip);

    private static Cover Of(in Quad quad, int number, in Area solid, in Area clip)
    {
        if (!quad.IsUpright || !quad.IsOpaque)
            return default;
        var area = solid.Intersect(clip);
        float left = First(area.X);
        float top = First(area.Y);
        return new Cover(new Area(left, top, Math.Max(0, End(area.Right) - left), Math.Max(0, End(area.Bottom) - top)), number);
    }

    // A pixel is painted when its middle is.
    private static float First(float edge) => MathF.Ceiling(edge - 0.5f + Slack);

    private static float End(float edge) => MathF.Floor(edge + 0.5f - Slack);
}
