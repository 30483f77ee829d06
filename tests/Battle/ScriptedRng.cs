namespace Vantrel.Tests.Battle;

/// <summary>Hands out chosen draws from 0 to 1, and complains when there are none left.</summary>
internal sealed class ScriptedRng(params float[] draws) : Rng(0)
{
    private readonly Queue<float> mDraws = new(draws);

    public override float Float(float a, float b) => a + (b - a) * mDraws.Dequeue();

    public override int Int(int a, int b) => a + (int)((b - a) * mDraws.Dequeue());
}
