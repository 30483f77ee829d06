/*
 * Supplies the colour and font tables for story text; the constants are indexes into them, so the
 * order of the rows must match.
 */
namespace Vantrel.Gui;

/// <summary>A text with ruby in the four colours and five sizes of the stories.</summary>
public class RubyedTextField() : BasicRubyedTextField(new Config())
{
    public const int COLOR_NORMAL = 0;
    public const int COLOR_BLACK_BG = 2;

    public const int FONT_S = 0;
    public const int FONT_M = 1;
    public const int FONT_L = 2;
    public const int FONT_LL = 3;
    public const int FONT_XL = 4;

    /// <summary>The tables of the stories.</summary>
    public class Config : RubyedTextFieldConfig
    {
        /// <summary>
        /// COLOR_BLACK_BG, which is 2, picks the third entry, #fffffb.
        /// </summary>
        private static readonly Colour[] sColours =
        [
            Colour.Parse("#423515"),
            Colour.Parse("#ff0000"),
            Colour.Parse("#fffffb"),
            Colour.Parse("#1550b0"),
        ];

        /// <summary>
        /// FONT_M picks the second row: text of 26 points, ruby of 14, and a line gap of 10 pixels,
        /// or 2 where the tallest patch has ruby.
        /// </summary>
        private static readonly FontInfo[] sFonts =
        [
            new(22, 14, -1, 14, 2, 2),
            new(26, 14, -1, 10, 2, 2),
            new(30, 14, -1, 8, 2, 4),
            new(36, 14, -1, 12, 2, 4),
            new(50, 16, -1, 10, 2, 6),
        ];

        public override Colour[] ColorList => sColours;
        public override FontInfo[] FontInfoList => sFonts;
        public override Vector2 PatchSrcSize => new(512, 128);
    }
}
