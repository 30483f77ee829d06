/*
 * Turns the blend code of a material into an OpenGL factor by using it as the index into a table.
 */
using Silk.NET.OpenGL;

namespace Vantrel.Runtime.Device;

/// <summary>The codes by which materials say how they mix with what lies behind them.</summary>
internal static class Blending
{
    public const int One = 1;
    public const int SourceAlpha = 5;
    public const int OneMinusSourceAlpha = 10;

    /// <summary>
    /// The order carries the meaning: the constants above are places in this list, so 5 gives
    /// SrcAlpha and 10 OneMinusSrcAlpha.
    /// </summary>
    private static readonly BlendingFactor[] sFactors =
    [
        BlendingFactor.Zero,
        BlendingFactor.One,
        BlendingFactor.DstColor,
        BlendingFactor.SrcColor,
        BlendingFactor.OneMinusDstColor,
        BlendingFactor.SrcAlpha,
        BlendingFactor.OneMinusSrcColor,
        BlendingFactor.DstAlpha,
        BlendingFactor.OneMinusDstAlpha,
        BlendingFactor.SrcAlphaSaturate,
        BlendingFactor.OneMinusSrcAlpha,
    ];

    /// <summary>
    /// A code below 0 or above 10 gives One instead of an exception.
    /// </summary>
    public static BlendingFactor Factor(int code) => code >= 0 && code < sFactors.Length ? sFactors[code] : BlendingFactor.One;
}
