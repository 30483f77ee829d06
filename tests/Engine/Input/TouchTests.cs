/*
 * Checks what InputManager and its pinch and 3D-touch managers report for presses, moves and
 * releases. Input is set through App.Input and takes effect when the fixture steps a frame;
 * callbacks write to mHeard, which is then compared. The fixture's BackgroundPress decides whether
 * a press counts as one on the background.
 */
namespace Vantrel.Tests.Engine;

public sealed class TouchTests : IDisposable
{
    private readonly InputFixture mInput = new();
    private readonly List<string> mHeard = [];

    private InputManager Manager => mInput.Manager;

    public void Dispose() => mInput.Dispose();

    /// <summary>
    /// A release does not ask about the background, so "background up" comes in both cases, even
    /// with no "background down" before it.
    /// </summary>
    [Theory]
    [InlineData(true, "background down, frame, any down | frame | background up, frame, any up")]
    [InlineData(false, "frame, any down | frame | background up, frame, any up")]
    public void OnlyAPressOnTheBackgroundReachesTheWorldAndEveryReleaseDoes(bool isOnBackground, string expected)
    {
        Manager.OnUpdate += _ => mHeard.Add("frame");
        Manager.OnMouseDownCallback += _ => mHeard.Add("background down");
        Manager.OnMouseUpCallback += _ => mHeard.Add("background up");
        Manager.OnMouseDownAnyCallback += _ => mHeard.Add("any down");
        Manager.OnMouseUpAnyCallback += _ => mHeard.Add("any up");
        mInput.Parameter.IsOnBackground = isOnBackground;
        App.Input.Press(new Vector2(3, 4));
        // Press and release are both given before the first frame, yet neither is lost: the press
        // is reported in frame 1 and the release in frame 3.
        App.Input.Release(new Vector2(3, 4));
        var frames = new List<string>();
        for (int i = 0; i < 3; i++)
        {
            mInput.Step();
            frames.Add(string.Join(", ", mHeard));
            mHeard.Clear();
        }
        Assert.Equal(expected, string.Join(" | ", frames));
        Assert.Equal(new Vector3(3, 4, 0), Manager.LastButtonUpPositionAny);
    }

    [Theory]
    [InlineData(8, 0)]
    [InlineData(8.5f, 1)]
    public void AHeldPointerReportsOnlyMovesOfMoreThanEightPixels(float distance, int moves)
    {
        Manager.OnMouseMoveAnyCallback += _ => mHeard.Add("move");
        mInput.Stroke(new Vector2(100, 100), new Vector2(100 + distance, 100));
        // The pointer is no longer held, so this long move must not be counted.
        App.Input.Move(Vector2.Zero);
        mInput.Step(2);
        Assert.Equal(moves, mHeard.Count);
    }

    [Fact]
    public void TwoFingersPinch()
    {
        var pinch = Manager._PinchManager;
        pinch.OnPinchBeginCallback += span => mHeard.Add($"begin {span.X}");
        pinch.OnPinchLengthChangedCallback += span => mHeard.Add($"length {span.X}");
        pinch.OnPinchEndCallback += span => mHeard.Add($"end {span.X}");
        pinch.OnMouseUpCallback += finger => mHeard.Add($"up {finger}");
        Manager.IsMultiTouchActive = true;
        // Switching on twice must not register twice, or the notes below would come double.
        Manager.IsMultiTouchActive = true;

        App.Input.Press(new Vector2(10, 0), 0);
        mInput.Step();
        App.Input.Press(new Vector2(50, 0), 1);
        // Finger 9 takes no part: the span is 50 - 10 = 40, between fingers 0 and 1.
        App.Input.Press(new Vector2(99, 0), 9);
        mInput.Step();
        App.Input.Move(new Vector2(70, 0), 1);
        mInput.Step();
        // The pinch ends as soon as one finger lifts, and reports its last span, 70 - 10 = 60.
        App.Input.Release(new Vector2(70, 0), 1);
        mInput.Step();
        // Finger 1 is back just as finger 0 leaves, which begins no new pinch.
        App.Input.Press(new Vector2(40, 0), 1);
        App.Input.Release(new Vector2(10, 0), 0);
        mInput.Step(4);
        Assert.Equal(["begin 40", "length 60", "up 1", "end 60", "up 0"], mHeard);
    }

    [Fact]
    public void ATouchTellsWhichObjectOfTheSceneLiesUnderIt()
    {
        new SceneObject("eye") { Tag = "MainCamera" }.Add<Camera>();
        // The nearest box that a ray may hit wins: near at 10 lies before far at 20, while glass
        // at 5 is on the layer that rays ignore. Since near is neither the first nor the last one
        // made, the order of creation cannot give the right answer by chance.
        foreach (var (name, z, layer) in new[] { ("far", 20, 0), ("near", 10, 0), ("glass", 5, Layers.IgnoreRaycast) })
        {
            var box = new SceneObject(name) { Layer = layer };
            box.Transform.Position = new Vector3(0, 0, z);
            box.Transform.LocalEulerAngles = new Vector3(0, 45, 0);
            box.Add<BoxCollider>();
        }
        Manager._Touch3dManager.OnTouchDownCallback += thing => mHeard.Add($"down {thing.Name}");
        Manager._Touch3dManager.OnTouchUpCallback += thing => mHeard.Add($"up {thing.Name}");
        // The first stroke starts on the boxes and ends beside them, the second goes the other
        // way. So one gives a down without an up and the other an up without a down.
        mInput.Stroke(new Vector2(320, 568), new Vector2(320, 1100));
        mInput.Stroke(new Vector2(320, 1100), new Vector2(320, 568));
        Assert.Equal(["down near", "up near"], mHeard);
    }
}
