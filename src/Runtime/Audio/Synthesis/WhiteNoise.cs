namespace Vantrel.Runtime.Audio;

/// <summary>Samples by chance, the same for the same seed.</summary>
internal static class WhiteNoise
{
    public static float Next(ref uint seed)
    {
        seed = seed * 1664525 + 1013904223;
        return (seed >> 9) / 4194304f - 1;
    }
}
