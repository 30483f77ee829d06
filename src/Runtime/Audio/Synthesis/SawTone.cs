/*
 * Sums detuned saws and filters them step by step; the phases carry over between calls, so that
 * each step joins the last without a jump.
 */
namespace Vantrel.Runtime.Audio;

/// <summary>Saws a little out of tune, behind a filter that opens or closes.</summary>
internal sealed class SawTone : Tone
{
    private const float FilterSpeed = 0.25f;

    private readonly float[] mPhases;
    private Filter mFilter;

    public SawTone(ScoreNote note)
        : base(note)
    {
        mPhases = new float[Instrument.Voices];
        // Voices that began together would add up to one sharp peak; 4 of them begin at 0, 0.25,
        // 0.5 and 0.75.
        for (int i = 0; i < mPhases.Length; i++)
            mPhases[i] = (float)i / mPhases.Length;
    }

    protected override void Compute(Span<float> step, float frequency)
    {
        step.Clear();
        for (int voice = 0; voice < mPhases.Length; voice++)
        {
            // Three voices get -1, 0 and 1; a single one stays in tune, without a division by
            // zero.
            float place = mPhases.Length == 1 ? 0 : 2f * voice / (mPhases.Length - 1) - 1;
            float turn = frequency * MathF.Pow(2, place * Instrument.Detune / 12) / Rate;
            float phase = mPhases[voice];
            for (int i = 0; i < step.Length; i++)
            {
                phase += turn;
                if (phase >= 1)
                    phase -= 1;
                step[i] += (2 * phase - 1 - Corner(phase, turn)) / mPhases.Length;
            }
            mPhases[voice] = phase;
        }
        // The cutoff is a multiple of the frequency; after 0.25 seconds, 37% of the way from first
        // to later is left.
        float share = MathF.Exp(-Time / FilterSpeed);
        var (first, later) = Instrument.Cutoff;
        mFilter.Set(frequency * (later + (first - later) * share));
        for (int i = 0; i < step.Length; i++)
            step[i] = mFilter.Low(step[i]);
    }

    // Rounds the jump of the saw, which would sound harsh at high notes.
    private static float Corner(float phase, float turn)
    {
        if (phase < turn)
        {
            float t = phase / turn;
            return t + t - t * t - 1;
        }
        if (phase <= 1 - turn)
            return 0;
        // Just before the jump this rises from 0 to 1, just after it from -1 to 0, so the saw
        // meets at 0.
        float back = (phase - 1) / turn;
        return back * back + back + back + 1;
    }
}
