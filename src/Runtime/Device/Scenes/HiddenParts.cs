using Silk.NET.OpenGL;
using Vantrel.Runtime.Clips;
using static Vantrel.Runtime.Device.Card;

namespace Vantrel.Runtime.Device;

/// <summary>The parts of the game's picture that solid artwork is going to hide, so that the cameras can leave them out.</summary>
internal sealed class HiddenParts
{
    /// <summary>What the filling of their depth is called among the programs of the scenes.</summary>
    public const string Program = "Hidden";

    // Softening looks at the neighbours of a pixel, and in a window of an odd size clips lie up to a pixel beside the scene.
    private const int Rim = 3;

    // A share of the picture's height: outlines, and grass in the wind, reach that far beyond their boxes.
    private const float Overhang = 0.04f;

    // A share of the box's own height: a fighter swings his arms further than he holds them at rest.
    private const float Swing = 0.1f;

    private readonly List<Area> mParts = [];

    public bool AreNone => mParts.Count == 0;

    public void Clear() => mParts.Clear();

    public void Take(List<Cover> covers)
    {
        foreach (var cover in covers)
        {
            var part = cover.Area.Widened(-Rim);
            if (!part.IsEmpty && !Hide(part))
                mParts.Add(part);
        }
    }

    /// <summary>Whether nothing is seen of a box in the scene.</summary>
    public bool Hide(CameraView view, Bounds box, Vector2 size) =>
        view.PlaceOf(box) is { } place
        && Hide(
            new Area(place.X * size.X, place.Y * size.Y, place.Width * size.X, place.Height * size.Y)
                .Widened((Overhang + Swing * place.Height) * size.Y)
                .Intersect(new Area(Rim, Rim, size.X - 2 * Rim, size.Y - 2 * Rim))
        );

    /// <summary>Sets the depth there to the nearest, so that the device colours nothing behind it.</summary>
    /// <param name="x">Where the picture's lower left corner lies on what is drawn into.</param>
    public void FillDepth(int x, int y, int height)
    {
        foreach (var part in mParts)
            FillDepth(part with { X = x + part.X, Y = y + height - part.Bottom });
    }

    /// <summary>The same for any part of what is drawn into, given from its lower left.</summary>
    public static void FillDepth(in Area part)
    {
        Gl.Enable(EnableCap.ScissorTest);
        Gl.Scissor((int)part.X, (int)part.Y, (uint)part.Width, (uint)part.Height);
        Gl.ClearDepth(0);
        Gl.Clear(ClearBufferMask.DepthBufferBit);
        Gl.ClearDepth(1);
        Gl.Disable(EnableCap.ScissorTest);
    }

    private bool Hide(in Area area)
    {
        foreach (var part in mParts)
            if (area.X >= part.X && area.Y >= part.Y && area.Right <= part.Right && area.Bottom <= part.Bottom)
                return true;
        return false;
    }
}
