using System.Runtime.CompilerServices;

namespace Vantrel.Runtime.Device;

/// <summary>Which triangles of a figure have to be drawn; a software renderer pays dearly for each.</summary>
internal sealed class FigureTriangles
{
    private const int CornersInRun = 3 * 32;

    /// <summary>Corners that are so near to each other, in shares of the figure's size, are one in its shadow.</summary>
    private const float Grain = 0.1f;

    private readonly ConditionalWeakTable<ushort[], Triangles> mKnown = [];

    public Triangles Of(in DrawItem item)
    {
        ushort[] all = item.Mesh.Parts[item.Part];
        if (mKnown.TryGetValue(all, out var known))
            return known;
        known = Sort(item.Mesh, all);
        mKnown.Add(all, known);
        return known;
    }

    private static Triangles Sort(Mesh mesh, ushort[] all)
    {
        var found = new Triangles([], [], []);
        foreach (ushort[] run in all.Chunk(CornersInRun))
            (HasFace(run, mesh.Colours) ? found.Face : found.Body).AddRange(run);
        var corners = new Dictionary<(Vector3, byte), ushort>();
        var shadow = new HashSet<(ushort, ushort, ushort)>();
        for (int i = 0; i + 2 < all.Length; i += 3)
            if (
                (One(all[i]), One(all[i + 1]), One(all[i + 2])) is var (a, b, c)
                && a != b
                && b != c
                && c != a
                && shadow.Add((a, b, c))
            )
                found.Shadow.AddRange([a, b, c]);
        return found;

        ushort One(ushort corner)
        {
            byte bone = corner < mesh.Weights.Length ? mesh.Weights[corner].Bone0 : (byte)0;
            var place = (Vector3.Round(mesh.Positions[corner] / (mesh.Bounds.Radius * Grain)), bone);
            return corners.TryAdd(place, corner) ? corner : corners[place];
        }
    }

    // The corners of a face are marked by a colour without opacity.
    private static bool HasFace(ReadOnlySpan<ushort> corners, Rgba[] colours)
    {
        foreach (ushort corner in corners)
            if (corner < colours.Length && colours[corner].A < 128)
                return true;
        return false;
    }
}

/// <summary>The triangles of a figure's painted face, the others, and fewer that cast nearly the same shadow.</summary>
internal sealed record Triangles(List<ushort> Face, List<ushort> Body, List<ushort> Shadow);
