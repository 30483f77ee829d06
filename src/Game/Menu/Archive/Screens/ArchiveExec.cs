using Vantrel.Gui;

namespace Menu;

/// <summary>Stacks sections, each a band with a heading above a text, around the middle of a page.</summary>
public sealed class ArchiveExec
{
    // Measures for another look of the page, of which this one uses only the space between sections.
    public const float OBI_TXT_INDENT = 230;
    public const float OBI_INDENT = 300;
    public const float MAIN_TXT_INDENT = 15;
    public const float SPACE_Y = 40;
    public const float OBI_Y = 20;
    public const float MAIN_Y = 20;

    private const float BandX = 5;
    private const float HeadingX = -65;
    private const float HeadingLift = 15;
    private const float BelowHeading = 10;
    private const float BodyX = -260;

    private float mYPoint;

    public EmptyWidget sWidget { get; } = new() { MouseChildrenEnabled = false };

    public Area Extent => new(BodyX, 0, -2 * BodyX, Math.Max(mYPoint, 1));

    public void AddText(string? name, string text)
    {
        mYPoint += SPACE_Y;
        Add<FrameImage>("mc00Obi02_Img", BandX, mYPoint);
        var heading = Add<TextField>("TxtObi00", HeadingX, mYPoint - HeadingLift);
        heading.Text = name ?? "";
        mYPoint += heading.SrcSize.Y + BelowHeading;
        mYPoint += Add<RubyedTextField>("TxtIntro00", BodyX, mYPoint).ShowProse(RubyedTextField.FONT_M, text) + SPACE_Y;
    }

    private T Add<T>(string name, float x, float y)
        where T : Widget, new()
    {
        var part = new FrameImage("Archive.swf:mc00PopupTxt_Island").Bind<T>(name);
        part.RemoveFromParent();
        part.Position = new Vector2(x, y);
        sWidget.AddChild(part);
        return part;
    }
}
