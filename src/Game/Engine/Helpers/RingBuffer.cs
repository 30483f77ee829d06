namespace Vantrel.Engine;

/// <summary>A ring of fixed size that drops its oldest element when full; it holds one element less than its size.</summary>
public class RingBuffer<T>(int size)
{
    private int mFirstIndex;
    private int mLastIndex;
    private readonly T[] mBuffer = new T[size];

    public int Length => mLastIndex - mFirstIndex + (mLastIndex < mFirstIndex ? mBuffer.Length : 0);

    /// <summary>The element at a position counted from the oldest.</summary>
    public T this[int position]
    {
        get
        {
            GDebug.Assert(position >= 0 && position < Length);
            return mBuffer[(position + mFirstIndex) % mBuffer.Length];
        }
    }

    public void AddLast(T item)
    {
        mBuffer[mLastIndex] = item;
        mLastIndex = (mLastIndex + 1) % mBuffer.Length;
        if (mLastIndex == mFirstIndex)
            RemoveFirstInternal();
    }

    public void RemoveFirst()
    {
        if (mFirstIndex != mLastIndex)
            RemoveFirstInternal();
    }

    public void Clear()
    {
        mFirstIndex = 0;
        mLastIndex = 0;
    }

    private void RemoveFirstInternal() => mFirstIndex = (mFirstIndex + 1) % mBuffer.Length;
}
