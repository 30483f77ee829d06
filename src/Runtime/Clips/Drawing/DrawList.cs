using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Clips;

/// <summary>Everything that a stage shows in one frame: tinted quads, ready for the graphics card.</summary>
public sealed class DrawList
{
    private ClipVertex[] mVertices = new ClipVertex[4096];

    /// <summary>Four corners for each quad, clockwise from the top left.</summary>
    public ReadOnlySpan<ClipVertex> Vertices => mVertices.AsSpan(0, Count * 4);

    /// <summary>The quads in drawing order, in runs of one texture.</summary>
    public List<DrawBatch> Batches { get; } = new(256);

    /// <summary>What hides all that was drawn before it, in drawing order.</summary>
    internal List<Cover> Covers { get; } = [];

    /// <summary>How many quads there are.</summary>
    internal int Count { get; private set; }

    /// <summary>Decides what is seen while artwork is being painted. Without it, all artwork is waited for.</summary>
    internal SteadyPicture? Keeper { get; init; }

    /// <summary>Whether nothing that lies in view is still being painted.</summary>
    internal bool IsWhole { get; set; } = true;

    /// <summary>Whether it is the last picture once more, some of whose textures may be gone.</summary>
    internal bool IsLast { get; set; }

    public void Clear()
    {
        Count = 0;
        Batches.Clear();
        Covers.Clear();
    }

    /// <summary>Takes the finished picture of one object.</summary>
    internal void Show(DisplayObject shown, in DrawState state)
    {
        App.Clips.Atlas.Prepare();
        Clear();
        shown.Draw(this, state);
        App.Clips.Atlas.Finish(waits: true);
    }

    /// <summary>Adds artwork.</summary>
    internal void Add(in Quad quad, in Area clip, Region region)
    {
        int before = Count;
        Add(quad, clip, region.Show(), region.IsPainted);
        if (Count > before && region is { IsPainted: true, Solid.IsEmpty: false })
            Note(Cover.Of(quad, before, region.Texture, region.Solid, clip));
    }

    /// <summary>Adds a rectangle of one colour.</summary>
    internal void Add(in Matrix3x2 place, in Area area, in Colour colour, in Area clip, Atlas atlas)
    {
        uint tint = Quad.Pack(colour);
        var quad = new Quad(place, area, atlas.White.Uv, tint, tint);
        int before = Count;
        Add(quad, clip, atlas.White.Texture);
        if (Count > before)
            Note(Cover.Of(quad, before, clip));
    }

    /// <summary>Adds a part of a texture. The corners of the texture part are shares of its width and height.</summary>
    /// <param name="texture">None for a picture that is on its way.</param>
    /// <param name="isOutdated">Another picture is coming, and this one is seen only with all that was around it.</param>
    internal void Add(in Quad quad, in Area clip, Texture? texture, bool isPainted = true, bool isOutdated = false)
    {
        Vector2 least = quad.Least;
        Vector2 most = quad.Most;
        if (least.X >= clip.Right || least.Y >= clip.Bottom || most.X <= clip.X || most.Y <= clip.Y)
            return;
        if (Keeper?.LeavesOut(texture, isPainted, isOutdated) == true || texture == null)
            return;
        Use(texture);
        var corners = NextCorners();
        corners[0] = new ClipVertex(quad.A, new Vector2(quad.Uv.X, quad.Uv.Y), quad.Top);
        corners[1] = new ClipVertex(quad.B, new Vector2(quad.Uv.Z, quad.Uv.Y), quad.Top);
        corners[2] = new ClipVertex(quad.C, new Vector2(quad.Uv.Z, quad.Uv.W), quad.Bottom);
        corners[3] = new ClipVertex(quad.D, new Vector2(quad.Uv.X, quad.Uv.W), quad.Bottom);
        if (least.X >= clip.X && least.Y >= clip.Y && most.X <= clip.Right && most.Y <= clip.Bottom)
            KeepQuad();
        else
            AddCut(corners, clip);
    }

    /// <summary>Adds quads of another list, moved to another place.</summary>
    internal void Add(DrawList other, int first, int count, in Matrix3x2 move, in Area clip)
    {
        Span<ClipVertex> corners = stackalloc ClipVertex[4];
        foreach (var batch in other.Batches)
        {
            int end = Math.Min(batch.FirstQuad + batch.Quads, first + count);
            for (int quad = Math.Max(batch.FirstQuad, first); quad < end; quad++)
            {
                other.Vertices.Slice(quad * 4, 4).CopyTo(corners);
                foreach (ref var corner in corners)
                    corner = corner with { Position = Vector2.Transform(corner.Position, move) };
                // What is gone leaves an empty quad, as the others are found by their numbers.
                if (batch.Texture.IsDisposed)
                    corners.Fill(corners[0]);
                Use(batch.Texture.IsDisposed ? App.Clips.Atlas.White.Texture : batch.Texture);
                AddCut(corners, clip);
            }
        }
    }

