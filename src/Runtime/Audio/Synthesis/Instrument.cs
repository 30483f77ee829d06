namespace Vantrel.Runtime.Audio;

/// <summary>How an instrument makes its tone.</summary>
internal enum Generator
{
    /// <summary>Sines that fade each at their own pace: bells, flutes, electric pianos.</summary>
    Partials,

    /// <summary>Bright waves, a little out of tune with each other, behind a filter: strings, brass, basses.</summary>
    Saws,

    /// <summary>A string that is plucked.</summary>
    String,

    /// <summary>Noise behind a filter, with a falling tone below it: drums and wind.</summary>
    Noise,
}

/// <summary>The sound of one instrument. Times are in seconds.</summary>
internal sealed record Instrument(Generator Generator)
{
    public float Attack { get; init; } = 0.004f;

    /// <summary>How long the tone needs to sink to its lasting level.</summary>
    public float Decay { get; init; } = 0.2f;
    public float Sustain { get; init; } = 1;
    public float Release { get; init; } = 0.1f;
    public float Level { get; init; } = 1;

    /// <summary>The octave of chord tones that name none.</summary>
    public int Octave { get; init; } = 4;

    /// <summary>How much of the room answers.</summary>
    public float Wet { get; init; } = 0.25f;

    /// <summary>How far the pitch sways, in half tones.</summary>
    public float Vibrato { get; init; }

    /// <summary>
    /// Each sine: its frequency as a multiple of the note's, its level, and the seconds in which it fades (0: never).
    /// </summary>
    public (float Ratio, float Level, float Fade)[] Partials { get; init; } = [];

    /// <summary>How many saws, and by how many half tones they differ.</summary>
    public int Voices { get; init; } = 1;
    public float Detune { get; init; }

    /// <summary>The filter's edge in multiples of the note's frequency, or in hertz for noise: at the attack and later.</summary>
    public (float First, float Later) Cutoff { get; init; } = (8, 8);

    /// <summary>How much of a falling sine is in a drum, and from which to which frequency it falls.</summary>
    public (float Level, float From, float To) Thump { get; init; }
    public bool IsHighPass { get; init; }

