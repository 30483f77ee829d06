namespace Vantrel.Records;

/// <summary>Who plays a guild battle's player character.</summary>
public enum EGvgPlayerType
{
    None = -1,
    Player = 0,
    Ai = 1,
    Number = 2,
}
