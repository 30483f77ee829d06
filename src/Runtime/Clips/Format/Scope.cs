using System.Text.RegularExpressions;

namespace Vantrel.Runtime.Clips;

/// <summary>What the lines of a symbol may refer to: its size, its parameters, and the names of its library.</summary>
internal sealed partial record Scope
{
    public required LibraryFile File { get; init; }

    /// <summary>The linkage path of the symbol that is built.</summary>
    public required string Path { get; init; }
    public required float Width { get; init; }
    public required float Height { get; init; }
    public int Frames { get; init; } = 1;

    /// <summary>Where places count from.</summary>
    public Vector2 Origin { get; init; }
    public IReadOnlyDictionary<string, string> Parameters { get; init; } = new Dictionary<string, string>();

    /// <summary>The lines that fill the template, in the place of its *.</summary>
    public (List<SourceLine> Lines, Scope Scope)? Content { get; init; }

    /// <summary>The scope of lines that count from the corner of a part, without a clip of their own.</summary>
    public Scope Inside(ItemBox box) => this with { Width = box.Width, Height = box.Height, Origin = new Vector2(box.X, box.Y) };

    /// <summary>Puts the values of parameters in the place of their names, as in $tone.</summary>
    public string Fill(SourceLine line, string word, int number)
    {
        if (!word.Contains('$'))
            return word;
        return Parameter()
            .Replace(
                word,
                match =>
                    match.Groups[1].Value switch
                    {
                        "i" => number.ToString(),
                        var name when Parameters.TryGetValue(name, out var value) => value,
                        var name => throw line.Error($"the symbol has no parameter {name}."),
                    }
            );
    }

    public float? Evaluate(string text) =>
        Expression.Evaluate(
            text,
            name =>
                name switch
                {
                    "w" => Width,
                    "h" => Height,
                    _ => null,
                }
        );

    /// <summary>The place of something of a given size.</summary>
    public float? EvaluatePlace(string text, bool isX, float own) =>
        Expression.Evaluate(
            text,
            name =>
                name switch
                {
                    "w" => Width,
                    "h" => Height,
                    "c" => ((isX ? Width : Height) - own) / 2,
                    "r" when isX => Width - own,
                    "b" when !isX => Height - own,
                    _ => null,
                }
        );

    public bool IsSum(string text) =>
        Expression.Evaluate(text, name => name is "w" or "h" or "c" or "r" or "b" ? 1 : null) != null;

    [GeneratedRegex(@"\$([A-Za-z0-9]+)")]
    private static partial Regex Parameter();
}
