namespace Vantrel.Runtime;

internal enum ClipTarget
{
    Turn,
    Move,
    Size,
}

/// <summary>
/// One value of one object over time. It rests at its highest and lowest keys and never swings past them, so that a few
/// keys make a soft movement.
/// </summary>
internal sealed class ClipTrack
{
    private readonly float[] mTimes;
    private readonly Vector3[] mValues;
    private readonly Vector3[] mSlopes;

    public ClipTrack(string bone, ClipTarget target, List<Vector4> keys, AnimationClip clip)
    {
        Bone = bone;
        Target = target;
        var all = keys.OrderBy(key => key.X).ToList();
        if (all.Count == 0)
            throw new FormatException($"The clip {clip.Name} has no keys for {bone}.");
        // A loop ends as it began.
        if (clip.Loops && all[^1].X < clip.Length)
            all.Add(all[0] with { X = all[0].X + clip.Length });
        mTimes = [.. all.Select(key => key.X)];
        mValues = [.. all.Select(key => new Vector3(key.Y, key.Z, key.W))];
        mSlopes = new Vector3[mTimes.Length];
        for (int i = 0; i < mSlopes.Length; i++)
            mSlopes[i] = Slope(i, clip.Loops);
    }

    public string Bone { get; }
    public ClipTarget Target { get; }

    public Vector3 At(float time)
    {
        if (time <= mTimes[0])
            return mValues[0];
        if (time >= mTimes[^1])
            return mValues[^1];
        int right = 1;
        while (mTimes[right] <= time)
            right++;
        float span = mTimes[right] - mTimes[right - 1];
        float t = (time - mTimes[right - 1]) / span;
        float t2 = t * t;
        float t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * mValues[right - 1]
            + (t3 - 2 * t2 + t) * span * mSlopes[right - 1]
            + (3 * t2 - 2 * t3) * mValues[right]
            + (t3 - t2) * span * mSlopes[right];
    }

    private Vector3 Slope(int i, bool loops)
    {
        int last = mTimes.Length - 1;
        bool isEnd = i == 0 || i == last;
        if (last < 2 || isEnd && !loops)
            return Vector3.Zero;
        // The last key of a loop is its first: one arrives at the last and leaves from the first.
        var arriving = isEnd ? Rise(last - 1, last) : Rise(i - 1, i);
        var leaving = isEnd ? Rise(0, 1) : Rise(i, i + 1);
        return new Vector3(Gentle(arriving.X, leaving.X), Gentle(arriving.Y, leaving.Y), Gentle(arriving.Z, leaving.Z));
    }

    private Vector3 Rise(int from, int to) => (mValues[to] - mValues[from]) / MathF.Max(mTimes[to] - mTimes[from], 1e-4f);

    // Level where the value turns back, else closer to the flatter side: the line then never swings past its keys.
    private static float Gentle(float arriving, float leaving) =>
        arriving * leaving <= 0 ? 0 : 2 * arriving * leaving / (arriving + leaving);
}
