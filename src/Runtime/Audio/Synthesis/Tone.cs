namespace Vantrel.Runtime.Audio;

/// <summary>One sounding note. It is computed in short steps, between which its pitch and filter stand still.</summary>
internal abstract class Tone
{
    /// <summary>Samples a second.</summary>
    public const int Rate = 44100;

    /// <summary>Samples that are computed in one go.</summary>
    public const int Step = 32;

    private const float VibratoSpeed = 5.2f;
    private const float VibratoDelay = 0.25f;
    private const float Inaudible = 0.0004f;

    private readonly float mReleaseStart;
    private readonly float mReleasePerStep;
    private readonly float mDecayPerStep;
    private float mDecayed = 1;
    private float mReleased = 1;
    private float mLastEnvelope;

    protected Tone(ScoreNote note)
    {
        Note = note;
        Instrument = note.Instrument;
        mReleaseStart = MathF.Max(note.Length, Instrument.Attack);
        mReleasePerStep = Fall(Instrument.Release);
        mDecayPerStep = Fall(Instrument.Decay);
    }

    public ScoreNote Note { get; }
    public bool IsOver { get; private set; }
    protected Instrument Instrument { get; }

    /// <summary>Seconds since the note began.</summary>
    protected float Time { get; private set; }

    protected static float StepSeconds => (float)Step / Rate;

    /// <summary>A string or a bell fades by itself.</summary>
    protected virtual bool FadesByItself => false;

    public static Tone Of(ScoreNote note) =>
        note.Instrument.Generator switch
        {
            Generator.Partials => new PartialsTone(note),
            Generator.Saws => new SawTone(note),
            Generator.String => new StringTone(note),
            _ => new NoiseTone(note),
        };

    /// <summary>Computes the next step of the note, with its envelope.</summary>
    public void Fill(Span<float> step)
    {
        Compute(step, Frequency());
        float envelope = NextEnvelope() * Instrument.Level * Note.Level;
        float change = (envelope - mLastEnvelope) / step.Length;
        for (int i = 0; i < step.Length; i++)
        {
            mLastEnvelope += change;
            step[i] *= mLastEnvelope;
        }
        Time += StepSeconds;
        IsOver = Time > Instrument.Attack && mReleased * (FadesByItself || Instrument.Sustain > 0 ? 1 : mDecayed) < Inaudible;
    }

    protected abstract void Compute(Span<float> step, float frequency);

    /// <summary>The factor by which a level falls in each step when it is to be nearly silent after the given seconds.</summary>
    protected static float Fall(float seconds) => seconds <= 0 ? 0 : MathF.Exp(-5 * StepSeconds / seconds);

    /// <summary>In hertz; the pitch is in half tones.</summary>
    protected static float FrequencyOf(float pitch) => 440 * MathF.Pow(2, (pitch - 69) / 12);

    private float Frequency()
    {
        float pitch = Note.Pitch + Note.Bend * MathF.Min(1, Time / MathF.Max(Note.Length, 0.01f));
        if (Instrument.Vibrato > 0)
            pitch += Instrument.Vibrato * MathF.Min(1, Time / VibratoDelay) * MathF.Sin(Time * VibratoSpeed * MathF.Tau);
        return FrequencyOf(pitch);
    }

    private float NextEnvelope()
    {
        if (Time >= mReleaseStart)
            mReleased *= mReleasePerStep;
        if (Time < Instrument.Attack)
            return (Time + StepSeconds) / (Instrument.Attack + StepSeconds);
        if (FadesByItself)
            return mReleased;
        mDecayed *= mDecayPerStep;
        return (Instrument.Sustain + (1 - Instrument.Sustain) * mDecayed) * mReleased;
    }
}
