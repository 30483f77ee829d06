namespace Vantrel.Runtime.Clips;

/// <summary>Maps artwork so that its borders keep their size while the clip around it is stretched.</summary>
internal readonly record struct Slices(Area Grid, Vector2 Size, Vector2 Scale)
{
    /// <summary>Where a stretch from one end to the other is cut by the middle.</summary>
    public static void Cut(float from, float to, float middle, float end, Span<float> cuts)
    {
        cuts[0] = from;
        cuts[3] = to;
        cuts[1] = Math.Clamp(middle, from, to);
        cuts[2] = Math.Clamp(end, cuts[1], to);
    }

    /// <summary>The place of a part before the clip's own scale is applied.</summary>
    public Area Place(in Area part)
    {
        float left = Map(part.X, Grid.X, Grid.Right, Size.X, Scale.X);
        float top = Map(part.Y, Grid.Y, Grid.Bottom, Size.Y, Scale.Y);
        return new Area(
            left,
            top,
            Map(part.Right, Grid.X, Grid.Right, Size.X, Scale.X) - left,
            Map(part.Bottom, Grid.Y, Grid.Bottom, Size.Y, Scale.Y) - top
        );
    }

    private static float Map(float at, float from, float to, float size, float scale)
    {
        if (at <= from)
            return at / scale;
        float grown = size * (scale - 1);
        if (at >= to)
            return (at + grown) / scale;
        return (from + (at - from) * (to - from + grown) / (to - from)) / scale;
    }
}
