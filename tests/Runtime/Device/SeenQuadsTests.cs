/*
 * Checks that leaving out what a solid window hides changes no pixel. The first test puts a
 * changed window clip over a screen of rows, measures with Pixels how much SeenQuads lets through,
 * and compares the window drawn with covers, without them, and the same picture drawn into a
 * texture. The second does this for a 3D scene behind a clip, where Foresee gets the clips before
 * the camera draws. Both open the window first, then make the graphics and the game, and take the
 * window's pixels between BeginFrame and EndFrame.
 */
using Vantrel.Runtime.Clips;
using Vantrel.Runtime.Device;

namespace Vantrel.Tests;

/// <summary>What lies behind a solid window is not painted; nobody must be able to see that.</summary>
[Collection("Window")] // there is one window at a time
public sealed class SeenQuadsTests
{
    // The window and a texture settle a pixel that lies just on an edge differently.
    private const int StrayBytes = 1000;

    /// <summary>
    /// The rows are 600 wide from x = 20 and the window 560 from x = 40, so a strip of 20 stays in
    /// sight on either side. With dy=110 the ten rows start at y = 10, 120 and so on to 1000, where
    /// the last one lies just below the window.
    /// </summary>
    private const string Library = """
        sym screen
          -         rect 0,0 640x1136 fill=#203080/#c06040
          mcRow{0..9} row 20,10 dy=110
          -         rect 0,0 640x1136 fill=#000000 alpha=0.5
          mcWindow  window 40,100
          mcCard    card 70,650
        sym row
          -         rect 0,0 600x100 r=12 fill=#ffeecc/#ccaa88 shadow=0,4,6,#000000
          txtName   text 10,20 400x60 "人形 123" outline=2,#442200
        sym window
          -         rect 0,0 560x900 r=24 fill=#ffffff/#ffeecc line=4,#442200
          mcRow{0..4} row 60,60 dy=150
        sym card
          -         rect 0,0 500x300 fill=#ffffff
        """;

    [Fact]
    public void EveryPlaceOfAWindowShowsAsIfAllBehindItWerePainted()
    {
        using var desktop = DesktopWindow.Open("test");
        var graphics = new WindowGraphics(Smoothing.None);
        using var game = new TestGame(new Platform { Graphics = graphics, ReadClips = _ => Library });
        var stage = new SceneObject("Stage").Add<Stage>();
        (string Name, bool Hides, Action<DisplayObject> Change)[] cases =
        [
            ("as it is", true, _ => { }),
            ("between two columns", true, window => window.X += 0.4f),
            ("between two rows", true, window => window.Y -= 0.3f),
            ("stretched", true, window => window.ScaleX = 1.03f),
            ("shrunk", true, window => window.ScaleY = 0.71f),
            ("cut off", true, window => window.ClipRect = new Area(30.2f, 30.6f, 333.3f, 244.4f)),
            ("partly outside", true, window => window.X = -200.5f),
            ("turned", false, window => window.Rotation = 3),
            ("upside down", false, Flip),
            ("nearly solid", false, window => window.ColorTransform = new Colour(1, 1, 1, 0.99f)),
        ];
        // The fractions put edges between pixels, where cutting away a little too much would leave
        // a gap. In the three cases marked false the window may not count as a cover: at an alpha
        // of 0.99, for instance, what lies behind still shines through.
        foreach (var (name, hides, change) in cases)
        {
            var screen = App.Clips.Create("Test.swf:screen");
            stage.Root.AddChild(screen);
            change(screen.Child("mcWindow")!);
            change(screen.Child("mcCard")!);
            game.Step(3);
            // Finish waits here, ahead of the first picture, so that work still open in the atlas
            // cannot fall between the pictures compared below.
            App.Clips.Atlas.Finish(waits: true);
            var seen = new SeenQuads();
            seen.Take(stage.DrawPicture(), new Area(0, 0, App.Screen.Width, App.Screen.Height));
            float share = Pixels(seen.Vertices) / Pixels(stage.DrawPicture().Vertices);
            // The comparison binds tighter than ==, so this reads (share < 0.8) == hides. It keeps
            // the test honest: if nothing were ever left out, the pictures would match and prove
            // nothing. The window spans 560 x 900 = 504,000 of the 727,040 pixels of a full
            // rectangle, with several layers behind it.
            Assert.True(share < 0.8f == hides, $"{name}: {share:P0} is painted.");

            var whole = new Texture(App.Screen.Width, App.Screen.Height, isRenderTarget: true);
            graphics.Draw(stage.DrawPicture(), whole);
            byte[] shown = Shown(hides: true);
            // Both pictures come from the window, so not one byte may differ; the texture below
            // gets a tolerance.
            Assert.True(Differences(shown, Shown(hides: false)) == 0, $"{name}: something hidden is missed.");
            int wrong = Differences(shown, Read(graphics, whole));
            Assert.True(wrong < StrayBytes, $"{name}: {wrong} bytes are wrong.");
            // The next case must start with a screen of its own, not with this changed one beneath
            // it.
            stage.Root.RemoveChild(screen);
        }

        static void Flip(DisplayObject window)
        {
            // Mirrored, the 900 high window runs from y = 1000 up to 100, which is the place it
            // had before.
            window.ScaleY = -1;
            window.Y = 1000;
        }

        byte[] Shown(bool hides)
        {
            graphics.BeginFrame(App.Screen);
            var picture = stage.DrawPicture();
            // Without covers nothing counts as hidden, so the whole picture is painted.
            if (!hides)
                picture.Covers.Clear();
            graphics.Draw(picture);
            byte[] shown = Read(graphics, graphics.Capture(null));
            graphics.EndFrame();
            return shown;
        }
    }

