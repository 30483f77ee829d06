/*
 * Turns the text of sounds into scores, in two stages. ReadLine first gathers the options and bars
 * of the sound that is open. Finish, called at the next sound line and at the end of the text,
 * then plays the gathered parts into a list of notes and clears them, so it must run before a new
 * name is set. Cells become notes through a PartWriter, which remembers what it wrote last so that
 * a hold can prolong it.
 */
using System.Globalization;

namespace Vantrel.Runtime.Audio;

/// <summary>
/// Reads sounds from text. A line "sound NAME" begins one; each line below it is an instrument with its bars between |.
/// A bar is divided evenly among its cells, and bars repeat until the sound ends; % is the bar before it again.
/// </summary>
internal sealed class ScoreReader
{
    private const float PanRange = 100;
    private const float Accent = 1.35f;
    private const float Soft = 0.55f;

    private readonly string mFile;
    private readonly Dictionary<string, Score> mScores = [];
    private readonly List<Part> mParts = [];
    private Options mSound = new([]);
    private string mName = "";
    /// <summary>
    /// The line that Error names: Read counts it up, and Finish sets it to the line of the part it
    /// plays.
    /// </summary>
    private int mLine;

    private ScoreReader(string file) => mFile = file;

    public static Dictionary<string, Score> Read(string file, string text)
    {
        var reader = new ScoreReader(file);
        foreach (string line in text.Split('\n'))
        {
            reader.mLine++;
            // Only a # at the start or after a space begins a comment, so f#5 survives. The added
            // space makes the index that of the # in the line itself.
            int comment = (" " + line).IndexOf(" #", StringComparison.Ordinal);
            reader.ReadLine((comment < 0 ? line : line[..comment]).Trim());
        }
        reader.Finish();
        return reader.mScores;
    }

    private void ReadLine(string line)
    {
        if (line.Length == 0)
            return;
        int bars = line.IndexOf('|');
        var words = (bars < 0 ? line : line[..bars]).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words is ["sound", var name, ..])
        {
            Finish();
            mName = name;
            mSound = new Options(words[2..]);
            return;
        }
        if (mName == "")
            throw Error("A sound begins with: sound NAME");
        // A line that begins with | has no words and adds its bars to the part above.
        if (words.Length > 0)
            mParts.Add(new Part(words[0], new Options(words[1..]), mLine));
        if (bars < 0)
            return;
        var written = mParts[^1].Bars;
        // Empty bars are dropped, so a silent one needs a rest in it. The % may also repeat a bar
        // from the line above.
        foreach (string bar in line[bars..].Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            written.Add(bar == "%" && written.Count > 0 ? written[^1] : Cells(bar));
    }

    /// <summary>
    /// A word made only of these signs is one cell per sign: x..x gives 4 cells, while c4 or x!
    /// stays one.
    /// </summary>
    private static string[] Cells(string bar) =>
        [
            .. bar.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .SelectMany(word => word.All(c => "xXo.-".Contains(c)) ? word.Select(c => c.ToString()) : [word]),
        ];

    private void Finish()
    {
        if (mName == "")
            return;
        // The chords are not played themselves; they are taken out of the parts, and their bars
        // decide how long the sound is. Without them the longest part does.
        var chords = mParts.Find(part => part.Name == "chords");
        if (chords != null)
            mParts.Remove(chords);
        else if (mParts.Count == 0)
            throw Error($"The sound {mName} has no instruments.");
        int count = chords?.Bars.Count ?? mParts.Max(part => part.Bars.Count);
        // At the default tempo a beat is 0.5 seconds, and a bar of 4 beats is 2.
        float beat = 60 / mSound.Number("tempo", 120);
        float bar = mSound.Number("beats", 4) * beat;
        var notes = new List<ScoreNote>();
        foreach (var part in mParts)
        {
            mLine = part.Line;
            foreach (var (first, last) in part.Options.Ranges("bars", count))
                Play(part, chords, first, last, bar, notes);
        }
        // At 50 the middle of a beat stays where it is. Only starts move; lengths stay as written.
        if (mSound.Number("swing", 50) is not 50 and var swing)
            notes = notes.ConvertAll(note => note with { Start = Swing(note.Start / beat, swing / 100) * beat });
        mScores[mName] = new Score(mName, count * bar, mSound.Number("vol", 100) / 100, notes);
        mParts.Clear();
        mName = "";
    }

