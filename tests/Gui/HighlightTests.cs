/*
 * Tests the mask that darkens the screen around a highlighted widget, the full block and the
 * tap-through guide. The constructor binds two buttons that write to mHeard. TapBoth shows which
 * taps get through, and IsClear reads the mask's pixels to show where the hole is.
 */
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

/// <summary>In a window that is taller than the interface by a band above and one below.</summary>
public sealed class HighlightTests : IDisposable
{
    private const int Band = 100;

    private readonly GuiGame mGame = new(
        """
        sym screen
          mcRow clip 50,100 scale=2 pivot=0,0
            mcA btn 0,0 100x50
          mcB btn 300,900 200x70
        sym through : guide at=Test:screen/mcB text=ここです
        """,
        height: 1136 + 2 * Band
    );

    private readonly List<string> mHeard = [];
    private readonly ButtonWidget mA;
    private readonly ButtonWidget mB;

    public HighlightTests()
    {
        var screen = mGame.Show<FrameImage>("screen");
        mA = screen.BindButton("mcRow/mcA", () => mHeard.Add("a"));
        mB = screen.BindButton("mcB", () => mHeard.Add("b"));
    }

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void TheHoleIsOverTheLastWidgetAndTakesItsTaps()
    {
        // mA lies in a row at (50, 100) with scale 2, so it covers 50 to 250 by 100 to 200. The
        // points 198 and 202 are just inside and outside.
        mGame.Gui.RegisterHighlight(mA, () => mHeard.Add("over a"), useArrow: true);
        // The highlight's action runs in place of the button's own, and the tap on mB is
        // swallowed.
        TapBoth();
        mGame.Gui.RegisterHighlight(mB, null, useArrow: false);
        Assert.Equal([false, true, false], new[] { IsClear(248, 198), IsClear(301, 901), IsClear(301, 898) });
        // Removing the newest highlight brings the hole back to the one before it.
        mGame.Gui.UnregisterHighlight(mB);
        Assert.Equal([true, false, false], new[] { IsClear(248, 198), IsClear(301, 901), IsClear(248, 202) });
        mGame.Gui.UnregisterHighlight(mA);
        TapBoth();
        Assert.Equal(["over a", "a", "b"], mHeard);
        Assert.Equal(0, mGame.Gui.Root_HighLight.GetChildCount());
    }

    [Fact]
    public void BlocksSwallowEverythingUntilAllAreLifted()
    {
        mGame.Gui.BlockScreen(true);
        mGame.Gui.BlockScreen(true);
        TapBoth();
        Assert.False(IsClear(5, -90));
        // Blocks are not counted: this one call ends both, and the next taps reach the buttons.
        mGame.Gui.BlockScreen(false);
        TapBoth();
        Assert.Equal(["a", "b"], mHeard);
    }

    [Fact]
    public void AGuideLetsTapsThroughToItsControlAlone()
    {
        mGame.Show<FrameImage>("through");
        TapBoth();
        Assert.Equal(["b"], mHeard);
    }

    private void TapBoth()
    {
        mGame.Tap(240, 190 + Band);
        mGame.Tap(310, 910 + Band);
    }

    private bool IsClear(int x, int y)
    {
        // Texture rows run from the bottom and the mask includes the bands, so y is flipped and
        // moved by Band. At four bytes a pixel, + 3 is the alpha, and 0 means clear. A y of -90 is
        // row 10 from the window's top.
        var mask = ((TextureWidget)mGame.Gui.Root_Mask.GetChildAtIndex(0)!).TargetTexture!;
        return mask.Pixels[((mask.Height - 1 - y - Band) * mask.Width + x) * 4 + 3] == 0;
    }
}
