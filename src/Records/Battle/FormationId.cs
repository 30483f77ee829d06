/*
 * Packs a place into one signed byte, the row in the sign bit and the slot in the low seven bits,
 * so every conversion carries both at once.
 */
namespace Vantrel.Records;

/// <summary>A place in a team's formation: the row and the slot within it.</summary>
public record struct FormationId
{
    public const int Forward = 0;
    public const int Backward = 1;
    public static readonly FormationId None = new(-1);

    private sbyte mId;

    public FormationId(sbyte id) => mId = id;

    /// <summary>
    /// Backward with slot 3 gives 128 | 3 = 131, stored as -125; Index masks that back to 3. The
    /// index must stay within 0 to 127, or it spills into the row bit.
    /// </summary>
    public FormationId(int forwardOrBackward, int index) => mId = (sbyte)(forwardOrBackward << 7 | index);

    public readonly int Index => mId & 0x7F;

    public int ForwardOrBackward
    {
        readonly get => mId < 0 ? Backward : Forward;
        set => mId = (sbyte)(value << 7 | Index);
    }

    public static explicit operator int(FormationId id) => id.mId;

    public static explicit operator short(FormationId id) => id.mId;

    public static explicit operator FormationId(int id) => new((sbyte)id);

    public static explicit operator FormationId(sbyte id) => new(id);

    public override readonly string ToString() => $"{ForwardOrBackward:D1}{Index:D2}";
}
