namespace Vantrel.Engine;

/// <summary>The small calculations that battles, cut scenes and animations share.</summary>
public static class GMath
{
    public static int NumberOfSetBits(int i) => BitOperations.PopCount((uint)i);

    /// <summary>A cascade of filters: each stage moves from its last value towards the output of the stage before.</summary>
    public static float[] LowPassFilter(float inputValue, float[] lastValueList, float t)
    {
        var valueList = (float[])lastValueList.Clone();
        LowPassFilterRef(inputValue, valueList, t);
        return valueList;
    }

    public static void LowPassFilterRef(float inputValue, float[] valueList, float t)
    {
        for (int i = 0; i < valueList.Length; i++)
        {
            inputValue = Scalars.Lerp(valueList[i], inputValue, t);
            valueList[i] = inputValue;
        }
    }

    public static Vector3 Bezier2(Vector3 start, Vector3 control, Vector3 end, float t) =>
        (1 - t) * (1 - t) * start + 2 * t * (1 - t) * control + t * t * end;

    public static Vector3 Bezier3(Vector3 s, Vector3 st, Vector3 et, Vector3 e, float t) =>
        s + t * (3 * (st - s) + t * (3 * (s + et) - 6 * st + t * (3 * (st - et) - s + e)));

    /// <summary>Angle in degrees and axis of a rotation; of no rotation, 0 about the up vector.</summary>
    public static void ToSafeAngleAxis(Quaternion q, out float rotation, out Vector3 axis)
    {
        (rotation, axis) = MathF.Abs(q.W) < 1 ? Rotations.ToAngleAxis(q) : (0, Vector3.UnitY);
    }

    public static bool SafeAngleAxis(float angle, Vector3 axis, out Quaternion result)
    {
        result = Quaternion.Identity;
        if (!CheckFloat(angle) || !CheckFloat(axis.X) || !CheckFloat(axis.Y) || !CheckFloat(axis.Z))
            return false;
        result = Rotations.AngleAxis(angle, axis);
        return true;
    }

    public static bool CheckFloat(float v) => float.IsFinite(v);
}
