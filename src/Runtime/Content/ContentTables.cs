using System.Text.Json;

namespace Vantrel.Runtime;

/// <summary>
/// Many things of one kind, one in each row: wherever the pattern says $column, the row's value stands. A list stands for
/// several items. What several things of a row have in common can have a name of its own under "let".
/// What a table of the server says is taken from there: it can be the rows, or "from" picks a row of it, as in
/// "doll": "World/dolls.tsv $id", whose cells are then $doll.name and so on.
/// </summary>
/// <param name="root">The sections of the file, to which the rows add what they make.</param>
/// <param name="folder">Where the server's tables lie.</param>
internal sealed class ContentTables(ContentNode root, string folder)
{
    private readonly Dictionary<string, ContentNode> mSheets = [];
    private readonly HashSet<ContentNode> mWritten = [.. root.Fields.Values.SelectMany(section => section.Fields.Values)];

    public void Expand(ContentNode table)
    {
        table.Allow("A table", "columns", "from", "let", "make", "rows");
        var make = Needed(table, "make");
        if (!make.IsObject)
            throw make.Error("What a table makes is written as sections, in { }.");
        if (Needed(table, "rows") is { IsText: true } sheet)
            foreach (var row in SheetOf(sheet, sheet.Text).Fields.Values)
                Make(make, row, WithShared(CellsOf(row, "$"), row, table));
        else
        {
            var columns = List(table, "columns");
            foreach (var row in List(table, "rows"))
                Make(make, row, WithShared(ValuesOf(row, columns), row, table));
        }
    }

    /// <summary>A pattern with values in place of their $names.</summary>
    public static ContentNode Fill(ContentNode pattern, IEnumerable<(string Name, ContentNode Value)> values) =>
        One(pattern, Ordered(values.Select(pair => ("$" + pair.Name, pair.Value))));

    private static IEnumerable<(string Name, ContentNode Value)> ValuesOf(ContentNode row, List<ContentNode> columns) =>
        row.Items.Count == columns.Count
            ? columns.Zip(row.Items).Select(pair => ("$" + pair.First.Text, pair.Second))
            : throw row.Error($"This row has {row.Items.Count} values for {columns.Count} columns.");

    private static IEnumerable<(string Name, ContentNode Value)> CellsOf(ContentNode row, string prefix) =>
        row.Fields.Select(cell => (prefix + cell.Key, cell.Value));

    /// <summary>What each $name stands for in one row: its own values, and those under "from" and "let".</summary>
    private List<(string Name, ContentNode Value)> WithShared(
        IEnumerable<(string Name, ContentNode Value)> own,
        ContentNode row,
        ContentNode table
    )
    {
        var values = Ordered(own);
        foreach (var (name, source) in table["from"]?.Fields ?? [])
        {
            if (source.Text.Split(' ') is not [var file, var key])
                throw source.Error("Write a file and the key of a row in it, as in \"World/dolls.tsv $id\".");
            key = One(key, values, source);
            var found = SheetOf(source, file)[key] ?? throw row.Error($"{file} has no row '{key}'.");
            values = Ordered(values.Concat(CellsOf(found, $"${name}.")));
        }
        foreach (var (name, common) in table["let"]?.Fields ?? [])
            values = Ordered(values.Append(("$" + name, One(common, values))));
        return values;
    }

    private ContentNode SheetOf(ContentNode mention, string file)
    {
        if (mSheets.TryGetValue(file, out var sheet))
            return sheet;
        string path = Path.Combine(folder, file);
        if (!File.Exists(path))
            throw mention.Error($"There is no file '{file}'.");
        sheet = ContentSheet.Parse(file, File.ReadAllText(path));
        mSheets[file] = sheet;
        return sheet;
    }

    private void Make(ContentNode make, ContentNode row, List<(string Name, ContentNode Value)> values)
    {
        foreach (var (section, things) in make.Fields)
        {
            if (!things.IsObject)
                throw things.Error("A section lists its things by path, in { }.");
            if (!root.Fields.TryGetValue(section, out var all))
            {
                all = things.Like(things.Kind, "");
                root.Fields[section] = all;
            }
            foreach (var (path, thing) in things.Fields)
            {
                string name = One(path, values, thing);
                var made = One(thing, values);
                if (all.Fields.TryAdd(name, made) || Gather(all.Fields[name], made))
                    continue;
                // A row of the server's has to be there, so that the file may write out an exception from it.
                if (!row.IsObject || !mWritten.Contains(all.Fields[name]))
                    throw row.Error($"'{name}' exists already under {section}.");
            }
        }
    }

    /// <summary>
    /// A thing that is nothing but a group of named things, as a sheet of sprites is, takes those of every row.
    /// </summary>
    private static bool Gather(ContentNode thing, ContentNode more) =>
        more.Fields.Count == 1
        && more.Fields.First() is var (field, group)
        && group.IsObject
        && thing.Fields.TryGetValue(field, out var gathered)
        && gathered != group
        && group.Fields.All(member => gathered.Fields.TryAdd(member.Key, member.Value));

    /// <summary>The longest names first, since a name can begin with another.</summary>
    private static List<(string Name, ContentNode Value)> Ordered(IEnumerable<(string Name, ContentNode Value)> values) =>
        [.. values.OrderByDescending(pair => pair.Name.Length)];

    private static ContentNode Needed(ContentNode table, string field) =>
        table[field] ?? throw table.Error($"A table needs \"{field}\".");

    private static List<ContentNode> List(ContentNode table, string field) =>
        Needed(table, field) is { IsList: true } list
            ? list.Items
            : throw table.Error($"A table's \"{field}\" are a list, in [ ].");

    private static ContentNode One(ContentNode pattern, List<(string Name, ContentNode Value)> values)
    {
        if (pattern.IsText && values.Find(pair => pair.Name == pattern.Text).Value is { } whole)
            return whole;
        if (pattern.IsText)
            return Fill(pattern, values) is [var only] ? only : throw pattern.Error("A list cannot stand here.");
        var made = pattern.Like(pattern.Kind, pattern.Text);
        // For a phrase, a list is one value.
        bool splits = !ContentPhrases.IsUse(pattern);
        foreach (var item in pattern.Items)
            made.Items.AddRange(item.IsText && splits ? Fill(item, values) : [One(item, values)]);
        foreach (var (name, value) in pattern.Fields)
            made.Fields.Add(One(name, values, value), One(value, values));
        return made;
    }

    private static string One(string text, List<(string Name, ContentNode Value)> values, ContentNode place)
    {
        foreach (var (name, value) in values)
            if (text.Contains(name))
                text = value.IsList
                    ? throw place.Error($"{name} is a list, which cannot be part of a name.")
                    : text.Replace(name, value.Text);
        return text.Contains('$') ? throw NoColumnFor(text, place) : text;
    }

    private static List<ContentNode> Fill(ContentNode pattern, List<(string Name, ContentNode Value)> values)
    {
        if (!pattern.Text.Contains('$'))
            return [pattern];
        foreach (var (name, value) in values)
        {
            if (!pattern.Text.Contains(name))
                continue;
            // What a row says is looked for there when it is wrong.
            var parts = value.IsList ? value.Items : [value];
            return
            [
                .. parts.SelectMany(part =>
                    pattern.Text == name
                        ? [part]
                        : Fill(part.Like(JsonTokenType.String, pattern.Text.Replace(name, part.Text)), values)
                ),
            ];
        }
        throw NoColumnFor(pattern.Text, pattern);
    }

    private static ContentException NoColumnFor(string text, ContentNode place) =>
        place.Error($"The table has no column for '{text[text.IndexOf('$')..]}'.");
}
