using Silk.NET.OpenGL;
using static Vantrel.Runtime.Device.Card;

namespace Vantrel.Runtime.Device;

/// <summary>
/// The part of the window that shows the game. Its edges are smooth until something flat lies over it: by several samples
/// a pixel where the card is fast enough, else by softening the finished picture.
/// </summary>
internal sealed class WindowTarget(TargetStore targets, FramePace pace, Action<Texture, List<Area>?, bool> show)
{
    private SmoothFrame? mSamples;
    private Texture? mPicture;
    private WindowView mView;

    // Whether something was drawn that the window does not show yet.
    private bool mIsDirty;

    // Whether the window has the cameras' picture, so that all else is drawn over it.
    private bool mIsOver;
    private bool mHasEdges;
    private Smoothing mSmoothing;

    /// <summary>Where cameras need not colour anything, for as long as nothing flat lies over them.</summary>
    public HiddenParts Hidden { get; } = new();

    public int X => (int)MathF.Round(mView.X); // as the clips, or a bare line shows beside them
    public int Y => WindowView.Window.Height - (int)(mView.Y + mView.Height);
    public int Width => (int)mView.Width;
    public int Height => (int)mView.Height;

    /// <summary>Whether the cameras can draw into a plain picture, which can take over another with its depth.</summary>
    public bool CanUsePicture => !mIsOver && mSmoothing != Smoothing.Samples && Width > 0 && Height > 0;

    public void Begin(WindowView view)
    {
        pace.Begin();
        mSmoothing = Shader.IsLevelLow ? Smoothing.None : pace.Smoothing;
        mView = view;
        mIsOver = false;
        mIsDirty = false;
        mHasEdges = false;
        Hidden.Clear();
    }

    /// <param name="hasEdges">Whether anything is coming that is worth smoothing.</param>
    public void Enter(bool hasEdges = true)
    {
        mHasEdges |= hasEdges;
        if (mIsOver || (mSmoothing == Smoothing.None && !mIsDirty) || Width <= 0 || Height <= 0)
        {
            EnterWindow();
            return;
        }
        // What the first camera of a frame began, the others go on with.
        if (Samples() is { } samples)
            samples.Enter();
        else
            targets.Enter(Picture(), isSmooth: false);
        mIsDirty = true;
    }

    public void EnterCopyOf(StillPicture still)
    {
        still.CopyTo(targets.DeepFrame(Picture()));
        mIsDirty = true;
        Enter();
    }

    /// <summary>Keeps what a camera is about to draw off the hidden parts, which must come after each clearing.</summary>
    public void LeaveOutHidden()
    {
        if (Hidden.AreNone)
            return;
        if (mIsDirty)
            Hidden.FillDepth(0, 0, Height);
        else
        {
            Hidden.FillDepth(X, Y, Height);
            EnterWindow();
        }
    }

    public void EnterWindow()
    {
        DrawInto(0);
        Gl.Viewport(X, Y, (uint)Width, (uint)Height);
        // Clearing ignores the viewport and would colour what lies beside the game too.
        Gl.Enable(EnableCap.ScissorTest);
        Gl.Scissor(X, Y, (uint)Width, (uint)Height);
    }

    /// <summary>Lets only a part of the game's picture be drawn on, which is given from its top left.</summary>
    public void CutTo(in Area part) =>
        // In a window of an odd size, clips lie up to a pixel beside it.
        Gl.Scissor(X + (int)part.X - 1, Y + Height - (int)part.Bottom - 1, (uint)part.Width + 2, (uint)part.Height + 2);

    /// <summary>Brings what was drawn so far into the window; what follows is drawn there directly.</summary>
    /// <param name="seen">The only parts of it that count; null for all of it.</param>
    public void Finish(List<Area>? seen)
    {
        bool isDirty = mIsDirty;
        mIsOver = true;
        mIsDirty = false;
        Hidden.Clear();
        if (!isDirty)
            return;
        if (mSamples != null)
            mSamples.CopyTo(0, X, Y);
        else
            show(Picture(), seen, mHasEdges && mSmoothing != Smoothing.None);
    }

    public void End() => pace.End();

    /// <summary>Copies what the window shows so far into the frame of a texture of the same size.</summary>
    public void CopyTo(uint frame)
    {
        if (!mIsDirty)
            Copy(0, frame, Width, Height, fromX: X, fromY: Y);
        else if (mSamples != null)
            mSamples.CopyTo(frame);
        else
            Copy(targets.Frame(Picture()), frame, Width, Height);
    }

    private SmoothFrame? Samples()
    {
        bool isWanted = mSmoothing == Smoothing.Samples;
        if (isWanted && mSamples != null && (mSamples.Width, mSamples.Height) == (Width, Height))
            return mSamples;
        mSamples?.Dispose();
        mSamples = isWanted ? SmoothFrame.Make(Width, Height) : null;
        return mSamples;
    }

    private Texture Picture() => Texture.Sized(ref mPicture, Width, Height);
}
