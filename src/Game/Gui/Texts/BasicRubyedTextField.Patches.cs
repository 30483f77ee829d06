using Vantrel.Runtime.Clips;
using Clips = Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

public partial class BasicRubyedTextField
{
    private const float DescendShare = 0.33f;

    /// <summary>The patch of an element, hidden until the layout is done; none where its colour or font does not exist.</summary>
    private Patch? CreatePatch(TextElement element, Vector2 srcSize)
    {
        bool hasColour = (uint)element.ColorIndex < mConfig.ColorList.Length;
        bool hasFont = (uint)element.FontIndex < mConfig.FontInfoList.Length;
        GDebug.Assert(hasColour, "RubyedTextField: bad color");
        GDebug.Assert(hasFont, "RubyedTextField: bad font index");
        if (!hasColour || !hasFont)
            return null;

        var colour = mConfig.ColorList[element.ColorIndex];
        var font = mConfig.FontInfoList[element.FontIndex];
        DisplayContainer child = element._Sprite is { } sprite
            ? new ChildBitmap(sprite)
            : CreateChildTextField(element.Text, srcSize, font.TextFontPoints, 0, colour);
        float descend = child is ChildBitmap ? MathF.Max(child.SrcHeight - font.TextFontPoints, 0) * DescendShare : 0;
        child.Y = descend;
        child.Visible = false;
        mTextField.AddChild(child);
        var patch = new Patch(
            child,
            child.SrcWidth,
            child.SrcHeight - descend,
            descend,
            font.MinDistLinesPixels,
            element.NewLine
        );
        if (element.RubyText == "")
            return patch;
        return WithRuby(
            patch,
            CreateChildTextField(element.RubyText, srcSize, font.RubyFontPoints, font.RubyLetterSpacingPixels, colour),
            font
        );
    }

    private static Patch WithRuby(Patch patch, Clips.TextField ruby, RubyedTextFieldConfig.FontInfo font)
    {
        float indent = (patch.Width - ruby.SrcWidth) / 2;
        float rise = font.DistTextAndRubyPixels + ruby.SrcHeight;
        ruby.Position = new Vector2(indent, -rise);
        patch.Child.AddChild(ruby);
        patch.Child.Position += new Vector2(MathF.Max(-indent, 0), rise);
        return patch with
        {
            Width = MathF.Max(patch.Width, ruby.SrcWidth),
            Height = patch.Height + rise,
            DistLinesPixels = font.RubyedDistLinesPixels,
        };
    }

    // Each run has font information of its own: that of the field is shared with every text of its kind.
    private Clips.TextField CreateChildTextField(string text, Vector2 srcSize, int fontPoints, int letterSpacing, Colour color)
    {
        var style = new TextStyle
        {
            Font = new FontAssetInfo
            {
                Font = FontAssetInfo.Font,
                Color = color,
                LetterSpacing = letterSpacing,
            },
            Size = fontPoints,
            LineHeight = 1,
            Effects = mTextField.Style.Effects,
        };
        var run = new Clips.TextField(style, srcSize.X, srcSize.Y) { Text = text };
        run.SrcWidth = text == "" ? 0 : run.Bounds.Width + letterSpacing;
        run.SrcHeight = GetLineHeight(run);
        return run;
    }

    /// <summary>One element as it is shown.</summary>
    /// <param name="Descend">How far a picture hangs below the line.</param>
    /// <param name="DistLinesPixels">The gap above its line, if it is the tallest there.</param>
    public sealed record Patch(
        DisplayContainer Child,
        float Width,
        float Height,
        float Descend,
        int DistLinesPixels,
        bool NewLine
    );

    /// <summary>A picture in the text, which can bear ruby like a word.</summary>
    private sealed class ChildBitmap : DisplayContainer
    {
        public ChildBitmap(Sprite sprite)
        {
            var part = sprite.Rect;
            SrcWidth = part.Width;
            SrcHeight = part.Height;
            AddChild(new Bitmap(sprite.Texture, part with { Y = sprite.Texture.Height - part.Bottom }, part.Width, part.Height));
        }
    }
}
