namespace Vantrel.Battle;

/// <summary>The kind of action behind a result.</summary>
public enum EBattleTriggerType
{
    Normal = 0,
    Impact = 1,
    Power = 1,
    Chain = 2,
    Technique = 2,
    Force = 3,
    Heal = 4,
    Smash = 5,
    Tribute = 6,
    ActiveSkill = 7,
    Buff = 8,
    Empty = 9,
    Number = 10,
}