    /// <summary>Moves what lies between two beats, both counted in beats, towards the second one.</summary>
    private static float Swing(float place, float half)
    {
        float beat = MathF.Floor(place + 0.001f);
        float within = place - beat;
        // Stretches the first half of the beat and squeezes the second: with half at 0.66, 0.25
        // goes to 0.33, 0.5 to 0.66 and 0.75 to 0.83.
        return beat + (within < 0.5f ? within * 2 * half : half + (within - 0.5f) * 2 * (1 - half));
    }

    private void Play(Part part, Part? chords, int first, int last, float barLength, List<ScoreNote> notes)
    {
        if (!Instrument.All.TryGetValue(part.Name, out var instrument))
            throw Error($"There is no instrument '{part.Name}', only {string.Join(", ", Instrument.All.Keys)}.");
        if (part.Bars.Count == 0)
            throw Error($"The {part.Name} has no bars.");
        // One writer serves the whole range, so a hold at the start of a bar prolongs a note from
        // the bar before.
        var writer = new PartWriter(instrument, part.Options, notes);
        for (int bar = first - 1; bar < last; bar++)
        {
            // Counts from the start of the range, not of the sound: with bars=5-8 and 2 written
            // bars, bar 5 plays the first and bar 6 the second.
            var cells = part.Bars[(bar - first + 1) % part.Bars.Count];
            float cell = barLength / cells.Length;
            for (int i = 0; i < cells.Length; i++)
            {
                // The chord is the one at the start of the cell, also for tones after a comma.
                var chord = ChordAt(chords, bar, (float)i / cells.Length);
                // What has commas between it shares a cell.
                var tones = cells[i].Split(',');
                for (int j = 0; j < tones.Length; j++)
                {
                    // In a bar of 2 seconds with 4 cells, c4,e4 in the second cell starts at 0.5
                    // and 0.75.
                    float start = bar * barLength + (i + (float)j / tones.Length) * cell;
                    Play(writer, tones[j], start, cell / tones.Length, chord);
                }
            }
        }
    }

    private void Play(PartWriter writer, string cell, float start, float length, Chord? chord)
    {
        float level =
            cell.EndsWith('!') ? Accent
            : cell.EndsWith('?') ? Soft
            : 1;
        switch (cell.TrimEnd('!', '?'))
        {
            case ".":
                writer.Rest();
                break;
            case "-":
                writer.Hold(length);
                break;
            case "x":
                writer.Hit(start, length, 1);
                break;
            case "X":
                writer.Hit(start, length, Accent);
                break;
            case "o":
                writer.Hit(start, length, Soft);
                break;
            // Where there are no chords, * falls through to Pitch, which reports it as no note.
            case "*" when chord != null:
                writer.Play(chord.Tones(writer.Octave), start, length, level);
                break;
            case var tones:
                writer.Play(tones.Split('+').Select(tone => Pitch(tone, chord, writer.Octave)), start, length, level);
                break;
        }
    }

    private float Pitch(string tone, Chord? chord, int octave)
    {
        // A number is a degree of the current chord; without chords it ends in the error below.
        if (int.TryParse(tone, out int degree) && chord != null)
            return chord.Tone(degree, octave);
        if (tone.Length < 2 || tone[0] is < 'a' or > 'g' || !char.IsAsciiDigit(tone[^1]))
            throw Error($"'{tone}' is no note; write c4, f#5 or bb3, or a number where there are chords.");
        // The octave is a single digit: c4 gives 5 * 12 = 60 plus the pitch class of c.
        return (tone[^1] - '0' + 1) * 12 + Chord.PitchClass(tone[..^1]);
    }

