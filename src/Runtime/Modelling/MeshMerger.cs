namespace Vantrel.Runtime;

/// <summary>A mesh, and the part of a common picture into which its own picture has moved.</summary>
public readonly record struct MeshPiece(Mesh Mesh, Area Cell)
{
    public MeshPiece(Mesh mesh)
        : this(mesh, new Area(0, 0, 1, 1)) { }

    internal MeshPiece Coarse => this with { Mesh = Mesh.Coarse ?? Mesh };
}

/// <summary>A run of corners of a mesh, and the same stretch of surface in its coarse twin.</summary>
public readonly record struct CornerRange(int Start, int End, int CoarseStart = 0, int CoarseEnd = 0);

/// <summary>Joins meshes that follow the same bones, and takes them apart.</summary>
public static class MeshMerger
{
    /// <summary>Whether one mesh can count all their corners.</summary>
    public static bool Fits(IEnumerable<Mesh> meshes) => meshes.Sum(mesh => mesh.Positions.Length) <= ushort.MaxValue;

    /// <summary>A new mesh with the corners of all pieces in their order.</summary>
    /// <param name="keepsParts">Each piece keeps its triangles apart, for a material of its own.</param>
    public static Mesh Merge(IReadOnlyList<MeshPiece> pieces, bool keepsParts)
    {
        if (!Fits(pieces.Select(piece => piece.Mesh)))
            throw new FormatException($"A mesh has at most {ushort.MaxValue} corners.");
        var merged = MergeAlone(pieces, keepsParts);
        if (pieces.Any(piece => piece.Mesh.Coarse != null))
            merged.Coarse = MergeAlone([.. pieces.Select(piece => piece.Coarse)], keepsParts);
        return merged;
    }

    /// <summary>Where the corners of one of the pieces lie after the merge.</summary>
    public static CornerRange RangeOf(IReadOnlyList<MeshPiece> pieces, int index)
    {
        int Fine(int count) => pieces.Take(count).Sum(piece => piece.Mesh.Positions.Length);
        int Coarse(int count) => pieces.Take(count).Sum(piece => piece.Coarse.Mesh.Positions.Length);
        return new CornerRange(Fine(index), Fine(index + 1), Coarse(index), Coarse(index + 1));
    }

    /// <summary>A new mesh of one part's triangles and the corners that they use.</summary>
    public static Mesh Extract(Mesh mesh, int part)
    {
        ushort[] used = [.. mesh.Parts[part].Distinct().Order()];
        T[] Pick<T>(T[] values) => values.Length == 0 ? [] : Array.ConvertAll(used, corner => values[corner]);
        var alone = new Mesh
        {
            Positions = Pick(mesh.Positions),
            Normals = Pick(mesh.Normals),
            Uvs = Pick(mesh.Uvs),
            Colours = Pick(mesh.Colours),
            Surfaces = Pick(mesh.Surfaces),
            Weights = Pick(mesh.Weights),
            BindPoses = mesh.BindPoses,
            BoneNames = mesh.BoneNames,
            Coarse = mesh.Coarse == null ? null : Extract(mesh.Coarse, part),
        };
        alone.Parts.Add(Array.ConvertAll(mesh.Parts[part], corner => (ushort)Array.BinarySearch(used, corner)));
        alone.Apply();
        return alone;
    }

    private static Mesh MergeAlone(IReadOnlyList<MeshPiece> pieces, bool keepsParts)
    {
        var merged = new Mesh
        {
            Positions = Join(pieces, mesh => mesh.Positions),
            Normals = Join(pieces, mesh => mesh.Normals),
            Uvs = Join(pieces, mesh => mesh.Uvs),
            Colours = Join(pieces, mesh => mesh.Colours),
            Surfaces = Join(pieces, mesh => mesh.Surfaces),
            Weights = Join(pieces, mesh => mesh.Weights),
        };
        if (pieces.Count > 0)
        {
            merged.BindPoses = pieces[0].Mesh.BindPoses;
            merged.BoneNames = pieces[0].Mesh.BoneNames;
        }

        var parts = new List<ushort[]>();
        int first = 0;
        foreach (var (mesh, cell) in pieces)
        {
            foreach (ref var uv in merged.Uvs.AsSpan(first, mesh.Positions.Length))
                uv = new Vector2(uv.X * cell.Width + cell.X, uv.Y * cell.Height + cell.Y);
            parts.AddRange(mesh.Parts.Select(part => Array.ConvertAll(part, corner => (ushort)(corner + first))));
            first += mesh.Positions.Length;
        }
        if (keepsParts)
            merged.Parts.AddRange(parts);
        else
            merged.Parts.Add([.. parts.SelectMany(part => part)]);
        merged.Apply();
        return merged;
    }

    private static T[] Join<T>(IReadOnlyList<MeshPiece> pieces, Func<Mesh, T[]> valuesOf)
    {
        var all = new T[pieces.Sum(piece => piece.Mesh.Positions.Length)];
        int first = 0;
        foreach (var (mesh, _) in pieces)
        {
            valuesOf(mesh).CopyTo(all, first);
            first += mesh.Positions.Length;
        }
        return all;
    }
}