    /// <summary>Leaves only the first quads.</summary>
    internal void TakeBack(int count)
    {
        Count = count;
        Covers.RemoveAll(cover => cover.Quad >= count);
        Batches.RemoveAll(batch => batch.FirstQuad >= count);
        if (Batches.Count > 0)
            CollectionsMarshal.AsSpan(Batches)[^1].Quads = count - Batches[^1].FirstQuad;
    }

    private void Use(Texture texture)
    {
        if (Batches.Count == 0 || Batches[^1].Texture != texture)
            Batches.Add(new DrawBatch(texture, Count, Quads: 0));
    }

    private void Note(in Cover cover)
    {
        if (cover.IsWorthIt)
            Covers.Add(cover);
    }

    // Cutting the quads here spares the graphics card a new draw call for each clip rectangle.
    private void AddCut(ReadOnlySpan<ClipVertex> corners, in Area clip)
    {
        Span<ClipVertex> polygon = stackalloc ClipVertex[ClipPolygon.MostCorners];
        int count = ClipPolygon.Cut(corners, clip, polygon);
        for (int i = 1; i < count - 1; i += 2)
        {
            var quad = NextCorners();
            quad[0] = polygon[0];
            quad[1] = polygon[i];
            quad[2] = polygon[i + 1];
            quad[3] = polygon[Math.Min(i + 2, count - 1)];
            KeepQuad();
        }
    }

    /// <summary>Room for the corners of one more quad, which counts once it is kept.</summary>
    private Span<ClipVertex> NextCorners()
    {
        int end = Count * 4;
        if (end == mVertices.Length)
            Array.Resize(ref mVertices, end * 2);
        return mVertices.AsSpan(end, 4);
    }

    private void KeepQuad()
    {
        Count++;
        CollectionsMarshal.AsSpan(Batches)[^1].Quads++;
    }
}

/// <summary>Quads that can be drawn together.</summary>
public record struct DrawBatch(Texture Texture, int FirstQuad, int Quads)
{
    /// <summary>Whether each pixel shows just one of the texture, so that nothing has to be mixed.</summary>
    public bool IsSharp { get; init; }
}

/// <summary>One corner: its place in pixels of the window, in the texture, and its tint.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct ClipVertex(Vector2 Position, Vector2 Uv, uint Colour);

/// <summary>A tinted part of a texture at any place.</summary>
internal readonly record struct Quad(Vector2 A, Vector2 B, Vector2 C, Vector2 D, Vector4 Uv, uint Top, uint Bottom)
{
    public Quad(in Matrix3x2 place, in Area area, Vector4 uv, uint top, uint bottom)
        : this(
            Vector2.Transform(new(area.X, area.Y), place),
            Vector2.Transform(new(area.Right, area.Y), place),
            Vector2.Transform(new(area.Right, area.Bottom), place),
            Vector2.Transform(new(area.X, area.Bottom), place),
            uv,
            top,
            bottom
        ) { }

    /// <summary>Whether it stands upright, neither turned nor mirrored.</summary>
    public bool IsUpright => A.Y == B.Y && B.X == C.X && C.Y == D.Y && D.X == A.X && A.X < C.X && A.Y < C.Y;

    public Vector2 Least => Vector2.Min(Vector2.Min(A, B), Vector2.Min(C, D));
    public Vector2 Most => Vector2.Max(Vector2.Max(A, B), Vector2.Max(C, D));

    /// <summary>Whether its tint lets nothing shine through.</summary>
    public bool IsOpaque => (Top & Bottom) >> 24 == byte.MaxValue;

    /// <summary>A tint as four bytes, its colours multiplied by its opacity.</summary>
    public static uint Pack(in Colour tint)
    {
        float alpha = Math.Clamp(tint.A, 0, 1) * 255;
        static uint Share(float value, float alpha) => (uint)(Math.Clamp(value, 0, 1) * alpha + 0.5f);
        return Share(tint.R, alpha) | Share(tint.G, alpha) << 8 | Share(tint.B, alpha) << 16 | (uint)(alpha + 0.5f) << 24;
    }
}