    [Theory]
    [InlineData(nameof(Smoothing.Softened))]
    [InlineData(nameof(Smoothing.Samples))]
    [InlineData(nameof(Smoothing.None))]
    public void ASceneShowsWhereverAWindowLeavesItInSightAsIfAllOfItWereDrawn(string smoothing)
    {
        using var desktop = DesktopWindow.Open("test");
        var graphics = new WindowGraphics(Enum.Parse<Smoothing>(smoothing));
        using var game = new TestGame(new Platform { Graphics = graphics, ReadClips = _ => Library });
        var camera = new SceneObject("camera").Add<Camera>();
        var balls = new SceneObject("balls").Add<MeshRenderer>();
        var builder = new MeshBuilder(new Palette(new Dictionary<string, Colour>()));
        // i % 5 - 2 gives x from -2 to 2, and i / 5 - 4, an integer division, gives y from -4 to
        // 3: eight rows of five.
        for (int i = 0; i < 40; i++)
            new Ball { Size = new Vector3(0.5f), At = new Vector3(i % 5 - 2, i / 5 - 4, 9) }.Build(builder);
        balls.Mesh = builder.Build();
        balls.SetMaterials(new Material());
        // Its middle lies behind the window for a while, its rim never.
        var glow = new SceneObject("glow").Add<Particles>();
        glow.Transform.Position = new Vector3(-0.6f, 1, 8);
        // One particle at time 0, without speed, so it stays where it is born.
        glow.Bursts = [new Vector2(0, 1)];
        glow.Speed = Vector2.Zero;
        glow.Size = new Vector2(0.3f);
        glow.Growth = new Curve(new CurveKey(0, 12), new CurveKey(1, 12));
        glow.SetMaterials(new Material(Shader.Find("Particle")) { Queue = Material.Transparent });
        var stage = new SceneObject("Stage").Add<Stage>();
        var window = App.Clips.Create("Test.swf:card");
        stage.Root.AddChild(window);
        window.Y = 300;
        // After a while at rest, the scene comes from a kept picture.
        foreach (var (x, frames) in new[] { (0, 1), (33.3f, 1), (300, 6), (-150.5f, 6) })
        {
            window.X = x;
            // The balls move in each round, so a picture kept from the round before would show.
            balls.Transform.Position += new Vector3(0.05f);
            game.Step(frames);
            Assert.Equal(Shown(isWhole: true), Shown(isWhole: false));
        }

        byte[] Shown(bool isWhole)
        {
            graphics.BeginFrame(App.Screen);
            var clips = stage.DrawPicture();
            // The clips must be known before the camera draws, as only then can the scene be
            // spared behind them.
            if (!isWhole)
                graphics.Foresee(clips);
            graphics.Draw(camera);
            // The whole variant announces nothing and puts an empty list between the scene and the
            // clips.
            if (isWhole)
                graphics.Draw(new DrawList());
            graphics.Draw(clips);
            byte[] shown = Read(graphics, graphics.Capture(null));
            graphics.EndFrame();
            return shown;
        }
    }

    private static float Pixels(ReadOnlySpan<ClipVertex> corners)
    {
        float sum = 0;
        // Four corners make a quad, and the first and third lie opposite. From (20, 10) to (620,
        // 110) that is 600 x 100 = 60,000; Abs is for mirrored quads, whose sides come out
        // negative. The product is the exact area of upright quads.
        for (int i = 0; i < corners.Length; i += 4)
        {
            var size = corners[i + 2].Position - corners[i].Position;
            sum += MathF.Abs(size.X * size.Y);
        }
        return sum;
    }

    /// <summary>
    /// Zip ends with the shorter array, so both pictures must have the same size.
    /// </summary>
    private static int Differences(byte[] a, byte[] b) => a.Zip(b).Count(pair => pair.First != pair.Second);

    private static byte[] Read(WindowGraphics graphics, Texture picture)
    {
        var pixels = new byte[picture.Width * picture.Height * 4];
        graphics.Read(picture, 0, 0, picture.Width, picture.Height, pixels);
        return pixels;
    }
}
