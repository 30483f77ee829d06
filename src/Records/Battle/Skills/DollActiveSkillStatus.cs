namespace Vantrel.Records;

/// <summary>The state of one of a doll's active-skill slots.</summary>
public enum DollActiveSkillStatus
{
    Equiped,
    Unequipped,
    Locked,
}
