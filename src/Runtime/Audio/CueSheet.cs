using System.Globalization;
using System.Text;

namespace Vantrel.Runtime.Audio;

/// <summary>One sound that the game can ask for, by number or by name.</summary>
/// <param name="Variants">One of these is played: the first whose condition holds, else one by chance.</param>
/// <param name="Release">Seconds in which it fades when it is stopped gently.</param>
/// <param name="Near">In the world: the distance up to which it is as loud as it can be.</param>
/// <param name="Far">In the world: the distance from which on it is not heard; 0 for a sound that is everywhere.</param>
public sealed record Cue(int Id, string Name, string Category, CueVariant[] Variants, bool Loops, float Release, float Gain, float Near, float Far)
{
    internal Score Pick(Random random, IReadOnlyDictionary<string, float> variables)
    {
        foreach (var variant in Variants)
            if (variant.Variable != null && variables.TryGetValue(variant.Variable, out float value) && value < variant.Below)
                return variant.Sound;
        var plain = Array.FindAll(Variants, variant => variant.Variable == null);
        return plain.Length > 0 ? plain[random.Next(plain.Length)].Sound : Variants[0].Sound;
    }
}

/// <summary>A sound of a cue, perhaps only for when a variable of the game is below a value.</summary>
public sealed record CueVariant(Score Sound, string? Variable, float Below);

/// <summary>A set of cues that is loaded together: a table of cues and a bank of sounds.</summary>
public sealed class CueSheet
{
    private readonly Task<Cue[]> mCues;
    private bool mIsRemoved;

    internal CueSheet(string name, CueFiles[] sources, bool inBackground)
    {
        Name = name;
        mCues = inBackground ? Task.Run(() => Load(sources)) : Run(() => Load(sources));
    }

    public string Name { get; }
    public bool IsLoading => !mIsRemoved && !mCues.IsCompleted;

    /// <summary>Whether there will be no sound: the files are missing or damaged, or the sheet was removed.</summary>
    public bool IsError => mIsRemoved || mCues.IsFaulted;

    /// <summary>Why the files could not be used.</summary>
    internal string? Problem => mCues.Exception?.GetBaseException().Message;

    public bool IsLoaded => !IsLoading && !IsError;

    internal IReadOnlyList<Cue> Cues => IsLoaded ? mCues.Result : [];

    public Cue? Find(int id) => IsLoaded ? Array.Find(mCues.Result, cue => cue.Id == id) : null;

    public Cue? Find(string name) => IsLoaded ? Array.Find(mCues.Result, cue => cue.Name == name) : null;

    internal void Remove() => mIsRemoved = true;

    /// <summary>Takes the first files that are whole.</summary>
    private Cue[] Load(CueFiles[] sources)
    {
        Exception? problem = null;
        foreach (var source in sources)
        {
            try
            {
                return Read(Name, source.Cues(), source.Bank());
            }
            catch (Exception error)
            {
                problem ??= error;
            }
        }
        throw problem ?? new FileNotFoundException($"There is no sound {Name}.");
    }

    /// <summary>
    /// Reads a table of cues, a line each: number, sounds (one or several with | between), category, and options such as
    /// loop, release=0.8, gain=90, near=2 and far=30. A sound written as tired?HpPercentage&lt;0.3 has a condition.
    /// </summary>
    private static Cue[] Read(string file, byte[] cues, byte[] bank)
    {
        var sounds = ScoreReader.Read(file, Encoding.UTF8.GetString(bank));
        var lines = Encoding.UTF8.GetString(cues).Split('\n', StringSplitOptions.TrimEntries);
        var read = new List<Cue>();
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i] == "" || lines[i].StartsWith('#')) continue;
            try
            {
                read.Add(Read(lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries), sounds));
            }
            catch (Exception error) when (error is FormatException or KeyNotFoundException or IndexOutOfRangeException)
            {
                throw new InvalidDataException($"{file}:{i + 1}: {error.Message}", error);
            }
        }
        return [.. read];
    }

    private static Cue Read(string[] words, Dictionary<string, Score> sounds)
    {
        float Option(string name, float otherwise) => Array.Find(words, word => word.StartsWith(name + "=", StringComparison.Ordinal)) is { } option
            ? float.Parse(option[(name.Length + 1)..], CultureInfo.InvariantCulture)
            : otherwise;
        var variants = words[1].Split('|').Select(text => ReadVariant(text, sounds)).ToArray();
        return new Cue(int.Parse(words[0], CultureInfo.InvariantCulture), variants[0].Sound.Name, words[2], variants,
            words.Contains("loop"), Option("release", 0), Option("gain", 100) / 100, Option("near", 1), Option("far", 0));
    }

    private static CueVariant ReadVariant(string text, Dictionary<string, Score> sounds) => text.Split('?', '<') switch
    {
        [var sound, var variable, var below] => new CueVariant(sounds[sound], variable, float.Parse(below, CultureInfo.InvariantCulture)),
        _ => new CueVariant(sounds[text], null, 0),
    };

    private static Task<Cue[]> Run(Func<Cue[]> load)
    {
        try
        {
            return Task.FromResult(load());
        }
        catch (Exception error)
        {
            return Task.FromException<Cue[]>(error);
        }
    }
}

/// <summary>Where the two files of a sheet come from: the table of cues and the bank of sounds. Any thread may read them.</summary>
public sealed record CueFiles(Func<byte[]> Cues, Func<byte[]> Bank);
