/*
 * Tests the real window from outside and from inside. Two tests run the game as a process of its
 * own through StartGame, on a display that is too old or that ends, and judge it by its exit code
 * and its error output. The others open a window here, draw clips and compare single pixels with
 * their expected colours. Pixels read back start with the bottom row while clips count y
 * downwards, so the helpers Row and At have to be read with that in mind.
 */
using System.Diagnostics;
using Vantrel.Runtime.Clips;
using Vantrel.Runtime.Device;

namespace Vantrel.Tests;

/// <summary>What the graphics card makes of the clips, on the display that the tests run on.</summary>
[Collection("Window")] // there is one window at a time
public sealed class WindowTests
{
    private const int Size = 64;

    [Fact]
    public void ADisplayWithAnOldOpenGlIsRefusedInOneLine()
    {
        var folder = Directory.CreateTempSubdirectory();
        using var game = StartGame(folder, "MESA_GL_VERSION_OVERRIDE", "2.1");
        // The game must have ended before its folder is deleted and its exit code is read.
        AwaitEnd(game);
        folder.Delete(recursive: true);
        Assert.Equal("The window could not be opened: the display has no OpenGL 3.3.\n", game.StandardError.ReadToEnd());
        Assert.Equal(2, game.ExitCode);
    }

    [Fact]
    public void WhenTheDisplayEndsTheGameSaysSoAndLeavesNoCrashReport()
    {
        // With -displayfd 1 the server picks a free number itself and writes it to its output once
        // it is ready, so ReadLine also waits for the start. A line of 99 makes the name :99.
        var start = new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-noreset"]) { RedirectStandardOutput = true };
        using var display = Process.Start(start)!;
        string name = $":{display.StandardOutput.ReadLine()}";
        var folder = Directory.CreateTempSubdirectory();
        using var game = StartGame(folder, "DISPLAY", name);
        // With --sync the search returns when a visible window of the game exists, so the display
        // is killed under a running game and not during its start.
        var search = new ProcessStartInfo("xdotool", ["search", "--sync", "--onlyvisible", "--class", "vantrel"])
        {
            RedirectStandardOutput = true,
            Environment = { ["DISPLAY"] = name },
        };
        using (var tool = Process.Start(search)!)
            AwaitEnd(tool);

        display.Kill();

        AwaitEnd(game);
        // Listed before the folder goes, and asserted after it, so the folder is removed even if
        // the test fails there.
        var reports = folder.GetFiles("*.txt", SearchOption.AllDirectories);
        folder.Delete(recursive: true);
        Assert.Equal("The display has ended, and the game with it.\n", game.StandardError.ReadToEnd());
        Assert.Equal(1, game.ExitCode);
        Assert.Empty(reports);
    }

    [Theory]
    [InlineData(768, 389, 691)]
    [InlineData(1400, 640, 1136)]
    [InlineData(2160, 912, 1620)]
    public void TheWindowFitsItsMonitor(int heightOfMonitor, int width, int height) =>
        Assert.Equal((width, height), DesktopWindow.SizeFor(heightOfMonitor));

    [Fact]
    public void AWindowThatChangesItsSizeShowsClipsInTheirPlaceAlsoWhileNoCameraDraws()
    {
        using var window = DesktopWindow.Open("Vantrel size");
        var graphics = new WindowGraphics();
        using var game = new TestGame(
            new Platform
            {
                Graphics = graphics,
                ReadClips = _ =>
                    """
                    sym halves
                      - rect 0,0 640x568 fill=#ff0000
                      - rect 0,568 640x568 fill=#0000ff
                    """,
            }
        );
        var stage = new SceneObject("Stage").Add<Stage>();
        stage.Root.AddChild(App.Clips.Create("Test.swf:halves"));
        game.Step(3);

        using (var tool = Process.Start("xdotool", ["search", "--class", "vantrel size", "windowsize", "400", "710"]))
            tool.WaitForExit();
        // Frames are awaited without stepping the game until the new size has arrived, 300 at
        // most; the assertion below then tells whether it did.
        for (int frame = 0; WindowView.Window != (400, 710) && frame < 300; frame++)
            window.AwaitFrame(game.Runtime);

        Assert.Equal((400, 710), WindowView.Window);
        graphics.BeginFrame(App.Screen);
        graphics.Draw(stage.DrawPicture());
        var shown = graphics.Capture(null);
        var pixels = new byte[shown.Width * shown.Height * 4];
        graphics.Read(shown, 0, 0, shown.Width, shown.Height, pixels);
        graphics.EndFrame();
        int half = shown.Height / 2;
        // Counted from the bottom, the lower half is blue and the upper red. The rows lie close to
        // the edges and 4 pixels from the middle, so a picture that is shifted, or still drawn for
        // the old size, shows here.
        Assert.Equal(["0000FF", "0000FF", "FF0000", "FF0000"], new[] { 2, half - 4, half + 4, shown.Height - 3 }.Select(Row));

        // Takes the middle pixel of the row and leaves out its alpha.
        string Row(int y) => Convert.ToHexString(pixels, (y * shown.Width + shown.Width / 2) * 4, 3);
    }