    private Chord? ChordAt(Part? chords, int bar, float place)
    {
        if (chords == null)
            return null;
        var cells = chords.Bars[bar];
        // Chords share their bar evenly, whatever cells the part has: with 2 chords, a place of
        // 0.25 finds the first and 0.5 the second.
        string name = cells[(int)(place * cells.Length)];
        return Chord.Parse(name) ?? throw Error($"'{name}' is no chord.");
    }

    /// <summary>
    /// Returned, not thrown, so that callers can write throw where the compiler must see that the
    /// path ends.
    /// </summary>
    private InvalidDataException Error(string problem) => new($"{mFile}:{mLine}: {problem}");

    private sealed record Part(string Name, Options Options, int Line)
    {
        public List<string[]> Bars { get; } = [];
    }

    /// <summary>Words such as vol=40.</summary>
    private sealed class Options(string[] words)
    {
        public float Number(string name, float otherwise) =>
            Text(name) is { } text ? float.Parse(text, CultureInfo.InvariantCulture) : otherwise;

        /// <summary>Such as 1-16,33-48,57; without any it is everything.</summary>
        public IEnumerable<(int First, int Last)> Ranges(string name, int last) =>
            (Text(name) ?? $"1-{last}")
                .Split(',')
                .Select(range => Array.ConvertAll(range.Split('-'), end => int.Parse(end, CultureInfo.InvariantCulture)))
                .Select(ends => (ends[0], ends[^1]));

        /// <summary>
        /// The = belongs to the search, so that a longer word with the same beginning does not
        /// match. The first match counts.
        /// </summary>
        private string? Text(string name) =>
            Array.Find(words, word => word.StartsWith(name + "=", StringComparison.Ordinal))?[(name.Length + 1)..];
    }

    /// <summary>Adds the notes of one instrument, which later cells may still prolong.</summary>
    private sealed class PartWriter(Instrument instrument, Options options, List<ScoreNote> notes)
    {
        /// <summary>
        /// Here 50 is the neutral volume, and 100 doubles it; the volume of a sound is neutral at
        /// 100.
        /// </summary>
        private readonly float mLevel = options.Number("vol", 50) / 50;
        private readonly float mGate = options.Number("len", 100) / 100;
        /// <summary>
        /// The pattern for each note; Play replaces start, length, pitch and level.
        /// </summary>
        private readonly ScoreNote mPlain = new(
            instrument,
            0,
            0,
            60,
            options.Number("bend", 0),
            1,
            options.Number("pan", 0) / PanRange,
            options.Number("wet", instrument.Wet * 100) / 100
        );
        /// <summary>
        /// The notes struck last, as a range of places in the shared list. It stays right because
        /// notes are only appended while a writer is at work.
        /// </summary>
        private int mFirst;
        private int mSounding;

        public int Octave { get; } = (int)options.Number("oct", instrument.Octave);

        /// <summary>
        /// With nothing sounding, holds that follow a rest prolong nothing.
        /// </summary>
        public void Rest() => mSounding = 0;

        public void Hit(float start, float length, float level) => Play([options.Number("pitch", 60)], start, length, level);

        public void Play(IEnumerable<float> pitches, float start, float length, float level)
        {
            mFirst = notes.Count;
            foreach (float pitch in pitches)
                notes.Add(mPlain with { Start = start, Length = length * mGate, Pitch = pitch });
            // A chord is no louder than a single tone.
            level *= mLevel / MathF.Sqrt(notes.Count - mFirst);
            // The level depends on the number of tones, known only after the pitches have been run
            // through: 4 tones get half the level each.
            for (int i = mFirst; i < notes.Count; i++)
                notes[i] = notes[i] with { Level = level };
            mSounding = notes.Count - mFirst;
        }

        public void Play(IEnumerable<int> pitches, float start, float length, float level) =>
            Play(pitches.Select(pitch => (float)pitch), start, length, level);

        public void Hold(float length)
        {
            // Prolongs each tone of a chord. The gate applies here too: with len=50, a note and
            // one hold of 0.5 seconds each last 0.5 in all.
            for (int i = mFirst; i < mFirst + mSounding; i++)
                notes[i] = notes[i] with { Length = notes[i].Length + length * mGate };
        }
    }
}
