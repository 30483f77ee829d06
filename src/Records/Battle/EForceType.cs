namespace Vantrel.Records;

/// <summary>A character's force, the colour that makes it strong or weak against others.</summary>
public enum EForceType
{
    All = 0,
    Red = 1,
    Killer = 1,
    Blue = 2,
    Cross = 2,
    Green = 3,
    Medi = 3,
    Yellow = 4,
    Search = 4,
    Purple = 5,
    Bug = 5,
    Orange = 6,
    Roll = 6,
    Reserved_0 = 7,
    Reserved_1 = 8,
    Number = 9,

    NormalType_Begin = 1,
    NormalType_End = 6,
    NormalType_Number = 5,
}
