using System.Runtime.InteropServices;

namespace Vantrel.Runtime;

/// <summary>Four bytes: a colour, or four small settings of a surface.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Rgba(byte R, byte G, byte B, byte A)
{
    public static readonly Rgba White = new(255, 255, 255, 255);

    public static Rgba Of(float r, float g, float b, float a) => new(Byte(r), Byte(g), Byte(b), Byte(a));

    public static Rgba Of(Colour colour) => Of(colour.R, colour.G, colour.B, colour.A);

    private static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}
