/*
 * Checks how queued touches, mouse moves and key strokes come out as per-frame states. The tests
 * push events into App.Input, then step a TestGame and read the pointer, finger or key state after
 * a step. Events pushed between two steps are not merged: they are played out over the following
 * frames, so the number of steps matters as much as the events.
 */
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
        // One tap fills four frames: down, held, up, free. The second press therefore shows only
        // in the fifth frame, although all three events were queued before the first.
        Assert.Equal(["down", "held", "up", "free", "down", "held"], seen);
        Assert.Equal(new Vector2(50, 60), pointer.Position);
    }

    [Fact]
    public void OfManyQuickTapsTheLastOnesCount_AndTheDragThatFollows()
    {
        using var game = new TestGame();
        var pointer = App.Input.Pointer;
        App.Input.Press(Vector2.One, finger: 1);
        for (int i = 0; i < 50; i++)
        {
            App.Input.Press(new Vector2(i, 0));
            App.Input.Release(new Vector2(i, 0));
        }
        App.Input.Press(new Vector2(50, 0));
        App.Input.Move(new Vector2(80, 0));
        var taps = new List<float>();
        for (int frame = 0; frame < 12; frame++)
        {
            game.Step();
            if (pointer.IsUp)
                taps.Add(pointer.ChangedAt.X);
        }
        // Of the 50 taps only the last two are replayed. At four frames a tap they take eight of
        // the twelve frames, which leaves time for the press at 50 and its drag to 80.
        Assert.Equal([48, 49], taps);
        Assert.Equal((true, 50, 80), (pointer.IsHeld, pointer.ChangedAt.X, pointer.Position.X));
        Assert.True(App.Input.Fingers[1].IsHeld);
    }

    [Fact]
    public void AMouseThatHurriesAwayFromItsClickDragsNothing()
    {
        using var game = new TestGame();
        var pointer = App.Input.Pointer;
        App.Input.Press(new Vector2(10, 20));
        App.Input.Release(new Vector2(10, 20));
        App.Input.Move(new Vector2(300, 20));
        game.Step(3);
        // The third frame is the release, still at the place of the click and without movement.
        // The move to 300 shows one frame later, so it can't count as a drag.
        Assert.Equal((true, new Vector2(10, 20), Vector2.Zero), (pointer.IsUp, pointer.Position, pointer.Movement));
        game.Step();
        Assert.Equal(300, pointer.Position.X);
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(50, 4)]
    public void AKeyThatIsStruckQuicklyIsDownAsOften_ButNotForLong_AndThenUp(int strikes, int heard)
    {
        using var game = new TestGame();
        var changes = new List<bool>();
        App.Input.Press(Key.Escape);
        Step();
        App.Input.Release(Key.Escape);
        for (int strike = 1; strike < strikes; strike++)
            Strike();
        for (int frame = 0; frame < 10; frame++)
            Step();
        Strike();
        Step();
        Step();
        // Step records only frames with a change, true for down and false for up. The extra pair
        // is the strike made after the ten frames, which must still be heard promptly.
        Assert.Equal(Enumerable.Repeat(new[] { true, false }, heard + 1).SelectMany(strike => strike), changes);

        void Strike()
        {
            App.Input.Press(Key.Escape);
            App.Input.Release(Key.Escape);
        }

        void Step()
        {
            game.Step();
            if (App.Input.IsDown(Key.Escape) || App.Input.IsUp(Key.Escape))
                changes.Add(App.Input.IsDown(Key.Escape));
        }
    }

    [Fact]
    public void LosingTheKeyboardLiftsEverything()
    {
        using var game = new TestGame();
        App.Input.Press(new Vector2(1, 1));
        App.Input.Press(Vector2.One, finger: 12);
        App.Input.Press(Key.Escape);
        game.Step(3);
        // No release is ever pushed here, so the ups seen after the next step can only come from
        // the lost focus.
        game.Runtime.Focus(false);
        game.Step();
        Assert.True(App.Input.Pointer.IsUp);
        Assert.True(App.Input.IsUp(Key.Escape));
    }
}
