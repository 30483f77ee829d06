using System.Runtime.CompilerServices;

namespace Vantrel.Runtime.Device;

/// <summary>Chooses and orders the triangles of posed figures; a software renderer pays dearly for each.</summary>
internal sealed class FigureTriangles
{
    private const int CornersInRun = 3 * 32;
    private const float ShadowTolerance = 0.03f;

    private readonly ConditionalWeakTable<Mesh, Simplified> mShadows = [];
    private readonly List<(float Distance, int First)> mRuns = [];
    private readonly List<ushort> mFace = [];
    private readonly List<ushort> mBody = [];

    /// <summary>
    /// All of them, the nearest first, so that what they hide is not coloured; those of the painted face apart.
    /// </summary>
    public (List<ushort> Face, List<ushort> Body) InOrder(in DrawItem item, PosedMesh pose, Vector3 eye)
    {
        ushort[] all = item.Mesh.Parts[item.Part];
        var colours = item.Mesh.Colours;
        mRuns.Clear();
        for (int first = 0; first < all.Length; first += CornersInRun)
            mRuns.Add((Vector3.DistanceSquared(Middle(Run(all, first), pose), eye), first));
        mRuns.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        mFace.Clear();
        mBody.Clear();
        foreach (var (_, first) in mRuns)
            (HasFace(Run(all, first), colours) ? mFace : mBody).AddRange(Run(all, first));
        return (mFace, mBody);
    }

    /// <summary>Fewer triangles that cast the same shadow; null, for all of them, while another thread still looks.</summary>
    public List<ushort>? OfShadow(in DrawItem item)
    {
        var mesh = item.Mesh;
        if (!mShadows.TryGetValue(mesh, out var known) || known.Version != mesh.ShapeVersion)
        {
            known = new Simplified(mesh.ShapeVersion, new Task<List<ushort>>?[mesh.Parts.Count]);
            mShadows.AddOrUpdate(mesh, known);
        }
        var search = known.Parts[item.Part] ??= Simplify(mesh, item.Part);
        return search.IsCompleted ? search.Result : null;
    }

    // A dozen figures who appear at once would hold up their first frame by as many times 4 ms.
    private static Task<List<ushort>> Simplify(Mesh mesh, int part)
    {
        float tolerance = mesh.Bounds.Radius * ShadowTolerance;
        return Aside.Run(() => Simplifier.Simplify(mesh, part, tolerance));
    }

    private static ReadOnlySpan<ushort> Run(ushort[] all, int first) =>
        all.AsSpan(first, Math.Min(CornersInRun, all.Length - first));

    private static Vector3 Middle(ReadOnlySpan<ushort> corners, PosedMesh pose)
    {
        var sum = Vector3.Zero;
        for (int i = 0; i < corners.Length; i += 3)
            sum += pose.Vertices[corners[i]].Position;
        return sum * 3 / corners.Length;
    }

    // The corners of a face are marked by a colour without opacity.
    private static bool HasFace(ReadOnlySpan<ushort> corners, Rgba[] colours)
    {
        foreach (ushort corner in corners)
            if (corner < colours.Length && colours[corner].A < 128)
                return true;
        return false;
    }

    private sealed record Simplified(int Version, Task<List<ushort>>?[] Parts);
}
