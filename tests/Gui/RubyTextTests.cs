/*
 * Checks where a text field with ruby puts its runs, how high the text becomes and which runs are
 * visible. Each run becomes a patch whose child's position is compared, relative to the layout
 * box; the height comes back from the layout call, or through a callback when the layout is spread
 * over frames.
 */
using Vantrel.Gui;
using static Vantrel.Gui.BasicRubyedTextField;
using ClipText = Vantrel.Runtime.Clips.TextField;

namespace Vantrel.Tests.Gui;

/// <summary>In the smallest font a Japanese character is 22 wide and high, and one of its ruby 14 with 2 behind it.</summary>
public sealed class RubyTextTests : IDisposable
{
    private static readonly Area sBox = new(7, 7, 500, 300);

    private readonly GuiGame mGame = new(
        """
        sym screen
          txt text 0,0 500x300
        """
    );

    private readonly RubyedTextField mField;

    public RubyTextTests() => mField = mGame.Show<FrameImage>("screen").Bind<RubyedTextField>("txt");

    private IEnumerable<Vector2> Places => mField.Patches.Select(patch => patch.Child.Position);
    private IEnumerable<bool> Shown => mField.Patches.Select(patch => patch.Child.Visible);

    public void Dispose() => mGame.Dispose();

    [Theory]
    [InlineData(HALIGN_LEFT, VALIGN_TOP, 0, 0, 0)]
    [InlineData(HALIGN_CENTER, VALIGN_MIDDLE, 239, 217, 121)]
    [InlineData(HALIGN_RIGHT, VALIGN_BOTTOM, 478, 434, 242)]
    [InlineData(HALIGN_LEFT_IN_THE_CENTER_BOX, VALIGN_TOP, 217, 217, 0)]
    public void LinesAreAligned(int across, int down, float first, float second, float top)
    {
        // The lines are 22 and 66 wide, so centred they start at (500 - 22) / 2 = 239 and (500 -
        // 66) / 2 = 217. HALIGN_LEFT_IN_THE_CENTER_BOX centres the widest line and starts both at
        // its 217. The height of 58 leaves 242 below, or 121 on each side.
        Assert.Equal(
            22 + 14 + 22,
            mField.LayoutRubyedText([Run("一"), Run("二三", isNewLine: true), Run("四")], sBox, across, down, true)
        );
        Assert.Equal([new(first, top), new(second, top + 36), new(second + 44, top + 36)], Places);
    }

    [Fact]
    public void AWideRubyPushesItsWordAsideAndEachRunKeepsItsColour()
    {
        float height = mField.Show([
            Run("一"),
            Run("志", "こころざし", isNewLine: true) with
            {
                ColorIndex = 1,
            },
            Run("三"),
            Run("x") with
            {
                FontIndex = 5,
            },
        ]);
        Assert.Equal(22 + 2 + 13 + 22, height);
        // Five ruby characters take 5 * (14 + 2) = 80. The word of 22 is centred over that at 29,
        // its ruby starts 29 to the left, and the next run follows at 80. The run with FontIndex 5
        // gives no patch.
        Assert.Equal([new(0, 0), new(29, 37), new(80, 37)], Places);
        Assert.Equal(new Vector2(-29, -13), mField.Patches[1].Child.Children[0].Position);
        Assert.Equal(
            [false, true, false],
            mField.Patches.Select(patch => ((ClipText)patch.Child).FontAsset.Color == new Colour(1, 0, 0))
        );
        Assert.Equal((Colour.White, 0), (mField.FontAssetInfo.Color, mField.FontAssetInfo.LetterSpacing));
    }

    [Fact]
    public void ATallPictureHangsBelowItsLine()
    {
        var picture = new Sprite(new Texture(30, 40), new Area(0, 0, 30, 40), Vector2.Zero);
        // The height reaches to the end of the character, 12.06 + 22 = 34.06, while the picture
        // runs from 5.94 to 45.94 and is not counted in full.
        Assert.Equal(34.06, mField.Show([Run("") with { _Sprite = picture }, Run("一")]), 0.01);
        Assert.Equal(5.94, Places.First().Y, 0.01);
        Assert.Equal(12.06, Places.Last().Y, 0.01);
    }

    [Fact]
    public void ALayoutOverFramesReplacesTheLastAndIsRevealedByLines()
    {
        mField.Show([Run("前")]);
        float? height = null;
        mField.LayoutRubyedTextAsync(
            [Run("一"), Run("二"), Run("三", isNewLine: true)],
            sBox,
            0,
            0,
            false,
            done => height = done
        );
        mGame.Step(5);
        Assert.Null(height);
        Assert.DoesNotContain(true, Shown);
        mGame.Step(3);
        Assert.Equal((58, 3), (height, mField.GetChildCount()));
        Assert.Equal((1, 9), (mField.ShowTextLine(0, true), mField.ShowTextLine(9, true)));
        Assert.Equal([true, true, false], Shown);
    }

    private static TextElement Run(string text, string ruby = "", bool isNewLine = false) =>
        new(text, ruby, null, 0, 0, 0, isNewLine);
}
