/*
 * Checks two small containers at their edges: a ring buffer that is overfilled and over-emptied,
 * and a value with push and pop that reports its changes.
 */
namespace Vantrel.Tests.Engine;

public class BufferTests
{
    [Fact]
    public void AFullRingDropsItsOldestElement()
    {
        var ring = new RingBuffer<int>(3);
        for (int i = 1; i <= 5; i++)
            ring.AddLast(i);
        // A ring made with 3 holds two elements here: of 1 to 5 only 4 and 5 remain, oldest first.
        Assert.Equal((2, 4, 5), (ring.Length, ring[0], ring[1]));
        ring.RemoveFirst();
        ring.RemoveFirst();
        // One removal more than there are elements; the length must stay 0 and not fall below it.
        ring.RemoveFirst();
        Assert.Equal(0, ring.Length);
        ring.AddLast(6);
        Assert.Equal((1, 6), (ring.Length, ring[0]));
    }

    [Fact]
    public void APushedValueComesBackAndOnlyRealChangesAreTold()
    {
        var told = new List<bool>();
        var value = new RecordableObject<bool>(false) { OnValueChangedCallback = told.Add };
        value.PushValue(true);
        value.PushValue(true);
        value.PopValue();
        Assert.True(value.Value);
        value.PopValue();
        value.PopValue();
        Assert.False(value.Value);
        Assert.Equal([true, false], told);

        value.PushValue(true);
        value.Value = true;
        value.PopValue();
        // The push had saved false, but a value assigned after the push outlasts the pop.
        Assert.True(value.Value);
    }
}
