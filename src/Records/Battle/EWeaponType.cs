namespace Vantrel.Records;

/// <summary>What a doll fights with; some share a number.</summary>
public enum EWeaponType
{
    Speed = 1,
    Gun = 2,
    Magic = 3,
    Power = 4,
    Axe = 4,
    Hit = 5,
    Cut = 6,

    Range_Begin = 1,
    Range_End = 7,
}
