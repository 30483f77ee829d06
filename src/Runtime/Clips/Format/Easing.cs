/*
 * Maps the names of easings, such as out in the key 4:1:out, to curves that turn the share of time
 * gone between two keys into the share of the change made by then.
 */
namespace Vantrel.Runtime.Clips;

/// <summary>The ways in which a value can go from one key to the next.</summary>
internal static class Easing
{
    private const float Overshoot = 1.70158f;

    /// <summary>
    /// The curves run from 0 to 1, and back goes past 1 on its way; hold stays at 0, so the value
    /// jumps when the next key's frame comes.
    /// </summary>
    private static readonly Dictionary<string, Func<float, float>> sByName = new()
    {
        ["linear"] = t => t,
        ["in"] = t => t * t * t,
        ["out"] = t => 1 - Cube(1 - t),
        ["inout"] = t => t < 0.5f ? 4 * Cube(t) : 1 - Cube(2 - 2 * t) / 2,
        ["back"] = t => 1 + (Overshoot + 1) * Cube(t - 1) + Overshoot * (t - 1) * (t - 1),
        ["sine"] = t => (1 - MathF.Cos(t * MathF.PI)) / 2,
        ["bounce"] = Bounce,
        ["hold"] = t => 0,
    };

    public static string Names => string.Join(", ", sByName.Keys);

    public static Func<float, float>? Find(string name) => sByName.GetValueOrDefault(name);

    private static float Cube(float t) => t * t * t;

    /// <summary>
    /// Neighbouring parabolas meet: at t = 1/2.75 the first two both give 1.
    /// </summary>
    private static float Bounce(float t) =>
        t switch
        {
            < 1 / 2.75f => 7.5625f * t * t,
            < 2 / 2.75f => 7.5625f * (t - 1.5f / 2.75f) * (t - 1.5f / 2.75f) + 0.75f,
            < 2.5f / 2.75f => 7.5625f * (t - 2.25f / 2.75f) * (t - 2.25f / 2.75f) + 0.9375f,
            _ => 7.5625f * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + 0.984375f,
        };
}