    [Fact]
    public void TheWindowShowsClipsAndPicturesUprightTintedAndCut()
    {
        using var window = DesktopWindow.Open("test");
        var graphics = new WindowGraphics();
        using var game = new TestGame(
            new Platform
            {
                Graphics = graphics,
                ReadClips = name =>
                    name == "Test"
                        ? """
                        sym clip
                          -     rect 0,0 64x64 fill=#0000ff
                          mcRow rect 0,0 64x8 r=2 fill=#ff0000 line=2,#ff0000
                        """
                        : null,
            }
        );
        var clip = App.Clips.Create("Test.swf:clip");

        // The rows of a texture run from the bottom up, so its upper half is green.
        var texture = new Texture(2, 2) { IsSmooth = false };
        byte[] white = [255, 255, 255, 255];
        byte[] green = [0, 255, 0, 255];
        white.Concat(white).Concat(green).Concat(green).ToArray().CopyTo(texture.Pixels, 0);
        // The picture covers 16 to 48 both ways, but its clip begins at 8 of its own pixels, so it
        // is seen from x = 24.
        var picture = new Bitmap(texture, new Area(0, 0, 2, 2), 32, 32)
        {
            X = 16,
            Y = 16,
            ClipRect = new Area(8, 0, 24, 32),
        };
        // Halves green: 255 becomes 128, or 80 in hex.
        picture.ColorTransform = new Colour(1, 0.5f, 1);
        clip.AddChild(picture);
        game.Step();

        using var target = new CustomBitmapData(Size, Size);
        target.draw(clip);
        var pixels = new byte[Size * Size * 4];
        graphics.Read(target.Texture, 0, 0, Size, Size, pixels);

        // y counts from the top here, so y = 4 is row 59 of the pixels.
        string At(int x, int y) => Convert.ToHexString(pixels, ((Size - 1 - y) * Size + x) * 4, 3);
        Assert.Equal("FF0000", At(32, 4));
        Assert.Equal("0000FF", At(32, 12));
        // This is 4 pixels below the top of the picture, in its green half; at y = 44 the white
        // half shows, tinted to FF80FF.
        Assert.Equal("008000", At(40, 20));
        Assert.Equal("FF80FF", At(40, 44));
        // x = 20 lies within the picture but left of its clip, so the blue ground remains.
        Assert.Equal("0000FF", At(20, 20));

        // A text that is a picture of its own lies over what is there already.
        var style = new TextStyle
        {
            Font = new FontAssetInfo { Color = new Colour(1, 0, 0) },
            Size = Size,
            Align = 1,
        };
        var text = new CustomTTFBitmapTextField(style, Size, Size) { Text = "■", IsEnableShrinkToFit = true };
        text.UpdateFrame();
        target.draw(text, addSelf: true);
        graphics.Read(target.Texture, 0, 0, Size, Size, pixels);
        // The square covers the middle, while the corner checked next keeps its blue, so the
        // target was not wiped.
        Assert.Equal("FF0000", At(32, 32));
        Assert.Equal("0000FF", At(1, 60));
        // UpdateFrame has brought the text up to date; a new text, even an empty one, makes it
        // dirty again.
        Assert.False(text.IsDirty);
        text.Text = "";
        Assert.True(text.IsDirty);
    }

    /// <summary>
    /// The child inherits the environment with one variable changed. Its data folder is empty, so
    /// whatever is found there later is its own.
    /// </summary>
    private static Process StartGame(DirectoryInfo folder, string variable, string value) =>
        Process.Start(
            new ProcessStartInfo(
                "dotnet",
                [
                    Path.Combine(AppContext.BaseDirectory, "vantrel.dll"),
                    "--data",
                    folder.FullName,
                    "--server",
                    "https://localhost:1",
                ]
            )
            {
                RedirectStandardError = true,
                Environment = { [variable] = value },
            }
        )!;

    private static void AwaitEnd(Process program)
    {
        // A program that hangs is killed after two minutes, and the test goes on to its
        // assertions.
        if (!program.WaitForExit(TimeSpan.FromMinutes(2)))
            program.Kill();
    }
}
