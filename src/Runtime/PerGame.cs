namespace Vantrel.Runtime;

/// <summary>A static variable of which every running game has its own, so that games run side by side.</summary>
public sealed class PerGame<T>(Func<T> initial)
{
    private readonly int mSlot = PerGameSlots.Take();

    public PerGame()
        : this(() => default!) { }

    public T Value
    {
        get => Box.Value;
        set => Box.Value = value;
    }

    /// <summary>Back to what a game begins with.</summary>
    public void Reset() => Value = initial();

    private Holder Box
    {
        get
        {
            var slots = GameRuntime.Current.Slots;
            if (slots.Get(mSlot) is Holder held)
                return held;
            var made = new Holder { Value = initial() };
            slots.Set(mSlot, made);
            return made;
        }
    }

    private sealed class Holder
    {
        public required T Value;
    }
}

/// <summary>What one game keeps in place of static variables.</summary>
internal sealed class PerGameSlots
{
    private static int sCount;
    private object?[] mValues = new object?[64];

    public static int Take() => Interlocked.Increment(ref sCount) - 1;

    public object? Get(int slot) => slot < mValues.Length ? mValues[slot] : null;

    public void Set(int slot, object value)
    {
        if (slot >= mValues.Length)
            Array.Resize(ref mValues, Math.Max(slot + 1, mValues.Length * 2));
        mValues[slot] = value;
    }
}
