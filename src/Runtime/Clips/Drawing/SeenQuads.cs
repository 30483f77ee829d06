using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Clips;

/// <summary>
/// The quads of a picture without what lies hidden behind solid artwork, which a software renderer would paint too. Not a
/// pixel differs.
/// </summary>
internal sealed class SeenQuads
{
    // To cut off less would cost more than it saves.
    private const float LeastPixels = 64 * 64;
    private const int MostPieces = 24;

    private readonly List<DrawBatch> mBatches = new(256);
    private readonly List<Area> mPieces = [];
    private ClipVertex[] mVertices = new ClipVertex[4096];
    private int mCount;

    /// <summary>Four corners for each quad.</summary>
    public ReadOnlySpan<ClipVertex> Vertices => mVertices.AsSpan(0, mCount);

    public List<DrawBatch> Batches => mBatches;

    /// <summary>The parts of the window in which something behind the picture may be seen.</summary>
    public List<Area> Open { get; } = [];

    /// <param name="window">All that the picture can cover.</param>
    public void Take(DrawList picture, in Area window)
    {
        mCount = 0;
        mBatches.Clear();
        var covers = CollectionsMarshal.AsSpan(picture.Covers);
        CutOut(window, covers);
        Open.Clear();
        Open.AddRange(mPieces);
        foreach (var batch in picture.Batches)
            for (int quad = batch.FirstQuad; quad < batch.FirstQuad + batch.Quads; quad++)
            {
                while (covers.Length > 0 && covers[0].Quad <= quad)
                    covers = covers[1..];
                Take(picture.Vertices.Slice(quad * 4, 4), batch.Texture, covers);
            }
    }

    private void Take(ReadOnlySpan<ClipVertex> corners, Texture texture, ReadOnlySpan<Cover> covers)
    {
        var print = new QuadPrint(corners, texture);
        foreach (ref readonly var cover in covers)
            if (cover.Hides(print.Box))
                return;
        bool isCut = print.CanBeCut && CutOut(print.Box, covers);
        if (!isCut)
        {
            corners.CopyTo(Next(texture, print));
            return;
        }
        foreach (var piece in mPieces)
            print.Cut(piece, Next(texture, print));
    }

    /// <summary>Leaves the pieces of a rectangle that no cover hides; false when that is all of it.</summary>
    private bool CutOut(in Area box, ReadOnlySpan<Cover> covers)
    {
        mPieces.Clear();
        mPieces.Add(box);
        bool isCut = false;
        foreach (ref readonly var cover in covers)
            for (int i = mPieces.Count - 1; i >= 0 && mPieces.Count < MostPieces; i--)
            {
                var hidden = mPieces[i].Intersect(cover.Area);
                if (hidden.Width * hidden.Height < LeastPixels && !cover.Hides(mPieces[i]))
                    continue;
                CutOut(i, hidden);
                isCut = true;
            }
        return isCut;
    }

    private void CutOut(int place, in Area hidden)
    {
        var piece = mPieces[place];
        mPieces.RemoveAt(place);
        Keep(piece.X, piece.Y, piece.Right, hidden.Y);
        Keep(piece.X, hidden.Y, hidden.X, hidden.Bottom);
        Keep(hidden.Right, hidden.Y, piece.Right, hidden.Bottom);
        Keep(piece.X, hidden.Bottom, piece.Right, piece.Bottom);

        void Keep(float left, float top, float right, float bottom)
        {
            if (right > left && bottom > top)
                mPieces.Add(new Area(left, top, right - left, bottom - top));
        }
    }

    /// <summary>Room for the corners of one more quad.</summary>
    private Span<ClipVertex> Next(Texture texture, in QuadPrint print)
    {
        if (mCount + 4 > mVertices.Length)
            Array.Resize(ref mVertices, mVertices.Length * 2);
        if (mBatches.Count == 0 || mBatches[^1].Texture != texture || (mBatches[^1].IsSharp != print.IsSharp && !print.IsPlain))
            mBatches.Add(new DrawBatch(texture, mCount / 4, Quads: 0) { IsSharp = print.IsSharp });
        CollectionsMarshal.AsSpan(mBatches)[^1].Quads++;
        mCount += 4;
        return mVertices.AsSpan(mCount - 4, 4);
    }
}
