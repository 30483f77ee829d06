namespace Vantrel.Runtime;

/// <summary>A key of a curve: its time and value, and the slopes with which the curve arrives and leaves.</summary>
[Authored]
public record struct CurveKey(
    [property: Authored] float Time,
    [property: Authored] float Value,
    [property: Authored] float In = 0,
    [property: Authored] float Out = 0
);

/// <summary>A value over time: a smooth line through keys, held before the first and after the last.</summary>
[Authored]
public sealed class Curve
{
    [Authored]
    private List<CurveKey> mKeys = [];

    public Curve() { }

    public Curve(params IEnumerable<CurveKey> keys) => mKeys = [.. keys.OrderBy(key => key.Time)];

    public IReadOnlyList<CurveKey> Keys => mKeys;

    /// <summary>A straight line between two points.</summary>
    public static Curve Linear(float startTime, float start, float endTime, float end)
    {
        float slope = endTime == startTime ? 0 : (end - start) / (endTime - startTime);
        return new Curve(new CurveKey(startTime, start, slope, slope), new CurveKey(endTime, end, slope, slope));
    }

    public float Evaluate(float time)
    {
        if (mKeys.Count == 0)
            return 0;
        if (time <= mKeys[0].Time)
            return mKeys[0].Value;
        if (time >= mKeys[^1].Time)
            return mKeys[^1].Value;
        int right = 1;
        while (mKeys[right].Time <= time)
            right++;
        return Between(mKeys[right - 1], mKeys[right], time);
    }

    /// <summary>Adds a key with the slope of the line between its neighbours; returns its index.</summary>
    public int AddKey(float time, float value)
    {
        int index = Insert(new CurveKey(time, value));
        float slope = (SlopeTo(index - 1, index) + SlopeTo(index, index + 1)) / (index == 0 || index == mKeys.Count - 1 ? 1 : 2);
        mKeys[index] = new CurveKey(time, value, slope, slope);
        return index;
    }

    public void RemoveKey(int index) => mKeys.RemoveAt(index);

    /// <summary>Replaces a key and puts it in its place in time; returns its new index.</summary>
    public int MoveKey(int index, CurveKey key)
    {
        mKeys.RemoveAt(index);
        return Insert(key);
    }

    private int Insert(CurveKey key)
    {
        int index = mKeys.FindIndex(other => other.Time > key.Time);
        if (index < 0)
            index = mKeys.Count;
        mKeys.Insert(index, key);
        return index;
    }

    private float SlopeTo(int from, int to)
    {
        if (from < 0 || to >= mKeys.Count)
            return 0;
        float span = mKeys[to].Time - mKeys[from].Time;
        return span == 0 ? 0 : (mKeys[to].Value - mKeys[from].Value) / span;
    }

    private static float Between(CurveKey left, CurveKey right, float time)
    {
        float span = right.Time - left.Time;
        float t = (time - left.Time) / span;
        float t2 = t * t;
        float t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * left.Value
            + (t3 - 2 * t2 + t) * span * left.Out
            + (3 * t2 - 2 * t3) * right.Value
            + (t3 - t2) * span * right.In;
    }
}
