/*
 * Turns a stream of lines into a table indexed by category and then by key. Read hands each line
 * to Take, which answers with a fault or null; a heading chooses the row that the lines after it
 * fill. Finished refuses the table while a slot is still null, so what Read returns is complete.
 */
namespace Vantrel.Localize;

/// <summary>Reads display texts: headings in brackets, then a key and its text a line. Every key must have one text.</summary>
internal sealed class DisplayTextFile
{
    /// <summary>The enumeration of each category's keys.</summary>
    public static readonly Type[] KeyTypes =
    [
        .. Enumerable.Range(0, (int)LocalizeCategory.Number).Select(category => KeyType((LocalizeCategory)category)),
    ];

    /// <summary>
    /// Null means not given yet; both the check for a second text and Finished rest on it. An empty
    /// text, as in a line that ends with its =, counts as given.
    /// </summary>
    private readonly string?[][] mTable = Array.ConvertAll(KeyTypes, type => new string?[Count(type)]);
    private int mCategory = -1;

    public static string[][] Read(TextReader reader)
    {
        var file = new DisplayTextFile();
        for (int number = 1; reader.ReadLine() is { } line; number++)
            if (file.Take(line) is { } fault)
                throw new FatalException($"Display texts, line {number}: {fault}");
        return file.Finished();
    }

    /// <summary>Takes in one line; says what is wrong with it.</summary>
    private string? Take(string line)
    {
        if (line.Length == 0 || line[0] == '#')
            return null;
        if (line[0] == '[')
            return TakeHeading(line.Trim('[', ']'));
        if (mCategory < 0)
            return "a text before the first heading";
        // Only the first = divides, so A=b=c gives the key A and the text b=c.
        if (line.Split('=', 2) is not [var key, var text])
            return "no = between key and text";
        if (!Enum.TryParse(KeyTypes[mCategory], key, out var value))
            return $"unknown key {key}";
        var texts = mTable[mCategory];
        int index = (int)value;
        if (index >= texts.Length || texts[index] != null)
            return $"{key} has a text already";
        texts[index] = text.Replace("\\n", "\n");
        return null;
    }

    private string? TakeHeading(string name)
    {
        if (!Enum.TryParse(name, out LocalizeCategory category) || category == LocalizeCategory.Number)
            return $"unknown heading {name}";
        // A heading may come again; its lines then go on filling the same row.
        mCategory = (int)category;
        return null;
    }

    private string[][] Finished()
    {
        for (int category = 0; category < mTable.Length; category++)
        {
            // The index of the first gap is also the value of its key, which is how the name is
            // found.
            int missing = Array.IndexOf(mTable[category], null);
            if (missing < 0)
                continue;
            string? key = Enum.GetName(KeyTypes[category], missing);
            throw new FatalException($"Display texts: {(LocalizeCategory)category} has no text for {key}");
        }
        return mTable!;
    }

    /// <summary>
    /// Gvg leads to Vantrel.Localize.GvgLocalizeKey; a category without such a type throws here.
    /// </summary>
    private static Type KeyType(LocalizeCategory category) =>
        typeof(LocalizeCategory).Assembly.GetType($"{typeof(LocalizeCategory).Namespace}.{category}LocalizeKey", true)!;

    private static int Count(Type keys) => (int)Enum.Parse(keys, "Number");
}
