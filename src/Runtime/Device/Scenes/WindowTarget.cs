using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>The part of the window that shows the game, drawn with smooth edges until something flat lies over it.</summary>
internal sealed class WindowTarget
{
    private SmoothFrame? mSmooth;
    private WindowView mView;
    private bool mIsDirty;
    private bool mIsOver;

    public int X => (int)mView.X;
    public int Y => Raylib.GetRenderHeight() - (int)(mView.Y + mView.Height);
    public int Width => (int)mView.Width;
    public int Height => (int)mView.Height;

    public void Begin(WindowView view) => (mView, mIsOver, mIsDirty) = (view, false, false);

    public void Enter()
    {
        if (!mIsOver && Smooth() is { } smooth)
        {
            smooth.Enter();
            mIsDirty = true;
            return;
        }
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(X, Y, Width, Height);
    }

    /// <summary>Brings what was drawn so far into the window; what follows is drawn there directly.</summary>
    public void Finish()
    {
        if (mIsDirty) mSmooth!.CopyTo(0, X, Y);
        (mIsOver, mIsDirty) = (true, false);
    }

    /// <summary>Copies what the window shows so far into the frame of a texture of the same size.</summary>
    public void CopyTo(uint frame)
    {
        if (mIsDirty) mSmooth!.CopyTo(frame);
        else Gl.Copy(0, frame, Width, Height, fromX: X, fromY: Y);
    }

    private SmoothFrame? Smooth()
    {
        if (mSmooth != null && (mSmooth.Width, mSmooth.Height) == (Width, Height)) return mSmooth;
        mSmooth?.Dispose();
        return mSmooth = SmoothFrame.Make(Width, Height);
    }
}
