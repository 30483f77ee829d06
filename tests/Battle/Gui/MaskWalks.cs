/*
 * Shows a mask from a small clip text with a dimmed background and one tap area, and taps outside
 * and inside that area.
 */
using Vantrel.Battle;

namespace Vantrel.Tests.Battle;

public class MaskWalks
{
    private const string Clips = """
        sym mcMask
          mcBackground dim 0,0
          mcTapArea area 10,200 100x100
        """;

    [Fact]
    public void AMaskTellsOnlyOfTapsOnItsOpenPlace()
    {
        int taps = 0;
        using var player = Player.Before(() => new MaskWidget("Test.swf:mcMask"), Clips);
        var mask = player.Finds<MaskWidget>();
        mask.SetTapCallback(() => taps++);
        mask.SetTapCallback(() => taps += 10);
        player.Tap(new Vector2(400, 600));
        player.Tap("mcTapArea");
        // The tap outside adds nothing, and the one inside calls both callbacks: 1 + 10.
        Assert.Equal(11, taps);
    }
}
