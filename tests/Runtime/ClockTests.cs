/*
 * Checks how App.Clock and FixedUpdate follow the seconds handed to Runtime.Step. Small components
 * on scene objects record what they see, because the clock is read from inside the callbacks. A
 * long step is counted in full by the unscaled time but moves the game on by a third of a second
 * at most.
 */
namespace Vantrel.Tests.Runtime;

public class ClockTests
{
    private sealed class Counter : Component
    {
        public int Steps;
        public float LastTime;

        protected override void FixedUpdate()
        {
            Steps++;
            LastTime = App.Clock.Time;
        }
    }

    [Fact]
    public void FixedStepsKeepUpWithTheScaledTime()
    {
        using var game = new TestGame();
        var counter = new SceneObject("c").Add<Counter>();
        game.Runtime.Step(0.1);
        // A fixed step is 1/30 of a second, so 0.1 gives three.
        Assert.Equal(3, counter.Steps);
        Assert.Equal(0.1f, counter.LastTime, 5);
        App.Clock.TimeScale = 0;
        game.Runtime.Step(1);
        Assert.Equal(3, counter.Steps);
        Assert.Equal(1.1f, App.Clock.Unscaled, 5);
        App.Clock.TimeScale = 1;
        game.Runtime.Step(5);
        // Five seconds would be 150 steps; the limit of 1/3 second allows ten, after the three
        // from before.
        Assert.Equal(13, counter.Steps);
    }

    private sealed class Traveller : Component
    {
        public float Left;
        public float Back;

        protected override void OnPause(bool paused)
        {
            if (paused)
                Left = App.Clock.Unscaled;
            else
                Back = App.Clock.Unscaled;
        }
    }

    [Fact]
    public void WhoComesBackToTheGameKnowsHowLongItWasAway()
    {
        using var game = new TestGame();
        var traveller = new SceneObject("t").Add<Traveller>();
        game.Runtime.Pause(true);
        game.Runtime.Pause(false);
        game.Runtime.Step(100);
        // Back is noted during Step and not in Pause(false), since it already includes the 100
        // seconds away. The delta of that same step stays at 1/3.
        Assert.Equal(100, traveller.Back - traveller.Left);
        Assert.Equal(1 / 3f, App.Clock.UnscaledDelta, 5);
    }

    [Fact]
    public void WholeFramesDivideIntoWholeSteps()
    {
        // The cast cuts off, so a quotient slightly below a whole number would lose a step.
        for (int frames = 1; frames < 3000; frames++)
            Assert.Equal(frames, (int)(frames / 30f / Clock.FixedStep));
    }
}
