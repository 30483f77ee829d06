using Vantrel.Gui;

namespace Vantrel.Engine;

/// <summary>Covers the screen while the scene changes, and blocks all touches with it.</summary>
public class FadeWidget(string path) : AnimationWidget(path)
{
    private Widget? mParent;
    private int mFadeOutWaitFrames;
    private int mFadeOutFrames;
    private int mFadeInFrames;

    /// <summary>Says where to appear and how many frames to wait, to uncover and to cover the screen.</summary>
    public void Setup(Widget parent, int fadeOutWaitFrames, int fadeOutFrames, int fadeInFrames)
    {
        (mParent, mFadeOutWaitFrames) = (parent, fadeOutWaitFrames);
        (mFadeOutFrames, mFadeInFrames) = (fadeOutFrames, fadeInFrames);
        PlayAll();
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        if (LoadWidgetByName<FrameImage>("mcBlack") is { } black) black.MouseEnabled = true;
    }
}
