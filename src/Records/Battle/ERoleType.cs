namespace Vantrel.Records;

/// <summary>A doll's role in its team.</summary>
public enum ERoleType
{
    None,
    Attack,
    Defense,
    Support,
    Heal,
    Burst,
    Number,

    ValidValue_Begin = 1,
    ValidValue_End = 6,
    ValidValue_Number = 5,
}
