/*
 * Cuts a polygon at the left, right, top and bottom edge in turn, each pass taking the corners
 * that the one before it left. Texture places and tints are mixed along with the positions, so the
 * picture stays where it was. DrawList splits the result into quads again.
 */
namespace Vantrel.Runtime.Clips;

/// <summary>Cuts a quad at the edges of an upright rectangle.</summary>
internal static class ClipPolygon
{
    /// <summary>
    /// A convex quad gains at most one corner at each of the four edges. The result needs room for
    /// as many, since it also holds the corners between passes.
    /// </summary>
    public const int MostCorners = 8;

    /// <summary>Writes what is left and returns the number of its corners.</summary>
    public static int Cut(ReadOnlySpan<ClipVertex> corners, in Area clip, Span<ClipVertex> result)
    {
        Span<ClipVertex> other = stackalloc ClipVertex[MostCorners];
        corners.CopyTo(other);
        int count = CutSide(other, corners.Length, result, Vector2.UnitX, clip.X);
        // Negated, the same test keeps what is left of the edge: -x >= -Right means x <= Right.
        count = CutSide(result, count, other, -Vector2.UnitX, -clip.Right);
        count = CutSide(other, count, result, Vector2.UnitY, clip.Y);
        count = CutSide(result, count, other, -Vector2.UnitY, -clip.Bottom);
        // Exactly at the edges, so that cutting the same once more changes nothing.
        foreach (ref var left in other[..count])
            left = left with { Position = Vector2.Clamp(left.Position, new(clip.X, clip.Y), new(clip.Right, clip.Bottom)) };
        other[..count].CopyTo(result);
        return count;
    }

    /// <summary>
    /// Keeps corners on or inside the edge and adds one where a side crosses it. From x = 4 to 14
    /// with an edge at 10, here is -6 and there 4, so the share is 0.6. The signs differ there, so
    /// the divisor is never zero.
    /// </summary>
    private static int CutSide(ReadOnlySpan<ClipVertex> from, int count, Span<ClipVertex> to, Vector2 inwards, float edge)
    {
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            ref readonly var corner = ref from[i];
            ref readonly var next = ref from[i + 1 < count ? i + 1 : 0];
            float here = Vector2.Dot(corner.Position, inwards) - edge;
            float there = Vector2.Dot(next.Position, inwards) - edge;
            if (here >= 0)
                to[kept++] = corner;
            if (here >= 0 != there >= 0)
                to[kept++] = Between(corner, next, here / (here - there));
        }
        return kept;
    }

    private static ClipVertex Between(in ClipVertex a, in ClipVertex b, float share) =>
        new(Vector2.Lerp(a.Position, b.Position, share), Vector2.Lerp(a.Uv, b.Uv, share), Mix(a.Colour, b.Colour, share));

    /// <summary>
    /// Each byte is mixed by itself, or one colour would carry into the next.
    /// </summary>
    private static uint Mix(uint a, uint b, float share)
    {
        if (a == b)
            return a;
        uint mixed = 0;
        for (int shift = 0; shift < 32; shift += 8)
        {
            float from = a >> shift & 255;
            float to = b >> shift & 255;
            mixed |= (uint)(from + (to - from) * share + 0.5f) << shift;
        }
        return mixed;
    }
}
