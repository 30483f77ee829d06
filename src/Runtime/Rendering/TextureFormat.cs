namespace Vantrel.Runtime;

/// <summary>
/// How the pixels of a texture are stored. The device shows the first; the others are only kept and copied.
/// </summary>
public enum TextureFormat
{
    /// <summary>Four bytes a pixel.</summary>
    Rgba32,

    /// <summary>One byte a pixel: opacity of white, for glyphs and soft shapes.</summary>
    Alpha8,
    Argb32,
    EtcRgb4,
    Etc2Rgba8,
    AstcRgb6x6,
    AstcRgb8x8,
    AstcRgba6x6,
    AstcRgba8x8,
}

/// <summary>The square of pixels that a format stores together.</summary>
public readonly record struct TextureBlock(int Edge, int Bytes)
{
    public static TextureBlock Of(TextureFormat format) =>
        format switch
        {
            TextureFormat.Rgba32 or TextureFormat.Argb32 => new(1, 4),
            TextureFormat.Alpha8 => new(1, 1),
            TextureFormat.EtcRgb4 => new(4, 8),
            TextureFormat.Etc2Rgba8 => new(4, 16),
            TextureFormat.AstcRgb6x6 or TextureFormat.AstcRgba6x6 => new(6, 16),
            _ => new(8, 16),
        };

    /// <summary>How many blocks it takes to cover so many pixels.</summary>
    public int Covering(int pixels) => (pixels + Edge - 1) / Edge;
}
