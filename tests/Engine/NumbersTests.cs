/*
 * Checks the engine's number helpers against fixed results: seeded draws, text hashes, frame
 * counts, rotations, a filter and curves. The tests share no state, and a test that draws makes
 * its own generator from a fixed seed. A change in the arithmetic therefore shows as a changed
 * literal.
 */
namespace Vantrel.Tests.Engine;

public class NumbersTests
{
    [Fact]
    public void BattlesDrawTheSameNumbersEverywhere()
    {
        var whole = RandomValue.Create(1);
        Assert.Equal([90, 87, 48], Enumerable.Range(0, 3).Select(_ => SimpleRandom.Range(0, 100, whole).IntValue));

        var real = RandomValue.Create(1);
        // Comparing the bits catches a change in the last binary place, which a comparison with a
        // tolerance would let through.
        Assert.Equal(0x3F038CFD, BitConverter.SingleToInt32Bits(SimpleRandom.Range(0f, 1f, real).FloatValue));
        Assert.Equal(0x3EC89938, BitConverter.SingleToInt32Bits(SimpleRandom.Range(0f, 1f, real).FloatValue));
    }

    [Theory]
    [InlineData(5, 2, 3, 5)]
    [InlineData(2, 5, 2, 4)]
    [InlineData(4, 4, 4, 4)]
    public void AWholeDrawLeavesOutItsFarBound(int from, int to, int least, int most)
    {
        var drawn = Enumerable
            .Range(0, 200)
            .Select(seed => SimpleRandom.Range(from, to, RandomValue.Create(seed)).IntValue)
            .ToHashSet();
        // The start counts and the far bound does not, in either direction: from 5 to 2 gives 3, 4
        // and 5. Equal bounds give that bound.
        Assert.Equal(Enumerable.Range(least, most - least + 1), drawn.Order());
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("abc", 96354)]
    [InlineData("a text long enough to wrap", 1102024111)]
    public void TextsHaveAPlainHash(string text, int hash) =>
        Assert.Equal(hash, HashCodeUtility.GetStringHashCode_Pairwise(text));

    [Fact]
    public void FramesCountWholeSteps()
    {
        Frame frame = 15;
        Assert.Equal<Frame>(15, Frame.FromTime(frame.time));
        // 3000 frames are 100 seconds, so a step lasts about 0.0333 seconds; 0.033 falls just
        // short of one and counts as 0.
        Assert.Equal<Frame>(0, Frame.FromTime(0.033f));
        Assert.Equal<Frame>(16, ++frame);
        Assert.Equal("3000(100.00)", new Frame(3000).ToString());
    }

    [Fact]
    public void DegenerateRotationsAreSafe()
    {
        GMath.ToSafeAngleAxis(Quaternion.Identity, out float angle, out var axis);
        Assert.Equal((0, Vector3.UnitY), (angle, axis));
        GMath.ToSafeAngleAxis(Rotations.AngleAxis(90, Vector3.UnitX), out angle, out _);
        Assert.Equal(90, angle, 3);
        Assert.False(GMath.SafeAngleAxis(float.NaN, Vector3.UnitX, out var result));
        Assert.Equal(Quaternion.Identity, result);
    }

    [Fact]
    public void EachStageOfAFilterFollowsTheOneBefore()
    {
        float[] last = [0, 0];
        // The second stage takes the new output of the first: 0 + (10 - 0) * 0.5 = 5, then 0 + (5
        // - 0) * 0.5 = 2.5.
        Assert.Equal([5, 2.5f], GMath.LowPassFilter(10, last, 0.5f));
        Assert.Equal([0, 0], last);
    }

    [Fact]
    public void CurvesOfSpaceAreEditedByTheirHandles()
    {
        var curve = new AnimationCurveVector3();
        Assert.Equal(new Vector3(0.5f), curve.Evaluate(0.5f));
        var copy = new AnimationCurveVector3(curve);
        var handle = new Vector3(1, 2, 3);
        curve.SetKeyOutTangentPosition(0, handle);
        Assert.Equal(handle, curve.GetKeyOutTangentPosition(0));
        Assert.Equal(2, curve.AddKey(2, Vector3.One));
        // Keys stay sorted by time, so the key moved from index 0 to time 3 passes the one at 2
        // and ends at index 2.
        curve.SetKeyTime(0, 3);
        Assert.Equal(3, curve.GetKeyTime(2));
        Assert.Equal(new Vector3(0.5f), copy.Evaluate(0.5f));
        Assert.Equal(2, copy.length);
    }
}
