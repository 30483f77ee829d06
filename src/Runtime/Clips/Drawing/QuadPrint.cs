namespace Vantrel.Runtime.Clips;

/// <summary>How a quad lays its part of a texture on the pixels of the window.</summary>
internal readonly ref struct QuadPrint
{
    // Less than the device can tell.
    private const float Tolerance = 1f / 512;

    private readonly ReadOnlySpan<ClipVertex> mCorners;
    private readonly Vector2 mUv;
    private readonly Vector2 mUvPerPixel;

    public QuadPrint(ReadOnlySpan<ClipVertex> corners, Texture texture)
    {
        mCorners = corners;
        // What was cut may begin at another corner.
        int first = 0;
        for (int i = 1; i < 4; i++)
            if (corners[i].Position.X + corners[i].Position.Y < corners[first].Position.X + corners[first].Position.Y)
                first = i;
        var from = corners[first];
        var right = corners[first + 1 & 3];
        var to = corners[first + 2 & 3];
        var below = corners[first + 3 & 3];
        var least = Vector2.Min(Vector2.Min(from.Position, to.Position), Vector2.Min(right.Position, below.Position));
        var most = Vector2.Max(Vector2.Max(from.Position, to.Position), Vector2.Max(right.Position, below.Position));
        Box = new Area(least.X, least.Y, most.X - least.X, most.Y - least.Y);
        bool isOnPixels =
            IsWhole(least)
            && IsWhole(most)
            && IsNear(from.Position, least)
            && IsNear(to.Position, most)
            && IsNear(right.Position, new(most.X, least.Y))
            && IsNear(below.Position, new(least.X, most.Y));
        if (!isOnPixels)
            return;
        var size = new Vector2(texture.Width, texture.Height);
        IsPlain = from.Uv == to.Uv && from.Uv == right.Uv;
        IsSharp =
            IsWhole(from.Uv * size)
            && IsWhole(to.Uv * size)
            && IsNear((to.Uv - from.Uv) * size, most - least)
            && IsNear(right.Uv * size, new Vector2(to.Uv.X, from.Uv.Y) * size);
        mUv = from.Uv;
        mUvPerPixel = (to.Uv - from.Uv) / (most - least);
        bool isOfOneColour = from.Colour == to.Colour && from.Colour == right.Colour && from.Colour == below.Colour;
        CanBeCut = isOfOneColour && (IsPlain || IsSharp);
    }

    public Area Box { get; }

    /// <summary>Whether all of it shows one spot of the texture.</summary>
    public bool IsPlain { get; }

    /// <summary>Whether each pixel shows just one of the texture, so that nothing has to be mixed.</summary>
    public bool IsSharp { get; }

    /// <summary>Whether pieces of it look as the whole does.</summary>
    public bool CanBeCut { get; }

    public void Cut(in Area piece, Span<ClipVertex> corners)
    {
        corners[0] = Corner(piece.X, piece.Y);
        corners[1] = Corner(piece.Right, piece.Y);
        corners[2] = Corner(piece.Right, piece.Bottom);
        corners[3] = Corner(piece.X, piece.Bottom);
    }

    private ClipVertex Corner(float x, float y) =>
        new(new Vector2(x, y), mUv + (new Vector2(x, y) - new Vector2(Box.X, Box.Y)) * mUvPerPixel, mCorners[0].Colour);

    private static bool IsWhole(Vector2 place) => IsNear(place, Vector2.Round(place));

    private static bool IsNear(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < Tolerance * Tolerance;
}
