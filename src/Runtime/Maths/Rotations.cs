namespace Vantrel.Runtime;

/// <summary>
/// Rotations of a left-handed world: x right, y up, z forward. Angles are degrees; in a product a * b, b turns first.
/// </summary>
public static class Rotations
{
    private const float ToRadians = MathF.PI / 180;
    private const float ToDegrees = 180 / MathF.PI;

    /// <summary>Turns about z, then x, then y.</summary>
    public static Quaternion Euler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    public static Quaternion Euler(float x, float y, float z) => Euler(new Vector3(x, y, z));

    /// <summary>The inverse of <see cref="Euler(Vector3)"/>, each angle from 0 to 360.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        q = Quaternion.Normalize(q);
        float sinX = 2 * (q.W * q.X - q.Y * q.Z);
        if (MathF.Abs(sinX) > 0.99999f)
        {
            // Looking straight up or down, a turn about z is the same as one about y.
            float y = 2 * MathF.Atan2(q.Y, q.W);
            return Positive(new Vector3(MathF.CopySign(90, sinX), y * ToDegrees, 0));
        }
        return Positive(
            new Vector3(
                MathF.Asin(sinX) * ToDegrees,
                MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)) * ToDegrees,
                MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z)) * ToDegrees
            )
        );
    }

    public static Quaternion AngleAxis(float degrees, Vector3 axis) =>
        axis == Vector3.Zero ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * ToRadians);

    /// <summary>The angle, from 0 to 360, and the axis of a rotation; the x axis for no rotation.</summary>
    public static (float Degrees, Vector3 Axis) ToAngleAxis(Quaternion q)
    {
        q = Quaternion.Normalize(q);
        var axis = new Vector3(q.X, q.Y, q.Z);
        float sine = axis.Length();
        return sine < 1e-6f ? (0, Vector3.UnitX) : (2 * MathF.Atan2(sine, q.W) * ToDegrees, axis / sine);
    }

    /// <summary>Looks along a direction; a direction of no length keeps the given rotation.</summary>
    public static Quaternion Look(Vector3 direction, Vector3 up, Quaternion otherwise = default)
    {
        if (direction.LengthSquared() < 1e-12f)
            return otherwise == default ? Quaternion.Identity : otherwise;
        var forward = Vector3.Normalize(direction);
        var right = Vector3.Cross(up, forward);
        if (right.LengthSquared() < 1e-12f)
            return FromTo(Vector3.UnitZ, forward);
        right = Vector3.Normalize(right);
        var top = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(
            new Matrix4x4(right.X, right.Y, right.Z, 0, top.X, top.Y, top.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1)
        );
    }

    /// <summary>The shortest rotation from one direction to another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        from = Vector3.Normalize(from);
        to = Vector3.Normalize(to);
        float cosine = Vector3.Dot(from, to);
        if (cosine < -0.999999f)
        {
            var axis = Vector3.Cross(Vector3.UnitX, from);
            if (axis.LengthSquared() < 1e-6f)
                axis = Vector3.Cross(Vector3.UnitY, from);
            return AngleAxis(180, axis);
        }
        var cross = Vector3.Cross(from, to);
        return Quaternion.Normalize(new Quaternion(cross, 1 + cosine));
    }

    /// <summary>Degrees between two rotations.</summary>
    public static float Angle(Quaternion a, Quaternion b) =>
        2 * MathF.Acos(MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1)) * ToDegrees;

    private static Vector3 Positive(Vector3 degrees) =>
        new(Scalars.Repeat(degrees.X, 360), Scalars.Repeat(degrees.Y, 360), Scalars.Repeat(degrees.Z, 360));
}
