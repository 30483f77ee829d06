using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Vantrel.Records;

// What the getters of every record share. An offset is a field's place in the record's fixed part; it also tells
// which field to name when the bytes turn out to be damaged.
public partial class BinarizedData
{
    private const long FirstDate = -62135629200000;
    private const long LastDate = 253402268399999;

    protected T ValueAt<T>(int offset)
        where T : unmanaged => Load<T>(offset, offset);

    protected T ValueAt<T>(int offset, int index)
        where T : unmanaged => Load<T>(ElementAt(offset, index, Unsafe.SizeOf<T>()), offset);

    protected string TextAt(int offset) => Text(Follow(offset, offset), offset);

    protected string TextAt(int offset, int index) => Text(Follow(ElementAt(offset, index, 4), offset), offset);

    protected int RecordAt(int offset) => mBaseOffset + Follow(offset, offset);

    protected internal int RecordAt(int offset, int index) => mBaseOffset + Follow(ElementAt(offset, index, 4), offset);

    /// <summary>How many elements an array has; they are certain to lie within the buffer.</summary>
    protected internal int CountAt(int offset, int size)
    {
        int count = Load<int>(offset, offset);
        if (count > 0 && mBaseOffset + Follow(offset + 4, offset) + (long)count * size > mBuffer.Bytes.Length)
            Fail(offset);

        return Math.Max(0, count);
    }

    protected T[] ValuesAt<T>(int offset, int size, Func<int, T> get)
    {
        var values = new T[CountAt(offset, size)];
        for (int i = 0; i < values.Length; i++)
            values[i] = get(i);

        return values;
    }

    protected string[] TextsAt(int offset)
    {
        int charactersLeft = mBuffer.Bytes.Length;
        return ValuesAt(
            offset,
            4,
            index =>
            {
                string text = TextAt(offset, index);
                // Damaged slots that share one long text would fill the memory from a small buffer.
                charactersLeft -= text.Length;
                if (charactersLeft < 0)
                    Fail(offset);

                return text;
            }
        );
    }

    protected DateTime DateOf(long milliseconds, int offset)
    {
        if (milliseconds is < FirstDate or > LastDate)
            Fail(offset);

        return BinarizedDataBuffer.FromMillisecondsSinceUnixEpoch(milliseconds);
    }

    [DoesNotReturn]
    internal void Fail(int offset) =>
        throw new RecordException(
            GetType().Name,
            RecordType.Find(GetType())?.FieldAt(offset)?.Name,
            mBuffer.Bytes.Length == 0
                ? "there are no bytes to read"
                : $"damaged in the record at byte {mBaseOffset} of {mBuffer.Bytes.Length}"
        );

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private T Load<T>(int place, int offset)
        where T : unmanaged
    {
        if (!mBuffer.TryRead(mBaseOffset + place, out T value))
            Fail(offset);

        return value;
    }

    // What belongs to a record lies behind its slot, so damaged slots can never lead in a circle.
    private int Follow(int slot, int offset)
    {
        int target = Load<int>(slot, offset);
        if (target < slot + 4 || target > mBuffer.Bytes.Length - mBaseOffset)
            Fail(offset);

        return target;
    }

    private int ElementAt(int offset, int index, int size)
    {
        if ((uint)index >= (uint)CountAt(offset, size))
            Fail(offset);

        return Follow(offset + 4, offset) + index * size;
    }

    private string Text(int place, int offset)
    {
        if (!mBuffer.TryReadText(mBaseOffset + place, out string text))
            Fail(offset);

        return text;
    }
}
