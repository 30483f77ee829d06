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

    public static bool Same(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < SameDistanceSquared;
}
