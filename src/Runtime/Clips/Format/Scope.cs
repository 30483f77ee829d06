namespace Vantrel.Runtime.Clips;

/// <summary>What the lines of a symbol may refer to: its size, its parameters, and the names of its library.</summary>
internal sealed record Scope
{
    public required LibraryFile File { get; init; }

    /// <summary>The linkage path of the symbol that is built.</summary>
    public required string Path { get; init; }
    public required float Width { get; init; }
    public required float Height { get; init; }
    public int Frames { get; init; } = 1;

    /// <summary>Where places count from.</summary>
    public Vector2 Origin { get; init; }

    /// <summary>What the symbol's parameters stand for; those that are not given have the values of their declaration.</summary>
    public required IReadOnlyDictionary<string, string> Arguments { get; init; }
    public required IReadOnlyDictionary<string, string> Parameters { get; init; }

    /// <summary>The lines that fill the template, in the place of its *.</summary>
    public (List<SourceLine> Lines, Scope Scope)? Content { get; init; }

    /// <summary>The scope of lines that count from the corner of a part, without a clip of their own.</summary>
    public Scope Inside(ItemBox box) => this with { Width = box.Width, Height = box.Height, Origin = new Vector2(box.X, box.Y) };

    /// <summary>Puts the values of parameters in the place of their names, as in $tone.</summary>
    public string Fill(SourceLine line, string word, int number)
    {
        int name = word.IndexOf('$') + 1;
        if (name == 0)
            return word;
        int end = name;
        while (end < word.Length && char.IsAsciiLetterOrDigit(word[end]))
            end++;
        var value = end == name ? "$" : ValueOf(line, word[name..end], number);
        return string.Concat(word.AsSpan(0, name - 1), value, Fill(line, word[end..], number));
    }

    public float? Evaluate(ReadOnlySpan<char> text) => Expression.Evaluate(text, new Measures(Width, Height));

    /// <summary>The place of something of a given size.</summary>
    public float? EvaluatePlace(string text, bool isX, float own)
    {
        float free = (isX ? Width : Height) - own;
        var measures = new Measures(Width, Height, free / 2, isX ? free : float.NaN, isX ? float.NaN : free);
        return Expression.Evaluate(text, measures);
    }

    public static bool IsSum(ReadOnlySpan<char> text) => Expression.Evaluate(text, new Measures(1, 1, 1, 1, 1)) != null;

    private string ValueOf(SourceLine line, string name, int number) =>
        name == "i" ? number.ToString()
        : Arguments.TryGetValue(name, out var value) || Parameters.TryGetValue(name, out value) ? value
        : name == "text" ? ""
        : throw line.Error($"the symbol has no parameter {name}.");
}
