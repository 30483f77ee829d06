/*
 * Drives the flick, long-touch and tap-effect managers with pointer input, frame by frame.
 * InputFixture carries the presses and moves into an InputManager, whose managers raise callbacks
 * that write into mHeard. The tests compare that list, or the state of the scene, with what is
 * expected.
 */
namespace Vantrel.Tests.Engine;

public sealed class GestureTests : IDisposable
{
    private readonly InputFixture mInput = new();
    private readonly List<string> mHeard = [];

    private InputManager Manager => mInput.Manager;

    public void Dispose() => mInput.Dispose();

    /// <summary>
    /// A stroke of 10 pixels is no flick and one of 11 is. The slow drag runs from 0 to 120 in
    /// steps of 3 but reports 51, from 69 to 120, because older points no longer count; the plain
    /// flick callback stays silent for it.
    /// </summary>
    [Theory]
    [InlineData("a tap", 0, 0, 0, "")]
    [InlineData("a stroke that is too short", 0, 1, 10, "")]
    [InlineData("a stroke", 0, 1, 11, "flick 11, any 11")]
    [InlineData("a stroke after a long rest", 60, 1, 50, "flick 50, any 50")]
    [InlineData("a slow drag, of which only the last 19 frames count", 0, 40, 3, "any 51")]
    public void AFlickIsAStrokeJustBeforeTheRelease(string what, int rest, int steps, int pixelsAStep, string expected)
    {
        Manager._FlickManager.OnFlickCallback += (start, end) => mHeard.Add($"flick {end.X - start.X}");
        Manager._FlickManager.OnFlickIgnoreStartPositionCallback += (start, end) => mHeard.Add($"any {end.X - start.X}");
        // With a rest of 0 the points are one 0 and then the steps; a longer rest adds frames at 0
        // before the stroke begins.
        var points = Enumerable.Repeat(0, rest + 1).Concat(Enumerable.Range(1, steps).Select(step => step * pixelsAStep));
        mInput.Stroke([.. points.Select(x => new Vector2(x, 0))]);
        Assert.True(expected == string.Join(", ", mHeard), $"{what}: {string.Join(", ", mHeard)}");
    }

    /// <summary>
    /// A drift of 16 pixels is forgiven and one of 17 ends the touch. The callbacks run from the
    /// last registered to the first.
    /// </summary>
    [Theory]
    [InlineData(16, 20, "second, first")]
    [InlineData(17, 20, "")]
    [InlineData(0, 12, "")]
    [InlineData(0, 15, "")] // lifted in the very frame that ends the half second
    public void AFingerThatRestsForHalfASecondIsALongTouch(int drift, int framesHeld, string expected)
    {
        // Game time stands still here, so the half second has to be counted without it.
        App.Clock.TimeScale = 0;
        Manager.OnMouseDownAnyCallback += manager =>
        {
            manager._LongTouchManager.RegisterMouseDown(manager, _ => mHeard.Add("first"));
            manager._LongTouchManager.RegisterMouseDown(manager, _ => mHeard.Add("second"));
        };
        App.Input.Press(Vector2.Zero);
        mInput.Step();
        App.Input.Move(new Vector2(drift, 0));
        mInput.Step(framesHeld);
        App.Input.Release(new Vector2(drift, 0));
        // These frames would bring to light a callback that came after the release.
        mInput.Step(20);
        Assert.Equal(expected, string.Join(", ", mHeard));
    }

    [Fact]
    public void ALongTouchMayEndTheOthers()
    {
        Manager.OnMouseDownAnyCallback += manager =>
        {
            manager._LongTouchManager.RegisterMouseDown(manager, _ => mHeard.Add("first"));
            manager._LongTouchManager.RegisterMouseDown(manager, _ => mHeard.Add("second"));
            // Registered last and so run first: it clears the other two before their turn.
            manager._LongTouchManager.RegisterMouseDown(manager, _ => manager._LongTouchManager.Reset());
        };
        App.Input.Press(Vector2.Zero);
        mInput.Step(20);
        Assert.Empty(mHeard);
    }

    [Fact]
    public void TheTapEffectFollowsTheFingerAndItsCameraRestsWithIt()
    {
        var camera = new SceneObject("TapEffectCamera");
        camera.Add<Camera>();
        var effect = new SceneObject("ef_Tap_star", camera).Add<Particles>();
        // The manager is handed neither the camera nor the effect and has to find them, so both
        // are built before it.
        _ = new TapEffectManager(Manager);
        mInput.Step();
        Assert.False(camera.ActiveSelf);
        App.Input.Press(new Vector2(320, 568));
        mInput.Step();
        App.Input.Move(new Vector2(640, 568));
        mInput.Step();
        Assert.True(camera.ActiveSelf && effect.IsPlaying);
        // The finger went 320 pixels to the right, and the effect's place in the world must have
        // followed.
        Assert.True(effect.Transform.Position.X > 0.05f);
        App.Input.Release(new Vector2(640, 568));
        mInput.Step(2);
        Assert.False(camera.ActiveSelf);
    }
}
