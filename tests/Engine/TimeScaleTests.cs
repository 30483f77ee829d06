/*
 * Checks that the clock runs at the product of the appended factors, and that a pause stops it
 * without losing them.
 */
using Vantrel.Net;

namespace Vantrel.Tests.Engine;

public class TimeScaleTests
{
    [Fact]
    public void TheGameRunsAtTheProductOfAllFactorsAndAPauseLeavesThemAlone()
    {
        using var game = new TestGame(new Platform { Scenes = new SceneTable { [RootScene.Name] = RootScene.Build } });
        App.Scenes.Load(RootScene.Name);
        game.Step();
        var time = ServiceLocator.Require<TimeManager>();

        int slow = time.AppendTimeScale(0.25f);
        int fast = time.AppendTimeScale(2);
        Assert.Equal((1, 2, 0.5f), (slow, fast, App.Clock.TimeScale));
        time.IsPause = true;
        Assert.Equal(0, App.Clock.TimeScale);
        time.IsPause = false;
        Assert.Equal(0.5f, App.Clock.TimeScale);
        time.RemoveTimeScale(slow);
        // A tuple is evaluated from left to right, so the factor 3 is in place before the scale is
        // read; with 0.25 removed, 3 * 2 remain.
        Assert.Equal((247, 3 * 2f), (time.AppendTimeScale(3), App.Clock.TimeScale));
    }
}
