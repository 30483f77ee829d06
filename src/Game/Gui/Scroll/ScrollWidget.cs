namespace Vantrel.Gui;

/// <summary>A list that scrolls. It only knows its place yet and shows nothing.</summary>
public class ScrollWidget : FrameImage
{
    /// <summary>How far the list has been scrolled.</summary>
    public float ScrollPosition_ScrollDirection { get; set; }
}
