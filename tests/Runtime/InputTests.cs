namespace Vantrel.Tests.Runtime;

public class InputTests
{
    [Fact]
    public void ATapShorterThanAFrameIsSeenAsAPressAndLaterARelease()
    {
        using var game = new TestGame();
        var pointer = App.Input.Pointer;
        App.Input.Press(new Vector2(10, 20));
        App.Input.Release(new Vector2(10, 20));
        App.Input.Press(new Vector2(50, 60));
        var seen = new List<string>();
        for (int frame = 0; frame < 6; frame++)
        {
            game.Step();
            seen.Add(
                pointer.IsDown ? "down"
                : pointer.IsUp ? "up"
                : pointer.IsHeld ? "held"
                : "free"
            );
        }
        Assert.Equal(["down", "held", "up", "free", "down", "held"], seen);
        Assert.Equal(new Vector2(50, 60), pointer.Position);
    }

    [Fact]
    public void LosingTheKeyboardLiftsEverything()
    {
        using var game = new TestGame();
        App.Input.Press(new Vector2(1, 1));
        App.Input.Press(Vector2.One, finger: 12);
        App.Input.Press(Key.Escape);
        game.Step(3);
        game.Runtime.Focus(false);
        game.Step();
        Assert.True(App.Input.Pointer.IsUp);
        Assert.True(App.Input.IsUp(Key.Escape));
    }
}
