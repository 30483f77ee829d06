using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Download;

/// <summary>A button over a movie with which the player leaves it.</summary>
public abstract class MovieSkipWidget : FrameImage
{
    public Action? OnSkipButtonClickCallback;

    protected MovieSkipWidget(string path)
        : base(path)
    {
        SkipButton = BindButton("mcSkipBtn", SystemSound.Confirm);
        SkipButton.OnButtonClickedCallback += OnSkipButtonClicked;
    }

    public ButtonWidget SkipButton { get; }

    public void OnSkipButtonClicked(ButtonWidget button) => OnSkipButtonClickCallback?.Invoke();
}

/// <summary>The button over an upright movie.</summary>
public class VertMovieSkipWidget() : MovieSkipWidget("CommonPopup.swf:mcSkip00");

/// <summary>The button over a movie that lies on its side.</summary>
public class HorzMovieSkipWidget() : MovieSkipWidget("CommonPopup.swf:mcSkip01");
