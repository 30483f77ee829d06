/*
 * Reads fixed-size values and length-prefixed UTF-8 texts straight out of a byte array. The public
 * getters compute a place from an offset and an element index, go through TryRead or TryReadText,
 * and throw a RecordException when the bytes do not reach far enough. The internal Try methods
 * report the same by returning false.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Vantrel.Records;

/// <summary>Reads numbers and texts out of received bytes, which it neither copies nor changes.</summary>
public readonly record struct BinarizedDataBuffer(byte[] Bytes)
{
    /// <summary>
    /// It lies at 09:00 and not at midnight, so a count of 0 reads as nine in the morning.
    /// ByteBufferWriter subtracts the same value, which keeps both directions inverse.
    /// </summary>
    public static readonly DateTime UnixEpoch = new(1970, 1, 1, 9, 0, 0);

    public byte[] GetByteData() => Bytes;

    public sbyte GetInt8(int offset, int index) => Read<sbyte>(offset, index);

    public short GetInt16(int offset, int index) => Read<short>(offset, index);

    public int GetInt32(int offset, int index) => Read<int>(offset, index);

    public long GetInt64(int offset, int index) => Read<long>(offset, index);

    public long GetGUID64(int offset, int index) => Read<long>(offset, index);

    public float GetFloat32(int offset, int index) => Read<float>(offset, index);

    public Float16 GetFloat16(int offset, int index) => Read<Float16>(offset, index);

    public Vector2 GetVector2(int offset, int index) => Read<Vector2>(offset, index);

    public Vector3 GetVector3(int offset, int index) => Read<Vector3>(offset, index);

    public Quaternion_Float16 GetQuaternion_Float16(int offset, int index) => Read<Quaternion_Float16>(offset, index);

    public DateTime GetTimeStamp(int offset, int index) => FromMillisecondsSinceUnixEpoch(GetInt64(offset, index));

    /// <summary>The moment of a count of milliseconds, as plain wall-clock time.</summary>
    public static DateTime FromMillisecondsSinceUnixEpoch(long milliseconds) =>
        UnixEpoch.AddTicks(checked(milliseconds * TimeSpan.TicksPerMillisecond));

    public string GetString(int offset) => TryReadText(offset, out string text) ? text : throw Outside(offset);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal bool TryRead<T>(int offset, out T value)
        where T : unmanaged
    {
        // The read below has no bounds check of its own, so this test must come first. As a uint,
        // an offset of -1 becomes 4294967295, beyond any array, and the sum is a ulong that cannot
        // wrap.
        if ((uint)offset + (ulong)Unsafe.SizeOf<T>() > (uint)Bytes.Length)
        {
            value = default;
            return false;
        }

        value = Unsafe.ReadUnaligned<T>(ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(Bytes), (nint)(uint)offset));
        return true;
    }

    internal bool TryReadText(int offset, out string text)
    {
        // Once the length is read, offset + 4 is within the array, so the subtraction cannot go
        // below zero. With 10 bytes and offset 2, a text may have at most 4 bytes.
        if (!TryRead(offset, out int length) || length < 0 || length > Bytes.Length - offset - 4)
        {
            text = "";
            return false;
        }

        text = Encoding.UTF8.GetString(Bytes, offset + 4, length);
        return true;
    }

    private T Read<T>(int offset, int index)
        where T : unmanaged
    {
        // Computed as a long so that a large index cannot wrap into a valid place; the range is
        // tested before the cast. Element 3 of an int array at offset 8 is at 20.
        long place = offset + (long)index * Unsafe.SizeOf<T>();
        return place is >= 0 and <= int.MaxValue && TryRead((int)place, out T value) ? value : throw Outside(place);
    }

    private RecordException Outside(long place) =>
        new("buffer", null, $"byte {place} and what belongs to it are not within the {Bytes.Length} bytes");
}
