/*
 * Checks rotations, transforms, the camera and curves against values worked out by hand. Near
 * compares vectors and forgives small rounding errors. The tests of transforms and of the camera
 * start a TestGame first and make their scene objects while it runs.
 */
namespace Vantrel.Tests.Runtime;

public class SpaceTests
{
    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"expected {expected}, got {actual}");

    /// <summary>
    /// In the last row (0, 1, 0) turns about x to (0, 0, 1) and then about y to (1, 0, 0). With y
    /// first it would end at (0, 0, 1).
    /// </summary>
    [Theory]
    [InlineData(0, 0, 90, 1, 0, 0, 0, 1, 0)] // z turns x towards y
    [InlineData(90, 0, 0, 0, 0, 1, 0, -1, 0)] // x turns forward down
    [InlineData(0, 90, 0, 0, 0, 1, 1, 0, 0)] // y turns forward to the right
    [InlineData(90, 90, 0, 0, 1, 0, 1, 0, 0)] // first x, then y
    public void EulerAnglesTurnAboutZThenXThenY(
        float x,
        float y,
        float z,
        float fx,
        float fy,
        float fz,
        float tx,
        float ty,
        float tz
    ) => Near(new Vector3(tx, ty, tz), Vector3.Transform(new Vector3(fx, fy, fz), Rotations.Euler(x, y, z)));

    /// <summary>
    /// Near knows no wrapping, so 350 must come back as 350, not as -10. With x at 90 or 270 the
    /// other two turns share an axis and only their combination is fixed; ToEuler must then put it
    /// into y and leave z at 0.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 30)]
    [InlineData(350, 181, 271)]
    [InlineData(90, 40, 0)]
    [InlineData(270, 40, 0)]
    public void EulerAnglesComeBack(float x, float y, float z) =>
        Near(new Vector3(x, y, z), Rotations.ToEuler(Rotations.Euler(x, y, z)));

    [Fact]
    public void LookingTurnsForwardAlongTheDirection()
    {
        // Straight up is parallel to the up vector, and two others are opposite to UnitZ and
        // UnitX, where a cross product vanishes and gives no axis.
        foreach (
            var direction in new[] { new Vector3(1, 2, 3), new Vector3(0, 1, 0), new Vector3(0, 0, -1), new Vector3(-2, 0, 0) }
        )
        {
            Near(Vector3.Normalize(direction), Vector3.Transform(Vector3.UnitZ, Rotations.Look(direction, Vector3.UnitY)));
            Near(Vector3.Normalize(direction), Vector3.Transform(Vector3.UnitX, Rotations.FromTo(Vector3.UnitX, direction)));
        }
    }

    [Fact]
    public void AnObjectKeepsItsPlaceInTheWorldWhenItsParentChanges()
    {
        using var game = new TestGame();
        var parent = new SceneObject("p").Transform;
        parent.LocalPosition = new Vector3(1, 2, 3);
        parent.LocalEulerAngles = new Vector3(0, 90, 0);
        parent.LocalScale = new Vector3(2, 2, 2);
        var child = new SceneObject("c").Transform;
        child.Position = new Vector3(5, 0, 0);
        // The offset (4, -2, -3) from the parent, turned back and halved, becomes the local
        // position (1.5, -1, 2), and the local scale becomes 0.5.
        child.SetParent(parent);
        Near(new Vector3(5, 0, 0), child.Position);
        Near(new Vector3(1, 1, 1), child.Scale);
        parent.LocalPosition = Vector3.Zero;
        Near(new Vector3(4, -2, -3), child.Position);
        // The local scale of 0.5 stays and, with no parent to double it, is now the scale in the
        // world.
        child.SetParent(null, keepWorld: false);
        Near(new Vector3(0.5f, 0.5f, 0.5f), child.Scale);
        Assert.Throws<InvalidOperationException>(() => parent.SetParent(parent));
    }

    [Fact]
    public void ThePictureOfTheWorldHasItsOriginAtTheBottomLeft()
    {
        using var game = new TestGame();
        var thing = new SceneObject("camera") { Tag = "MainCamera" };
        var camera = thing.Add<Camera>();
        Assert.Same(camera, Camera.Main);
        thing.Transform.Position = new Vector3(0, 1, -10);
        Near(new Vector3(320, 568, 10), camera.WorldToScreen(new Vector3(0, 1, 0)));
        var aside = camera.WorldToScreen(new Vector3(1, 2, 0));
        Assert.True(aside.X > 320 && aside.Y > 568);
        // Z is the distance in front of the camera, so a point behind it gets a negative one.
        Assert.True(camera.WorldToScreen(new Vector3(0, 0, -20)).Z < 0);

        var ray = camera.ScreenRay(new Vector2(aside.X, aside.Y));
        // The ray is followed to the plane z = 0, where the point that was projected lies.
        Near(new Vector3(1, 2, 0), ray.At((0 - ray.Origin.Z) / ray.Direction.Z));
        Assert.Equal(-10 + camera.Near, ray.Origin.Z, 2);
        thing.SetActive(false);
        Assert.Null(Camera.Main);
    }

    [Fact]
    public void ACurveRunsThroughItsKeys()
    {
        var line = Curve.Linear(0, 0, 1, 1);
        Assert.Equal([0f, 0.25f, 0.5f, 1f, 1f], new[] { -1, 0.25f, 0.5f, 1, 2 }.Select(line.Evaluate));
        var eased = new Curve(new CurveKey(0, 0), new CurveKey(1, 1));
        // Two plain keys are joined with flat ends: 3 * 0.25² - 2 * 0.25³ = 0.15625.
        Assert.Equal(0.15625f, eased.Evaluate(0.25f), 5);
        Assert.Equal(1, line.AddKey(0.5f, 2));
        Assert.Equal(2, line.Evaluate(0.5f));
        // A key moved to time -1 now comes before the one at 0, so its index changes from 1 to 0.
        Assert.Equal(0, line.MoveKey(1, new CurveKey(-1, 5)));
    }
}
