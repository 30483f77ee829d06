using System.Text;

namespace Vantrel.Runtime;

/// <summary>A file that is handed out as it is.</summary>
[Authored]
public sealed class TextAsset
{
    private byte[] mBytes = [];

    public TextAsset() { }

    public TextAsset(byte[] bytes) => mBytes = bytes;

    public byte[] Bytes => mBytes;

    [Authored]
    public string Text
    {
        get => Encoding.UTF8.GetString(mBytes);
        private set => mBytes = Encoding.UTF8.GetBytes(value);
    }
}
