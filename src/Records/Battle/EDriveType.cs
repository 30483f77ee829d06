namespace Vantrel.Records;

/// <summary>What a drive lane does for the attack that runs along it.</summary>
public enum EDriveType
{
    Smash = -4,
    Tribute = -3,
    Impact = -2,
    Useless = -1,
    Normal = 0,
    Force = 1,
    Chain = 2,
    Heal = 3,
    Guard = 4,
    Attribute = 5,
    Number = 6,
}
