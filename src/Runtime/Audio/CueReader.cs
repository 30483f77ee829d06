/*
 * Turns the two files of a sheet into cues. The bank is parsed first and each of its scores
 * adapted to the speaker's manner; then the table is read line by line, and its sound names are
 * looked up among those scores. One bad line ends the whole read with an InvalidDataException,
 * which CueSheet.Load logs before it tries the next source.
 */
using System.Globalization;
using System.Text;

namespace Vantrel.Runtime.Audio;

/// <summary>
/// Reads a table of cues, a line each: number, sounds (one or several with | between), category, and options such as
/// loop, release=0.8, gain=90, near=2 and far=30. A sound written as tired?HpPercentage&lt;0.3 has a condition.
/// </summary>
internal static class CueReader
{
    public static Cue[] Read(string file, byte[] cues, byte[] bank, Manner manner)
    {
        var sounds = ScoreReader
            .Read(file, Encoding.UTF8.GetString(bank))
            .ToDictionary(sound => sound.Key, sound => sound.Value.In(manner));
        // Trimming also drops the \r of Windows line ends. Empty lines stay in the array, so that
        // i + 1 is the true line number in an error.
        var lines = Encoding.UTF8.GetString(cues).Split('\n', StringSplitOptions.TrimEntries);
        var read = new List<Cue>();
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i] == "" || lines[i].StartsWith('#'))
                continue;
            try
            {
                read.Add(Read(lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries), sounds));
            }
            catch (Exception error) when (error is FormatException or KeyNotFoundException or IndexOutOfRangeException)
            {
                // A line with fewer than three words, a sound that the bank lacks and a malformed
                // number all end here.
                throw new InvalidDataException($"{file}:{i + 1}: {error.Message}", error);
            }
        }
        return [.. read];
    }

    private static Cue Read(string[] words, Dictionary<string, Score> sounds)
    {
        // Takes the first word that begins with the name and =, so gain=90 gives 90, which becomes
        // a gain of 0.9 below.
        float Option(string name, float otherwise) =>
            Array.Find(words, word => word.StartsWith(name + "=", StringComparison.Ordinal)) is { } option
                ? float.Parse(option[(name.Length + 1)..], CultureInfo.InvariantCulture)
                : otherwise;
        var variants = words[1].Split('|').Select(text => ReadVariant(text, sounds)).ToArray();
        return new Cue(
            int.Parse(words[0], CultureInfo.InvariantCulture),
            variants[0].Sound.Name,
            words[2],
            variants,
            words.Contains("loop"),
            Option("release", 0),
            Option("gain", 100) / 100,
            Option("near", 1),
            Option("far", 0)
        );
    }

    /// <summary>
    /// Three parts make a condition: tired?HpPercentage&lt;0.3 gives the sound tired, the variable
    /// and 0.3. Any other text is looked up whole as a sound without condition.
    /// </summary>
    private static CueVariant ReadVariant(string text, Dictionary<string, Score> sounds) =>
        text.Split('?', '<') switch
        {
            [var sound, var variable, var below] => new CueVariant(
                sounds[sound],
                variable,
                float.Parse(below, CultureInfo.InvariantCulture)
            ),
            _ => new CueVariant(sounds[text], null, 0),
        };
}
