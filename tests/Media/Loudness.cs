using Vantrel.Runtime.Audio;

namespace Vantrel.Tests.Media;

/// <summary>How loud a sound seems to a person, as broadcasters measure it: low tones count less and high ones more.</summary>
internal static class Loudness
{
    private const int Window = Mixer.Rate * 2 / 5;
    private const int Hop = Window / 4;

    // The two filters of ITU-R BS.1770 for 44.1 kHz: how the head lifts high tones, and how the ear loses low ones.
    private static readonly double[] sHead =
    [
        1.5308412300503478,
        -2.6509799951547297,
        1.1690790799215869,
        -1.6636551132560204,
        0.7125954280732254,
    ];
    private static readonly double[] sEar = [1, -2, 1, -1.9891696736297957, 0.9891990357870394];

    /// <summary>The loudest 0.4 seconds of samples that are left and right in turn, in LUFS.</summary>
    public static double Of(ReadOnlySpan<float> samples)
    {
        var power = new double[samples.Length / 2];
        for (int side = 0; side < 2; side++)
        {
            var head = new Filter(sHead);
            var ear = new Filter(sEar);
            for (int i = 0; i < power.Length; i++)
            {
                double heard = ear.Pass(head.Pass(samples[2 * i + side]));
                power[i] += heard * heard;
            }
        }
        double loudest = 0;
        for (int start = 0; start == 0 || start + Window <= power.Length; start += Hop)
            loudest = Math.Max(loudest, power.Skip(start).Take(Window).Sum() / Window);
        return 10 * Math.Log10(loudest + 1e-12) - 0.691;
    }

    private sealed class Filter(double[] weights)
    {
        private double mIn1;
        private double mIn2;
        private double mOut1;
        private double mOut2;

        public double Pass(double sample)
        {
            double result = weights[0] * sample + weights[1] * mIn1 + weights[2] * mIn2 - weights[3] * mOut1 - weights[4] * mOut2;
            mIn2 = mIn1;
            mIn1 = sample;
            mOut2 = mOut1;
            mOut1 = result;
            return result;
        }
    }
}
