using System.Collections;

namespace Vantrel.Gui;

/// <summary>Covers the screen while the scene changes, and blocks all touches with it.</summary>
public class FadeWidget : AnimationWidget, ILoadingEffect
{
    /// <summary>More would be seen as a jump.</summary>
    private const int MostAtOnce = 3;

    private Widget? mParent;
    private int mFadeOutWaitFrames;
    private int mFadeOutFrames;
    private int mFadeInFrames;

    public FadeWidget(string path)
        : base(path)
    {
        if (LoadWidgetByName<FrameImage>("mcBlack") is { } black)
            black.MouseEnabled = true;
    }

    /// <summary>
    /// A late frame counts for those that it held up. A new scene's first frames are slow, and the
    /// fade would make a wait of each.
    /// </summary>
    private static int Passed => Math.Clamp((int)MathF.Round(App.Clock.UnscaledDelta * App.Clock.TargetFps), 1, MostAtOnce);

    /// <summary>Says where to appear and how many frames to wait, to uncover and to cover the screen.</summary>
    public void Setup(Widget parent, int fadeOutWaitFrames, int fadeOutFrames, int fadeInFrames)
    {
        mParent = parent;
        mFadeOutWaitFrames = fadeOutWaitFrames;
        mFadeOutFrames = fadeOutFrames;
        mFadeInFrames = fadeInFrames;
        PlayAll();
    }

    public IEnumerator OnBeginExitOldScene()
    {
        for (int i = 0; i < mFadeInFrames; i += Passed)
        {
            SetEnableWithAlpha((float)i / mFadeInFrames);
            yield return null;
        }
        SetEnableWithAlpha(1);
    }

    public IEnumerator OnBeginEnterNewScene()
    {
        SetEnableWithAlpha(1);
        for (int i = 0; i < mFadeOutWaitFrames; i += Passed)
            yield return null;
        for (int i = 0; i < mFadeOutFrames; i += Passed)
        {
            SetEnableWithAlpha(1 - (float)i / mFadeOutFrames);
            yield return null;
        }
        Color = Color with { A = 0 };
        RemoveFromParent();
    }

    /// <summary>Holds the cover at an opacity.</summary>
    public void SetEnableWithAlpha(float alpha)
    {
        mParent!.AddChild(this);
        Color = Color with { A = alpha };
    }
}
