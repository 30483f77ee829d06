/*
 * Loads tab-separated files into tables and gathers the faults it finds instead of stopping at the
 * first. Fill finds a table's files, Read matches their headers to the row's constructor
 * parameters, and ReadRow converts, checks and adds one line. Finish must come after the last
 * Fill: only then can keys that point at other rows be checked, and it throws a single exception
 * with all findings. The lists of findings, open keys and unique values are shared by all tables
 * that one reader fills.
 */
using System.ComponentModel.DataAnnotations;
using System.Reflection;

namespace Vantrel.Server.Worlds;

/// <summary>
/// Fills tables from tab-separated text whose first line names the columns, and collects all that is wrong with them.
/// Lines that start with # are notes.
/// </summary>
internal sealed class TableReader(World world, string folder, bool needsAll)
{
    private readonly CellReader mCells = new(world);
    private readonly List<string> mFindings = [];
    /// <summary>
    /// Keys from KeyOf columns wait here until Finish, since the rows they name may be read later,
    /// as when residents follow each other.
    /// </summary>
    private readonly List<(Place Place, Type RowType, object Key)> mKeysToCheck = [];
    /// <summary>
    /// Where each unique value was first seen. Column compares by reference, so equal values in
    /// different tables do not clash.
    /// </summary>
    private readonly Dictionary<(Column Column, object? Within, object? Value), Place> mUniques = [];

    public void Fill(Table table)
    {
        string path = Path.Combine(folder, table.Name);
        List<string> files = File.Exists(path + ".tsv") ? [path + ".tsv"] : [];
        // Directory order is not guaranteed; sorting keeps the order of rows and findings the same
        // everywhere.
        if (Directory.Exists(path))
            files.AddRange(Directory.GetFiles(path, "*.tsv").Order(StringComparer.Ordinal));
        // If not all tables are needed, one without files just stays empty.
        if (files.Count == 0 && needsAll)
            mFindings.Add($"{Shown(path)}.tsv is missing.");
        // Made once for all files of the table, so that a value repeated in another file is still
        // found by CheckUnique.
        Column[] columns = [.. table.Shape.Fields.Select(field => new Column(field))];
        foreach (string file in files)
            Read(file, table, columns);
    }

    public void Finish()
    {
        foreach (var (place, rowType, key) in mKeysToCheck)
        {
            var table = world.TableOf(rowType);
            // Has is also true for the key of a faulty line, so such a line does not cause a
            // second finding here.
            if (!table.Has(key))
                Report(place, $"{table.Name} has no row '{key}'.");
        }
        if (mFindings.Count > 0)
            throw new InvalidDataException(string.Join(Environment.NewLine, mFindings));
    }

    private void Read(string file, Table table, Column[] columns)
    {
        string[]? names = null;
        int[] order = [];
        foreach (var (index, text) in File.ReadLines(file).Index())
        {
            if (string.IsNullOrWhiteSpace(text) || text[0] == '#')
                continue;
            // The index counts notes and blank lines too, so the number matches what an editor
            // shows.
            var line = new Place(Shown(file), index + 1, "");
            string[] cells = text.Split('\t');
            if (names == null)
            {
                names = cells;
                // For each parameter, its place in this file's lines, or -1: for Id and Name, a
                // header of name, id gives 1, 0. Files of one table may order their columns
                // differently.
                order = [.. columns.Select(column => Array.FindIndex(cells, column.IsCalled))];
                CheckNames(line, names, columns);
                continue;
            }
            if (cells.Length > names.Length)
                Report(line with { Column = names[^1] }, "more cells follow the last column.");
            // Null means that the file lacks the column, an empty text that the line is blank or
            // too short there. TryRead treats the two differently.
            ReadRow(line, table, columns, [.. order.Select(place => place < 0 ? null : cells.ElementAtOrDefault(place) ?? "")]);
        }
    }

    private void CheckNames(Place line, string[] names, Column[] columns)
    {
        foreach (string name in names.Where(name => !columns.Any(column => column.IsCalled(name))))
            Report(line with { Column = name }, "the table has no such column.");
        foreach (var column in columns.Where(column => !column.Field.HasDefaultValue && !names.Any(column.IsCalled)))
            Report(line with { Column = column.Name }, "the column is missing.");
    }

