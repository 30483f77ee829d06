using System.Buffers;

namespace Vantrel.Runtime.Device;

/// <summary>The triangles of a resting thing that a resting camera sees, each with its place as the light sees it.</summary>
internal sealed class ShadowCatcher
{
    private readonly List<(Spot Spot, ushort A, ushort B, ushort C)> mTriangles = [];

    /// <summary>Takes this thing in place of the last.</summary>
    public ShadowCatcher Take(in DrawItem item, CameraView view)
    {
        mTriangles.Clear();
        var corners = ArrayPool<(Vector2 Lit, int Sides)>.Shared.Rent(item.Mesh.Positions.Length);
        Place(
            item.Mesh.Positions,
            item.ToWorld * ShadowMap.TurnToLight(view),
            item.ToWorld * view.View,
            view.Projection,
            corners
        );
        ushort[] all = item.Mesh.Parts[item.Part];
        for (int i = 0; i + 2 < all.Length; i += 3)
        {
            var a = corners[all[i]];
            var b = corners[all[i + 1]];
            var c = corners[all[i + 2]];
            if ((a.Sides & b.Sides & c.Sides) == 0)
                mTriangles.Add((Spot.None.With(a.Lit).With(b.Lit).With(c.Lit), all[i], all[i + 1], all[i + 2]));
        }
        ArrayPool<(Vector2, int)>.Shared.Return(corners);
        return this;
    }

    /// <summary>Lists the corners of the triangles that touch one of the spots.</summary>
    public void Find(ReadOnlySpan<Spot> spots, List<ushort> found)
    {
        found.Clear();
        var all = Spot.None;
        foreach (var spot in spots)
            all = all.With(spot.Least).With(spot.Most);
        foreach (var (own, a, b, c) in mTriangles)
            if (own.Touches(all) && own.TouchesAny(spots))
                found.AddRange([a, b, c]);
    }

    // With all three products of matrices, one method would be too long to be compiled ahead.
    private static void Place(
        Vector3[] positions,
        in Matrix4x4 toLight,
        in Matrix4x4 toEye,
        in Matrix4x4 projection,
        (Vector2 Lit, int Sides)[] corners
    )
    {
        var toCamera = toEye * projection;
        for (int i = 0; i < positions.Length; i++)
            corners[i] = (
                Vector3.Transform(positions[i], toLight).AsVector2(),
                SidesBeyond(Vector4.Transform(positions[i], toCamera))
            );
    }

    private static int SidesBeyond(Vector4 point) =>
        (point.X < -point.W ? 1 : 0) | (point.X > point.W ? 2 : 0) | (point.Y < -point.W ? 4 : 0) | (point.Y > point.W ? 8 : 0);
}

/// <summary>A rectangle across the rays of the light.</summary>
internal readonly record struct Spot(Vector2 Least, Vector2 Most)
{
    public static Spot None => new(Vector2.PositiveInfinity, Vector2.NegativeInfinity);

    public Spot With(Vector2 point) => new(Vector2.MinNative(Least, point), Vector2.MaxNative(Most, point));

    public Spot Widened(float margin) => new(Least - new Vector2(margin), Most + new Vector2(margin));

    public bool Touches(in Spot other) =>
        Least.X <= other.Most.X && Most.X >= other.Least.X && Least.Y <= other.Most.Y && Most.Y >= other.Least.Y;

    public bool TouchesAny(ReadOnlySpan<Spot> others)
    {
        foreach (ref readonly var other in others)
            if (Touches(other))
                return true;
        return false;
    }
}
