/*
 * Lays out a record as a fixed part followed by array blocks and the bodies of texts and nested
 * records. An array field holds its count at its offset and, 4 bytes later, the place of its
 * block; other slots hold the place of a body. Places count from BaseOffset, which Generate sets
 * first. PutSlots must run before PutTexts or PutRecords for the same field, because these find
 * the slots through the pointer it left.
 */
using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Vantrel.Records;

// What the writers of every record share. An offset is a field's place in the record's fixed part.
public partial class BinarizedDataGenerator
{
    /// <summary>Adds the bytes from one place of the fixed part to another, and returns the part up to there.</summary>
    protected Span<byte> FixedPart(ByteBufferWriter writer, int from, int to)
    {
        // The returned span starts at the record's first byte, so field offsets apply to it
        // directly. Fill it before writing more: if the writer grows, it moves to a new array and
        // the span no longer reaches the buffer.
        writer.SeekTo(BaseOffset + from);
        writer.Seek(to - from);
        return writer.Written(BaseOffset, to);
    }

    protected static void Put<T>(Span<byte> part, int offset, T value)
        where T : unmanaged => MemoryMarshal.Write(part[offset..], in value);

    protected void PutCount<T>(Span<byte> part, int offset, List<T>? list) => Put(part, offset, Required(list, offset).Count);

    protected void PutBlock<T>(ByteBufferWriter writer, int offset, int alignment, List<T> list)
        where T : unmanaged
    {
        // The pointer takes the cursor's position, so it has to be set before the elements are
        // claimed.
        StartBlock(writer, offset, alignment);
        var bytes = MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(list));
        bytes.CopyTo(writer.Claim(bytes.Length));
    }

    protected void PutBlock<T, TWire>(ByteBufferWriter writer, int offset, int alignment, List<T> list, Func<T, TWire> convert)
        where TWire : unmanaged => PutBlock(writer, offset, alignment, list.ConvertAll(new Converter<T, TWire>(convert)));

    protected void PutSlots(ByteBufferWriter writer, int offset, int count)
    {
        StartBlock(writer, offset, 4);
        writer.Seek(4 * count);
    }

    protected void PutText(ByteBufferWriter writer, int offset, string? text)
    {
        StartBody(writer, offset);
        writer.Write(Required(text, offset));
    }

    protected void PutRecord(ByteBufferWriter writer, int offset, BinarizedDataGenerator? record)
    {
        // The nested record takes the cursor as its own BaseOffset, so the places inside it count
        // from its own start.
        StartBody(writer, offset);
        Required(record, offset).Generate(writer);
    }

    protected void PutTexts(ByteBufferWriter writer, int offset, List<string> texts)
    {
        // With BaseOffset 100 and a block at 40, two slots fill bytes 140 to 147. If the first
        // body then starts at 148, slot 40 receives 48, and the next slot is 44.
        int slot = BlockAt(writer, offset);
        foreach (string text in texts)
        {
            StartBody(writer, slot);
            writer.Write(Required(text, offset));
            slot += 4;
        }
    }

    protected void PutRecords<T>(ByteBufferWriter writer, int offset, List<T> records)
        where T : BinarizedDataGenerator
    {
        int slot = BlockAt(writer, offset);
        foreach (var record in records)
        {
            StartBody(writer, slot);
            Required(record, offset).Generate(writer);
            slot += 4;
        }
    }

    private void StartBlock(ByteBufferWriter writer, int offset, int alignment)
    {
        // Padding comes before the pointer is taken, so that the pointer names the first element
        // and not the gap.
        writer.Align(alignment);
        PointHere(writer, offset + 4);
    }

    private void StartBody(ByteBufferWriter writer, int slot)
    {
        writer.Align(4);
        PointHere(writer, slot);
    }

    private void PointHere(ByteBufferWriter writer, int slot)
    {
        int target = writer.CurrentOffset - BaseOffset;
        MemoryMarshal.Write(writer.Written(BaseOffset + slot, 4), in target);
    }

    private int BlockAt(ByteBufferWriter writer, int offset) =>
        MemoryMarshal.Read<int>(writer.Written(BaseOffset + offset + 4, 4));

    /// <summary>
    /// The offset serves only to name the field in the exception, through the last field that
    /// starts at or before it.
    /// </summary>
    private T Required<T>([NotNull] T? value, int offset)
        where T : class =>
        value ?? throw new RecordException(GetType().Name, RecordType.Find(GetType())?.FieldAt(offset)?.Name, "is not set");
}
