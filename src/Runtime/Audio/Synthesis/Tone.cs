namespace Vantrel.Runtime.Audio;

/// <summary>One sounding note. It is computed in short steps, between which its pitch and filter stand still.</summary>
internal abstract class Tone
{
    public const int Rate = 44100;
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

    public static Tone Of(ScoreNote note) => note.Instrument.Generator switch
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
        for (int i = 0; i < step.Length; i++) step[i] *= mLastEnvelope += change;
        Time += StepSeconds;
        IsOver = Time > Instrument.Attack && mReleased * (FadesByItself || Instrument.Sustain > 0 ? 1 : mDecayed) < Inaudible;
    }

    protected abstract void Compute(Span<float> step, float frequency);

    /// <summary>The factor by which a level falls in each step when it is to be nearly silent after the given seconds.</summary>
    protected static float Fall(float seconds) => seconds <= 0 ? 0 : MathF.Exp(-5 * StepSeconds / seconds);

    private float Frequency()
    {
        float pitch = Note.Pitch + Note.Bend * MathF.Min(1, Time / MathF.Max(Note.Length, 0.01f));
        if (Instrument.Vibrato > 0)
            pitch += Instrument.Vibrato * MathF.Min(1, Time / VibratoDelay) * MathF.Sin(Time * VibratoSpeed * MathF.Tau);
        return 440 * MathF.Pow(2, (pitch - 69) / 12);
    }

    private float NextEnvelope()
    {
        if (Time >= mReleaseStart) mReleased *= mReleasePerStep;
        if (Time < Instrument.Attack) return (Time + StepSeconds) / (Instrument.Attack + StepSeconds);
        if (FadesByItself) return mReleased;
        mDecayed *= mDecayPerStep;
        return (Instrument.Sustain + (1 - Instrument.Sustain) * mDecayed) * mReleased;
    }
}

/// <summary>Sines, each turning like the hand of a clock.</summary>
internal sealed class PartialsTone(ScoreNote note) : Tone(note)
{
    private readonly (float Sin, float Cos, float Level)[] mSines =
        [.. note.Instrument.Partials.Select(partial => (0f, 1f, partial.Level))];

    protected override bool FadesByItself => Instrument.Sustain == 0;

    protected override void Compute(Span<float> step, float frequency)
    {
        step.Clear();
        for (int p = 0; p < mSines.Length; p++)
        {
            var (ratio, _, fade) = Instrument.Partials[p];
            if (frequency * ratio > Rate * 0.45f) continue;
            var (turnSin, turnCos) = MathF.SinCos(frequency * ratio / Rate * MathF.Tau);
            var (sin, cos, level) = mSines[p];
            float next = fade > 0 ? level * Fall(fade * 1.6f) : level, change = (next - level) / step.Length;
            for (int i = 0; i < step.Length; i++)
            {
                (sin, cos) = (sin * turnCos + cos * turnSin, cos * turnCos - sin * turnSin);
                step[i] += sin * (level += change);
            }
            // Rounding would slowly change the length of the hand.
            float length = 1 / MathF.Sqrt(sin * sin + cos * cos);
            mSines[p] = (sin * length, cos * length, next);
        }
    }
}

/// <summary>Saws a little out of tune, behind a filter that opens or closes.</summary>
internal sealed class SawTone : Tone
{
    private const float FilterSpeed = 0.25f;

    private readonly float[] mPhases;
    private Filter mFilter;

    public SawTone(ScoreNote note) : base(note)
    {
        mPhases = new float[Instrument.Voices];
        for (int i = 0; i < mPhases.Length; i++) mPhases[i] = (float)i / mPhases.Length;
    }

    protected override void Compute(Span<float> step, float frequency)
    {
        step.Clear();
        for (int voice = 0; voice < mPhases.Length; voice++)
        {
            float place = mPhases.Length == 1 ? 0 : 2f * voice / (mPhases.Length - 1) - 1;
            float turn = frequency * MathF.Pow(2, place * Instrument.Detune / 12) / Rate, phase = mPhases[voice];
            for (int i = 0; i < step.Length; i++)
            {
                phase += turn;
                if (phase >= 1) phase -= 1;
                step[i] += (2 * phase - 1 - Corner(phase, turn)) / mPhases.Length;
            }
            mPhases[voice] = phase;
        }
        float share = MathF.Exp(-Time / FilterSpeed);
        var (first, later) = Instrument.Cutoff;
        mFilter.Set(frequency * (later + (first - later) * share));
        for (int i = 0; i < step.Length; i++) step[i] = mFilter.Low(step[i]);
    }

