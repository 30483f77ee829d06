namespace Vantrel.Cutscene;

/// <summary>A rotation that is made over time: about an axis, by an angle that may hold several whole turns.</summary>
public struct Turn
{
    public Vector3 RotateAxis;
    public float RotateAngle;

    /// <summary>
    /// Splits a rotation. It goes the shorter way around, or with reverse the longer one, and adds whole turns in the
    /// sense in which it goes.
    /// </summary>
    public Turn(Quaternion rotation, bool reverseDirection, int circleTimes)
    {
        GMath.ToSafeAngleAxis(rotation, out float angle, out RotateAxis);
        bool isLongWay = angle > 180;
        RotateAngle = isLongWay == reverseDirection ? angle + 360 * circleTimes : angle - 360 * (circleTimes + 1);
    }

    /// <summary>The part of the turn that is made at a moment; false when it is no rotation at all.</summary>
    public readonly bool At(float progress, out Quaternion rotation) =>
        GMath.SafeAngleAxis(RotateAngle * progress, RotateAxis, out rotation);
}
