namespace Vantrel.Runtime.Audio;

/// <summary>A sound as written: which notes are played when, on what.</summary>
public sealed class Score
{
    /// <summary>How long the last notes may ring on.</summary>
    private const float Tail = 1.5f;

    internal Score(string name, float length, float gain, List<ScoreNote> notes)
    {
        Name = name;
        Length = length;
        Gain = gain;
        notes.Sort((a, b) => a.Start.CompareTo(b.Start));
        Notes = notes;
    }

    public string Name { get; }

    /// <summary>Seconds until the beginning of the next round when the sound is played in a loop.</summary>
    public float Length { get; }

    /// <summary>Seconds until nothing is heard any more.</summary>
    public float WholeLength => Length + Tail;

    internal float Gain { get; }
    internal IReadOnlyList<ScoreNote> Notes { get; }

    internal Score In(Manner manner) =>
        manner == Manner.Plain
            ? this
            : new Score(
                Name,
                Length / manner.Pace,
                Gain,
                [
                    .. Notes.Select(note =>
                        note with
                        {
                            Start = note.Start / manner.Pace,
                            Length = note.Length / manner.Pace,
                            Pitch = note.Pitch + manner.Pitch,
                        }
                    ),
                ]
            );
}

/// <summary>One note. Start and length are in seconds.</summary>
/// <param name="Pitch">In half tones; 69 is the a of 440 hertz.</param>
/// <param name="Bend">By how many half tones the pitch moves until the end.</param>
internal sealed record ScoreNote(
    Instrument Instrument,
    float Start,
    float Length,
    float Pitch,
    float Bend,
    float Level,
    float Pan,
    float Wet
);
