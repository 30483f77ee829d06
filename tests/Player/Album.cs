/*
 * Photographs a walk through the game and saves each picture as a numbered file, then one sheet
 * showing them all. OfThisWalk gives an album only while Shelf is set and a test is running; the
 * album opens a window and clears the folder of an earlier run. Take keeps every image in memory
 * as well, because Dispose draws the sheet from them before releasing them.
 */
using System.Text.RegularExpressions;
using SkiaSharp;
using Vantrel.Runtime.Device;

namespace Vantrel.Tests;

/// <summary>The real window of one walk, and the folder for its pictures.</summary>
internal sealed class Album : IDisposable
{
    private const int Columns = 5;
    private const int Gap = 8;
    private const int Caption = 26;

    private static readonly SKSizeI sSmall = new(Screen.ReferenceWidth * 3 / 5, Screen.ReferenceHeight * 3 / 5);

    private readonly List<(string Name, SKImage Image)> mPictures = [];
    private readonly DesktopWindow mWindow;
    private readonly string mFolder;

    private Album(string walk)
    {
        // Shelf is set here, since OfThisWalk, the only caller, has checked it.
        mFolder = Path.Combine(Shelf!, walk);
        if (Directory.Exists(mFolder))
            Directory.Delete(mFolder, recursive: true);
        mWindow = DesktopWindow.Open(walk);
    }

    /// <summary>The folder for all albums; none unless the walks are played for their pictures.</summary>
    public static string? Shelf { get; set; }

    /// <summary>Each row of a theory has an album of its own.</summary>
    public static Album? OfThisWalk()
    {
        if (Shelf == null || TestContext.Current is not { Test: { } test, TestMethod: { } method })
            return null;
        // Drops what precedes the method's name but keeps the arguments: "Space.Class.Walk(day:
        // 2)" becomes "Walk(day: 2)", and the folder "Walk-day-2".
        string title = test.TestDisplayName[test.TestDisplayName.IndexOf(method.MethodName, StringComparison.Ordinal)..];
        return new Album(FileName(title));
    }

    public void Take(string name)
    {
        // Numbered from 01 in the order taken, so that files sort that way and equal names do not
        // overwrite each other.
        name = $"{mPictures.Count + 1:D2}-{FileName(name)}";
        var (width, height, pixels) = ((SparingGraphics)App.Graphics).Photograph();
        using var upsideDown = SKImage.FromPixelCopy(
            new SKImageInfo(width, height, SKColorType.Rgb888x, SKAlphaType.Opaque),
            pixels
        );
        var picture = Paint(
            width,
            height,
            canvas =>
            {
                // The pixels come with the bottom row first. Mirroring about the middle moves y to
                // height - y and sets the picture upright.
                canvas.Scale(1, -1, 0, height / 2f);
                canvas.DrawImage(upsideDown, 0, 0);
            }
        );
        mPictures.Add((name, picture));
        Save(picture, name);
    }

    public void Dispose()
    {
        mWindow.Dispose();
        if (mPictures.Count == 0)
            return;
        int columns = Math.Min(mPictures.Count, Columns);
        // Rounds up: seven pictures give (7 + 4) / 5 = 2 rows.
        int rows = (mPictures.Count + Columns - 1) / Columns;
        using var sheet = Paint(columns * (sSmall.Width + Gap) + Gap, rows * (sSmall.Height + Caption) + Gap, DrawOverview);
        Console.Error.WriteLine(Save(sheet, "overview"));
        foreach (var (_, image) in mPictures)
            image.Dispose();
    }

    private static string FileName(string text) => Regex.Replace(text, @"\W+", "-").Trim('-');

    private static SKImage Paint(int width, int height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Clear(SKColors.Black);
        draw(surface.Canvas);
        // The snapshot stays valid after the surface is disposed; the caller has to dispose it.
        return surface.Snapshot();
    }

    private void DrawOverview(SKCanvas canvas)
    {
        using var font = new SKFont(SKTypeface.FromFamilyName("M PLUS 1"), 17);
        using var ink = new SKPaint { Color = SKColors.White };
        foreach (var (i, (name, image)) in mPictures.Index())
        {
            // Picture 6 stands in column 1 of row 1. The corner is that of the image; its name is
            // written in the strip of Caption pixels above.
            var corner = new SKPoint(Gap + i % Columns * (sSmall.Width + Gap), Caption + i / Columns * (sSmall.Height + Caption));
            canvas.DrawText(name, corner.X, corner.Y - Gap, font, ink);
            canvas.DrawImage(
                image,
                SKRect.Create(corner, sSmall),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
            );
        }
    }

    private string Save(SKImage image, string name)
    {
        // Creates the folder with the first picture, so a walk without any leaves none behind.
        string path = Path.Combine(Directory.CreateDirectory(mFolder).FullName, name + ".png");
        using var data = image.Encode();
        File.WriteAllBytes(path, data.AsSpan());
        return path;
    }
}
