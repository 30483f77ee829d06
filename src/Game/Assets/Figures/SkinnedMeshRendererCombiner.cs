namespace Vantrel.Assets;

/// <summary>Gives a renderer one new mesh of an avatar's parts, which come by <see cref="EAvatarPartsType"/>.</summary>
public static class SkinnedMeshRendererCombiner
{
    /// <summary>Each part is drawn with its own material.</summary>
    public static void Combine(SkinnedMeshRenderer?[] parts, SkinnedMeshRenderer returnRenderer)
    {
        var worn = parts.OfType<SkinnedMeshRenderer>().ToList();
        returnRenderer.SharedMesh = MeshMerger.Merge(worn.ConvertAll(part => new MeshPiece(part.Mesh)), keepsParts: true);
        returnRenderer.SetMaterials(worn.Select(part => part.SharedMaterial));
    }

    /// <summary>All parts look into their cells of the atlas. Returns the corners of the face.</summary>
    public static CornerRange CombineUnion(SkinnedMeshRenderer?[] parts, SkinnedMeshRenderer returnRenderer)
    {
        var pieces = new List<MeshPiece>();
        int face = -1;
        foreach (var (type, part) in parts.Index())
        {
            if (part == null)
                continue;
            if (type == (int)EAvatarPartsType.FACE)
                face = pieces.Count;
            pieces.Add(new MeshPiece(part.Mesh, AvatarAtlas.CellOf(type, parts)));
        }
        returnRenderer.SharedMesh = MeshMerger.Merge(pieces, keepsParts: false);
        return face < 0 ? default : MeshMerger.RangeOf(pieces, face);
    }
}
