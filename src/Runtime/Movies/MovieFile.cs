using System.Globalization;
using System.Text;
using Vantrel.Runtime.Audio;

namespace Vantrel.Runtime.Movies;

/// <summary>
/// A movie as written: lines with the clip that it shows, its frames for each second and its size, and then perhaps the
/// sound that goes with it, as in a bank of sounds.
/// </summary>
internal sealed record MovieFile(string Clip, int Fps, Vector2 Size, Score? Sound)
{
    public static MovieFile Parse(string name, byte[] data)
    {
        string text = Encoding.UTF8.GetString(data);
        int sound = text.StartsWith("sound ", StringComparison.Ordinal) ? 0 : text.IndexOf("\nsound ", StringComparison.Ordinal);
        var words = (sound < 0 ? text : text[..sound])
            .Split('\n')
            .Select(line => line.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            .Where(line => line.Length == 2 && line[0] != "#")
            .ToDictionary(line => line[0], line => line[1]);
        if (!words.TryGetValue("clip", out var clip))
            throw new InvalidDataException($"The movie {name} names no clip.");
        var size = words
            .GetValueOrDefault("size", "640x1136")
            .Split('x')
            .Select(side => float.Parse(side, CultureInfo.InvariantCulture))
            .ToArray();
        int fps = int.Parse(words.GetValueOrDefault("fps", "30"), CultureInfo.InvariantCulture);
        if (fps <= 0 || !(size[0] > 0 && size[1] > 0))
            throw new InvalidDataException($"The movie {name} has no length or no size.");
        return new MovieFile(
            clip,
            fps,
            new Vector2(size[0], size[1]),
            sound < 0 ? null : ScoreReader.Read(name, text[sound..]).Values.FirstOrDefault()
        );
    }
}
