/*
 * Mixes filtered noise with a sine of falling pitch. Filter edge and pitch are set once per step,
 * while filter, seed and phase carry over, so that steps join without a break.
 */
namespace Vantrel.Runtime.Audio;

/// <summary>Drums and wind.</summary>
internal sealed class NoiseTone(ScoreNote note) : Tone(note)
{
    private const float ThumpSpeed = 0.045f;
    private const float MiddleC = 261.63f;

    private Filter mFilter;
    /// <summary>
    /// Depends only on the start, so a note repeats its noise at each playing.
    /// </summary>
    private uint mSeed = (uint)(note.Start * 977) + 12345;
    private float mPhase;

    protected override void Compute(Span<float> step, float frequency)
    {
        // The pitch of a drum is that of a middle c unless the score asks for another.
        float tune = frequency / MiddleC;
        var (first, later) = Instrument.Cutoff;
        // With a slow attack the edge moves evenly over the note, as wind rises from 500 to 4200.
        // Otherwise it drops quickly: a kick's 2400 is near 1009 after 0.045 seconds.
        float share =
            Instrument.Attack > ThumpSpeed
                ? 1 - MathF.Min(1, Time / MathF.Max(Note.Length, 0.05f))
                : MathF.Exp(-Time / ThumpSpeed);
        mFilter.Set((later + (first - later) * share) * tune);
        var (level, from, to) = Instrument.Thump;
        float turn = (to + (from - to) * MathF.Exp(-Time / ThumpSpeed)) * tune / Rate;
        for (int i = 0; i < step.Length; i++)
        {
            float noise = WhiteNoise.Next(ref mSeed);
            float filtered = Instrument.IsHighPass ? mFilter.High(noise) : mFilter.Low(noise);
            mPhase += turn;
            step[i] = filtered * (1 - level * 0.7f) + level * MathF.Sin(mPhase * MathF.Tau);
        }
    }
}
