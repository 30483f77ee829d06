using System.Globalization;
using System.Text;

namespace Vantrel.Media;

/// <summary>Knows the speakers who have no sounds of their own, and whose sheets they use.</summary>
internal sealed class SharedSheets(string table)
{
    private readonly string[][] mRows =
    [
        .. table
            .Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Where(line => line[0] != '#')
            .Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)),
    ];

    public static SharedSheets Read(string file)
    {
        try
        {
            return new(Encoding.UTF8.GetString(GameRuntime.Current.Platform.ReadBuiltIn(file)));
        }
        catch (IOException)
        {
            return new("");
        }
    }

    /// <summary>The path of the sheet that serves for one that ends in an id.</summary>
    public string Resolve(string path)
    {
        string start = path[..(path.LastIndexOfAny(['/', '_']) + 1)];
        if (!int.TryParse(path.AsSpan(start.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int id))
            return path;
        foreach (var row in mRows)
            if (
                row is [var places, var sheet, .. var users]
                && places.Split('|').Contains(start)
                && users.Any(user => Covers(user, id))
            )
                return start + sheet;
        return path;
    }

    private static bool Covers(string range, int id)
    {
        var ends = Array.ConvertAll(range.Split('-'), end => int.Parse(end, CultureInfo.InvariantCulture));
        return ends[0] <= id && id <= ends[^1];
    }
}