    /// <param name="cells">By column; null where the file lacks it.</param>
    private void ReadRow(Place line, Table table, Column[] columns, string?[] cells)
    {
        object?[] values = new object?[columns.Length];
        bool isWhole = true;
        // &= does not short-circuit, so the cells after a bad one are still read and their faults
        // reported too.
        for (int i = 0; i < columns.Length; i++)
            isWhole &= TryRead(line with { Column = columns[i].Name }, columns[i], cells[i], out values[i]);
        foreach (var column in columns.Where(column => column.IsUnique))
            CheckUnique(line with { Column = column.Name }, column, columns, values);
        // A faulty line still enters its key, with null for a row, so that cells pointing at it
        // are not reported as well. Without a readable key nothing can be added.
        if (values[0] is { } key)
            table.Add(key, isWhole ? table.Shape.Make(values) : null);
    }

    private bool TryRead(Place place, Column column, string? cell, out object? value)
    {
        value = null;
        // CheckNames has reported the missing column once; repeating it for each row would only
        // add noise.
        if (cell == null && !column.Field.HasDefaultValue)
            return false;
        try
        {
            value = mCells.Read(cell ?? "", column.Field);
        }
        catch (FormatException fault)
        {
            if (fault is not FaultyRowException)
                Report(place, fault.Message);
            return false;
        }
        // A default is taken as it is, without rules or key checks.
        if (string.IsNullOrEmpty(cell) && column.Field.HasDefaultValue)
            return true;
        // A broken rule is reported but the value is kept, since it has the right type; Finish
        // will throw anyway.
        foreach (var rule in column.Rules)
            if (!rule.IsValid(value))
                Report(place, $"'{cell}' does not fit. {Demand(rule, column.Name)}");
        if (column.KeyOf != null)
            foreach (object key in value as Array ?? new[] { value })
                mKeysToCheck.Add((place, column.KeyOf, key));
        return true;
    }

    /// <summary>
    /// Length counts items or letters, hence its own wording: Length(2, 2) reads "It takes 2
    /// values."
    /// </summary>
    private static string Demand(ValidationAttribute rule, string column) =>
        rule is not LengthAttribute { MinimumLength: var least, MaximumLength: var most } ? rule.FormatErrorMessage(column)
        : least == most ? $"It takes {least} values."
        : $"It takes {least} to {most} values or letters.";

    private void CheckUnique(Place place, Column column, Column[] columns, object?[] values)
    {
        if (values[column.Field.Position] is not { } value)
            return;
        // With Within set, two rows clash only if they agree in that column too. It must name a
        // parameter of the same record.
        object? within = column.Within == null ? null : values[Array.FindIndex(columns, other => other.IsCalled(column.Within))];
        if (mUniques.TryAdd((column, within, value), place))
            return;
        var first = mUniques[(column, within, value)];
        Report(place, $"'{value}' is taken by line {first.Line} of {Path.GetFileName(first.File)}.");
    }

    /// <summary>
    /// Where the file lies in the checkout: what is read is the build's copy, which the next build writes over.
    /// </summary>
    private string Shown(string path) => "content/" + Path.GetRelativePath(folder, path).Replace('\\', '/');

    private void Report(Place place, string finding) =>
        mFindings.Add($"{place.File}, line {place.Line}, column {place.Column}: {finding}");

    private readonly record struct Place(string File, int Line, string Column);

    private sealed class Column(ParameterInfo parameter)
    {
        public ParameterInfo Field => parameter;
        public string Name { get; } = char.ToLowerInvariant(parameter.Name![0]) + parameter.Name[1..];
        public ValidationAttribute[] Rules { get; } = [.. parameter.GetCustomAttributes<ValidationAttribute>()];
        public Type? KeyOf { get; } = parameter.GetCustomAttribute<KeyOfAttribute>()?.RowType;
        /// <summary>
        /// The first parameter is the table's key and so is unique without the attribute.
        /// </summary>
        public bool IsUnique { get; } = parameter.Position == 0 || parameter.IsDefined(typeof(UniqueAttribute));
        public string? Within { get; } = parameter.GetCustomAttribute<UniqueAttribute>()?.Within;

        public bool IsCalled(string name) => name.Equals(Name, StringComparison.OrdinalIgnoreCase);
    }
}
