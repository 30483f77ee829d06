namespace Vantrel.Runtime;

/// <summary>The picture that the game draws. Its pixels are the game's own; the window scales them to its size.</summary>
public sealed class Screen
{
    public const int ReferenceWidth = 640;
    public const int ReferenceHeight = 1136;

    internal Screen(int width, int height)
    {
        (Width, Height) = (width, height);
        SafeArea = new Area(0, 0, width, height);
    }

    public int Width { get; private set; }
    public int Height { get; private set; }
    public float Aspect => (float)Width / Height;

    /// <summary>The part that nothing of the device covers, in the device's own pixels from the bottom left.</summary>
    public Area SafeArea { get; set; }

    /// <summary>Pixels of the window for one pixel of the game, for drawing that must stay crisp.</summary>
    public float WindowScale { get; set; } = 1;

    public void SetResolution(int width, int height) => (Width, Height) = (width, height);
}

/// <summary>A rectangle.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Bottom => Y + Height;
    public bool IsEmpty => Width <= 0 || Height <= 0;
    public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Bottom;

    /// <summary>The part that both areas cover; empty where they do not meet.</summary>
    public Area Intersect(in Area other)
    {
        float left = MathF.Max(X, other.X), top = MathF.Max(Y, other.Y);
        return new Area(left, top,
            MathF.Max(0, MathF.Min(Right, other.Right) - left), MathF.Max(0, MathF.Min(Bottom, other.Bottom) - top));
    }

    /// <summary>The smallest upright area around this one after a change of coordinates.</summary>
    public Area Transform(in Matrix3x2 change)
    {
        var (a, b) = (Vector2.Transform(new(X, Y), change), Vector2.Transform(new(Right, Bottom), change));
        var (c, d) = (Vector2.Transform(new(Right, Y), change), Vector2.Transform(new(X, Bottom), change));
        var least = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var most = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new Area(least.X, least.Y, most.X - least.X, most.Y - least.Y);
    }
}
