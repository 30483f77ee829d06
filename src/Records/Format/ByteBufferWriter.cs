/*
 * Collects bytes behind a movable cursor, in the machine's own memory layout for numbers and
 * structs. Writes go through Claim, which moves the cursor with SeekTo and so enlarges the buffer
 * when needed. Moving back loses nothing, since the written length only grows; this lets record
 * writers return to earlier places and fill in pointers.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Vantrel.Records;

/// <summary>A growing buffer with a cursor, into which record writers put their bytes.</summary>
public sealed class ByteBufferWriter
{
    private byte[] mBuffer = new byte[256];
    /// <summary>
    /// The furthest position reached, which may lie beyond the cursor but not beyond the array's
    /// capacity.
    /// </summary>
    private int mLength;
    private int mOffset;

    /// <summary>A copy of everything written, up to the furthest position ever reached.</summary>
    public byte[] Buffer => mBuffer.AsSpan(0, mLength).ToArray();

    public int CurrentOffset => mOffset;

    /// <summary>
    /// The division drops parts of a millisecond. Only the ticks count, so the time's Kind has no
    /// influence.
    /// </summary>
    public static long ToMillisecondsSinceUnixEpoch(DateTime time) =>
        (time.Ticks - BinarizedDataBuffer.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond;

    public void SeekTo(int offset)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(offset);
        if (offset > mLength)
            Grow(offset);

        mOffset = offset;
    }

    public void Seek(int bytes) => SeekTo(mOffset + bytes);

    /// <summary>
    /// Rounds up to a multiple: with 4, position 13 becomes 16, and 16 stays.
    /// </summary>
    public void Align(int bytes) => SeekTo((mOffset + bytes - 1) / bytes * bytes);

    public void Write(byte[] bytes) => bytes.CopyTo(Claim(bytes.Length));

    public void Write(byte value) => Put(value);

    public void Write(sbyte value) => Put(value);

    public void Write(short value) => Put(value);

    public void Write(int value) => Put(value);

    public void Write(long value) => Put(value);

    public void Write(float value) => Put(value);

    public void Write(Vector2 value) => Put(value);

    public void Write(Vector3 value) => Put(value);

    public void Write(Float16 value) => Put(value);

    public void Write(Quaternion_Float16 value) => Put(value);

    public void Write(DateTime value) => Put(ToMillisecondsSinceUnixEpoch(value));

    public void Write(string text)
    {
        // The prefix counts UTF-8 bytes, not characters, as TryReadText expects: "é" takes 4 + 2
        // bytes.
        int length = Encoding.UTF8.GetByteCount(text);
        Put(length);
        Encoding.UTF8.GetBytes(text, Claim(length));
    }

    /// <summary>The next bytes for the caller to fill; the cursor moves behind them.</summary>
    internal Span<byte> Claim(int count)
    {
        int start = mOffset;
        // Seeking may replace the array, so the span is taken only afterwards.
        SeekTo(start + count);
        return mBuffer.AsSpan(start, count);
    }

    /// <summary>Bytes that were written before, to be completed.</summary>
    internal Span<byte> Written(int offset, int count) => mBuffer.AsSpan(offset, count);

    private void Put<T>(T value)
        where T : unmanaged => MemoryMarshal.Write(Claim(Unsafe.SizeOf<T>()), in value);

    private void Grow(int length)
    {
        // Doubling keeps repeated small writes cheap, and the long product cannot overflow. From
        // 256 bytes, a need of 300 gives 512, and a need of 600 gives 600.
        if (length > mBuffer.Length)
            Array.Resize(ref mBuffer, Math.Max(length, (int)Math.Min(2L * mBuffer.Length, Array.MaxLength)));

        mLength = length;
    }
}
