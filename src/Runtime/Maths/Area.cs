/*
 * An immutable rectangle whose Y grows from top to bottom, with the tests and combinations that
 * layout and drawing need. Each operation returns a new value and leaves its operands alone.
 */
namespace Vantrel.Runtime;

/// <summary>A rectangle.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Bottom => Y + Height;
    public Vector2 Middle => new(X + Width / 2, Y + Height / 2);
    public float Size => Width * Height;
    public bool IsEmpty => Width <= 0 || Height <= 0;

    /// <summary>
    /// The right and bottom edges are outside, so a point on the border of two adjoining areas
    /// belongs to just one.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Bottom;

    /// <summary>Whether all of another area lies in this one, give or take what rounding does.</summary>
    public bool Covers(in Area other) =>
        other.X > X - 0.5f && other.Y > Y - 0.5f && other.Right < Right + 0.5f && other.Bottom < Bottom + 0.5f;

    /// <summary>The smallest area around several.</summary>
    public static Area Around(params ReadOnlySpan<Area> all)
    {
        if (all.IsEmpty)
            return default;
        // The extremes are reversed so that the first area replaces all four. Empty areas count
        // too and can stretch the result.
        float left = float.MaxValue;
        float top = float.MaxValue;
        float right = float.MinValue;
        float bottom = float.MinValue;
        foreach (ref readonly var area in all)
        {
            left = MathF.Min(left, area.X);
            top = MathF.Min(top, area.Y);
            right = MathF.Max(right, area.Right);
            bottom = MathF.Max(bottom, area.Bottom);
        }
        return new Area(left, top, right - left, bottom - top);
    }

    /// <summary>
    /// A negative margin shrinks the area, and too large a one leaves it with a negative size,
    /// which IsEmpty reports.
    /// </summary>
    public Area Widened(float margin) => new(X - margin, Y - margin, Width + 2 * margin, Height + 2 * margin);

    /// <summary>The part that both areas cover; empty where they do not meet.</summary>
    public Area Intersect(in Area other)
    {
        // For spans 0 to 10 and 20 to 30, left is 20 and the width would be -10, which becomes 0.
        float left = MathF.Max(X, other.X);
        float top = MathF.Max(Y, other.Y);
        return new Area(
            left,
            top,
            MathF.Max(0, MathF.Min(Right, other.Right) - left),
            MathF.Max(0, MathF.Min(Bottom, other.Bottom) - top)
        );
    }

    /// <summary>The smallest upright area around this one after a change of coordinates.</summary>
    public Area Transform(in Matrix3x2 change)
    {
        // All four corners are needed once the change rotates. For a unit square turned by 45
        // degrees, a and b lie on one vertical line; only c and d give the width of about 1.41.
        var a = Vector2.Transform(new(X, Y), change);
        var b = Vector2.Transform(new(Right, Bottom), change);
        var c = Vector2.Transform(new(Right, Y), change);
        var d = Vector2.Transform(new(X, Bottom), change);
        var least = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var most = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new Area(least.X, least.Y, most.X - least.X, most.Y - least.Y);
    }
}
