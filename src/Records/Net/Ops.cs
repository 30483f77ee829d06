namespace Vantrel.Records;

/// <summary>
/// Every kind of package that travels over a socket. The build adds one for each line "op" of the .records files.
/// </summary>
public static partial class Ops;

/// <summary>An op code. Its class tells which way it goes and with which record.</summary>
public abstract class Op(NetworkOpCode code)
{
    public int Code => (int)code;

    public override string ToString() => $"{code}";
}

/// <summary>An op code that writes and reads its packages.</summary>
public abstract class Op<TView, TWriter>(NetworkOpCode code) : Op(code)
    where TView : BinarizedData, new()
    where TWriter : BinarizedDataGenerator
{
    /// <summary>The whole package, with its header.</summary>
    public byte[] Pack(TWriter record)
    {
        var writer = new ByteBufferWriter();
        new WebsocketPackageGenerator<TWriter> { Data = record }.Generate(writer);
        byte[] package = writer.Buffer;
        WebSocketPackageUtility.FormatHeader(Code, package);
        return package;
    }

    /// <summary>The record of the package at this place of a message. A damaged one fails here.</summary>
    public TView Unpack(byte[] message, int offset = 0)
    {
        if (!WebSocketPackageUtility.TryParseHeader(message, offset, out _, out int size))
            throw new RecordException(typeof(TView).Name, null, "the package is not whole");
        // On its own, so that no field can reach into the next package.
        return new WebsocketPackage<TView>(
            size == message.Length ? message : message[offset..(offset + size)],
            0
        ).Data.Whole<TView>();
    }
}

/// <summary>From the game to the server.</summary>
public sealed class UpOp<TView, TWriter>(NetworkOpCode code) : Op<TView, TWriter>(code)
    where TView : BinarizedData, new()
    where TWriter : BinarizedDataGenerator;

/// <summary>From the server to the game.</summary>
public sealed class DownOp<TView, TWriter>(NetworkOpCode code) : Op<TView, TWriter>(code)
    where TView : BinarizedData, new()
    where TWriter : BinarizedDataGenerator;
