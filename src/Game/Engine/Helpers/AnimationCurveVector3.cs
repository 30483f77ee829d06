/*
 * Keeps a 3D path as one curve per axis, where the keys at one index belong together. Adding,
 * removing and changing a key therefore always touches all three curves, and the X curve alone
 * answers for key count, times and indices. Slopes can be read and set directly or as Bezier
 * control points, which are converted using the time to the neighbouring key.
 */
namespace Vantrel.Engine;

/// <summary>
/// A path through space over time: three curves whose keys share their times. A key's slope can also be handled as a
/// point, as in a Bezier curve.
/// </summary>
[Authored]
public class AnimationCurveVector3
{
    [Authored]
    private Curve mCurveX;

    [Authored]
    private Curve mCurveY;

    [Authored]
    private Curve mCurveZ;

    public AnimationCurveVector3()
    {
        mCurveX = Rise();
        mCurveY = Rise();
        mCurveZ = Rise();
    }

    public AnimationCurveVector3(AnimationCurveVector3 origin)
    {
        mCurveX = new(origin.mCurveX.Keys);
        mCurveY = new(origin.mCurveY.Keys);
        mCurveZ = new(origin.mCurveZ.Keys);
    }

    public int length => mCurveX.Keys.Count;

    public Vector3 Evaluate(float time) => new(mCurveX.Evaluate(time), mCurveY.Evaluate(time), mCurveZ.Evaluate(time));

    /// <summary>
    /// The index returned comes from the X curve but holds for all three, as their key times agree.
    /// </summary>
    public int AddKey(float time, Vector3 value)
    {
        mCurveZ.AddKey(time, value.Z);
        mCurveY.AddKey(time, value.Y);
        return mCurveX.AddKey(time, value.X);
    }

    public void RemoveKey(int index)
    {
        mCurveX.RemoveKey(index);
        mCurveY.RemoveKey(index);
        mCurveZ.RemoveKey(index);
    }

    public float GetKeyTime(int index) => mCurveX.Keys[index].Time;

    /// <summary>May change the key's index, as keys stay in the order of their times.</summary>
    public void SetKeyTime(int index, float time) => Change(index, Vector3.Zero, (key, _) => key with { Time = time });

    public Vector3 GetKeyPosition(int index) => Read(index, key => key.Value);

    public void SetKeyPosition(int index, Vector3 position) =>
        Change(index, position, (key, value) => key with { Value = value });

    /// <summary>
    /// Reads the outgoing slope only; SetKeyTangent writes the same slope to both sides.
    /// </summary>
    public Vector3 GetKeyTangent(int index) => Read(index, key => key.Out);

    public void SetKeyTangent(int index, Vector3 tangent) =>
        Change(index, tangent, (key, slope) => key with { In = slope, Out = slope });

    /// <summary>
    /// A cubic segment's control point lies a third of its duration along the slope. With position
    /// 0, slope 6 and 0.5 seconds to the next key, that is 0 + 6 / 3 * 0.5 = 1. The last key has no
    /// next one, so it can't be asked.
    /// </summary>
    public Vector3 GetKeyOutTangentPosition(int index) =>
        GetKeyPosition(index) + GetKeyTangent(index) / 3 * (GetKeyTime(index + 1) - GetKeyTime(index));

    /// <summary>
    /// The inverse: point 1 gives (1 - 0) * 3 / 0.5 = 6. The incoming side turns with it, as both
    /// share the slope. The two key times must differ, because their distance is the divisor.
    /// </summary>
    public void SetKeyOutTangentPosition(int index, Vector3 tangentPosition) =>
        SetKeyTangent(index, (tangentPosition - GetKeyPosition(index)) * 3 / (GetKeyTime(index + 1) - GetKeyTime(index)));

    /// <summary>
    /// Mirrors the outgoing point towards the previous key, so the index must be at least 1.
    /// </summary>
    public Vector3 GetKeyInTangentPosition(int index) =>
        GetKeyPosition(index) - GetKeyTangent(index) / 3 * (GetKeyTime(index) - GetKeyTime(index - 1));

    public void SetKeyInTangentPosition(int index, Vector3 tangentPosition) =>
        SetKeyTangent(index, (GetKeyPosition(index) - tangentPosition) * 3 / (GetKeyTime(index) - GetKeyTime(index - 1)));

    private static Curve Rise() => Curve.Linear(0, 0, 1, 1);

    private Vector3 Read(int index, Func<CurveKey, float> part) =>
        new(part(mCurveX.Keys[index]), part(mCurveY.Keys[index]), part(mCurveZ.Keys[index]));

    private void Change(int index, Vector3 values, Func<CurveKey, float, CurveKey> change)
    {
        mCurveX.MoveKey(index, change(mCurveX.Keys[index], values.X));
        mCurveY.MoveKey(index, change(mCurveY.Keys[index], values.Y));
        mCurveZ.MoveKey(index, change(mCurveZ.Keys[index], values.Z));
    }
}
