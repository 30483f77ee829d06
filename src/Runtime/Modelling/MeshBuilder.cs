namespace Vantrel.Runtime;

/// <summary>Collects the surfaces of shapes into one mesh.</summary>
public sealed class MeshBuilder(Palette palette, Skeleton? skeleton = null, float detail = 1)
{
    private readonly List<Vector3> mPositions = [];
    private readonly List<Vector3> mNormals = [];
    private readonly List<Vector2> mUvs = [];
    private readonly List<Rgba> mColours = [];
    private readonly List<Rgba> mSurfaces = [];
    private readonly List<BoneWeight> mWeights = [];
    private readonly List<ushort> mTriangles = [];

    public Palette Palette { get; set; } = palette;
    public Skeleton? Skeleton { get; } = skeleton;

    /// <summary>Moves all that is added next.</summary>
    public Matrix4x4 Placement { get; set; } = Matrix4x4.Identity;

    /// <summary>The share of rows and columns that shapes get of those they ask for.</summary>
    public float Detail { get; set; } = detail;

    /// <summary>How many rows or columns to use where a shape asks for some.</summary>
    public int Detailed(int count, int least) => Math.Max((int)MathF.Round(count * Detail), Math.Min(count, least));

    /// <summary>The height of the ground, once there is some.</summary>
    public Func<float, float, float>? HeightAt { get; set; }

    public int Count => mPositions.Count;

    /// <summary>Adds a corner; its weights are asked for with the place where it ends up.</summary>
    public int Add(
        Vector3 position,
        Vector3 normal,
        Vector2 uv,
        Rgba colour,
        Rgba surface,
        Func<Skeleton, Vector3, BoneWeight>? weigh
    )
    {
        position = Vector3.Transform(position, Placement);
        var weight = weigh == null || Skeleton == null ? BoneWeight.Of(0) : weigh(Skeleton, position);
        mPositions.Add(position);
        mNormals.Add(Vector3.Normalize(Vector3.TransformNormal(normal, Placement)));
        mUvs.Add(uv);
        mColours.Add(colour);
        mSurfaces.Add(surface);
        mWeights.Add(weight);
        return Count - 1;
    }

    /// <summary>Adds a triangle, turned so that it faces the way of its corners' normals.</summary>
    public void Triangle(int a, int b, int c)
    {
        // In a left-handed world a counter-clockwise triangle has its cross product on the far side.
        if (Vector3.Dot(Across(a, b, c), mNormals[a] + mNormals[b] + mNormals[c]) > 0)
            (b, c) = (c, b);
        Add(a, b, c);
    }

    /// <summary>Adds a triangle whose corners run counter-clockwise as seen from where it shows, before it is placed.</summary>
    public void Face(int a, int b, int c)
    {
        bool isMirrored = Placement.GetDeterminant() < 0;
        Add(a, isMirrored ? c : b, isMirrored ? b : c);
    }

    /// <summary>Adds a triangle that is seen from both sides.</summary>
    public void BothSides(int a, int b, int c) =>
        mTriangles.AddRange([(ushort)a, (ushort)b, (ushort)c, (ushort)a, (ushort)c, (ushort)b]);

    public Mesh Build()
    {
        if (Count > ushort.MaxValue)
            throw new FormatException($"A mesh has at most {ushort.MaxValue} corners, not {Count}.");
        var mesh = new Mesh
        {
            Positions = [.. mPositions],
            Normals = [.. mNormals],
            Uvs = [.. mUvs],
            Colours = [.. mColours],
            Surfaces = [.. mSurfaces],
        };
        if (Skeleton != null)
        {
            mesh.Weights = [.. mWeights];
            mesh.BindPoses = Skeleton.BindPoses;
            mesh.BoneNames = Skeleton.Names;
        }
        mesh.Parts.Add([.. mTriangles]);
        mesh.Apply();
        return mesh;
    }

    private Vector3 Across(int a, int b, int c) => Vector3.Cross(mPositions[b] - mPositions[a], mPositions[c] - mPositions[a]);

    private void Add(int a, int b, int c)
    {
        // Where corners meet, nothing is left to see.
        if (Across(a, b, c).LengthSquared() < 1e-14f)
            return;
        mTriangles.AddRange([(ushort)a, (ushort)b, (ushort)c]);
    }
}
