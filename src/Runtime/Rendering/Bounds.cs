/*
 * Finds the box around points, joins boxes and carries them through matrices, giving a new value
 * each time because the struct is read-only.
 */
namespace Vantrel.Runtime;

/// <summary>A box along the axes that holds something.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public Vector3 Centre => (Min + Max) / 2;
    public Vector3 Size => Max - Min;
    public float Radius => Size.Length() / 2;

    public static Bounds Around(ReadOnlySpan<Vector3> points)
    {
        // No points give a box without size at the origin, and With still counts that as a place:
        // joining it stretches the other box to the origin.
        if (points.IsEmpty)
            return default;
        var min = points[0];
        var max = points[0];
        foreach (var point in points)
        {
            min = Vector3.Min(min, point);
            max = Vector3.Max(max, point);
        }
        return new Bounds(min, max);
    }

    public Bounds With(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The box around this one after it was moved, turned or scaled.</summary>
    public Bounds Through(in Matrix4x4 matrix)
    {
        var centre = Vector3.Transform(Centre, matrix);
        var half = Size / 2;
        // Each row shows where one axis of the box ends up, and absolute values let the three
        // reaches add up instead of cancelling. A quarter turn about Z makes half sizes 1, 2, 3
        // into 2, 1, 3.
        var reach =
            Vector3.Abs(new Vector3(matrix.M11, matrix.M12, matrix.M13)) * half.X
            + Vector3.Abs(new Vector3(matrix.M21, matrix.M22, matrix.M23)) * half.Y
            + Vector3.Abs(new Vector3(matrix.M31, matrix.M32, matrix.M33)) * half.Z;
        return new Bounds(centre - reach, centre + reach);
    }
}
