/*
 * Holds a rotation as four Float16 components, so converting a Quaternion cuts each one to half
 * precision, and converting back does not restore it.
 */
namespace Vantrel.Records;

/// <summary>A rotation in 8 bytes.</summary>
public readonly record struct Quaternion_Float16(Float16 x, Float16 y, Float16 z, Float16 w)
{
    public Quaternion_Float16(Quaternion value)
        : this(value.X, value.Y, value.Z, value.W) { }

    public static implicit operator Quaternion(Quaternion_Float16 value) => new(value.x, value.y, value.z, value.w);

    public static implicit operator Quaternion_Float16(Quaternion value) => new(value);
}
