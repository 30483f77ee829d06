using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Clips;

/// <summary>Everything that a stage shows in one frame: tinted quads, ready for the graphics card.</summary>
public sealed class DrawList
{
    /// <summary>Stands for the last picture of what none has shown.</summary>
    public const int Never = -1;

    private readonly List<DrawBatch> mBatches = new(256);
    private readonly List<Cover> mCovers = [];
    private readonly List<DisplayContainer> mNewcomers = [];
    private ClipVertex[] mVertices = new ClipVertex[4096];
    private int mNumber;
    private int mCount;
    private int mUnpainted;
    private bool mSkipsUnpainted;
    private bool mWaits;

    /// <summary>Four corners for each quad, clockwise from the top left.</summary>
    public ReadOnlySpan<ClipVertex> Vertices => mVertices.AsSpan(0, mCount);

    /// <summary>The quads in drawing order, in runs of one texture.</summary>
    public List<DrawBatch> Batches => mBatches;

    /// <summary>What hides all that was drawn before it, in drawing order.</summary>
    internal List<Cover> Covers => mCovers;

    public void Clear()
    {
        mCount = 0;
        mBatches.Clear();
        mCovers.Clear();
    }

    /// <summary>
    /// Takes the picture of one object. Artwork that is not painted yet is waited for, or comes in a later picture.
    /// </summary>
    internal void Show(DisplayObject shown, in DrawState state, bool waits = false)
    {
        App.Clips.Atlas.Prepare();
        Clear();
        mNumber++;
        mSkipsUnpainted = false;
        mWaits = waits;
        shown.Draw(this, state);
        if (!App.Clips.Atlas.Finish(waits))
        {
            mNewcomers.ForEach(newcomer => newcomer.LastPicture = Never);
            Clear();
            mSkipsUnpainted = true;
            shown.Draw(this, state);
        }
        mNewcomers.Clear();
    }

    /// <summary>Remembers where the picture of an object begins.</summary>
    internal Start Begin() => new(mCount, mBatches.Count, mBatches.Count == 0 ? 0 : mBatches[^1].Quads, mUnpainted);

    /// <summary>
    /// Ends the picture of an object. One that the last picture did not show waits for all its artwork, or a window would show
    /// its words before its ground.
    /// </summary>
    internal void Admit(DisplayContainer shown, in Start start)
    {
        if (mCount == start.Corners)
            return;
        if (shown.LastPicture < mNumber - 1)
        {
            if (mSkipsUnpainted && mUnpainted > start.Unpainted)
            {
                TakeBack(start);
                return;
            }
            mNewcomers.Add(shown);
        }
        shown.LastPicture = mNumber;
    }

    /// <summary>Adds artwork.</summary>
    internal void Add(in Quad quad, in Area clip, Region region)
    {
        if (!region.IsPainted)
            mUnpainted++;
        if (LeavesOut(region))
            return;
        int before = mCount;
        Add(quad, clip, region.Show());
        if (mCount > before && region is { IsPainted: true, Solid.IsEmpty: false })
            Note(Cover.Of(quad, before / 4, region.Texture, region.Solid, clip));
    }

    /// <summary>Adds a rectangle of one colour.</summary>
    internal void Add(in Matrix3x2 place, in Area area, in Colour colour, in Area clip, Atlas atlas)
    {
        uint tint = Quad.Pack(colour);
        var quad = new Quad(place, area, atlas.White.Uv, tint, tint);
        int before = mCount;
        Add(quad, clip, atlas.White.Texture);
        if (mCount > before)
            Note(Cover.Of(quad, before / 4, clip));
    }

    /// <summary>Whether artwork is missing in this picture, as its painter is still at work.</summary>
    internal bool LeavesOut(Region region) => mSkipsUnpainted && !region.IsPainted;

    /// <summary>Whether a picture is left to a later frame, so that this one need not wait for its painter.</summary>
    internal bool PutsOff(Texture picture) => !mWaits && picture.IsBeingPainted;

    /// <summary>Adds a part of a texture. The corners of the texture part are shares of its width and height.</summary>
    internal void Add(in Quad quad, in Area clip, Texture texture)
    {
        Vector2 least = Vector2.Min(Vector2.Min(quad.A, quad.B), Vector2.Min(quad.C, quad.D));
        Vector2 most = Vector2.Max(Vector2.Max(quad.A, quad.B), Vector2.Max(quad.C, quad.D));
        if (least.X >= clip.Right || least.Y >= clip.Bottom || most.X <= clip.X || most.Y <= clip.Y)
            return;
        if (mBatches.Count == 0 || mBatches[^1].Texture != texture)
            mBatches.Add(new DrawBatch(texture, mCount / 4, Quads: 0));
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

    private void TakeBack(in Start start)
    {
        mCount = start.Corners;
        while (mCovers.Count > 0 && mCovers[^1].Quad >= start.Corners / 4)
            mCovers.RemoveAt(mCovers.Count - 1);
        mBatches.RemoveRange(start.Batches, mBatches.Count - start.Batches);
        if (start.Batches > 0)
            CollectionsMarshal.AsSpan(mBatches)[^1].Quads = start.QuadsOfLast;
    }

    private void Note(in Cover cover)
    {
        if (cover.IsWorthIt)
            mCovers.Add(cover);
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
        if (mCount + 4 > mVertices.Length)
            Array.Resize(ref mVertices, mVertices.Length * 2);
        return mVertices.AsSpan(mCount, 4);
    }

    private void KeepQuad()
    {
        mCount += 4;
        CollectionsMarshal.AsSpan(mBatches)[^1].Quads++;
    }
}

/// <summary>How much there was when an object's picture began.</summary>
internal readonly record struct Start(int Corners, int Batches, int QuadsOfLast, int Unpainted);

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
