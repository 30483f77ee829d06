/*
 * Keeps vertex arrays and buffers for meshes and their poses, and brings them up to date when the
 * version of the thing has changed. Bind finds or makes the copy and must come before either Draw,
 * which uses the vertex array that is bound. A posed mesh has a buffer of its own for places and
 * normals but reads all else from the buffers of its mesh. BeginFrame counts the frames by which
 * ForgetUnused tells what is no longer drawn.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using static Vantrel.Runtime.Device.Card;

namespace Vantrel.Runtime.Device;

/// <summary>The graphics card's copies of meshes and of posed meshes.</summary>
internal sealed unsafe class MeshStore
{
    // A software renderer colours on other threads what was handed over to it, while this one goes on with the next corners.
    private const int CornersAtOnce = 3 * 12_000;

    // No shine, full light, a line of the usual width, no light of its own.
    private static readonly Rgba sPlainSurface = new(0, 255, 128, 0);

    /// <summary>
    /// The keys are Mesh and PosedMesh objects, told apart by identity and not by content.
    /// </summary>
    private readonly Dictionary<object, Copy> mCopies = new(ReferenceEqualityComparer.Instance);
    private Corner[] mCorners = [];
    private int mFrame;
    private int mWaiting;
    private uint mChosen;
    private int mChosenRoom;

    /// <summary>Makes a mesh, in its pose if it has one, the one that is drawn next.</summary>
    public void Bind(Mesh mesh, PosedMesh? pose)
    {
        var copy = Find(mesh);
        // The mesh is marked even when only its pose is drawn, because the pose reads from its
        // buffers and they must not be forgotten first.
        copy.LastFrame = mFrame;
        if (pose != null)
            copy = Find(pose, copy);
        copy.LastFrame = mFrame;
        Gl.BindVertexArray(copy.Array);
    }

    public void Draw(Mesh mesh, int part)
    {
        // Upload joins all parts into one buffer. With parts of 6, 9 and 12 corners, part 2 begins
        // at 15.
        int first = 0;
        for (int i = 0; i < part; i++)
            first += mesh.Parts[i].Length;
        DrawTriangles(mesh.Parts[part].Length, first);
    }

    /// <summary>Draws these triangles of the bound mesh in place of its own.</summary>
    public void Draw(Mesh mesh, ReadOnlySpan<ushort> triangles)
    {
        const BufferTargetARB target = BufferTargetARB.ElementArrayBuffer;
        if (mChosen == 0)
            mChosen = Gl.GenBuffer();
        // The bound vertex array remembers its triangle buffer, so this changes the mesh's own
        // array. The last line of the method puts the mesh's triangles back, or the next draw by
        // part would read these.
        Gl.BindBuffer(target, mChosen);
        if (triangles.Length > mChosenRoom)
        {
            // Twice the room that is needed, so that slightly longer lists do not take new storage
            // each time: 300 corners make room for 600, which is 1200 bytes.
            mChosenRoom = triangles.Length * 2;
            Gl.BufferData(target, (nuint)(mChosenRoom * sizeof(ushort)), null, BufferUsageARB.DynamicDraw);
        }
        Gl.BufferSubData(target, 0, triangles);
        DrawTriangles(triangles.Length);
        Gl.BindBuffer(target, mCopies[mesh].Triangles);
    }

    public void Forget(object thing)
    {
        if (!mCopies.Remove(thing, out var copy))
            return;
        Gl.DeleteVertexArray(copy.Array);
        Gl.DeleteBuffer(copy.Corners);
        // Poses have 0 here, since their triangles belong to the mesh and go with it.
        if (copy.Triangles != 0)
            Gl.DeleteBuffer(copy.Triangles);
    }

    public void BeginFrame() => mFrame++;

    /// <summary>Forgets what was not drawn in the last frame.</summary>
    public void ForgetUnused()
    {
        // In frame 7, what was last drawn in frame 5 or before goes, and 6 stays. A Dictionary
        // allows removal while it is being walked through.
        foreach (var (thing, copy) in mCopies)
            if (copy.LastFrame < mFrame - 1)
                Forget(thing);
    }

    private Copy Find(Mesh mesh)
    {
        if (!mCopies.TryGetValue(mesh, out var copy))
            return Keep(mesh);
        if (copy.Version == mesh.Version)
            return copy;
        // Another number of corners does not fit the buffer, so the copy is made anew. That is a
        // new Copy object, by which poses notice that their base is gone.
        if (copy.Count != mesh.Positions.Length)
        {
            Forget(mesh);
            return Keep(mesh);
        }
        // Only the corners are written again; the triangles stay as they were uploaded.
        Update(copy, CornersOf(mesh));
        copy.Version = mesh.Version;
        return copy;
    }

    private Copy Keep(Mesh mesh)
    {
        var copy = Upload(mesh);
        mCopies[mesh] = copy;
        return copy;
    }

    private Copy Find(PosedMesh pose, Copy mesh)
    {
        // The pose's vertex array still points at the buffers of the copy it was made with, so it
        // is of no use with another.
        if (mCopies.TryGetValue(pose, out var copy) && copy.Base != mesh)
        {
            Forget(pose);
            copy = null;
        }
        if (copy == null)
        {
            copy = Attach(mesh, pose);
            mCopies[pose] = copy;
        }
        else if (copy.Version != pose.Version)
            Update<PosedVertex>(copy, pose.Vertices);
        copy.Version = pose.Version;
        return copy;
    }

    /// <summary>
    /// Writes over the buffer in place without making it larger, so there must be no more corners
    /// than it was made for.
    /// </summary>
    private static void Update<T>(Copy copy, ReadOnlySpan<T> corners)
        where T : unmanaged
    {
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, copy.Corners);
        Gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, corners);
    }

    private void DrawTriangles(int corners, int first = 0)
    {
        // With a triangle buffer bound, the last argument is an offset in bytes and not an
        // address: corner 15 lies at byte 30.
        Gl.DrawElements(PrimitiveType.Triangles, (uint)corners, DrawElementsType.UnsignedShort, (void*)(first * sizeof(ushort)));
        mWaiting += corners;
        if (mWaiting < CornersAtOnce || !IsSoftware)
            return;
        PictureMarks.HandOver();
        mWaiting = 0;
    }

    /// <summary>
    /// The result lies in an array that all meshes share, so it holds only until the next call and
    /// has to be uploaded at once. Lists shorter than the positions are filled up: normals point
    /// up, colours are white.
    /// </summary>
    private ReadOnlySpan<Corner> CornersOf(Mesh mesh)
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
        return mCorners.AsSpan(0, mesh.Positions.Length);
    }

    private Copy Upload(Mesh mesh)
    {
        ushort[] triangles = [.. mesh.Parts.SelectMany(part => part)];
        var copy = new Copy
        {
            Array = Gl.GenVertexArray(),
            Version = mesh.Version,
            Count = mesh.Positions.Length,
        };
        // The vertex array has to be bound first, because it records the descriptions and the
        // triangle buffer that follow.
        Gl.BindVertexArray(copy.Array);
        copy.Corners = MakeBuffer(BufferTargetARB.ArrayBuffer, CornersOf(mesh));
        Describe(0, 3, sizeof(Corner), 0);
        Describe(1, 3, sizeof(Corner), 12);
        DescribeRest();
        copy.Triangles = MakeBuffer<ushort>(BufferTargetARB.ElementArrayBuffer, triangles);
        return copy;
    }

    // Only places and normals follow the pose; the rest stays with the mesh.
    private static Copy Attach(Copy mesh, PosedMesh pose)
    {
        var copy = new Copy
        {
            Array = Gl.GenVertexArray(),
            Version = pose.Version,
            Base = mesh,
        };
        Gl.BindVertexArray(copy.Array);
        copy.Corners = MakeBuffer<PosedVertex>(BufferTargetARB.ArrayBuffer, pose.Vertices, isFixed: false);
        Describe(0, 3, sizeof(PosedVertex), 0);
        Describe(1, 3, sizeof(PosedVertex), 12);
        // An attribute reads from the buffer that is bound when it is described. The first two
        // therefore take the pose's buffer, and those after this line the mesh's.
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, mesh.Corners);
        DescribeRest();
        Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, mesh.Triangles);
        return copy;
    }

    private static void DescribeRest()
    {
        Describe(2, 2, sizeof(Corner), 24);
        DescribeColour(3, sizeof(Corner), 32);
        DescribeColour(4, sizeof(Corner), 36);
    }

    /// <summary>
    /// The order and sizes must agree with the offsets given to Describe: 0, 12, 24, 32 and 36,
    /// which makes 40 bytes a corner.
    /// </summary>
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
        /// <summary>
        /// Set for meshes only; a pose leaves it at 0.
        /// </summary>
        public int Count;
        public int LastFrame;

        /// <summary>For a posed mesh: the copy of the mesh at rest, with which it shares all but places and normals.</summary>
        public Copy? Base;
    }
}
