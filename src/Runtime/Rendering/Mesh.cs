namespace Vantrel.Runtime;

/// <summary>The bones that move one corner of a mesh; the weights add up to 1.</summary>
public readonly record struct BoneWeight(byte Bone0, byte Bone1, byte Bone2, byte Bone3, Vector4 Weights)
{
    public static BoneWeight Of(int bone) => new((byte)bone, 0, 0, 0, Vector4.UnitX);
}

/// <summary>
/// The surface of a model: its corners, and triangles that run counter-clockwise as one sees them from outside.
/// </summary>
public sealed class Mesh : IDisposable
{
    public Vector3[] Positions { get; set; } = [];
    public Vector3[] Normals { get; set; } = [];
    public Vector2[] Uvs { get; set; } = [];
    public Rgba[] Colours { get; set; } = [];

    /// <summary>For each corner: shine, light that reaches it, width of the outline, own light.</summary>
    public Rgba[] Surfaces { get; set; } = [];

    public BoneWeight[] Weights { get; set; } = [];

    /// <summary>For each bone the matrix that leads from the mesh to the bone as it stood when the mesh was made.</summary>
    public Matrix4x4[] BindPoses { get; set; } = [];

    /// <summary>The names of the bones, by which a renderer finds its own.</summary>
    public string[] BoneNames { get; set; } = [];

    /// <summary>Triangles as triples of corners, one list for each material.</summary>
    public List<ushort[]> Parts { get; } = [];

    public Bounds Bounds { get; set; }

    /// <summary>The same thing with fewer corners, for pictures in which it is small.</summary>
    public Mesh? Coarse { get; set; }

    /// <summary>Grows with every change, so that the device knows when its copy is old.</summary>
    public int Version { get; private set; }

    public bool IsDisposed { get; private set; }

    /// <summary>Makes changes visible.</summary>
    public void Apply()
    {
        Bounds = Bounds.Around(Positions);
        Version++;
    }

    /// <summary>Makes a change visible that leaves the shape as it is, as a blink does.</summary>
    public void ApplyUvs() => Version++;

    /// <summary>A mesh that shares nothing with this one.</summary>
    internal Mesh Copy()
    {
        var copy = new Mesh
        {
            Positions = [.. Positions],
            Normals = [.. Normals],
            Uvs = [.. Uvs],
            Colours = [.. Colours],
            Surfaces = [.. Surfaces],
            Weights = [.. Weights],
            BindPoses = [.. BindPoses],
            BoneNames = [.. BoneNames],
            Bounds = Bounds,
            Coarse = Coarse?.Copy(),
            Version = Version,
        };
        foreach (var part in Parts)
            copy.Parts.Add([.. part]);
        return copy;
    }

    public void Dispose()
    {
        if (IsDisposed)
            return;
        IsDisposed = true;
        Coarse?.Dispose();
        if (GameRuntime.IsRunning)
            App.Graphics.Forget(this);
    }
}
