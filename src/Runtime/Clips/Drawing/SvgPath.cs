using SkiaSharp;

namespace Vantrel.Runtime.Clips;

/// <summary>Outlines in the words of vector graphics.</summary>
internal static class SvgPath
{
    public static bool IsValid(string text)
    {
        using var path = SKPath.ParseSvgPathData(text);
        return path is { IsEmpty: false };
    }
}
