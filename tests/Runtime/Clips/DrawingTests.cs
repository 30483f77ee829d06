namespace Vantrel.Tests;

public sealed class DrawingTests
{
    private const string Library = """
        sym clip
          mcRow{0..30} row 10,10 dy=30
        sym row
          -       rect 0,0 300x28 r=8 fill=#ffeecc/#ccaa88
          txtName text 10,2 200x24 "人形 123" outline=2,#442200
          mcGauge rect 200,4 80x20 fill=#35bf86
        """;

    [Fact]
    public void AFrameInWhichNothingChangesAllocatesNothingAndDrawsAllAtOnce()
    {
        using var game = new ClipGame(Library);
        game.Show("clip");
        Assert.Equal(
            0,
            Allocated.By(() =>
            {
                game.Step();
                game.Stage.DrawPicture();
            })
        );
        Assert.Single(game.Stage.DrawPicture().Batches);
    }
}
