namespace Vantrel.Battle;

/// <summary>The lanes that a doll brings to the drives.</summary>
public abstract class DriveComponent(BattleCharacter character) : BattleCharacterComponent(character)
{
    public abstract List<DriveLane[]> DriveLaneList { get; }
}
