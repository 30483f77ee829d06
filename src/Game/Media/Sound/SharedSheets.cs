using System.Globalization;
using System.Text;
using Vantrel.Runtime.Audio;

namespace Vantrel.Media;

/// <summary>
/// Knows the speakers who have no sounds of their own, and whose sheets they use. Each uses them in a manner of her own.
/// </summary>
internal sealed class SharedSheets(string table)
{
    // Seven pitches and three paces meet again only after 21 speakers.
    private static readonly float[] sPitches = [0, 2, -3, 3, -5, 1, -2];
    private static readonly float[] sPaces = [1, 1.15f, 0.87f];

    private readonly Row[] mRows =
    [
        .. table
            .Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Where(line => line[0] != '#')
            .Select(line => new Row(line.Split(' ', StringSplitOptions.RemoveEmptyEntries))),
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

    /// <summary>
    /// The path of the sheet that serves for one that ends in an id, and how its sounds are played for that id.
    /// </summary>
    public (string Path, Manner Manner) Resolve(string path)
    {
        string start = path[..(path.LastIndexOfAny(['/', '_']) + 1)];
        if (!int.TryParse(path.AsSpan(start.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int id))
            return (path, Manner.Plain);
        int found = Array.FindIndex(mRows, row => row.Starts.Contains(start) && row.PlaceOf(id) >= 0);
        if (found < 0)
            return (path, Manner.Plain);
        var row = mRows[found];
        int manner = row.FirstManner + row.PlaceOf(id);
        return (start + row.Sheet, new Manner(sPitches[manner % sPitches.Length], sPaces[manner % sPaces.Length]));
    }

    /// <summary>
    /// How the paths begin, the sheet, the manner of its first user, and all users, as single ids and as ranges.
    /// </summary>
    private sealed class Row(string[] words)
    {
        private readonly int[][] mUsers =
        [
            .. words[3..]
                .Select(range => Array.ConvertAll(range.Split('-'), end => int.Parse(end, CultureInfo.InvariantCulture))),
        ];

        public string[] Starts { get; } = words[0].Split('|');
        public string Sheet => words[1];
        public int FirstManner { get; } = int.Parse(words[2], CultureInfo.InvariantCulture);

        /// <summary>How many users come before this one; -1 for somebody else.</summary>
        public int PlaceOf(int id)
        {
            int before = 0;
            foreach (var ends in mUsers)
            {
                if (ends[0] <= id && id <= ends[^1])
                    return before + id - ends[0];
                before += ends[^1] - ends[0] + 1;
            }
            return -1;
        }
    }
}
