/*
 * Thins out one part of a mesh by merging corners along triangle edges, always onto a corner that
 * exists, so the result indexes the mesh's own positions. The constructor joins corners that lie
 * in the same place, FindPlanes records the surface around each corner, and repeated Collapse
 * rounds merge those that stay close enough to it. After each change of mSuccessors,
 * FollowSuccessors must rewrite the triangles before the next step reads them.
 */
namespace Vantrel.Runtime;

/// <summary>
/// Finds fewer triangles between the same corners that give nearly the same shape, whatever its colours and light.
/// </summary>
internal sealed class Simplifier
{
    private const int Rounds = 8;

    private readonly Mesh mMesh;
    private readonly List<(int A, int B, int C)> mTriangles = [];

    // For each corner the sum of its planes, each multiplied with itself: it measures how far a point is from them all.
    private readonly Matrix4x4[] mPlanes;
    /// <summary>
    /// The corner that replaces each one, or itself. One step suffices: a merge target keeps itself
    /// for that round, and afterwards no triangle names a replaced corner.
    /// </summary>
    private readonly int[] mSuccessors;

    private Simplifier(Mesh mesh, ushort[] triangles)
    {
        mMesh = mesh;
        mPlanes = new Matrix4x4[mesh.Positions.Length];
        mSuccessors = new int[mesh.Positions.Length];
        var places = new Dictionary<(Vector3, byte), int>();
        for (int i = 0; i < mSuccessors.Length; i++)
        {
            // Positions are compared in steps of a ten-thousandth of the radius. At radius 2, x of
            // 1 and of 1.00001 both round to 5000, so the later corner gives way to the first if
            // they share a bone.
            var place = (Vector3.Round(mesh.Positions[i] / mesh.Bounds.Radius * 10_000), BoneOf(i));
            mSuccessors[i] = places.TryAdd(place, i) ? i : places[place];
        }
        for (int i = 0; i + 2 < triangles.Length; i += 3)
            mTriangles.Add((triangles[i], triangles[i + 1], triangles[i + 2]));
        FollowSuccessors();
    }

    /// <param name="tolerance">How far the surface may move.</param>
    public static List<ushort> Simplify(Mesh mesh, int part, float tolerance)
    {
        var work = new Simplifier(mesh, mesh.Parts[part]);
        work.FindPlanes();
        // The limit grows by quarters, 0.25, 0.5 and 0.75 of the tolerance, and is full from round
        // 4 on, so the cheapest merges come first.
        for (int round = 1; round <= Rounds; round++)
            work.Collapse(tolerance * MathF.Min(1, round * 2f / Rounds));
        var found = new List<ushort>(work.mTriangles.Count * 3);
        foreach (var (a, b, c) in work.mTriangles)
            found.AddRange([(ushort)a, (ushort)b, (ushort)c]);
        return found;
    }

    private void FindPlanes()
    {
        var places = mMesh.Positions;
        var edges = new HashSet<int>();
        // Both ends of an edge fit in one int because corners are ushort: 3 to 7 gives 196615,
        // while 7 to 3 gives another key. A neighbour wound the same way runs the shared edge
        // backwards, so a missing reverse marks a rim.
        foreach (var (a, b, c) in mTriangles)
            edges.UnionWith([a << 16 | b, b << 16 | c, c << 16 | a]);
        foreach (var (a, b, c) in mTriangles)
        {
            var normal = Vector3.Cross(places[b] - places[a], places[c] - places[a]);
            foreach (var (from, to) in (ReadOnlySpan<(int, int)>)[(a, b), (b, c), (c, a)])
            {
                AddPlane(from, normal);
                if (edges.Contains(to << 16 | from))
                    continue;
                // Nothing else would keep an open rim from drawing back.
                var rim = Vector3.Cross(places[to] - places[from], normal);
                AddPlane(from, rim);
                AddPlane(to, rim);
            }
        }
    }

    private void AddPlane(int corner, Vector3 normal)
    {
        // A triangle without area has no direction; normalizing it would put NaN into the sum.
        if (normal.LengthSquared() < 1e-24f)
            return;
        normal = Vector3.Normalize(normal);
        var plane = new Vector4(normal, -Vector3.Dot(normal, mMesh.Positions[corner]));
        // With a point as (x, y, z, 1), this yields its squared distance from the plane: 0.5 above
        // z = 0 adds 0.25.
        mPlanes[corner] += Matrix4x4.Create(plane * plane.X, plane * plane.Y, plane * plane.Z, plane * plane.W);
    }

    private void Collapse(float tolerance)
    {
        var isTaken = new bool[mSuccessors.Length];
        foreach (var (a, b, c) in mTriangles)
        foreach (var (from, to) in (ReadOnlySpan<(int, int)>)[(a, b), (b, c), (c, a)])
        {
            if (isTaken[from] || isTaken[to] || BoneOf(from) != BoneOf(to))
                continue;
            var place = new Vector4(mMesh.Positions[to], 1);
            // The squared distances are summed, so passing keeps the target within the tolerance
            // of each plane. At 0.1, two planes 0.08 away give 0.0128, over 0.01, and the merge is
            // refused.
            if (Vector4.Dot(Vector4.Transform(place, mPlanes[from]), place) > tolerance * tolerance)
                continue;
            mSuccessors[from] = to;
            isTaken[from] = true;
            isTaken[to] = true;
            // The target inherits the planes, so later rounds still measure against the surface of
            // the corners already merged.
            mPlanes[to] += mPlanes[from];
        }
        FollowSuccessors();
    }

    private void FollowSuccessors()
    {
        int kept = 0;
        for (int i = 0; i < mTriangles.Count; i++)
        {
            int a = mSuccessors[mTriangles[i].A];
            int b = mSuccessors[mTriangles[i].B];
            int c = mSuccessors[mTriangles[i].C];
            // A triangle with two corners merged into one has no area left and is dropped. kept
            // never passes i, so the list is compacted in place.
            if (a != b && b != c && c != a)
                mTriangles[kept++] = (a, b, c);
        }
        mTriangles.RemoveRange(kept, mTriangles.Count - kept);
    }

    private byte BoneOf(int corner) => corner < mMesh.Weights.Length ? mMesh.Weights[corner].Bone0 : (byte)0;
}
