namespace Vantrel.Records;

/// <summary>Where the avatar wears an item.</summary>
public enum EquipablePlaceType
{
    TOPS = 1,
    BOTTOMS = 2,
}
