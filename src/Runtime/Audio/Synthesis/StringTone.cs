/*
 * Fills a loop with noise once, then plays it round and round, smoothing and weakening it on the
 * way; the length of the loop makes the pitch.
 */
namespace Vantrel.Runtime.Audio;

/// <summary>A short burst of noise that runs in circles and loses its brightness.</summary>
internal sealed class StringTone : Tone
{
    private readonly float[] mLoop;
    private readonly float mKeep;
    private readonly float mSlip;
    private int mPlace;
    private float mLast;

    public StringTone(ScoreNote note)
        : base(note)
    {
        float frequency = FrequencyOf(note.Pitch);
        // The averaging in Compute delays by half a sample. At 440 hertz the period is 99.73, so
        // the loop has 100 samples and mSlip is 0.27.
        float period = Rate / frequency - 0.5f;
        mLoop = new float[Math.Max(2, (int)period + 1)];
        mSlip = mLoop.Length - period;
        // Applied once a round, this leaves a thousandth after 1.8 times the decay.
        mKeep = MathF.Pow(0.001f, 1 / (Instrument.Decay * 1.8f * frequency));
        uint seed = (uint)(note.Pitch * 7919 + 1);
        float soft = 0;
        for (int i = 0; i < mLoop.Length; i++)
        {
            soft += (WhiteNoise.Next(ref seed) - soft) * 0.55f;
            mLoop[i] = soft;
        }
        // Averaging would not remove a constant offset, so it is taken out here.
        float middle = mLoop.Average();
        for (int i = 0; i < mLoop.Length; i++)
            mLoop[i] -= middle;
    }

    protected override bool FadesByItself => true;

    protected override void Compute(Span<float> step, float frequency)
    {
        for (int i = 0; i < step.Length; i++)
        {
            int next = mPlace + 1 == mLoop.Length ? 0 : mPlace + 1;
            float sample = mLoop[mPlace] + (mLoop[next] - mLoop[mPlace]) * mSlip;
            step[i] = sample;
            // The mean of two neighbours dulls high partials first.
            mLoop[mPlace] = (sample + mLast) * 0.5f * mKeep;
            mLast = sample;
            mPlace = next;
        }
    }
}
