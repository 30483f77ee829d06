namespace Vantrel.Battle;

/// <summary>The short messages that pop up over a character. What characters say has only numbers.</summary>
public enum EMiniWindowMessageId
{
    None = 0,
    Guts = 11111,
    BurstUp = 11112,
    Ignore = 11113,
    AttackRateUp = 11114,
    SkillRateUp = 11115,
    BurstRateUp = 11116,
    ImpactUp = 11117,
    ForceUp = 11118,
    ChainUp = 11119,
    HealUp = 11120,
    Avoid = 11121,
    AutoHeal = 11122,
    DamageUp = 11123,
    DefenseRateUp = 11124,
    AllyBurstUp = 11125,
    SkillCountUp = 11126,
    AttackRateDown = 11127,
    DefenseRateDown = 11128,
    Poison = 11129,
    Sleep = 11130,
    Dark = 11131,
}
