using SkiaSharp;

namespace Vantrel.Runtime.Clips;

/// <summary>Hands a paint what it draws with.</summary>
internal static class PaintShades
{
    /// <summary>
    /// Skia is given only the shader's address. If the collector took the object at that moment, the program would crash, so
    /// it is held until the paint has its own share.
    /// </summary>
    public static void Take(this SKPaint paint, SKShader shader)
    {
        using (shader)
            paint.Shader = shader;
    }
}
