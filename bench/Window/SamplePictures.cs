/*
 * Draws a fixed set of views into PNG files, and compares two folders of such files pixel by
 * pixel. Save gives each view a new runtime, lets the view's action fill it, steps a set number of
 * frames and reads the screen back. Compare finds the files by the names in sViews, so both
 * folders must have been filled for the same views beforehand, and a view added there is both
 * drawn and compared.
 */
using SkiaSharp;
using Vantrel.Bench.Runtime;
using Vantrel.Runtime.Clips;
using Vantrel.Runtime.Device;

namespace Vantrel.Bench.Window;

/// <summary>Pictures that are the same in every run, to see whether a faster way of drawing has changed them.</summary>
internal static class SamplePictures
{
    private const int Frames = 20;
    private const int VisibleDifference = 16;
    private const double MostChanged = 0.005;

    private static readonly Dictionary<string, Action> sViews = new() { ["field"] = () => BattleField.Fill(), ["title"] = Title };

    public static void Save(string folder)
    {
        Directory.CreateDirectory(folder);
        using var window = DesktopWindow.Open("Vantrel");
        foreach (var (name, show) in sViews)
        {
            using var game = new GameRuntime(
                new Platform { Content = BattleField.Content(), Graphics = new WindowGraphics(Smoothing.None) }
            );
            show();
            for (int i = 0; i < Frames; i++)
                game.Step();
            Save(App.Graphics.Capture(null), Path.Combine(folder, name + ".png"));
        }
    }

    /// <summary>Prints how the pictures in two folders differ; true when nobody would notice.</summary>
    public static bool Compare(string before, string after)
    {
        bool areAlike = true;
        foreach (string name in sViews.Keys)
        {
            using SKBitmap old = SKBitmap.Decode(Path.Combine(before, name + ".png"));
            using SKBitmap now = SKBitmap.Decode(Path.Combine(after, name + ".png"));
            int[] differences = [.. old.Pixels.Zip(now.Pixels, Difference)];
            // A pixel counts from a difference of 17 on. Of 100,000 pixels, 500 such make 0.005
            // and still pass; 501 do not.
            double changed = (double)differences.Count(difference => difference > VisibleDifference) / differences.Length;
            Console.WriteLine(
                FormattableString.Invariant(
                    $"picture of the {name}: {changed * 100:0.00} % of the pixels changed visibly, all by {differences.Average():0.00} of 255 on average"
                )
            );
            areAlike &= changed <= MostChanged;
        }
        return areAlike;
    }

    /// <summary>
    /// The widest gap among red, green and blue, with alpha left out: (10, 20, 30) against (12, 50,
    /// 25) gives 30.
    /// </summary>
    private static int Difference(SKColor a, SKColor b) =>
        Math.Max(Math.Abs(a.Red - b.Red), Math.Max(Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue)));

    /// <summary>
    /// Puts a clip on a stage at the camera, in front of a loaded scene. The camera's pose and the
    /// clip's starting frame are fixed, so that two builds can be compared.
    /// </summary>
    private static void Title()
    {
        App.Content.Scene("Fie_6013")!();
        var camera = new SceneObject("camera") { Tag = "MainCamera" }.Add<Camera>();
        camera.FieldOfView = 41.5f;
        camera.ClearMode = ClearMode.Skybox;
        camera.Transform.Position = new Vector3(0, 2.3f, -13.4f);
        camera.Transform.LookAt(new Vector3(0, 1.77f, 7));
        var clip = App.Clips.Create("GameTop.swf:mcMain");
        clip.CurrentFrame = 56;
        camera.Object.Add<Stage>().Root.AddChild(clip);
    }

    private static void Save(Texture picture, string path)
    {
        using var bitmap = new SKBitmap(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        var pixels = new byte[bitmap.ByteCount];
        App.Graphics.Read(picture, 0, 0, picture.Width, picture.Height, pixels);
        // Turns the picture upside down: of four rows, row 0 goes to 3 and row 3 to 0, so what
        // Read delivers first ends at the bottom.
        for (int row = 0; row < picture.Height; row++)
            pixels
                .AsSpan(row * bitmap.RowBytes, bitmap.RowBytes)
                .CopyTo(bitmap.GetPixelSpan()[((picture.Height - 1 - row) * bitmap.RowBytes)..]);
        using var file = File.Create(path);
        bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
