namespace Vantrel.Runtime.Device;

/// <summary>Tells the triangles of a figure's painted face from the others, which cost a software renderer less without one.</summary>
internal sealed class FigureTriangles
{
    private const int CornersInRun = 3 * 32;

    private readonly List<ushort> mFace = [];
    private readonly List<ushort> mBody = [];

    public (List<ushort> Face, List<ushort> Body) Of(in DrawItem item)
    {
        ReadOnlySpan<ushort> all = item.Mesh.Parts[item.Part];
        mFace.Clear();
        mBody.Clear();
        for (int first = 0; first < all.Length; first += CornersInRun)
        {
            var run = all.Slice(first, Math.Min(CornersInRun, all.Length - first));
            (HasFace(run, item.Mesh.Colours) ? mFace : mBody).AddRange(run);
        }
        return (mFace, mBody);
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