    // Rounds the jump of the saw, which would sound harsh at high notes.
    private static float Corner(float phase, float turn)
    {
        if (phase < turn)
        {
            float t = phase / turn;
            return t + t - t * t - 1;
        }
        if (phase <= 1 - turn) return 0;
        float back = (phase - 1) / turn;
        return back * back + back + back + 1;
    }
}

/// <summary>A short burst of noise that runs in circles and loses its brightness.</summary>
internal sealed class StringTone : Tone
{
    private readonly float[] mLoop;
    private readonly float mKeep;
    private readonly float mSlip;
    private int mPlace;
    private float mLast;

    public StringTone(ScoreNote note) : base(note)
    {
        float frequency = 440 * MathF.Pow(2, (note.Pitch - 69) / 12);
        float period = Rate / frequency - 0.5f;
        mLoop = new float[Math.Max(2, (int)period + 1)];
        mSlip = mLoop.Length - period;
        mKeep = MathF.Pow(0.001f, 1 / (Instrument.Decay * 1.8f * frequency));
        uint seed = (uint)(note.Pitch * 7919 + 1);
        float soft = 0;
        for (int i = 0; i < mLoop.Length; i++) mLoop[i] = soft += (Noise.Next(ref seed) - soft) * 0.55f;
        float middle = mLoop.Average();
        for (int i = 0; i < mLoop.Length; i++) mLoop[i] -= middle;
    }

    protected override bool FadesByItself => true;

    protected override void Compute(Span<float> step, float frequency)
    {
        for (int i = 0; i < step.Length; i++)
        {
            int next = mPlace + 1 == mLoop.Length ? 0 : mPlace + 1;
            float sample = mLoop[mPlace] + (mLoop[next] - mLoop[mPlace]) * mSlip;
            step[i] = sample;
            mLoop[mPlace] = (sample + mLast) * 0.5f * mKeep;
            mLast = sample;
            mPlace = next;
        }
    }
}

/// <summary>Drums and wind.</summary>
internal sealed class NoiseTone(ScoreNote note) : Tone(note)
{
    private const float ThumpSpeed = 0.045f;

    private Filter mFilter;
    private uint mSeed = (uint)(note.Start * 977) + 12345;
    private float mPhase;

    protected override void Compute(Span<float> step, float frequency)
    {
        // The pitch of a drum is that of a middle c unless the score asks for another.
        float tune = frequency / 261.63f;
        var (first, later) = Instrument.Cutoff;
        float share = Instrument.Attack > ThumpSpeed ? 1 - MathF.Min(1, Time / MathF.Max(Note.Length, 0.05f)) : MathF.Exp(-Time / ThumpSpeed);
        mFilter.Set((later + (first - later) * share) * tune);
        var (level, from, to) = Instrument.Thump;
        float turn = (to + (from - to) * MathF.Exp(-Time / ThumpSpeed)) * tune / Rate;
        for (int i = 0; i < step.Length; i++)
        {
            float noise = Noise.Next(ref mSeed);
            float filtered = Instrument.IsHighPass ? mFilter.High(noise) : mFilter.Low(noise);
            mPhase += turn;
            step[i] = filtered * (1 - level * 0.7f) + level * MathF.Sin(mPhase * MathF.Tau);
        }
    }
}

/// <summary>Lets pass what lies below or above an edge.</summary>
internal struct Filter
{
    private const float Damping = 1.25f;
    private float mLow, mBand, mEdge;

    public void Set(float frequency) => mEdge = 2 * MathF.Sin(MathF.PI * MathF.Min(frequency, Tone.Rate / 6.5f) / Tone.Rate);

    public float Low(float sample)
    {
        High(sample);
        return mLow;
    }

    public float High(float sample)
    {
        mLow += mEdge * mBand;
        float high = sample - mLow - Damping * mBand;
        mBand += mEdge * high;
        return high;
    }
}

internal static class Noise
{
    public static float Next(ref uint seed)
    {
        seed = seed * 1664525 + 1013904223;
        return (seed >> 9) / 4194304f - 1;
    }
}
