namespace Vantrel.Runtime;

/// <summary>The clipboard that the player shares with other programs.</summary>
public interface IClipboard
{
    string Text { get; set; }
}

/// <summary>A clipboard that ends with its game.</summary>
public sealed class MemoryClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
