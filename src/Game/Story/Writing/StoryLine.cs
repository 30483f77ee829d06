namespace Vantrel.Adventure;

/// <summary>A line of a story's text, and where it stands.</summary>
internal sealed record StoryLine(string File, int Number, string Text)
{
    public string[] Words => Text.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Without empty lines and comments.</summary>
    public static IEnumerable<StoryLine> Split(string file, string text) =>
        text.Split('\n')
            .Select((line, index) => new StoryLine(file, index + 1, line.Trim(' ', '\t', '\r')))
            .Where(line => line.Text != "" && !line.Text.StartsWith('#'));

    /// <summary>What follows the first words.</summary>
    public string After(int words) => string.Join(' ', Words.Skip(words));

    public ContentException Error(string problem) => new(File, Number, problem);

    /// <summary>Lays whatever is wrong in a step at this line's door.</summary>
    public void Read(Action step)
    {
        try
        {
            step();
        }
        catch (FormatException error)
        {
            throw Error(error.Message);
        }
    }
}
