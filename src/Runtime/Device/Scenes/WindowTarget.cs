using System.Diagnostics;
using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>
/// The part of the window that shows the game. Its edges are smooth until something flat lies over it: by several samples
/// a pixel where the card is fast enough, else by softening the finished picture.
/// </summary>
internal sealed class WindowTarget(TargetStore targets, Action<Texture> soften)
{
    private const double LongestFrame = 0.024;
    private const int SlowFrames = 20;

    private SmoothFrame? mSamples;
    private Texture? mPicture;
    private WindowView mView;
    private long mBegan;
    private int mSlow;
    private bool mIsDirty;
    private bool mIsOver;

    public int X => (int)mView.X;
    public int Y => Raylib.GetRenderHeight() - (int)(mView.Y + mView.Height);
    public int Width => (int)mView.Width;
    public int Height => (int)mView.Height;

    private bool IsSlow => mSlow >= SlowFrames;

    public void Begin(WindowView view) => (mView, mIsOver, mIsDirty, mBegan) = (view, false, false, Stopwatch.GetTimestamp());

    public void Enter()
    {
        if (mIsOver || Width <= 0 || Height <= 0)
        {
            EnterWindow();
            return;
        }
        mIsDirty = true;
        if (Samples() is { } samples) samples.Enter();
        else targets.Enter(Picture(), isSmooth: false);
    }

    public void EnterWindow()
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(X, Y, Width, Height);
    }

    /// <summary>Brings what was drawn so far into the window; what follows is drawn there directly.</summary>
    public void Finish()
    {
        bool isDirty = mIsDirty;
        (mIsOver, mIsDirty) = (true, false);
        if (!isDirty) return;
        if (!IsSlow && mSamples != null) mSamples.CopyTo(0, X, Y);
        else soften(Picture());
    }

    /// <summary>Notes how long the frame took, once the window shows it.</summary>
    public void End()
    {
        if (IsSlow) return;
        if (Stopwatch.GetElapsedTime(mBegan).TotalSeconds > LongestFrame) mSlow++;
        else if (mSlow > 0) mSlow--;
    }

    /// <summary>Copies what the window shows so far into the frame of a texture of the same size.</summary>
    public void CopyTo(uint frame)
    {
        if (!mIsDirty) Gl.Copy(0, frame, Width, Height, fromX: X, fromY: Y);
        else if (!IsSlow && mSamples != null) mSamples.CopyTo(frame);
        else Gl.Copy(targets.Frame(Picture()), frame, Width, Height);
    }

    private SmoothFrame? Samples()
    {
        if (!IsSlow && mSamples != null && (mSamples.Width, mSamples.Height) == (Width, Height)) return mSamples;
        mSamples?.Dispose();
        return mSamples = IsSlow ? null : SmoothFrame.Make(Width, Height);
    }

    private Texture Picture()
    {
        if (mPicture != null && (mPicture.Width, mPicture.Height) == (Width, Height)) return mPicture;
        mPicture?.Dispose();
        return mPicture = new Texture(Width, Height, isRenderTarget: true);
    }
}
