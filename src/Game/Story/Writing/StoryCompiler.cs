/*
 * Cuts a text into blocks that begin with "story" or "table", and compiles each story with a
 * StoryBuilder into bytes under its name. A table serves just the story right after it, which is
 * then compiled once per row with the row's cells in place of its $columns. Scripts gathers the
 * results of all calls of Add, so a name must be unique across files and not only within one.
 */
using System.Text.RegularExpressions;

namespace Vantrel.Adventure;

/// <summary>Turns the texts of stories into their scripts. A mistake is a <see cref="ContentException"/>.</summary>
public sealed partial class StoryCompiler(StoryCatalogue catalogue)
{
    public const string Ending = ".story";

    /// <summary>The bytes of each story by its name.</summary>
    public Dictionary<string, byte[]> Scripts { get; } = [];

    [GeneratedRegex(@"\$[a-z]+")]
    private static partial Regex Column { get; }

    /// <summary>
    /// Letters, then at least one group of an underscore and digits: Main_0101 fits, Main alone
    /// does not.
    /// </summary>
    [GeneratedRegex(@"^[A-Za-z]+(_[0-9]+)+$")]
    private static partial Regex StoryName { get; }

    public void Add(string file, string text)
    {
        List<StoryLine>? table = null;
        foreach (var block in Blocks(StoryLine.Split(file, text)))
        {
            if (block[0].Words[0] == "table")
            {
                table = block;
                continue;
            }
            foreach (var story in table == null ? [block] : Filled(block, table))
                Compile(story);
            table = null;
        }
        // A table is cleared once a story has used it, so one that is left here came last in the
        // file.
        if (table != null)
            throw table[0].Error("No story follows this table.");
    }

    private static List<List<StoryLine>> Blocks(IEnumerable<StoryLine> lines)
    {
        var blocks = new List<List<StoryLine>>();
        foreach (var line in lines)
        {
            // Each block thus holds at least its opening line, and Split leaves no line without
            // words, which is why Words[0] can be read unchecked here and in Add.
            if (line.Words[0] is "story" or "table")
                blocks.Add([]);
            if (blocks.Count == 0)
                throw line.Error("A file begins with 'story NAME TITLE'.");
            blocks[^1].Add(line);
        }
        return blocks;
    }

    /// <summary>One story for each row of the table.</summary>
    private IEnumerable<List<StoryLine>> Filled(List<StoryLine> pattern, List<StoryLine> table) =>
        table.Skip(1).Select(row => Filled(pattern, table[0].Words[1..], row));

    // What a row says is looked for there when it is wrong.
    private List<StoryLine> Filled(List<StoryLine> pattern, string[] columns, StoryLine row)
    {
        // "| a | b |" loses its outer bars and gives "a" and "b". The separator includes both
        // spaces, so an empty cell in the middle needs two spaces between its bars.
        string[] cells = row.Text.Trim('|').Split(" | ", StringSplitOptions.TrimEntries);
        if (cells.Length != columns.Length)
            throw row.Error($"This row has {cells.Length} values for {columns.Length} columns.");
        // A filled line takes the file and number of the row, a line without columns keeps its
        // own.
        return pattern.ConvertAll(line => Column.IsMatch(line.Text) ? row with { Text = Fill(line) } : line);

        string Fill(StoryLine line) => Column.Replace(line.Text, column => CellOf(column.Value, line));

        string CellOf(string column, StoryLine line) =>
            Cell(column[1..])
            ?? (column == "$name" ? NameOfDoll() : null)
            ?? throw line.Error($"The table has no column for '{column}'.");

        // An unknown column has index -1, for which ElementAtOrDefault gives null, and CellOf goes
        // on to its next choice. A column "name" therefore wins over the name found through
        // "doll".
        string? Cell(string column) => cells.ElementAtOrDefault(Array.IndexOf(columns, column));

        string? NameOfDoll() =>
            Cell("doll") is { } id ? catalogue.NameOfDoll(id) ?? throw row.Error($"There is no doll '{id}'.") : null;
    }

    private void Compile(List<StoryLine> lines)
    {
        var head = lines[0];
        if (head.Words is not [_, var name, ..] || !StoryName.IsMatch(name))
            throw head.Error("A story needs a name such as Main_0101_01_01_00_00.");
        if (Scripts.ContainsKey(name))
            throw head.Error($"The name '{name}' is used twice.");
        Scripts[name] = AdventureScript.BytesOf(new StoryBuilder(catalogue).Build(head.After(2), lines[1..]));
    }
}
