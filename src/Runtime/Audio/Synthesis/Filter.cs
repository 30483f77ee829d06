/*
 * Splits a signal with two running sums that carry over between samples, so each sound needs its
 * own filter, Set before the first sample, and one call of Low or High per sample.
 */
namespace Vantrel.Runtime.Audio;

/// <summary>Lets pass what lies below or above an edge.</summary>
internal struct Filter
{
    private const float Damping = 1.25f;
    private float mLow;
    private float mBand;
    private float mEdge;

    /// <summary>
    /// The cap holds the edge factor near 0.93, where the feedback stays stable.
    /// </summary>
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
