using System.Text.Json;

namespace Vantrel.Runtime;

/// <summary>
/// Many things of one kind, one in each row: wherever the pattern says $column, the row's value stands. A list stands for
/// several items. What several things of a row have in common can have a name of its own under "let".
/// </summary>
internal static class ContentTable
{
    /// <summary>Adds what the rows of a table make to the sections of its file.</summary>
    public static void Expand(ContentNode table, ContentNode root)
    {
        table.Allow("A table", "columns", "let", "make", "rows");
        var columns = List(table, "columns");
        var make = Needed(table, "make");
        if (!make.IsObject)
            throw make.Error("What a table makes is written as sections, in { }.");
        foreach (var row in List(table, "rows"))
            Make(make, row, ValuesOf(row, columns, table["let"]), root);
    }

    /// <summary>A pattern with values in place of their $names.</summary>
    public static ContentNode Fill(ContentNode pattern, IEnumerable<(string Name, ContentNode Value)> values) =>
        One(pattern, Ordered(values.Select(pair => ("$" + pair.Name, pair.Value))));

    /// <summary>What each $name stands for in one row.</summary>
    private static List<(string Name, ContentNode Value)> ValuesOf(ContentNode row, List<ContentNode> columns, ContentNode? let)
    {
        if (row.Items.Count != columns.Count)
            throw row.Error($"This row has {row.Items.Count} values for {columns.Count} columns.");
        var values = Ordered(columns.Zip(row.Items).Select(pair => ("$" + pair.First.Text, pair.Second)));
        foreach (var (name, common) in let?.Fields ?? [])
            values = Ordered(values.Append(("$" + name, One(common, values))));
        return values;
    }

    private static void Make(ContentNode make, ContentNode row, List<(string Name, ContentNode Value)> values, ContentNode root)
    {
        foreach (var (section, things) in make.Fields)
        {
            if (!things.IsObject)
                throw things.Error("A section lists its things by path, in { }.");
            if (!root.Fields.TryGetValue(section, out var all))
                root.Fields[section] = all = things.Like(things.Kind, "");
            foreach (var (path, thing) in things.Fields)
            {
                string name = One(path, values, thing);
                var made = One(thing, values);
                if (!all.Fields.TryAdd(name, made) && !Gather(all.Fields[name], made))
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
        return Complete(text, place);
    }

    private static List<ContentNode> Fill(ContentNode pattern, List<(string Name, ContentNode Value)> values)
    {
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
        Complete(pattern.Text, pattern);
        return [pattern];
    }

    private static string Complete(string text, ContentNode place)
    {
        int left = text.IndexOf('$');
        return left < 0 ? text : throw place.Error($"The table has no column for '{text[left..]}'.");
    }
}
