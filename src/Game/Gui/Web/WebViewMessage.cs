namespace Vantrel.Gui;

/// <summary>
/// What a page says to the game: a command with named texts, written as in app:PlaySoundEffect?soundEffectId=100.
/// </summary>
public sealed record WebViewMessage(string RawMessage, string Scheme, string Path, IReadOnlyDictionary<string, string> Args)
{
    private const string AppScheme = "app";

    /// <summary>The message in an address; none when the address is an ordinary one.</summary>
    public static WebViewMessage? Parse(string address)
    {
        // Not with Uri, which would put the command into lower case.
        int colon = address.IndexOf(':');
        if (colon < 0 || !address[..colon].Equals(AppScheme, StringComparison.OrdinalIgnoreCase))
            return null;
        string[] halves = address[(colon + 1)..].TrimStart('/').Split('?', 2);
        var args = new Dictionary<string, string>();
        foreach (string pair in halves.ElementAtOrDefault(1)?.Split('&') ?? [])
            if (pair.Split('=', 2) is [var name, var value])
                args[Read(name)] = Read(value);
        return new WebViewMessage(address, AppScheme, halves[0].TrimEnd('/'), args);
    }

    private static string Read(string text) => Uri.UnescapeDataString(text.Replace('+', ' '));
}
