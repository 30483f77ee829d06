/*
 * Packs a float into a sign bit, five exponent bits and ten mantissa bits, and widens it again,
 * with implicit conversions both ways.
 */
using System.Globalization;

namespace Vantrel.Records;

/// <summary>
/// A half-precision number as the server writes it: fractions are cut off, and numbers near zero keep their mantissa.
/// </summary>
public readonly record struct Float16(short mHBits)
{
    public Float16(float value)
        : this(FromFloat(value)) { }

    public static Float16 FromBits(short bits) => new(bits);

    public static short FromFloat(float value)
    {
        uint bits = BitConverter.SingleToUInt32Bits(value);
        // The exponent's bias changes from 127 to 15, hence 112. For 1.5 the exponent 127 becomes
        // 15 and the mantissa 0x200, which together give 0x3E00.
        int exponent = Math.Clamp((int)(bits >> 23 & 0xFF) - 112, 0, 31);
        return (short)(bits >> 16 & 0x8000 | (uint)exponent << 10 | bits >> 13 & 0x3FF);
    }

    public static float ToFloat(short half)
    {
        uint bits = (ushort)half;
        // 0 and 31 are mapped apart so that zero and infinity survive; 15 becomes 127 again.
        uint exponent = (bits >> 10 & 31) switch
        {
            0 => 0,
            31 => 255,
            var normal => normal + 112,
        };
        return BitConverter.UInt32BitsToSingle((bits & 0x8000) << 16 | exponent << 23 | (bits & 0x3FF) << 13);
    }

    public static implicit operator float(Float16 value) => ToFloat(value.mHBits);

    public static implicit operator Float16(float value) => new(value);

    public byte[] GetBytes() => [(byte)mHBits, (byte)(mHBits >> 8)];

    public override string ToString() => ToFloat(mHBits).ToString(CultureInfo.InvariantCulture);
}
