/*
 * Measures the processor's share of a frame with twelve animated dolls, and builds the scene for
 * it. Setup makes the runtime first, because BattleField.Fill loads its scene and templates
 * through App.Content, then steps once so that the first frame stays out of the measurement. Each
 * run steps the game and lets the view look through the camera that Fill returned.
 */
using Vantrel.Assets;

namespace Vantrel.Bench.Runtime;

/// <summary>What the processor does for twelve dolls in a frame: their movement, and every corner of their skin.</summary>
[MemoryDiagnoser]
public class DollFrame
{
    private readonly CameraView mView = new();
    private GameRuntime mGame = null!;
    private Camera mCamera = null!;

    [GlobalSetup]
    public void Setup()
    {
        mGame = new GameRuntime(new Platform { Content = BattleField.Content() });
        mCamera = BattleField.Fill();
        mGame.Step();
    }

    [GlobalCleanup]
    public void Cleanup() => mGame.Dispose();

    [Benchmark]
    public void MoveAndSkin()
    {
        mGame.Step();
        mView.Look(mCamera);
    }
}

/// <summary>A battle field with twelve dolls, seen as in a battle.</summary>
internal static class BattleField
{
    public static ContentLibrary Content()
    {
        var library = new ContentLibrary(typeof(BuiltInContent).Assembly);
        library.Add(ContentPack.ReadFolder(Path.Combine(AppContext.BaseDirectory, "content")));
        return library;
    }

    public static Camera Fill()
    {
        App.Content.Scene("Fie_1001")!();
        for (int i = 0; i < 12; i++)
        {
            var doll = App.Content.Template($"Characters/Doll/Dol_{1001 + i}")!.Clone();
            // Three rows of four, centred on x = 0. Integer division picks the row: i = 6 gives x
            // = (2 - 1.5) * 1.8 = 0.9 and z = 1 * -2 = -2.
            doll.Transform.Position = new Vector3((i % 4 - 1.5f) * 1.8f, 0, i / 4 * -2);
            doll.Require<Animator>().Play(i % 2 == 0 ? "run" : "ready");
        }
        var camera = new SceneObject("camera") { Tag = "MainCamera" }.Add<Camera>();
        camera.FieldOfView = 45;
        camera.ClearMode = ClearMode.Skybox;
        camera.Transform.Position = new Vector3(0, 4, 15);
        camera.Transform.LookAt(new Vector3(0, 1.5f, 0));
        return camera;
    }
}
