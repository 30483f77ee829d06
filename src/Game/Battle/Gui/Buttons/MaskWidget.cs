using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Battle;

/// <summary>Covers the screen in a lesson: it blocks all touches and tells of taps on its one open place.</summary>
public class MaskWidget : FrameImage
{
    private Action? mTapCallback;

    public MaskWidget(string path)
        : base(path)
    {
        LoadWidgetByPath<FrameImage>("mcBackground")?.MouseEnabled = true;
        LoadWidgetByPath<FrameImage>("mcTapArea")?.OnTap(OnTapped);
    }

    /// <summary>Adds to the callbacks that are there.</summary>
    public void SetTapCallback(Action callback) => mTapCallback += callback;

    // A mask that hands the touch on to a button leaves the sound to that button.
    private void OnTapped() => SystemSound.PlayUnlessAnswered(SystemSound.Tap, mTapCallback);
}
