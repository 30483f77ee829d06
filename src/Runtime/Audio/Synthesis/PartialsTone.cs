/*
 * Adds up sines by turning a sine and cosine pair a fixed angle per sample, which needs only one
 * SinCos per partial and step. Angles and levels are kept in mSines between steps, in the order of
 * the instrument's partials.
 */
namespace Vantrel.Runtime.Audio;

/// <summary>Sines, each turning like the hand of a clock.</summary>
internal sealed class PartialsTone(ScoreNote note) : Tone(note)
{
    /// <summary>
    /// Each hand starts at angle 0, where the sine is 0, so the tone begins without a click.
    /// </summary>
    private readonly (float Sin, float Cos, float Level)[] mSines =
    [
        .. note.Instrument.Partials.Select(partial => (0f, 1f, partial.Level)),
    ];

    protected override bool FadesByItself => Instrument.Sustain == 0;

    protected override void Compute(Span<float> step, float frequency)
    {
        step.Clear();
        for (int p = 0; p < mSines.Length; p++)
        {
            var (ratio, _, fade) = Instrument.Partials[p];
            // Above half the sample rate a sine would fold back as a false lower tone, so high
            // partials are left out.
            if (frequency * ratio > Rate * 0.45f)
                continue;
            var (turnSin, turnCos) = MathF.SinCos(frequency * ratio / Rate * MathF.Tau);
            var (sin, cos, level) = mSines[p];
            // The level at the end of this step, approached in a straight line to avoid jumps. A
            // fade of 0 keeps it.
            float next = fade > 0 ? level * Fall(fade * 1.6f) : level;
            float change = (next - level) / step.Length;
            for (int i = 0; i < step.Length; i++)
            {
                (sin, cos) = (sin * turnCos + cos * turnSin, cos * turnCos - sin * turnSin);
                level += change;
                step[i] += sin * level;
            }
            // Rounding would slowly change the length of the hand.
            float length = 1 / MathF.Sqrt(sin * sin + cos * cos);
            mSines[p] = (sin * length, cos * length, next);
        }
    }
}
