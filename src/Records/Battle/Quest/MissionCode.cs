namespace Vantrel.Records;

/// <summary>What a mission of a quest asks for. It is also the mission's id, so a quest has each at most once.</summary>
public enum MissionCode
{
    Null = 0,
    Dead = 1,
    Action = 2,
    EndCharacter = 3,
    EndAttribute = 4,
    EndBurst = 5,
    EndForce = 6,
    EndImpact = 7,
    EndChain = 8,
    EndHeal = 9,
    CountChain = 10,
    CountTribute = 11,
    CountBurst = 12,
    CountSkill = 13,
    CountChainCont = 14,
    NotAbnormal = 15,
    NotContinue = 16,
    NotDamage = 17,
    MemberCharacter = 18,
    MemberSpecialCharacter = 19,
    Abnormal = 24,
    Rarity = 25,
    Hp = 26,
    Clear = 27,
    AllMember = 28,
}
