namespace Vantrel.Engine;

/// <summary>Two slots: producers fill the front one while the consumer works through the back one.</summary>
public class DoubleBuffer<T>(T front, T back)
{
    private int mCurrentIndex;
    private readonly T[] mDoubleBuffer = [front, back];

    public T FrontBuffer
    {
        get => mDoubleBuffer[mCurrentIndex];
        set => mDoubleBuffer[mCurrentIndex] = value;
    }

    public T BackBuffer
    {
        get => mDoubleBuffer[mCurrentIndex ^ 1];
        set => mDoubleBuffer[mCurrentIndex ^ 1] = value;
    }

    public void Swap() => mCurrentIndex ^= 1;
}
