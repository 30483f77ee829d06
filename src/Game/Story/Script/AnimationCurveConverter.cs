/*
 * Copies the keys of a curve one by one between Curve and its record, each with its time, value
 * and both tangents; a field that is added to a key must be added in both methods.
 */
using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>Between curves and the records in which they travel.</summary>
public static class AnimationCurveConverter
{
    public static Curve BinaryToAnimationCurve(AnimationCurveBinaryData data) =>
        new(data.KeyFrameList.Select(key => new CurveKey(key.Time, key.Value, key.InTangent, key.OutTangent)));

    public static AnimationCurveBinaryDataGenerator AnimationCurveToBinary(Curve curve) =>
        new()
        {
            KeyFrame =
            [
                .. curve.Keys.Select(key => new AnimationCurveBinaryKeyFrameGenerator
                {
                    Time = key.Time,
                    Value = key.Value,
                    InTangent = key.In,
                    OutTangent = key.Out,
                }),
            ],
        };
}
