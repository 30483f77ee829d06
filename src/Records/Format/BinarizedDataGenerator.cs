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

    public virtual void GenerateStaticField(ByteBufferWriter writer)
    {
    }

    public virtual void GenerateArrayField(ByteBufferWriter writer)
    {
    }

    public virtual void GenerateCustomField(ByteBufferWriter writer)
    {
    }
}
