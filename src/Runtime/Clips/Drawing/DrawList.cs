using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Clips;

/// <summary>Everything that a stage shows in one frame: tinted quads, ready for the graphics card.</summary>
public sealed class DrawList
{
    /// <summary>
    /// What moves so far in one frame, and not because it grows around its middle, stands for something else now, as a row that
    /// a list uses again.
    /// </summary>
    private const float Jump = 64;

    /// <summary>A picture as small as this is painted within the frame that needs it.</summary>
    private const int PixelsAtOnce = 64 * 64;

    /// <summary>Only what hides at least such a part of the picture counts as a screen.</summary>
    private const int PartsOfScreen = 4;

    private Sheet mNow = new();
    private Sheet mLast = new();
    private int mMissing;

    /// <summary>The pictures that have yet to take the place of others, which most objects do not wait for.</summary>
    private int mOutdated;
    private int mMissingHere;
    private bool mIsNew;

    /// <summary>The largest place of what is new and not shown yet.</summary>
    private Area mHeldBack;
    private int mKept;
    private bool mSkipsUnpainted;
    private bool mWaits;

    /// <summary>Four corners for each quad, clockwise from the top left.</summary>
    public ReadOnlySpan<ClipVertex> Vertices => mNow.Vertices.AsSpan(0, mNow.Count);

    /// <summary>The quads in drawing order, in runs of one texture.</summary>
    public List<DrawBatch> Batches => mNow.Batches;

    /// <summary>What hides all that was drawn before it, in drawing order.</summary>
    internal List<Cover> Covers => mNow.Covers;

    /// <summary>Whether nothing that lies in view is still being painted.</summary>
    internal bool IsWhole { get; private set; } = true;

    /// <summary>Whether it is the last picture once more, some of whose textures may be gone.</summary>
    internal bool IsLast { get; private set; }

    public void Clear()
    {
        mNow.Count = 0;
        mNow.Batches.Clear();
        mNow.Covers.Clear();
        mNow.Parts.Clear();
        mMissing = 0;
        mOutdated = 0;
        mMissingHere = 0;
        mIsNew = false;
        mHeldBack = default;
        IsWhole = true;
        IsLast = false;
    }

    /// <summary>
    /// Takes the picture of one object. Artwork that is not painted yet is waited for, or comes in a later picture.
    /// </summary>
    internal void Show(DisplayObject shown, in DrawState state, bool waits = false)
    {
        App.Clips.Atlas.Prepare();
        (mNow, mLast) = (mLast, mNow);
        mSkipsUnpainted = false;
        mWaits = waits;
        Clear();
        shown.Draw(this, state);
        if (!App.Clips.Atlas.Finish(waits))
        {
            mSkipsUnpainted = true;
            Clear();
            shown.Draw(this, state);
        }
        if (!waits)
            KeepLastScreen(state.Clip);
        for (int i = 0; i < mNow.Parts.Count; i++)
        {
            var part = mNow.Parts[i];
            part.Object.Part = i;
            part.Object.ChangesAtOnce &= IsLast || part.Waited > 0;
        }
    }

    /// <summary>Remembers where the picture of an object begins.</summary>
    internal Start Begin(DisplayContainer shown)
    {
        var start = new Start(mNow.Count, mNow.Parts.Count, mMissing, mOutdated, mMissingHere, mIsNew);
        mIsNew |= shown.Parent != null && LastOf(shown).Corners == 0;
        return start;
    }

