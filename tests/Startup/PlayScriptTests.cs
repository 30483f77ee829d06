using System.Collections.Concurrent;
using System.Diagnostics;
using SkiaSharp;

namespace Vantrel.Tests.Startup;

/// <summary>The game as a stranger starts it, seen only from outside: <c>./play</c>, and what its window shows.</summary>
[Collection("Window")]
public sealed class PlayScriptTests
{
    private const int Columns = 9;
    private const int Rows = 16;

    /// <summary>
    /// Of 255. The title sways and sparkles by less; a splash or a title without its dolls differs by far more.
    /// </summary>
    private const double MostDifference = 12;

    private const double LeastMovement = 1;

    /// <summary>A picture that stands still for so long is the splash that waits for a tap.</summary>
    private static readonly TimeSpan sPatience = TimeSpan.FromSeconds(6);

    /// <summary>Once there is a window. How long it takes to build the game is no matter of this test.</summary>
    private static readonly TimeSpan sLongestWait = TimeSpan.FromMinutes(5);

    [Fact]
    public void PlayShowsTheTitleOfTheReadmeAndEndsWell()
    {
        var data = Directory.CreateTempSubdirectory();
        var complaints = new ConcurrentQueue<string?>();
        var start = new ProcessStartInfo(Checkout.PathOf("play"), ["--skip-tutorial", "--data", data.FullName])
        {
            RedirectStandardError = true,
        };
        using var game = Process.Start(start)!;
        game.ErrorDataReceived += (_, line) => complaints.Enqueue(line.Data);
        game.BeginErrorReadLine();
        try
        {
            double difference = WatchForTitle(game);
            Assert.True(difference <= MostDifference, $"No title, by {difference:F0}. {string.Join('\n', complaints)}");

            Process.Start("sh", ["-c", $"kill {game.Id}"]).WaitForExit();
            Assert.True(game.WaitForExit(sLongestWait));
            Assert.Equal(0, game.ExitCode);
        }
        finally
        {
            game.Kill(entireProcessTree: true);
            game.WaitForExit();
            data.Delete(recursive: true);
        }
    }

    /// <summary>How near the window came to the picture of the title.</summary>
    private static double WatchForTitle(Process game)
    {
        using var picture = SKBitmap.Decode(Checkout.PathOf("docs/title.jpg"));
        double[] title = CoarseColours(picture);
        double[] before = title;
        double least = byte.MaxValue;
        var stillness = Stopwatch.StartNew();
        var clock = new Stopwatch();
        while (least > MostDifference && clock.Elapsed < sLongestWait)
        {
            if (game.WaitForExit(TimeSpan.FromSeconds(0.5)))
                break;
            if (OtherWindow.Of(game) is not { } window)
                continue;
            clock.Start();
            using var seen = window.Picture();
            double[] shown = CoarseColours(seen);
            least = Math.Min(least, Difference(shown, title));
            if (Difference(shown, before) > LeastMovement)
                stillness.Restart();
            if (stillness.Elapsed > sPatience)
            {
                window.Tap();
                stillness.Restart();
            }
            before = shown;
        }
        return least;
    }

    private static double Difference(double[] one, double[] other) => one.Zip(other, (a, b) => Math.Abs(a - b)).Average();

    /// <summary>The average red, green and blue in each cell of a grid over the picture.</summary>
    private static double[] CoarseColours(SKBitmap picture)
    {
        var sums = new double[Rows * Columns * 3];
        double pixelsOfCell = (double)picture.Width * picture.Height / (Rows * Columns);
        foreach (var (index, colour) in picture.Pixels.Index())
        {
            var (y, x) = Math.DivRem(index, picture.Width);
            int cell = (y * Rows / picture.Height * Columns + x * Columns / picture.Width) * 3;
            sums[cell] += colour.Red / pixelsOfCell;
            sums[cell + 1] += colour.Green / pixelsOfCell;
            sums[cell + 2] += colour.Blue / pixelsOfCell;
        }
        return sums;
    }
}
