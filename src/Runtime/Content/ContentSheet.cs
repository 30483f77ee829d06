using System.Text.Json;

namespace Vantrel.Runtime;

/// <summary>
/// Reads a tab-separated table of the server, so that content can say what stands there without writing it again.
/// </summary>
internal static class ContentSheet
{
    /// <summary>Its rows by their first cell, and the cells of each by the names in the first line.</summary>
    public static ContentNode Parse(string file, string text)
    {
        var sheet = ContentNode.At(file, 1, JsonTokenType.StartObject);
        string[]? columns = null;
        foreach (var (index, line) in text.Split('\n').Index())
        {
            if (string.IsNullOrWhiteSpace(line) || line[0] == '#')
                continue;
            string[] cells = line.TrimEnd('\r').Split('\t');
            if (columns == null)
            {
                columns = cells;
                continue;
            }
            var row = ContentNode.At(file, index + 1, JsonTokenType.StartObject);
            foreach (var (place, column) in columns.Index())
                row.Fields[column] = row.Like(JsonTokenType.String, (cells.ElementAtOrDefault(place) ?? "").Replace(@"\n", "\n"));
            if (!sheet.Fields.TryAdd(cells[0], row))
                throw row.Error($"There is another row '{cells[0]}'.");
        }
        return sheet;
    }
}
