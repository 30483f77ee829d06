namespace Vantrel.Runtime.Audio;

/// <summary>Adds up everything that sounds. The game's thread starts and stops voices, another one takes the samples.</summary>
public sealed class Mixer
{
    private const int MostVoices = 32;
    private const float Loud = 0.7f;

    private readonly Lock mLock = new();
    private readonly List<Voice> mVoices = [];
    private readonly Room mRoom = new();
    private readonly float[] mLeft = new float[Tone.Step];
    private readonly float[] mRight = new float[Tone.Step];
    private readonly float[] mWet = new float[Tone.Step];
    private int mTaken = Tone.Step;

    public const int Rate = Tone.Rate;

    /// <summary>Holds every sound in its place.</summary>
    public bool IsPaused { get; set; }

    /// <summary>
    /// Starts a voice. Where too many sound already, the least important one goes: false if that is the new one.
    /// </summary>
    internal bool Add(Voice voice)
    {
        lock (mLock)
        {
            if (mVoices.Count >= MostVoices)
            {
                var least = mVoices.OrderBy(other => other.Priority).First();
                if (least.Priority > voice.Priority)
                    return false;
                least.End();
                mVoices.Remove(least);
            }
            mVoices.Add(voice);
            return true;
        }
    }

    /// <summary>Computes the next samples, left and right in turn.</summary>
    public void Read(Span<float> samples)
    {
        lock (mLock)
        {
            for (int i = 0; i < samples.Length; i += 2)
            {
                if (mTaken == Tone.Step)
                    Compute();
                samples[i] = Limit(mLeft[mTaken]);
                samples[i + 1] = Limit(mRight[mTaken++]);
            }
        }
    }

    /// <summary>Lets time pass without computing what nobody hears.</summary>
    internal void Skip(float seconds)
    {
        if (IsPaused)
            return;
        lock (mLock)
        {
            for (int i = mVoices.Count - 1; i >= 0; i--)
                if (mVoices[i].Skip(seconds))
                    mVoices.RemoveAt(i);
        }
    }

    private void Compute()
    {
        mTaken = 0;
        Array.Clear(mLeft);
        Array.Clear(mRight);
        Array.Clear(mWet);
        if (IsPaused)
            return;
        for (int i = mVoices.Count - 1; i >= 0; i--)
            if (mVoices[i].Add(mLeft, mRight, mWet))
                mVoices.RemoveAt(i);
        mRoom.Add(mWet, mLeft, mRight);
    }

    // Loud passages are rounded off instead of cut.
    private static float Limit(float sample)
    {
        float size = MathF.Abs(sample);
        if (size <= Loud)
            return sample;
        float over = (size - Loud) / (1 - Loud);
        return MathF.CopySign(Loud + (1 - Loud) * over / (1 + over), sample);
    }
}
