using System.Runtime.InteropServices;

namespace Vantrel.Engine;

/// <summary>
/// The state of the battle's random generator, shared by everyone who draws from it. All fields are the same 32 bits:
/// a result overwrites the state, and the next draw starts from it.
/// </summary>
[StructLayout(LayoutKind.Explicit)]
public class RandomValue
{
    [FieldOffset(0)]
    public int Seed;

    [FieldOffset(0)]
    public float FloatValue;

    [FieldOffset(0)]
    public int IntValue;

    /// <summary>For what need not happen again in the same way.</summary>
    public static RandomValue Create() => Create(App.Random.Int(0, int.MaxValue));

    public static RandomValue Create(int seed) => new() { Seed = seed };

    /// <summary>Draws the state on which the next number rests.</summary>
    protected internal virtual uint Next() => SimpleRandom.GetValue((uint)Seed);
}
