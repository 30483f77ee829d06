using System.Runtime.InteropServices;
using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>The graphics card's copies of meshes and of posed meshes.</summary>
internal sealed unsafe class MeshStore
{
    // No shine, full light, a line of the usual width, no light of its own.
    private static readonly Rgba sPlainSurface = new(0, 255, 128, 0);

    private readonly Dictionary<object, Copy> mCopies = new(ReferenceEqualityComparer.Instance);
    private Corner[] mCorners = [];
    private int mFrame;
    private uint mChosen;
    private int mChosenRoom;

    /// <summary>Makes a mesh, in its pose if it has one, the one that is drawn next.</summary>
    public void Bind(Mesh mesh, PosedMesh? pose)
    {
        var copy = Find(mesh);
        copy.LastFrame = mFrame;
        if (pose != null)
            copy = Find(pose, copy);
        copy.LastFrame = mFrame;
        Rlgl.EnableVertexArray(copy.Array);
    }

    public void Draw(Mesh mesh, int part)
    {
        int first = 0;
        for (int i = 0; i < part; i++)
            first += mesh.Parts[i].Length;
        Rlgl.DrawVertexArrayElements(first, mesh.Parts[part].Length, null);
    }

    /// <summary>Draws these triangles of the bound mesh in place of its own.</summary>
    public void Draw(Mesh mesh, ReadOnlySpan<ushort> triangles)
    {
        if (triangles.Length > mChosenRoom)
        {
            if (mChosen != 0)
                Rlgl.UnloadVertexBuffer(mChosen);
            mChosenRoom = triangles.Length * 2;
            mChosen = Rlgl.LoadVertexBufferElement(null, mChosenRoom * sizeof(ushort), true);
        }
        fixed (ushort* data = triangles)
            Rlgl.UpdateVertexBufferElements(mChosen, data, triangles.Length * sizeof(ushort), 0);
        Rlgl.DrawVertexArrayElements(0, triangles.Length, null);
        Rlgl.EnableVertexBufferElement(mCopies[mesh].Triangles);
    }

    public void Forget(object thing)
    {
        if (!mCopies.Remove(thing, out var copy))
            return;
        Rlgl.UnloadVertexArray(copy.Array);
        Rlgl.UnloadVertexBuffer(copy.Corners);
        if (copy.Triangles != 0)
            Rlgl.UnloadVertexBuffer(copy.Triangles);
    }

    public void BeginFrame() => mFrame++;

    /// <summary>Forgets what was not drawn in the last frame.</summary>
    public void ForgetUnused()
    {
        foreach (var (thing, copy) in mCopies)
            if (copy.LastFrame < mFrame - 1)
                Forget(thing);
    }

    private Copy Find(Mesh mesh)
    {
        if (!mCopies.TryGetValue(mesh, out var copy))
            return mCopies[mesh] = Upload(mesh);
        if (copy.Version == mesh.Version)
            return copy;
        if (copy.Count != mesh.Positions.Length)
        {
            Forget(mesh);
            return mCopies[mesh] = Upload(mesh);
        }
        fixed (Corner* data = CornersOf(mesh))
            Rlgl.UpdateVertexBuffer(copy.Corners, data, copy.Count * sizeof(Corner), 0);
        copy.Version = mesh.Version;
        return copy;
    }

    private Copy Find(PosedMesh pose, Copy mesh)
    {
        if (mCopies.TryGetValue(pose, out var copy) && copy.Base != mesh)
        {
            Forget(pose);
            copy = null;
        }
        fixed (PosedVertex* vertices = pose.Vertices)
        {
            int size = pose.Vertices.Length * sizeof(PosedVertex);
            if (copy == null)
                mCopies[pose] = copy = Attach(mesh, vertices, size, pose.Version);
            else if (copy.Version != pose.Version)
                Rlgl.UpdateVertexBuffer(copy.Corners, vertices, size, 0);
        }
        copy.Version = pose.Version;
        return copy;
    }

    private Corner[] CornersOf(Mesh mesh)
    {
        if (mCorners.Length < mesh.Positions.Length)
            mCorners = new Corner[mesh.Positions.Length];
        for (int i = 0; i < mesh.Positions.Length; i++)
            mCorners[i] = new Corner
            {
                Position = mesh.Positions[i],
                Normal = i < mesh.Normals.Length ? mesh.Normals[i] : Vector3.UnitY,
                Uv = i < mesh.Uvs.Length ? mesh.Uvs[i] : default,
                Colour = i < mesh.Colours.Length ? mesh.Colours[i] : Rgba.White,
                Surface = i < mesh.Surfaces.Length ? mesh.Surfaces[i] : sPlainSurface,
            };
        return mCorners;
    }

    private Copy Upload(Mesh mesh)
    {
        ushort[] triangles = [.. mesh.Parts.SelectMany(part => part)];
        var copy = new Copy
        {
            Array = Rlgl.LoadVertexArray(),
            Version = mesh.Version,
            Count = mesh.Positions.Length,
        };
        Rlgl.EnableVertexArray(copy.Array);
        fixed (Corner* data = CornersOf(mesh))
            copy.Corners = Rlgl.LoadVertexBuffer(data, copy.Count * sizeof(Corner), false);
        Describe(0, 3, Rlgl.FLOAT, sizeof(Corner), 0);
        Describe(1, 3, Rlgl.FLOAT, sizeof(Corner), 12);
        DescribeRest();
        fixed (ushort* data = triangles)
            copy.Triangles = Rlgl.LoadVertexBufferElement(data, triangles.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
        return copy;
    }

    // Only places and normals follow the pose; the rest stays with the mesh.
    private static Copy Attach(Copy mesh, void* vertices, int size, int version)
    {
        var copy = new Copy
        {
            Array = Rlgl.LoadVertexArray(),
            Version = version,
            Base = mesh,
        };
        Rlgl.EnableVertexArray(copy.Array);
        copy.Corners = Rlgl.LoadVertexBuffer(vertices, size, true);
        Describe(0, 3, Rlgl.FLOAT, sizeof(PosedVertex), 0);
        Describe(1, 3, Rlgl.FLOAT, sizeof(PosedVertex), 12);
        Rlgl.EnableVertexBuffer(mesh.Corners);
        DescribeRest();
        Rlgl.EnableVertexBufferElement(mesh.Triangles);
        Rlgl.DisableVertexArray();
        return copy;
    }

    private static void DescribeRest()
    {
        Describe(2, 2, Rlgl.FLOAT, sizeof(Corner), 24);
        Describe(3, 4, Rlgl.UNSIGNED_BYTE, sizeof(Corner), 32);
        Describe(4, 4, Rlgl.UNSIGNED_BYTE, sizeof(Corner), 36);
    }

    private static void Describe(uint input, int count, int type, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(input, count, type, type == Rlgl.UNSIGNED_BYTE, stride, offset);
        Rlgl.EnableVertexAttribute(input);
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct Corner
    {
        public Vector3 Position;
        public Vector3 Normal;
        public Vector2 Uv;
        public Rgba Colour;
        public Rgba Surface;
    }

    private sealed class Copy
    {
        public uint Array;
        public uint Corners;
        public uint Triangles;
        public int Version;
        public int Count;
        public int LastFrame;

        /// <summary>For a posed mesh: the copy of the mesh at rest, with which it shares all but places and normals.</summary>
        public Copy? Base;
    }
}
