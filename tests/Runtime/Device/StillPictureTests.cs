/*
 * Checks that a renderer which has seen a scene at rest still shows each change to it at once. The
 * test lets the scene rest, takes a picture, makes one change and takes another without a step
 * between. The same scene drawn by a new WindowGraphics, which has no earlier frames to keep, is
 * the measure of what is right. Show builds the objects, Paint fills the texture of the ground,
 * and Picture draws a frame and reads it back.
 */
using Vantrel.Runtime.Device;

namespace Vantrel.Tests;

/// <summary>What stands still is kept from frame to frame; nobody must be able to see that.</summary>
[Collection("Window")] // there is one window at a time
public sealed class StillPictureTests
{
    private const int FramesToRest = 6;

    // The window and a texture settle a pixel that lies just on an edge differently.
    private const int StrayBytes = 100;

    [Fact]
    public void EveryChangeOfARestingSceneShowsAsIfAllWereDrawnAnew()
    {
        using var window = DesktopWindow.Open("test");
        var graphics = new WindowGraphics(Smoothing.None);
        using var game = new TestGame(new Platform { Graphics = graphics });
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 6, -8);
        camera.Transform.LookAt(Vector3.Zero);
        var air = new SceneObject("air").Add<Surroundings>();
        var ground = Show("Field", new(0, -0.1f, 0), new(2.5f, 0.1f, 4));
        var rock = Show("Field", new(1, 0, -1), new(0.5f));
        var figure = Show("Toon", new(0, 1, 0), new(0.4f));
        // The shadow must be there at first, as a later change takes it away and has to be seen.
        figure.CastsShadow = true;
        var grass = new Texture(1, 1);
        ground.Material!.MainTexture = grass;
        Paint(grass, 200);
        Action[] changes =
        [
            () => figure.Transform.Position += new Vector3(0.8f, 0, -0.6f),
            () => rock.Material!.Set("_MainColor", new Colour(1, 0, 0)),
            () => Paint(grass, 120),
            () => air.Light = new Vector3(-1, -1, 0.2f),
            () => camera.Background = new Colour(0, 1, 0),
            () => figure.CastsShadow = false,
            () => rock.Enabled = false,
            () => camera.FieldOfView -= 10,
        ];
        // The changes add up, so their order matters: the rock has to turn red before it is
        // switched off, or that change would not show.
        foreach (var change in changes)
        {
            // The scene has to rest anew each time, since the change before has disturbed it.
            game.Step(FramesToRest);
            byte[] before = Picture(graphics, camera, game);
            change();
            byte[] after = Picture(graphics, camera, game);
            int changed = Differences(before, after);
            int wrong = Differences(after, Picture(new WindowGraphics(Smoothing.None), camera, game));
            // Both halves are needed: more than 1000 changed bytes prove that the change is in
            // sight, and few wrong ones that no old part was kept.
            Assert.True(
                changed > 1000 && wrong < StrayBytes,
                $"Change {Array.IndexOf(changes, change)}: {changed} bytes changed, {wrong} are wrong."
            );
        }
    }

    /// <summary>
    /// Steps of up to 4 in a byte are let through: 200 against 204 is equal, against 205 it
    /// differs. Bytes are subtracted as int, so the result can be negative.
    /// </summary>
    private static int Differences(byte[] a, byte[] b) => a.Zip(b).Count(pair => Math.Abs(pair.First - pair.Second) > 4);

    private static byte[] Picture(WindowGraphics graphics, Camera camera, TestGame game)
    {
        // No step is taken here, so two calls in a row show the same moment.
        graphics.BeginFrame(game.Runtime.Screen);
        graphics.Draw(camera);
        var picture = graphics.Capture(null);
        var pixels = new byte[picture.Width * picture.Height * 4];
        graphics.Read(picture, 0, 0, picture.Width, picture.Height, pixels);
        graphics.EndFrame();
        return pixels;
    }

    private static void Paint(Texture texture, byte grey)
    {
        // Fills the four channels alike, alpha too; Apply comes after the pixels are written.
        texture.Pixels.AsSpan().Fill(grey);
        texture.Apply();
    }

    private static MeshRenderer Show(string shader, Vector3 place, Vector3 size)
    {
        var renderer = new SceneObject(shader).Add<MeshRenderer>();
        renderer.Transform.Position = place;
        var builder = new MeshBuilder(new Palette(new Dictionary<string, Colour>()));
        new Ball { Size = size }.Build(builder);
        renderer.Mesh = builder.Build();
        renderer.SetMaterials(new Material(Shader.Find(shader)));
        return renderer;
    }
}
