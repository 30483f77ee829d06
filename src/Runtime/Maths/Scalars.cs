namespace Vantrel.Runtime;

/// <summary>Small sums on numbers and vectors that .NET lacks.</summary>
public static class Scalars
{
    private const float SameDistanceSquared = 1e-10f;

    /// <summary>From a to b, with t held between 0 and 1.</summary>
    public static float Lerp(float a, float b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float most)
    {
        float distance = Vector3.Distance(from, to);
        return distance <= most || distance == 0 ? to : from + (to - from) / distance * most;
    }

    /// <summary>The value wrapped into 0 to length, the length itself excluded.</summary>
    public static float Repeat(float value, float length)
    {
        float rest = value - MathF.Floor(value / length) * length;
        return rest >= length ? 0 : rest;
    }

    /// <summary>The smooth way from b to c on a line that comes from a and goes on to d.</summary>
    public static Vector3 Spline(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        b + (c - a) * (t / 2) + (a - 2.5f * b + 2 * c - d / 2) * (t * t) + (1.5f * (b - c) + (d - a) / 2) * (t * t * t);

    public static bool Same(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < SameDistanceSquared;
}