    /// <summary>
    /// Ends the picture of an object. While artwork in it is being painted, it looks as it did in the last picture. What was
    /// not there yet comes as a whole, and all around it goes on meanwhile.
    /// </summary>
    internal void Admit(DisplayContainer shown, in Start start, in DrawState state)
    {
        bool isEmpty = mNow.Count == start.Corners;
        bool isMissing = mMissing > start.Missing;
        bool isMissingHere = mMissingHere > start.MissingHere;
        bool isChanging = shown.ChangesAtOnce && (isMissing || mOutdated > start.Outdated);
        mMissingHere = start.MissingHere;
        mIsNew = start.IsNew;
        if (mWaits || (isEmpty && !isMissing && !isMissingHere) || shown.Parent is not { } parent)
            return;
        var last = LastOf(shown);
        bool isNew = last.Corners == 0;
        // What lies in something new comes with it.
        bool waits = !mIsNew && (isNew ? isMissing : isMissingHere || isChanging || (isEmpty && isMissing));
        int waited = waits ? last.Waited + 1 : 0;
        if (waited is > 0 and <= Screen.LongestWait && mKept < Screen.LongestWait)
        {
            if (isNew && shown.Bounds.Transform(state.Matrix) is var place && place.Size > mHeldBack.Size)
                mHeldBack = place;
            TakeBack(start);
            // What has nothing else in it changes with what lies around: an old face must not stay beside a new name.
            if (isEmpty && !isNew && parent.Parent != null)
                mMissingHere++;
            else
                Repeat(last, state);
        }
        mNow.Parts.Add(
            new Part(
                shown,
                start.Parts,
                start.Corners,
                mNow.Count - start.Corners,
                state.Matrix,
                shown.Position,
                shown.Scale,
                waited
            )
        );
    }

    /// <summary>Adds artwork.</summary>
    internal void Add(in Quad quad, in Area clip, Region region)
    {
        int before = mNow.Count;
        Add(quad, clip, region.Show(), isMissing: mSkipsUnpainted && !region.IsPainted);
        if (mNow.Count > before && region is { IsPainted: true, Solid.IsEmpty: false })
            Note(Cover.Of(quad, before / 4, region.Texture, region.Solid, clip));
    }

    /// <summary>Adds a rectangle of one colour.</summary>
    internal void Add(in Matrix3x2 place, in Area area, in Colour colour, in Area clip, Atlas atlas)
    {
        uint tint = Quad.Pack(colour);
        var quad = new Quad(place, area, atlas.White.Uv, tint, tint);
        int before = mNow.Count;
        Add(quad, clip, atlas.White.Texture);
        if (mNow.Count > before)
            Note(Cover.Of(quad, before / 4, clip));
    }

