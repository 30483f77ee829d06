namespace Vantrel.Records;

/// <summary>The kind of an enemy, against which some dolls fight better.</summary>
public enum EEthnicType
{
    Cryptid,
    Inorganic,
    Animal,
    Fish,
    Unread,
    Pino,
    VantrelUser,
    Notes,
}
