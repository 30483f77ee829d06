namespace Vantrel.Runtime.Clips;

/// <summary>What the line of a symbol says of it: its name, the template that it fills, its options, its parameters.</summary>
internal sealed class SymbolHeader
{
    public static readonly HashSet<string> OptionNames =
    [
        "frames",
        "states",
        "size",
        "grid",
        "bounds",
        "play",
        "nocheck",
        "cut",
        "follow",
    ];

    public SymbolHeader(SourceLine line)
    {
        Line = line;
        int colon = line.Words.IndexOf(":");
        if (colon == line.Words.Count - 1)
            throw line.Error("expected the name of a template after the colon.");
        int ownEnd = colon < 0 ? line.Words.Count : colon;
        foreach (var word in line.Words.Take(ownEnd).Skip(2))
            Read(word, Parameters);
        if (colon < 0)
            return;
        Template = line.Words[colon + 1];
        foreach (var word in line.Words.Skip(colon + 2))
            Read(word, Arguments);
    }

    public SourceLine Line { get; }
    public string Name => Line.Words[1];
    public string? Template { get; }
    public Dictionary<string, string> Options { get; } = [];

    /// <summary>The parameters with their values where the user gives none.</summary>
    public Dictionary<string, string> Parameters { get; } = [];

    /// <summary>What the symbol gives to the parameters of its template.</summary>
    public Dictionary<string, string> Arguments { get; } = [];

    private void Read(string word, Dictionary<string, string> others)
    {
        int equals = word.IndexOf('=');
        var (name, value) = equals < 0 ? (word, "") : (word[..equals], word[(equals + 1)..].Trim('"'));
        (OptionNames.Contains(name) ? Options : others)[name] = value;
    }
}
