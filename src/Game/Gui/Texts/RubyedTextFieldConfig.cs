namespace Vantrel.Gui;

/// <summary>The colours and fonts between which the elements of a text with ruby choose.</summary>
public abstract class RubyedTextFieldConfig
{
    public abstract Colour[] ColorList { get; }
    public abstract FontInfo[] FontInfoList { get; }

    /// <summary>The box in which a run of text is set before it is measured.</summary>
    public abstract Vector2 PatchSrcSize { get; }

    /// <param name="MinDistLinesPixels">The gap above a line whose tallest patch has no ruby.</param>
    /// <param name="RubyedDistLinesPixels">The gap above one whose tallest has.</param>
    public readonly record struct FontInfo(
        int TextFontPoints,
        int RubyFontPoints,
        int DistTextAndRubyPixels,
        int MinDistLinesPixels,
        int RubyedDistLinesPixels,
        int RubyLetterSpacingPixels
    );
}
