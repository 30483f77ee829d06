/*
 * Steps a small game and compares what the media components work out from the scene with numbers
 * known beforehand: animator values, a billboard's size and angle, and the light vectors for
 * shaders. The game is made anew for each test and must exist before any scene object is added.
 */
using Vantrel.Media;

namespace Vantrel.Tests.Media;

public sealed class ModelHelperTests : IDisposable
{
    private readonly TestGame mGame = new(new Platform { Content = new ContentLibrary(typeof(Billboard).Assembly) });

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void TheAnimatorHearsOfStepsAndTurnsInTheWalkersOwnAxes()
    {
        var walker = new SceneObject().Add<CharacterAnimatorController>();
        var animator = walker.Object.Add<Animator>();
        animator.Controller = new()
        {
            Parameters = { ["MoveSpeedZ"] = AnimatorParameterKind.Float, ["RotationSpeed"] = AnimatorParameterKind.Float },
        };
        walker.Transform.EulerAngles = new Vector3(0, 90, 0);
        // Turned by 90 degrees, the walker faces along X, so a move along X is a step ahead.
        // Eighty frames give the eased speed time to settle at 1.
        for (int frame = 0; frame < 80; frame++)
        {
            walker.Transform.Position += Vector3.UnitX * 0.1f;
            mGame.Step();
        }
        Assert.Equal(1, animator.GetFloat(CharacterAnimatorController.KeyMoveSpeedZ), 3);
        walker.Transform.EulerAngles = new Vector3(0, 80, 0);
        mGame.Step();
        // The walker stood still for this one frame, yet the speed falls only to 0.91, because it
        // is eased and not set. The turn from 90 to 80 degrees is negative, and so is its value.
        Assert.Equal(0.91f, animator.GetFloat(CharacterAnimatorController.KeyMoveSpeedZ), 3);
        Assert.Equal(-0.02f, animator.GetFloat(CharacterAnimatorController.KeyRotationSpeed), 3);
    }

    [Fact]
    public void AnUprightBillboardKeepsItsSizeOnTheScreen()
    {
        var camera = new SceneObject { Tag = "MainCamera" }.Add<Camera>();
        camera.Transform.EulerAngles = new Vector3(30, 70, 10);
        var board = new SceneObject().Add(new Billboard { LimitYAxis = true });
        board.Transform.Position = Vector3.UnitX * 10;
        mGame.Step();
        // The board is 10 away, and 10 times the tangent of 30 degrees (0.5774) is 5.774.
        Assert.Equal(5.774f, board.Transform.LocalScale.X, 3);
        // Only the camera's 70 degrees about Y are taken over; its 30 and 10 are dropped.
        Assert.True(Vector3.Distance(new Vector3(0, 70, 0), board.Transform.EulerAngles) < 0.01f);
    }

    [Theory]
    [InlineData("\"pointLight\": \"@Light\"", 1, 1)]
    [InlineData("\"directionalLight\": \"@Light\"", 0, 0)]
    [InlineData("\"directionalLight\": \"@Light\", \"pointLight\": \"@Light\"", 1, 0)]
    public void ALampLightsTheFieldOnlyWhereThereIsNoSun(string lights, int characterKind, int fieldKind)
    {
        App.Content.Add(
            ContentPack.Parse(
                "test.json",
                $$"""
                {"templates": {"Lights": {"comps": [{"t": "SendLightInformation",
                  {{lights}}}], "kids": [{"name": "Light", "pos": [0, 0, 2], "comps": ["Light"]}]} } }
                """
            )
        );
        App.Content.Template("Lights")!.Clone();
        mGame.Step();
        Assert.Equal(
            new Vector4(0, 0, 2, 1) * characterKind,
            Shader.Globals.Vector(SendLightInformation.GLOBAL_CHARACTER_LIGHT_POSITION)
        );
        // A last number of 1 marks a place, here (0, 0, 2), and 0 marks a direction, here (0, 0,
        // -1). With both lights set, the field takes the direction and the characters the place.
        Assert.Equal(
            new Vector4(0, 0, fieldKind == 1 ? 2 : -1, fieldKind),
            Shader.Globals.Vector(SendLightInformation.GLOBAL_FIELD_LIGHT_POSITION)
        );
    }
}
