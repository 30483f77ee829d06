namespace Vantrel.Runtime.Clips;

/// <summary>What the line of a symbol says of it: its name, the template that it fills, its options, its parameters.</summary>
internal sealed class SymbolHeader
{
    public static readonly HashSet<string> OptionNames = ["frames", "states", "size", "grid", "bounds", "play", "nocheck", "cut"];

    public SymbolHeader(SourceLine line)
    {
        Line = line;
        bool isDerived = line.Words is [_, _, ":", _, ..];
        if (isDerived) Template = line.Words[3];
        foreach (var word in line.Words.Skip(isDerived ? 4 : 2))
        {
            int equals = word.IndexOf('=');
            var (name, value) = equals < 0 ? (word, "") : (word[..equals], word[(equals + 1)..].Trim('"'));
            (OptionNames.Contains(name) ? Options : Parameters)[name] = value;
        }
    }

    public SourceLine Line { get; }
    public string Name => Line.Words[1];
    public string? Template { get; }
    public Dictionary<string, string> Options { get; } = [];

    /// <summary>The parameters with their values where the user gives none.</summary>
    public Dictionary<string, string> Parameters { get; } = [];
}