    // csharpier-ignore
    public static readonly IReadOnlyDictionary<string, Instrument> All = new Dictionary<string, Instrument>
    {
        ["bell"] = new(Generator.Partials)
        {
            Decay = 2.5f, Sustain = 0, Release = 1.2f, Level = 0.2f, Octave = 5, Wet = 0.45f,
            Partials = [(1, 1, 2.4f), (2.0f, 0.35f, 1.4f), (3.01f, 0.18f, 0.7f), (5.43f, 0.1f, 0.25f)],
        },
        ["celesta"] = new(Generator.Partials)
        {
            Decay = 1.6f, Sustain = 0, Release = 0.5f, Level = 0.25f, Octave = 5, Wet = 0.35f,
            Partials = [(1, 1, 1.2f), (4, 0.22f, 0.25f), (2, 0.12f, 0.8f), (9.2f, 0.05f, 0.06f)],
        },
        ["marimba"] = new(Generator.Partials)
        {
            Decay = 0.6f, Sustain = 0, Release = 0.15f, Level = 0.32f, Wet = 0.2f,
            Partials = [(1, 1, 0.45f), (3.93f, 0.25f, 0.09f), (9.2f, 0.08f, 0.03f)],
        },
        ["piano"] = new(Generator.Partials)
        {
            Decay = 2.8f, Sustain = 0, Release = 0.25f, Level = 0.2f, Wet = 0.3f,
            Partials = [(1, 1, 1.9f), (2.001f, 0.5f, 1.3f), (3.004f, 0.28f, 0.9f), (4.009f, 0.16f, 0.6f), (5.018f, 0.09f, 0.4f),
                (6.03f, 0.06f, 0.25f), (7.05f, 0.04f, 0.15f)],
        },
        ["flute"] = new(Generator.Partials)
        {
            Attack = 0.07f, Decay = 0.4f, Sustain = 0.85f, Release = 0.16f, Level = 0.16f, Octave = 5, Wet = 0.4f,
            Vibrato = 0.14f,
            Partials = [(1, 1, 0), (2, 0.22f, 0), (3, 0.1f, 0), (4, 0.03f, 0)],
        },
        ["voice"] = new(Generator.Partials)
        {
            Attack = 0.09f, Decay = 0.5f, Sustain = 0.8f, Release = 0.25f, Level = 0.14f, Wet = 0.45f, Vibrato = 0.18f,
            Partials = [(1, 0.8f, 0), (2, 1, 0), (3, 0.55f, 0), (4, 0.2f, 0), (5, 0.12f, 0), (6, 0.14f, 0), (7, 0.07f, 0)],
        },
        ["coo"] = new(Generator.Partials)
        {
            Attack = 0.06f, Decay = 0.5f, Sustain = 0.8f, Release = 0.22f, Level = 0.2f, Wet = 0.4f, Vibrato = 0.15f,
            Partials = [(1, 1, 0), (2, 0.42f, 0), (3, 0.1f, 0), (4, 0.05f, 0), (5, 0.03f, 0)],
        },
        ["peep"] = new(Generator.Partials)
        {
            Attack = 0.03f, Decay = 0.4f, Sustain = 0.75f, Release = 0.14f, Level = 0.19f, Wet = 0.35f, Vibrato = 0.2f,
            Partials = [(1, 1, 0), (2, 0.4f, 0), (3, 0.16f, 0), (4, 0.34f, 0), (5, 0.3f, 0), (6, 0.1f, 0)],
        },
        ["organ"] = new(Generator.Partials)
        {
            Attack = 0.02f, Sustain = 1, Release = 0.08f, Level = 0.105f, Wet = 0.35f,
            Partials = [(0.5f, 0.4f, 0), (1, 1, 0), (2, 0.6f, 0), (3, 0.3f, 0), (4, 0.3f, 0), (8, 0.1f, 0)],
        },
        ["strings"] = new(Generator.Saws)
        {
            Attack = 0.28f, Decay = 0.6f, Sustain = 0.85f, Release = 0.6f, Level = 0.33f, Wet = 0.45f, Vibrato = 0.06f,
            Voices = 3, Detune = 0.13f, Cutoff = (3, 5),
        },
        ["violin"] = new(Generator.Saws)
        {
            Attack = 0.08f, Decay = 0.4f, Sustain = 0.9f, Release = 0.2f, Level = 0.26f, Octave = 5, Wet = 0.4f, Vibrato = 0.16f,
            Voices = 2, Detune = 0.07f, Cutoff = (4, 6),
        },
        ["brass"] = new(Generator.Saws)
        {
            Attack = 0.035f, Decay = 0.3f, Sustain = 0.75f, Release = 0.12f, Level = 0.31f, Wet = 0.3f, Vibrato = 0.05f,
            Voices = 2, Detune = 0.08f, Cutoff = (9, 4),
        },
        ["lead"] = new(Generator.Saws)
        {
            Attack = 0.01f, Decay = 0.25f, Sustain = 0.8f, Release = 0.1f, Level = 0.36f, Octave = 5, Wet = 0.3f, Vibrato = 0.12f,
            Voices = 2, Detune = 0.1f, Cutoff = (10, 6),
        },
        ["bass"] = new(Generator.Saws)
        {
            Attack = 0.006f, Decay = 0.35f, Sustain = 0.55f, Release = 0.09f, Level = 0.4f, Octave = 2, Wet = 0.04f,
            Cutoff = (9, 3.2f),
        },
        ["harp"] = new(Generator.String) { Decay = 2.2f, Release = 0.7f, Level = 0.9f, Wet = 0.4f },
        ["guitar"] = new(Generator.String) { Decay = 1.1f, Release = 0.15f, Level = 0.75f, Octave = 3, Wet = 0.2f },
        ["kick"] = new(Generator.Noise)
        {
            Decay = 0.22f, Sustain = 0, Level = 0.66f, Wet = 0.03f, Cutoff = (2400, 200), Thump = (1, 150, 46),
        },
        ["tom"] = new(Generator.Noise)
        {
            Decay = 0.32f, Sustain = 0, Level = 0.43f, Wet = 0.2f, Cutoff = (1800, 300), Thump = (1, 220, 95),
        },
        ["snare"] = new(Generator.Noise)
        {
            Decay = 0.17f, Sustain = 0, Level = 0.64f, Wet = 0.16f, Cutoff = (7500, 3500), Thump = (0.5f, 250, 170),
        },
        ["clap"] = new(Generator.Noise)
        {
            Decay = 0.14f, Sustain = 0, Level = 0.7f, Wet = 0.3f, Cutoff = (3600, 2200),
        },
        ["hat"] = new(Generator.Noise)
        {
            Decay = 0.045f, Sustain = 0, Level = 0.12f, Wet = 0.04f, Cutoff = (7800, 7800), IsHighPass = true,
        },
        ["shaker"] = new(Generator.Noise)
        {
            Attack = 0.02f, Decay = 0.08f, Sustain = 0, Level = 0.07f, Wet = 0.08f, Cutoff = (5200, 5200), IsHighPass = true,
        },
        ["cymbal"] = new(Generator.Noise)
        {
            Decay = 1.5f, Sustain = 0, Level = 0.057f, Wet = 0.3f, Cutoff = (5200, 6800), IsHighPass = true,
        },
        ["wind"] = new(Generator.Noise)
        {
            Attack = 0.12f, Decay = 0.5f, Sustain = 0.3f, Release = 0.3f, Level = 0.54f, Wet = 0.3f, Cutoff = (500, 4200),
        },
    };
}
