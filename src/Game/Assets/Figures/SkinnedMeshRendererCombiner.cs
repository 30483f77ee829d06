namespace Vantrel.Assets;

/// <summary>Gives a renderer one new mesh of an avatar's parts, which come by <see cref="EAvatarPartsType"/>.</summary>
public static class SkinnedMeshRendererCombiner
{
    /// <summary>Each part is drawn with its own material.</summary>
    public static void Combine(SkinnedMeshRenderer?[] parts, SkinnedMeshRenderer returnRenderer)
    {
        var worn = parts.OfType<SkinnedMeshRenderer>().ToList();
        returnRenderer.SharedMesh = MeshMerger.Merge(worn.ConvertAll(part => new MeshPiece(part.SharedMesh!)), keepsParts: true);
        returnRenderer.SetMaterials(worn.Select(part => part.SharedMaterial));
    }

    /// <summary>All parts look into their cells of the atlas. Returns the corners of the face.</summary>
    public static CornerRange CombineUnion(SkinnedMeshRenderer?[] parts, SkinnedMeshRenderer returnRenderer)
    {
        var worn = Enumerable.Range(0, parts.Length).Where(type => parts[type] != null).ToList();
        var pieces = worn.ConvertAll(type => new MeshPiece(parts[type]!.SharedMesh!, AvatarAtlas.CellOf(type, parts)));
        returnRenderer.SharedMesh = MeshMerger.Merge(pieces, keepsParts: false);
        int face = worn.IndexOf((int)EAvatarPartsType.FACE);
        return face < 0 ? default : MeshMerger.RangeOf(pieces, face);
    }
}
