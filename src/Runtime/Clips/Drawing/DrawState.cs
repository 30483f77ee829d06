namespace Vantrel.Runtime.Clips;

/// <summary>What the objects above a clip do to its picture: where it lies in the window, its tint, what may be seen of it.</summary>
public readonly record struct DrawState(Matrix3x2 Matrix, Colour Tint, Area Clip)
{
    /// <summary>The state for a child; false when nothing of it can be seen.</summary>
    internal bool Below(DisplayObject child, out DrawState below)
    {
        below = new DrawState(child.Matrix * Matrix, child.ColorTransform * Tint, Clip);
        if (below.Tint.A <= 0) return false;
        if (child.ClipRect is not { } own) return true;
        below = below with { Clip = Clip.Intersect(own.Transform(below.Matrix)) };
        return !below.Clip.IsEmpty;
    }
}
