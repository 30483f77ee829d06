namespace Vantrel.Records;

/// <summary>The shape of the balloon around a chat text.</summary>
public enum EChatMessageBalloonType
{
    None = 0,
    Normal = 1,
    Question = 2,
    Exclamation = 3,
    Number = 4,

    ValidRange_Begin = 1,
    ValidRange_End = 4,
    ValidRange_Count = 3,
}
