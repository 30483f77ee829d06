namespace Vantrel.Records;

/// <summary>The writer of one record: set its properties, then generate it into a buffer.</summary>
public partial class BinarizedDataGenerator
{
    /// <summary>Where the record's first byte was written.</summary>
    public int BaseOffset { get; set; }

    public void Generate(ByteBufferWriter writer)
    {
        BaseOffset = writer.CurrentOffset;
        GenerateStaticField(writer);
        GenerateArrayField(writer);
        GenerateCustomField(writer);
    }

    /// <summary>Writes the record and reads it back, as if it had come over the line.</summary>
    public T ToView<T>()
        where T : BinarizedData, new()
    {
        var writer = new ByteBufferWriter();
        Generate(writer);
        return new BinarizedData(writer.Buffer, 0).As<T>();
    }

    public virtual void GenerateStaticField(ByteBufferWriter writer) { }

    public virtual void GenerateArrayField(ByteBufferWriter writer) { }

    public virtual void GenerateCustomField(ByteBufferWriter writer) { }
}
