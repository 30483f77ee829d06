using System.Runtime.CompilerServices;

namespace Vantrel.Runtime.Device;

/// <summary>Which triangles of a figure have to be drawn; a software renderer pays dearly for each.</summary>
internal sealed class FigureTriangles
{
    private const int CornersInRun = 3 * 32;

    /// <summary>Corners that are so near to each other, in shares of the figure's size, are one in its shadow.</summary>
    private const float Grain = 0.15f;

    private static readonly ConditionalWeakTable<ushort[], FigureTriangles> sKnown = [];

    private readonly Lazy<Task<List<ushort>>> mShadow;

    private FigureTriangles(ushort[] all, Mesh mesh)
    {
        // The corners of a painted face are marked by a colour without opacity.
        foreach (ushort[] run in all.Chunk(CornersInRun))
            (run.Any(corner => corner < mesh.Colours.Length && mesh.Colours[corner].A < 128) ? Face : Body).AddRange(run);
        mShadow = new(() => Aside.Run(() => Merge(all, mesh)));
    }

    public List<ushort> Face { get; } = [];

    /// <summary>All others, which cost less without a face.</summary>
    public List<ushort> Body { get; } = [];

    /// <summary>Half as many, which cast nearly the same shadow; null while another thread still looks for them.</summary>
    public List<ushort>? Shadow => mShadow.Value is { IsCompletedSuccessfully: true } search ? search.Result : null;

    public static FigureTriangles Of(in DrawItem item) =>
        sKnown.GetOrAdd(item.Mesh.Parts[item.Part], static (all, mesh) => new FigureTriangles(all, mesh), item.Mesh);

    private static List<ushort> Merge(ushort[] all, Mesh mesh)
    {
        // Of any other than the outermost, the shadow would shrink.
        var merged = all.Distinct()
            .GroupBy(Place)
            .SelectMany(near => near.Select(corner => (corner, near.MaxBy(DistanceFromCentre))))
            .ToDictionary();
        var triangles = all.Select(corner => merged[corner]).Chunk(3);
        return [.. triangles.Where(three => three.Distinct().Count() == 3).SelectMany(three => three)];

        float DistanceFromCentre(ushort corner) => Vector3.Distance(mesh.Positions[corner], mesh.Bounds.Centre);

        // Corners that face different ways stay apart, or a spear would have no width.
        (Vector3, Vector3, byte) Place(ushort corner) =>
            (
                Vector3.Round(mesh.Positions[corner] / (mesh.Bounds.Radius * Grain)),
                Vector3.CopySign(Vector3.One, mesh.Normals[corner]),
                mesh.Weights[corner].Bone0
            );
    }
}
