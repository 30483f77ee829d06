namespace Vantrel.Runtime.Clips;

/// <summary>
/// What the objects above a clip do to its picture: where it lies in the window, its tint, what may be seen of it.
/// </summary>
public readonly record struct DrawState(Matrix3x2 Matrix, Colour Tint, Area Clip)
{
    // A turned picture is smooth only when it has more pixels than a small window shows.
    private const float PixelsOfTurned = 2;

    /// <summary>How many pixels artwork needs for one unit.</summary>
    internal float PixelsPerUnit
    {
        get
        {
            float size = MathF.Max(new Vector2(Matrix.M11, Matrix.M12).Length(), new Vector2(Matrix.M21, Matrix.M22).Length());
            return Matrix.M12 == 0 && Matrix.M21 == 0 ? size : size * Math.Clamp(PixelsOfTurned / size, 1, 2);
        }
    }

    /// <summary>The state for a child; false when nothing of it can be seen.</summary>
    internal bool Below(DisplayObject child, out DrawState below)
    {
        below = new DrawState(child.Matrix * Matrix, child.ColorTransform * Tint, Clip);
        if (below.Tint.A <= 0)
            return false;
        if (child.ClipRect is not { } own)
            return true;
        below = below with { Clip = Clip.Intersect(own.Transform(below.Matrix)) };
        return !below.Clip.IsEmpty;
    }
}
