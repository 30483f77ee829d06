using Silk.NET.OpenGL;
using Vantrel.Runtime.Clips;
using static Vantrel.Runtime.Device.Card;

namespace Vantrel.Runtime.Device;

/// <summary>The parts of the game's picture that solid artwork is going to hide, where scenes need no colour.</summary>
internal sealed class HiddenParts
{
    /// <summary>What the filling of their depth is called among the programs of the scenes.</summary>
    public const string Program = "Hidden";

    // Softening looks at the neighbours of a pixel, and in a window of an odd size clips lie up to a pixel beside the scene.
    private const int Rim = 3;

    private readonly List<Area> mParts = [];

    public bool AreNone => mParts.Count == 0;

    public void Clear() => mParts.Clear();

    public void Take(List<Cover> covers)
    {
        foreach (var cover in covers)
        {
            var part = cover.Area.Widened(-Rim);
            if (!part.IsEmpty && !Has(part))
                mParts.Add(part);
        }
    }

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

    private bool Has(in Area area)
    {
        foreach (var part in mParts)
            if (part.Covers(area))
                return true;
        return false;
    }
}
