using System.Text;

namespace Vantrel.Records;

/// <summary>A received package: its record follows the header.</summary>
public sealed class WebsocketPackage<T> : BinarizedData
    where T : BinarizedData, new()
{
    private T? mData;

    public WebsocketPackage() { }

    public WebsocketPackage(byte[] bytes, int baseOffset)
        : base(bytes, baseOffset) { }

    public WebsocketPackage(BinarizedDataBuffer dataBuffer, int baseOffset)
        : base(dataBuffer, baseOffset) { }

    public T Data => mData ??= new BinarizedData(mBuffer, mBaseOffset + WebSocketPackageUtility.HeaderSize).As<T>();

    public override void ToString(StringBuilder builder, int indentLevel)
    {
        builder.Append(GetIndentString(indentLevel)).Append("Data: \n");
        Data.ToString(builder, indentLevel + 1);
    }
}

/// <summary>Writes a package: the header's place, which is filled when the package is sent, and the record.</summary>
public sealed class WebsocketPackageGenerator<T> : BinarizedDataGenerator
    where T : BinarizedDataGenerator
{
    public T? Data { get; set; }

    public override void GenerateStaticField(ByteBufferWriter writer)
    {
        writer.Align(4);
        writer.Seek(WebSocketPackageUtility.HeaderSize);
        (Data ?? throw new RecordException(nameof(WebsocketPackage<>), nameof(Data), "is not set")).Generate(writer);
    }
}
