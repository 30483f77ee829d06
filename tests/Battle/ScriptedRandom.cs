namespace Vantrel.Tests.Battle;

/// <summary>Hands out chosen rolls from 0 to 1, and fails the test when the rules draw more or fewer of them.</summary>
internal sealed class ScriptedRandom(params float[] rolls) : RandomValue
{
    private readonly Queue<float> mRolls = new(rolls);

    public void AssertUsedUp() => Assert.Empty(mRolls);

    protected internal override uint Next()
    {
        Assert.True(mRolls.Count > 0, $"One draw more than the {rolls.Length} planned.");
        return (uint)(mRolls.Dequeue() * (1u << 31));
    }
}