    /// <summary>Adds a part of a texture. The corners of the texture part are shares of its width and height.</summary>
    /// <param name="texture">None for a picture that is on its way.</param>
    /// <param name="isMissing">Its painter is still at work.</param>
    /// <param name="isOutdated">Another picture is coming, and this one is seen only with all that was around it.</param>
    internal void Add(in Quad quad, in Area clip, Texture? texture, bool isMissing = false, bool isOutdated = false)
    {
        Vector2 least = quad.Least;
        Vector2 most = quad.Most;
        if (least.X >= clip.Right || least.Y >= clip.Bottom || most.X <= clip.X || most.Y <= clip.Y)
            return;
        isMissing |= !mWaits && texture is { IsBeingPainted: true } && texture.Width * texture.Height > PixelsAtOnce;
        if (texture == null || isMissing || (isOutdated && !mWaits))
        {
            texture?.Hurry();
            IsWhole = false;
            mMissingHere++;
            // A row that a list uses again does not wait for what takes the place of an old face.
            if (isOutdated)
                mOutdated++;
            else
                mMissing++;
            return;
        }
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

    /// <summary>
    /// Shows the last picture again where a screen has gone and the one that follows it is still being painted. Between them,
    /// the player would see an empty stage.
    /// </summary>
    private void KeepLastScreen(in Area all)
    {
        float least = all.Size / PartsOfScreen;
        int toPage = App.Screen.FramesToPage;
        IsLast = toPage > 0 || (mHeldBack.Size > least && (toPage == 0 || mKept > 0 || HasLostGround(least)));
        mKept = IsLast ? mKept + 1 : 0;
        if (IsLast)
            (mNow, mLast) = (mLast, mNow);
    }

    /// <summary>Whether what hid much of the last picture has gone from behind what is held back.</summary>
    private bool HasLostGround(float least) =>
        mLast.Covers.Exists(ground =>
            ground.Area.Size > least && mHeldBack.Covers(ground.Area) && !mNow.Covers.Exists(cover => cover.Hides(ground.Area))
        );

    /// <summary>What the last picture has shown of an object; nothing if it was not there.</summary>
    private Part LastOf(DisplayContainer shown) =>
        shown.Part < mLast.Parts.Count
        && mLast.Parts[shown.Part] is var last
        && last.Object == shown
        && (Vector2.DistanceSquared(last.Position, shown.Position) < Jump * Jump || last.Scale != shown.Scale)
            ? last
            : default;

    /// <summary>Shows an object, and all below it, as the last picture did, where it is now.</summary>
    private void Repeat(in Part last, in DrawState state)
    {
        int begin = last.FirstCorner;
        int end = begin + last.Corners;
        if (begin == end || !Matrix3x2.Invert(last.Place, out var back))
            return;
        var move = last.Place == state.Matrix ? Matrix3x2.Identity : back * state.Matrix;
        int shift = mNow.Count - begin;
        Span<ClipVertex> corners = stackalloc ClipVertex[4];
        foreach (var batch in mLast.Batches)
            for (
                int corner = Math.Max(batch.FirstQuad * 4, begin);
                corner < Math.Min((batch.FirstQuad + batch.Quads) * 4, end);
                corner += 4
            )
            {
                for (int i = 0; i < 4; i++)
                {
                    var old = mLast.Vertices[corner + i];
                    corners[i] = old with { Position = Vector2.Transform(old.Position, move) };
                }
                // What is gone leaves an empty quad, as the parts below are found by their numbers.
                if (batch.Texture.IsDisposed)
                    corners.Fill(corners[0]);
                Use(batch.Texture.IsDisposed ? App.Clips.Atlas.White.Texture : batch.Texture);
                AddCut(corners, state.Clip);
            }
        int partShift = mNow.Parts.Count - last.FirstPart;
        for (int i = last.FirstPart; mNow.Count == end + shift && mLast.Parts[i].Object != last.Object; i++)
        {
            var below = mLast.Parts[i];
            mNow.Parts.Add(
                below with
                {
                    FirstPart = below.FirstPart + partShift,
                    FirstCorner = below.FirstCorner + shift,
                    Place = below.Place * move,
                    Waited = last.Waited + 1,
                }
            );
        }
    }

    private void Use(Texture texture)
    {
        if (mNow.Batches.Count == 0 || mNow.Batches[^1].Texture != texture)
            mNow.Batches.Add(new DrawBatch(texture, mNow.Count / 4, Quads: 0));
    }

    private void TakeBack(in Start start)
    {
        mNow.Parts.RemoveRange(start.Parts, mNow.Parts.Count - start.Parts);
        mNow.Count = start.Corners;
        int quads = start.Corners / 4;
        mNow.Covers.RemoveAll(cover => cover.Quad >= quads);
        mNow.Batches.RemoveAll(batch => batch.FirstQuad >= quads);
        if (mNow.Batches.Count > 0)
            CollectionsMarshal.AsSpan(mNow.Batches)[^1].Quads = quads - mNow.Batches[^1].FirstQuad;
    }

    private void Note(in Cover cover)
    {
        if (cover.IsWorthIt)
            mNow.Covers.Add(cover);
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
        if (mNow.Count + 4 > mNow.Vertices.Length)
            Array.Resize(ref mNow.Vertices, mNow.Vertices.Length * 2);
        return mNow.Vertices.AsSpan(mNow.Count, 4);
    }

    private void KeepQuad()
    {
        mNow.Count += 4;
        CollectionsMarshal.AsSpan(mNow.Batches)[^1].Quads++;
    }

    /// <summary>One picture.</summary>
    private sealed class Sheet
    {
        public readonly List<DrawBatch> Batches = new(256);
        public readonly List<Cover> Covers = [];
        public readonly List<Part> Parts = new(256);
        public ClipVertex[] Vertices = new ClipVertex[4096];
        public int Count;
    }

    /// <summary>What a picture shows of an object.</summary>
    /// <param name="FirstPart">The first of the parts that lie below it, which come before it.</param>
    /// <param name="Waited">For how many pictures it has waited for its painters.</param>
    private readonly record struct Part(
        DisplayContainer Object,
        int FirstPart,
        int FirstCorner,
        int Corners,
        Matrix3x2 Place,
        Vector2 Position,
        Vector2 Scale,
        int Waited
    );
}

/// <summary>How much there was when an object's picture began.</summary>
/// <param name="MissingHere">Of what is missing, the artwork that lies directly in the object.</param>
/// <param name="IsNew">Whether the last picture has not shown what it lies in.</param>
internal readonly record struct Start(int Corners, int Parts, int Missing, int Outdated, int MissingHere, bool IsNew);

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
