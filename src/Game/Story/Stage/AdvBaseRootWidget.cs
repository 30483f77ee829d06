using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Adventure;

/// <summary>The screen of a story, with the parts that take touches.</summary>
public sealed class AdvBaseRootWidget : FrameImage
{
    public AdvBaseRootWidget()
        : base("AdvBase.swf:mcMain")
    {
        Header = Bind<FrameImage>("mcHeader");
        Footer = Bind<FrameImage>("mcFooter");
        SkipBtn = BindButton("mcHeader/mcSkipBtn", SystemSound.Open);
        LogBtn = BindButton("mcFooter/mcLogBtn", SystemSound.Choose);
        TouchArea = Bind<FrameImage>("mcTouchArea");
        TouchArea.MouseEnabled = true;
    }

    public FrameImage Header { get; }
    public FrameImage Footer { get; }
    public ButtonWidget SkipBtn { get; }
    public ButtonWidget LogBtn { get; }
    public FrameImage TouchArea { get; }

    public bool IsHeaderFooterVisible => Header.IsVisible || Footer.IsVisible;

    /// <summary>With the last bar the strips above and below the interface go too.</summary>
    public void ShowBars(bool? header = null, bool? footer = null)
    {
        Header.IsVisible = header ?? Header.IsVisible;
        Footer.IsVisible = footer ?? Footer.IsVisible;
        ServiceLocator.Require<SpacerManager>()._SpacerType = IsHeaderFooterVisible ? SpacerType.Both : SpacerType.None;
    }
}
