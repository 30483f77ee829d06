using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>The codes by which materials say how they mix with what lies behind them.</summary>
internal static class Blending
{
    public const int One = 1;
    public const int SourceAlpha = 5;
    public const int OneMinusSourceAlpha = 10;

    private static readonly int[] sFactors =
    [
        Rlgl.ZERO,
        Rlgl.ONE,
        Rlgl.DST_COLOR,
        Rlgl.SRC_COLOR,
        Rlgl.ONE_MINUS_DST_COLOR,
        Rlgl.SRC_ALPHA,
        Rlgl.ONE_MINUS_SRC_COLOR,
        Rlgl.DST_ALPHA,
        Rlgl.ONE_MINUS_DST_ALPHA,
        Rlgl.SRC_ALPHA_SATURATE,
        Rlgl.ONE_MINUS_SRC_ALPHA,
    ];

    public static int Factor(int code) => code >= 0 && code < sFactors.Length ? sFactors[code] : Rlgl.ONE;
}
