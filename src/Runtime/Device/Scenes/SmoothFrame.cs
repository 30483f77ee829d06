using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>A place to draw with smooth edges, whose picture then goes where it is wanted.</summary>
internal sealed class SmoothFrame : IDisposable
{
    private const int Samples = 4;

    private static bool sIsRefused;

    private readonly uint mFrame = Rlgl.LoadFramebuffer();
    private readonly uint mColour,
        mDepth;

    private SmoothFrame(int width, int height)
    {
        (Width, Height) = (width, height);
        (mColour, mDepth) = Gl.Attach(mFrame, width, height, Samples);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>None where the graphics card cannot do it, which is found out once.</summary>
    public static SmoothFrame? Make(int width, int height)
    {
        if (!Gl.IsReady || sIsRefused)
            return null;
        var frame = new SmoothFrame(width, height);
        if (Rlgl.FramebufferComplete(frame.mFrame))
            return frame;
        frame.Dispose();
        sIsRefused = true;
        return null;
    }

    public void Enter()
    {
        Rlgl.EnableFramebuffer(mFrame);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Copies the picture into another frame, 0 for the window, with its lower left corner at a place.</summary>
    public void CopyTo(uint frame, int x = 0, int y = 0) => Gl.Copy(mFrame, frame, Width, Height, x, y);

    public void Dispose()
    {
        Gl.Delete(mColour);
        Gl.Delete(mDepth);
        // The library deletes the depth that it finds attached, which is gone by now.
        Rlgl.UnloadFramebuffer(mFrame);
    }
}
