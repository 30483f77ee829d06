namespace Vantrel.Records;

/// <summary>
/// A stamp as it travels: its set in the high half, its image in the low one. Gestures are the images of set 0.
/// </summary>
public readonly record struct StampId(int SetId, int ImageNo)
{
    public static readonly IReadOnlyList<int> Gestures = [5001, 5002, 5003, 5004, 5005, 5006, 5007, 5008];

    public bool IsGesture => SetId == 0;

    public static implicit operator int(StampId stamp) => stamp.ImageNo | stamp.SetId << 16;

    public static implicit operator StampId(int id) => new(id >> 16, id & 0xFFFF);
}
