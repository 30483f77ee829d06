using Silk.NET.OpenGL;
using static Vantrel.Runtime.Device.Card;

namespace Vantrel.Runtime.Device;

/// <summary>A place to draw with smooth edges, whose picture then goes where it is wanted.</summary>
internal sealed class SmoothFrame : IDisposable
{
    private const int Samples = 4;

    private static bool sIsRefused;

    private readonly uint mFrame = Gl.GenFramebuffer();
    private readonly uint mColour;
    private readonly uint mDepth;

    private SmoothFrame(int width, int height)
    {
        Width = width;
        Height = height;
        DrawInto(mFrame);
        // A software renderer would compile its copying anew for sides that are a power of two.
        int oddWidth = width | 1;
        int oddHeight = height | 1;
        mColour = AddBuffer(FramebufferAttachment.ColorAttachment0, InternalFormat.Rgba8, oddWidth, oddHeight, Samples);
        mDepth = AddBuffer(FramebufferAttachment.DepthAttachment, InternalFormat.DepthComponent24, oddWidth, oddHeight, Samples);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>None where the graphics card cannot do it, which is found out once.</summary>
    public static SmoothFrame? Make(int width, int height)
    {
        if (sIsRefused)
            return null;
        var frame = new SmoothFrame(width, height);
        if (Gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) == GLEnum.FramebufferComplete)
            return frame;
        frame.Dispose();
        sIsRefused = true;
        return null;
    }

    public void Enter()
    {
        DrawInto(mFrame);
        Gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Copies the picture into another frame, 0 for the window, with its lower left corner at a place.</summary>
    public void CopyTo(uint frame, int x = 0, int y = 0) => Copy(mFrame, frame, Width, Height, x, y);

    public void Dispose()
    {
        Gl.DeleteRenderbuffer(mColour);
        Gl.DeleteRenderbuffer(mDepth);
        Gl.DeleteFramebuffer(mFrame);
    }
}
