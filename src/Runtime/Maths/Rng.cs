namespace Vantrel.Runtime;

/// <summary>The general source of chance: for show, and for the seeds of what must be repeatable.</summary>
public class Rng(int seed)
{
    private readonly Random mRandom = new(seed);

    /// <summary>A whole number from a up to, not including, b; a when the range is empty.</summary>
    public virtual int Int(int a, int b) => b <= a ? a : (int)mRandom.NextInt64(a, b);

    /// <summary>A number from a to b, both included.</summary>
    public virtual float Float(float a, float b) => a + (b - a) * (float)mRandom.NextDouble();

    public T OneOf<T>(IReadOnlyList<T> things) => things[Int(0, things.Count)];

    public Vector3 OnUnitSphere()
    {
        float z = Float(-1, 1);
        float angle = Float(0, MathF.Tau);
        float radius = MathF.Sqrt(MathF.Max(0, 1 - z * z));
        return new Vector3(radius * MathF.Cos(angle), radius * MathF.Sin(angle), z);
    }
}
