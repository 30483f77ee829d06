namespace Vantrel.Engine;

/// <summary>Draws the battle's random numbers. Both sides of a battle rely on the exact arithmetic.</summary>
public static class SimpleRandom
{
    private const double StateToFraction = 1.0 / (1u << 31);

    /// <summary>The state that follows a state.</summary>
    public static uint GetValue(uint seed) => (seed * 1103515245 + 12345) & int.MaxValue;

    /// <summary>Draws a number between both bounds.</summary>
    public static RandomValue Range(float from, float to, RandomValue value)
    {
        uint state = value.Next();
        float span = to - from;
        value.FloatValue = (float)(from + (double)span * state * StateToFraction);
        return value;
    }

    /// <summary>Draws a whole number, with <paramref name="to"/> left out; it may lie on either side.</summary>
    public static RandomValue Range(int from, int to, RandomValue value)
    {
        int state = (int)value.Next();
        int span = to - from;
        int distance = span == 0 ? 0 : state % span; // never negative, as the state is not
        value.IntValue = from + (span < 0 ? -distance : distance);
        return value;
    }
}
