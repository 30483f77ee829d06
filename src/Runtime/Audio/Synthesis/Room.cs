namespace Vantrel.Runtime.Audio;

/// <summary>The echo of a hall, shared by everything that sounds.</summary>
internal sealed class Room
{
    private const float Echo = 0.82f;
    private const float Damping = 0.32f;
    private const float Level = 0.22f;

    // The right side echoes a little later, which makes the hall wide.
    private const int Spread = 23;

    // The lengths of the echoes in samples. They differ, or the hall would ring like a pipe.
    private static readonly int[] sCombs = [1557, 1617, 1491, 1422, 1277, 1356];
    private static readonly int[] sPasses = [556, 441, 225];

    private readonly Line[] mLeft = Lines(0);
    private readonly Line[] mRight = Lines(Spread);

    /// <summary>Adds the echo of a signal to both sides.</summary>
    public void Add(ReadOnlySpan<float> signal, Span<float> left, Span<float> right)
    {
        for (int i = 0; i < signal.Length; i++)
        {
            left[i] += Level * Answer(mLeft, signal[i]);
            right[i] += Level * Answer(mRight, signal[i]);
        }
    }

    private static float Answer(Line[] lines, float sample)
    {
        float sum = 0;
        for (int i = 0; i < sCombs.Length; i++)
            sum += lines[i].Comb(sample);
        for (int i = sCombs.Length; i < lines.Length; i++)
            sum = lines[i].Pass(sum);
        return sum;
    }

    private static Line[] Lines(int more) => [.. sCombs.Concat(sPasses).Select(length => new Line(length + more))];

    private sealed class Line(int length)
    {
        private readonly float[] mSamples = new float[length];
        private int mPlace;
        private float mSoft;

        public float Comb(float sample)
        {
            float old = mSamples[mPlace];
            mSoft = old + (mSoft - old) * Damping;
            Put(sample + mSoft * Echo);
            return old;
        }

        public float Pass(float sample)
        {
            float old = mSamples[mPlace];
            Put(sample + old * 0.5f);
            return old - sample;
        }

        private void Put(float sample)
        {
            // Numbers next to nothing would cost the processor dearly.
            mSamples[mPlace] = MathF.Abs(sample) < 1e-15f ? 0 : sample;
            if (++mPlace == mSamples.Length)
                mPlace = 0;
        }
    }
}
