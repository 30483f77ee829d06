/*
 * Checks a latched camera rotation, scrolling texture offsets and a modal dialog by building the
 * scene in code, stepping a test game and reading the result. Each test makes its own game and
 * disposes it at the end, so the scenes do not mix.
 */
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

public class SceneHelperTests
{
    [Fact]
    public void ALatchedCameraKeepsItsOwnRotation()
    {
        using var game = new TestGame();
        var camera = new SceneObject("camera");
        camera.Transform.LocalEulerAngles = new Vector3(0, 30, 0);
        camera.Add<LatchCamera>();
        // The rotation of 30 is taken when the component is added, so the next step must undo this
        // later 90.
        camera.Transform.LocalEulerAngles = new Vector3(0, 90, 0);
        game.Step();
        Assert.Equal(30, camera.Transform.LocalEulerAngles.Y, 3);
    }

    [Fact]
    public void ATextureGlidesRoundAndRoundAndKeepsItsScale()
    {
        using var game = new TestGame();
        var surface = new SceneObject("water");
        var renderer = surface.Add<MeshRenderer>();
        renderer.SetMaterials(new Material());
        renderer.Material!.Set("_MainTex_ST", new Vector4(2, 3, 0, 0));
        surface.Add<UVscroll>();
        surface.Add<UVscrollTest>().scrollSpeedY = -0.1f;
        new SceneObject("bare").Add<UVscroll>();
        // At 30 steps a second this is 15 seconds: -0.1 times 15 is -1.5, which wraps to an offset
        // of 0.5. The object without a renderer must get through the same steps.
        game.Step(450);
        AssertClose(new Vector4(2, 3, 0.5f, 0.5f), renderer.Material.Vector("_MainTex_ST"));
        AssertClose(new Vector4(1, 1, 0.5f, 0.5f), renderer.Material.Vector("_MainTex0_ST"));
    }

    [Theory]
    [InlineData(PlatformDialog.Type.SubmitOnly, 320, "yes")]
    [InlineData(PlatformDialog.Type.OKCancel, 440, "yes")]
    [InlineData(PlatformDialog.Type.OKCancel, 200, "no")]
    public void ADialogBlocksTheGameUntilItIsAnswered(PlatformDialog.Type type, float x, string expected)
    {
        using var game = new GuiGame();
        var heard = new List<string>();
        game.Gui.Root_Background.OnMouseDownCallback += _ => heard.Add("below");
        PlatformDialog.Show("保存先を使います", type, () => heard.Add("yes"), () => heard.Add("no"));
        game.Step();
        game.Tap(20, 1100);
        Assert.Empty(heard);
        game.Tap(x, 700);
        // The first tap answers and removes the dialog, so the same spot now reaches the
        // background.
        game.Tap(x, 700);
        Assert.Equal([expected, "below"], heard);
    }

    private static void AssertClose(Vector4 expected, Vector4 actual) =>
        Assert.True(Vector4.Distance(expected, actual) < 1e-3f, $"{actual}");
}
