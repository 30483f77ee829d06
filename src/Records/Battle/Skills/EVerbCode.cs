namespace Vantrel.Records;

/// <summary>What an art does, before its effect code says what with.</summary>
public enum EVerbCode
{
    None,
    Damage,
    Heal,
    Revoke,
    LimitedBuff,
    LimitedDebuff,
    LimitedChange,
    LimitedIgnore,
    LimitedResist,
    LimitedEnchant,
    Abnormal,
    EnemyAction,

    // Passive skills only.
    ConditionGood,
    Enchant,
    Always,
    Resist,
    AttackCountBuff,
    RemnantAlways,
    MaxHpGood,
    DyingBuff,
    DyingDebuff,
    DyingAbnormal,
    BasicBuff,
}
