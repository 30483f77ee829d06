/*
 * Stores one script value together with a tag that says how to read it. The three value fields
 * overlap, so only the one named by mType has meaning, and the constructors set both together.
 * Code outside mostly goes through the implicit conversions, which switch on the tag and translate
 * between the types. Equality compares the tag first and the value after it.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Vantrel.Cutscene;

public sealed partial class Parameter
{
    /// <summary>A truth value, a whole number or a real number, held in the same 32 bits.</summary>
    [Authored, StructLayout(LayoutKind.Explicit)]
    public struct ParamInternal : IEquatable<ParamInternal>
    {
        /// <summary>
        /// Writing this or either of the next two fields directly changes the shared bits but
        /// leaves mType as it was.
        /// </summary>
        [Authored, FieldOffset(0)]
        public bool BoolValue;

        [Authored, FieldOffset(0)]
        public int IntValue;

        [Authored, FieldOffset(0)]
        public float FloatValue;

        /// <summary>
        /// Lies behind the four shared bytes. In a default value it is 0, which is Bool, so a
        /// default value reads as false.
        /// </summary>
        [Authored, FieldOffset(4)]
        private Type mType;

        public ParamInternal(bool value)
        {
            // Writes all 32 bits and not just the byte of BoolValue, because GetHashCode reads the
            // whole of IntValue.
            IntValue = value ? 1 : 0;
            mType = Type.Bool;
        }

        public ParamInternal(int value)
        {
            IntValue = value;
            mType = Type.Int;
        }

        public ParamInternal(float value)
        {
            FloatValue = value;
            mType = Type.Float;
        }

        public Type type => mType;

        public static implicit operator ParamInternal(bool value) => new(value);

        public static implicit operator ParamInternal(int value) => new(value);

        public static implicit operator ParamInternal(float value) => new(value);

        /// <summary>
        /// Only zero is false among the numbers, so a Float of 0.5 is true although it converts to
        /// the int 0.
        /// </summary>
        public static implicit operator bool(ParamInternal value) =>
            value.mType switch
            {
                Type.Bool => value.BoolValue,
                Type.Int => value.IntValue != 0,
                Type.Float => value.FloatValue != 0,
                _ => false,
            };

        /// <summary>
        /// A Float is cut off towards zero: 2.9 gives 2 and -2.9 gives -2.
        /// </summary>
        public static implicit operator int(ParamInternal value) =>
            value.mType switch
            {
                Type.Bool => value.BoolValue ? 1 : 0,
                Type.Int => value.IntValue,
                Type.Float => (int)value.FloatValue,
                _ => 0,
            };

        /// <summary>
        /// Whole numbers beyond 16777216 may be rounded, as a float has 24 significant bits:
        /// 16777217 gives 16777216.
        /// </summary>
        public static implicit operator float(ParamInternal value) =>
            value.mType switch
            {
                Type.Bool => value.BoolValue ? 1 : 0,
                Type.Int => value.IntValue,
                Type.Float => value.FloatValue,
                _ => 0,
            };

        /// <summary>
        /// Int 1 and Float 1 differ, since nothing is converted. The Bool case compares truth and
        /// not bytes, so two nonzero bytes with different bits still match.
        /// </summary>
        public static bool operator ==(ParamInternal a, ParamInternal b) =>
            a.mType == b.mType
            && a.mType switch
            {
                Type.Bool => a.BoolValue ? b.BoolValue : !b.BoolValue,
                Type.Int => a.IntValue == b.IntValue,
                Type.Float => a.FloatValue == b.FloatValue,
                _ => true,
            };

        public static bool operator !=(ParamInternal a, ParamInternal b) => !(a == b);

        /// <summary>Reads a value in content files: true, false, 3 or 0.5.</summary>
        public static ParamInternal Parse(string text) =>
            bool.TryParse(text, out bool truth) ? truth
            : int.TryParse(text, CultureInfo.InvariantCulture, out int whole) ? whole
            : float.Parse(text, CultureInfo.InvariantCulture);

        public readonly bool Equals(ParamInternal other) => this == other;

        public override readonly bool Equals(object? other) => other is ParamInternal value && this == value;

        public override readonly int GetHashCode() => HashCode.Combine(IntValue, mType);
    }
}
