using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Device;

/// <summary>Chooses and orders the triangles of posed figures; a software renderer pays dearly for each.</summary>
internal sealed class FigureTriangles
{
    private const int CornersInRun = 3 * 32;
    private const float ShadowTolerance = 0.03f;

    // A figure that fills less than this share of the picture's height has about a triangle for each pixel.
    private const float DistantShare = 0.15f;
    private const float DistantTolerance = 0.02f;

    private readonly ConditionalWeakTable<Mesh, Simplified> mShadows = [];
    private readonly ConditionalWeakTable<Mesh, Simplified> mDistant = [];
    private readonly List<(float Distance, int First)> mRuns = [];
    private readonly List<ushort> mFace = [];
    private readonly List<ushort> mBody = [];

    /// <summary>
    /// The nearest first, so that what they hide is not coloured; those of the painted face apart.
    /// </summary>
    /// <param name="chosen">The only ones to draw; null for all of them.</param>
    public (List<ushort> Face, List<ushort> Body) InOrder(in DrawItem item, PosedMesh pose, Vector3 eye, List<ushort>? chosen)
    {
        var all = chosen == null ? item.Mesh.Parts[item.Part] : CollectionsMarshal.AsSpan(chosen);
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
    public List<ushort>? OfShadow(in DrawItem item) => Fewer(item, mShadows, ShadowTolerance, keepsLook: false);

    /// <summary>Fewer triangles that look the same where a figure is small; null for all of them.</summary>
    public List<ushort>? OfDistant(in DrawItem item, CameraView view) =>
        view.ShareOfHeight(item.Renderer.Bounds) < DistantShare ? Fewer(item, mDistant, DistantTolerance, keepsLook: true) : null;

    private static List<ushort>? Fewer(
        in DrawItem item,
        ConditionalWeakTable<Mesh, Simplified> all,
        float tolerance,
        bool keepsLook
    )
    {
        var mesh = item.Mesh;
        if (!all.TryGetValue(mesh, out var known) || known.Version != mesh.ShapeVersion)
        {
            known = new Simplified(mesh.ShapeVersion, new Task<List<ushort>>?[mesh.Parts.Count]);
            all.AddOrUpdate(mesh, known);
        }
        var search = known.Parts[item.Part] ??= Simplify(mesh, item.Part, tolerance, keepsLook);
        return search.IsCompleted ? search.Result : null;
    }

    // A dozen figures who appear at once would hold up their first frame by as many times 4 ms.
    private static Task<List<ushort>> Simplify(Mesh mesh, int part, float tolerance, bool keepsLook) =>
        Aside.Run(() => Simplifier.Simplify(mesh, part, mesh.Bounds.Radius * tolerance, keepsLook));

    private static ReadOnlySpan<ushort> Run(ReadOnlySpan<ushort> all, int first) =>
        all.Slice(first, Math.Min(CornersInRun, all.Length - first));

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
