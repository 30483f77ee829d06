/*
 * Keeps a clock and a place in the sorted notes, turns notes that are due into tones, and mixes
 * one step of each tone per call of Add, dropping those that are over.
 */
namespace Vantrel.Runtime.Audio;

/// <summary>Plays a score, computing its sound as it goes.</summary>
internal sealed class ScorePlayer(Score score, bool loops)
{
    private readonly List<Tone> mTones = [];
    private readonly float[] mStep = new float[Tone.Step];
    private int mNext;
    private double mTime;

    /// <summary>Whether everything has been played and has died away.</summary>
    public bool IsOver => !loops && mNext == score.Notes.Count && mTones.Count == 0;

    /// <summary>Adds the next step to both sides and to what the room answers.</summary>
    public void Add(Span<float> left, Span<float> right, Span<float> wet, float leftGain, float rightGain)
    {
        StartNotes();
        // Backwards, so that removing a tone does not shift those still to come.
        for (int i = mTones.Count - 1; i >= 0; i--)
        {
            var tone = mTones[i];
            tone.Fill(mStep);
            float pan = tone.Note.Pan;
            float gain = score.Gain;
            // The middle is full on both sides; a pan of 0.5 leaves the right at 1 and halves the
            // left.
            float toLeft = leftGain * gain * MathF.Min(1, 1 - pan);
            float toRight = rightGain * gain * MathF.Min(1, 1 + pan);
            float toRoom = (leftGain + rightGain) / 2 * gain * tone.Note.Wet;
            for (int j = 0; j < mStep.Length; j++)
            {
                left[j] += mStep[j] * toLeft;
                right[j] += mStep[j] * toRight;
                wet[j] += mStep[j] * toRoom;
            }
            if (tone.IsOver)
                mTones.RemoveAt(i);
        }
        mTime += (double)Tone.Step / Tone.Rate;
    }

    private void StartNotes()
    {
        while (true)
        {
            for (; mNext < score.Notes.Count && score.Notes[mNext].Start <= mTime; mNext++)
                mTones.Add(Tone.Of(score.Notes[mNext]));
            // A loop without length would never get out of here.
            if (!loops || mTime < score.Length || score.Length <= 0)
                return;
            // Keeps what the clock ran over, so that rounds do not drift; tones of the last round
            // ring on.
            mTime -= score.Length;
            mNext = 0;
        }
    }
}
