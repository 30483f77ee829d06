using System.Runtime.InteropServices;

namespace Vantrel.Runtime;

/// <summary>A corner of a mesh as its bones have placed it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct PosedVertex
{
    public Vector3 Position;
    public Vector3 Normal;
}

/// <summary>A mesh in the pose of one model at one moment, in the world's axes.</summary>
internal sealed class PosedMesh(Mesh mesh) : IDisposable
{
    public Mesh Mesh { get; } = mesh;
    public PosedVertex[] Vertices { get; } = new PosedVertex[mesh.Positions.Length];

    /// <summary>Grows with every new pose.</summary>
    public int Version { get; private set; }

    /// <summary>The moves of the bones up to which this pose is right.</summary>
    public long Moves { get; set; } = -1;

    /// <summary>Places each corner by the bones that move it.</summary>
    public void Update(ReadOnlySpan<Matrix4x4> bones)
    {
        var positions = Mesh.Positions;
        var normals = Mesh.Normals;
        var weights = Mesh.Weights;
        var vertices = Vertices;
        for (int i = 0; i < vertices.Length; i++)
        {
            ref readonly var weight = ref weights[i];
            ref var vertex = ref vertices[i];
            if (weight.Weights.X >= 0.999f)
                Place(ref vertex, positions[i], normals[i], bones[weight.Bone0]);
            else
                Place(ref vertex, positions[i], normals[i], Blend(weight, bones));
        }
        Version++;
    }

    public void Dispose()
    {
        if (GameRuntime.IsRunning)
            App.Graphics.Forget(this);
    }

    private static Matrix4x4 Blend(in BoneWeight weight, ReadOnlySpan<Matrix4x4> bones)
    {
        var blended = bones[weight.Bone0] * weight.Weights.X + bones[weight.Bone1] * weight.Weights.Y;
        if (weight.Weights.Z > 0)
            blended += bones[weight.Bone2] * weight.Weights.Z;
        if (weight.Weights.W > 0)
            blended += bones[weight.Bone3] * weight.Weights.W;
        return blended;
    }

    private static void Place(ref PosedVertex vertex, Vector3 position, Vector3 normal, in Matrix4x4 bone)
    {
        vertex.Position = Vector3.Transform(position, bone);
        vertex.Normal = Vector3.TransformNormal(normal, bone);
    }
}
