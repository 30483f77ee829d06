/*
 * Checks the layout of text fields: bounds, line breaks, pen advances, shrinking and styles, and
 * last how UiMapping fits the interface to a screen. Most tests make their field with the Field
 * helper while a TestGame is running and read Bounds, Layout or Advance. Expected widths rest on
 * full-width characters being as wide as the font size, 20 here.
 */
using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

public sealed class TextTests
{
    /// <summary>
    /// A line is 20*1.5 = 30 high, so the default box of 100x60 holds two lines of five full-width
    /// characters.
    /// </summary>
    private static TextField Field(float width = 100, string text = "", int align = 0, bool wraps = false, bool fits = false) =>
        new(
            new TextStyle
            {
                Size = 20,
                LineHeight = 1.5f,
                Align = align,
                Wraps = wraps,
                Fits = fits,
            },
            width,
            60
        )
        {
            Text = text,
        };

    [Fact]
    public void ATextCoversWhatItNeedsAndAnEmptyFieldItsBox()
    {
        using var game = new TestGame();
        Assert.Equal(new Area(0, 0, 100, 60), Field().Bounds);
        // Two characters are 40 wide; aligned right they begin at 100-40 = 60. In the next case
        // the longest line is 60 wide and centred, so it begins at 20.
        Assert.Equal(new Area(60, 0, 40, 30), Field(text: "人形", align: 2).Bounds);
        Assert.Equal(new Area(20, 0, 60, 60), Field(text: "人形劇\n人形", align: 1).Bounds);
    }

    /// <summary>
    /// The bar in the expected text marks a line break. Five full-width characters fit in a line,
    /// so a sixth forces a break, which moves forward where a rule or a phrase asks for it.
    /// </summary>
    [Theory]
    [InlineData("あいうえおか", "あいうえお|か")]
    [InlineData("あいうえお。か", "あいうえ|お。か")] // no line begins with a full stop
    [InlineData("あいうえ「お」", "あいうえ|「お」")]
    [InlineData("全体のダメージ", "全体の|ダメージ")] // between phrases
    [InlineData("花々の差し入れ", "花々の|差し入れ")] // and not within a verb
    [InlineData("ああああ花ああああ花ああああ花あああ花ある。", "ああああ|花ああああ|花ああああ|花あああ|花ある。")] // る。 would be lost
    [InlineData("ーーーーーーー", "ーーーーー|ーー")]
    [InlineData("所持 12,345", "所持 |12,345")]
    [InlineData("ABC DEFGHIJKLM", "ABC |DEFGHIJ|KLM")]
    [InlineData("あ\nい", "あ|い")]
    [InlineData("😀\nい", "😀|い")]
    public void LongTextsBreakWhereReadersExpectIt(string text, string lines)
    {
        using var game = new TestGame();
        // Letters with the same Y form a line. Going by runes keeps an emoji whole, which is two
        // chars in a string.
        var rows = Field(text: text, wraps: true)
            .Layout.Letters.GroupBy(letter => letter.Y)
            .Select(row => string.Concat(row.Select(letter => char.ConvertFromUtf32(letter.Rune))));
        Assert.Equal(lines, string.Join('|', rows));
    }

    [Fact]
    public void EveryCharacterMovesThePenAndLatinOnesStandAsCloseAsTheirShapesAllow()
    {
        using var game = new TestGame();
        var field = Field(text: "AV人");
        // At index 0 a V follows the A, while index 5 lies past the end of the text, so nothing
        // follows. The pair must be at least half a unit closer.
        Assert.InRange(field.Advance('A', 0, 20), 1, field.Advance('A', 5, 20) - 0.5f);
        Assert.Equal(field.Advance('A', 0, 20) + field.Advance('V', 1, 20) + 20, field.Bounds.Width, 0.01);
        field.Text = "😀";
        // The emoji is two chars, and Advance is asked for both halves; their sum must still be
        // the width of the one letter drawn.
        Assert.Equal(
            field.Bounds.Width,
            field.Text.Select((character, index) => field.Advance(character, index, 20)).Sum(),
            0.01
        );
    }

    [Fact]
    public void ATextThatIsTooLongGetsSmallerWhereItMust()
    {
        using var game = new TestGame();
        var field = Field(text: "人形劇場です", fits: true);
        // Six characters would need 120, so the text shrinks to about the box width of 100.
        Assert.InRange(field.Bounds.Width, 90, 100.5f);
        field.Text = "人形";
        // The shrinking does not stick: a shorter text is back at full size, 2*20.
        Assert.Equal(40, field.Bounds.Width);
    }

    [Fact]
    public void AChangeOfTheSharedFontShowsOnlyInTextsThatAreSetAfterIt()
    {
        using var game = new TestGame();
        var style = new TextStyle { Size = 20 };
        TextField first = new(style, 100, 30) { Text = "a" };
        TextField second = new(style, 100, 30);
        // The first field got its text before this change and keeps white; the second gets its
        // text afterwards and takes the black.
        style.Font.Color = Colour.Black;
        style.Font.LetterSpacing = 5;
        second.Text = "人形";
        second.AddCharColor(1, 1, Colour.White);
        Assert.Equal((Colour.White, Colour.Black, Colour.White), (first.ColourAt(0), second.ColourAt(0), second.ColourAt(1)));
        // Two letters of 20 and one gap of 5: the spacing after the last letter does not count.
        Assert.Equal(45, second.Bounds.Width);
    }

    [Theory]
    [InlineData(1080, 1920, 1, 1, 0, 0)] // nearly the same shape: stretched
    [InlineData(1080, 2400, 1, 0.799f, 0, -143.1f)]
    [InlineData(1600, 1200, 0.423f, 1, -437.3f, 0)]
    public void TheInterfaceLiesInTheMiddleOfAnyScreen(int width, int height, float scaleX, float scaleY, float left, float top)
    {
        // At 1080x2400 the width decides: 1080/640 = 1.6875, the interface is 1917 high, and
        // 1917/2400 = 0.799. The screen then shows 2400/1.6875 = 1422 units, 143.1 more than 1136
        // at either end.
        var mapping = UiMapping.Of(640, 1136, width, height);
        Assert.Equal(scaleX, mapping.CameraScale.X, 0.001);
        Assert.Equal(scaleY, mapping.CameraScale.Y, 0.001);
        var shown = mapping.ScreenRectToUi();
        Assert.Equal(left, shown.X, 0.1);
        Assert.Equal(top, shown.Y, 0.1);
        Assert.Equal(640 - 2 * left, shown.Width, 0.3);
        Assert.Equal(1136 - 2 * top, shown.Height, 0.3);
    }
}
