using System.Diagnostics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Vantrel.Tests.Startup;

/// <summary>The window of a game that runs as a process of its own, on the display of the tests.</summary>
internal sealed class OtherWindow(SKRectI area)
{
    private const int WholePixels = 2;

    /// <summary>None while the game shows no window.</summary>
    public static OtherWindow? Of(Process game)
    {
        var values = Display($"search --all --pid {game.Id} --class vantrel getwindowgeometry --shell")
            .Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(line => line.Split('='))
            .ToDictionary(pair => pair[0], pair => int.Parse(pair[1]));
        return values.Count == 0 ? null : new(SKRectI.Create(values["X"], values["Y"], values["WIDTH"], values["HEIGHT"]));
    }

    public void Tap() => Display($"mousemove {area.MidX} {area.MidY} mousedown 1 sleep 0.3 mouseup 1");

    // Cut from the whole display, which cannot go away as the window can.
    public SKBitmap Picture()
    {
        nint display = XOpenDisplay(0);
        nint root = XDefaultRootWindow(display);
        nint grabbed = XGetImage(display, root, area.Left, area.Top, area.Width, area.Height, planes: -1, WholePixels);
        var format = new SKImageInfo(area.Width, area.Height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        using var image = SKImage.FromPixelCopy(format, Marshal.PtrToStructure<XImage>(grabbed).Data);
        _ = XDestroyImage(grabbed);
        _ = XCloseDisplay(display);
        return SKBitmap.FromImage(image);
    }

    private static string Display(string commands)
    {
        using var tool = Process.Start(new ProcessStartInfo("xdotool", commands) { RedirectStandardOutput = true })!;
        return tool.StandardOutput.ReadToEnd();
    }

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    private static extern nint XDefaultRootWindow(nint display);

    [DllImport("libX11.so.6")]
    private static extern nint XGetImage(nint display, nint window, int x, int y, int width, int height, nint planes, int format);

    [DllImport("libX11.so.6")]
    private static extern int XDestroyImage(nint image);

    [DllImport("libX11.so.6")]
    private static extern int XCloseDisplay(nint display);

    /// <summary>How the display's description of a picture begins.</summary>
    private readonly record struct XImage(int Width, int Height, int Offset, int Format, nint Data);
}
