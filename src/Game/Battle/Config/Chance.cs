namespace Vantrel.Battle;

/// <summary>Draws from the random value of an action.</summary>
public static class Chance
{
    // The largest draw is 1, so a chance of 1 has to lie a little above it.
    private const float Certainty = 1.0001f;

    /// <summary>A number from 0 to 1.</summary>
    public static float Draw(RandomValue randomValue) => SimpleRandom.Range(0f, 1f, randomValue).FloatValue;

    /// <summary>True with the given chance; a chance of 1 is certain.</summary>
    public static bool Succeeds(float rate, RandomValue randomValue) => Draw(randomValue) < rate * Certainty;
}
