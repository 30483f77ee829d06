using System.Buffers.Binary;

namespace Vantrel.Records;

/// <summary>
/// The 8 bytes in front of every record that travels over a WebSocket: operation, reserved, size of the whole package.
/// </summary>
public static class WebSocketPackageUtility
{
    public const int HeaderSize = 8;

    /// <summary>Completes a written package with its operation and its size, which is returned.</summary>
    public static int FormatHeader(int serverOpCode, byte[] byteBuffer)
    {
        BinaryPrimitives.WriteInt32LittleEndian(byteBuffer, (ushort)serverOpCode);
        BinaryPrimitives.WriteInt32LittleEndian(byteBuffer.AsSpan(4), byteBuffer.Length);
        return byteBuffer.Length;
    }

    public static void ParseHeader(byte[] byteBuffer, int baseOffset, out int clientOpCode, out int buffSize)
    {
        var header = new BinarizedDataBuffer(byteBuffer);
        clientOpCode = (ushort)header.GetInt16(baseOffset, 0);
        buffSize = header.GetInt32(baseOffset + 4, 0);
    }

    /// <summary>Whether a whole package lies at this place of a message.</summary>
    public static bool TryParseHeader(byte[] message, int offset, out int opCode, out int size)
    {
        opCode = 0;
        size = 0;
        if (message.Length - offset < HeaderSize)
            return false;
        ParseHeader(message, offset, out opCode, out size);
        return size >= HeaderSize && size <= message.Length - offset;
    }
}
