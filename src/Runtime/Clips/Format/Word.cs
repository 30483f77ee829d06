using System.Text.RegularExpressions;

namespace Vantrel.Runtime.Clips;

/// <summary>What one word of a line says, such as fill=gold or 300x100.</summary>
/// <param name="Name">The first half, or all of it.</param>
/// <param name="Value">What stands behind the sign in its middle.</param>
internal readonly partial record struct Word(WordKind Kind, string Name, string Value = "")
{
    public static Word Read(string text)
    {
        if (text.Contains('$'))
            return new(WordKind.Open, text);
        return ReadFilled(text);
    }

    /// <summary>Reads a word with all parameters in their places. Whatever $ it still has stands for itself.</summary>
    public static Word ReadFilled(string text)
    {
        if (text.StartsWith('"'))
            return new(WordKind.Text, Unquote(text));
        if (text.Contains('@') && Track().Match(text) is { Success: true } track)
            return new(WordKind.Track, track.Groups[1].Value, track.Groups[2].Value);
        int equals = text.IndexOf('=');
        if (equals > 0)
            return new(WordKind.Property, text[..equals], Unquote(text[(equals + 1)..]));
        if (text.StartsWith('.'))
            return new(WordKind.Style, text[1..]);
        int comma = text.IndexOf(',');
        if (comma > 0 && AreSums(text, comma))
            return new(WordKind.Place, text[..comma], text[(comma + 1)..]);
        for (int x = text.IndexOf('x'); x > 0; x = text.IndexOf('x', x + 1))
            if (AreSums(text, x))
                return new(WordKind.Size, text[..x], text[(x + 1)..]);
        return new(WordKind.Property, text);
    }

    private static bool AreSums(string text, int middle) =>
        Scope.IsSum(text.AsSpan(0, middle)) && Scope.IsSum(text.AsSpan(middle + 1));

    private static string Unquote(string text) =>
        text.StartsWith('"') ? text[1..^1].Replace("\\n", "\n").Replace("\\\"", "\"") : text;

    [GeneratedRegex(@"^(\w+)@(.+)$")]
    private static partial Regex Track();
}

internal enum WordKind
{
    /// <summary>It has parameters, and says something only where they are known.</summary>
    Open,
    Property,
    Text,
    Place,
    Size,
    Track,
    Style,
}
