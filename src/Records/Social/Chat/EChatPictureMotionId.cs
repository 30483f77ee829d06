namespace Vantrel.Records;

/// <summary>The ranges of numbers in which gestures and stamps share one list of moving pictures.</summary>
public enum EChatPictureMotionId
{
    Emotion_Range_Begin = 0,
    Emotion_Range_End = 8,
    EmotionCount = 8,
    Stamp_Range_Begin = 16,
    StampOffset = 16,
    Stamp_Range_End = 4096,
}
