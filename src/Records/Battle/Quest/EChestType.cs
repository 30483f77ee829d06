namespace Vantrel.Records;

/// <summary>What a fallen enemy leaves.</summary>
public enum EChestType
{
    None = -1,
    Broze,
    Silver,
    Gold,
    Rainbow,
    Number,
}
