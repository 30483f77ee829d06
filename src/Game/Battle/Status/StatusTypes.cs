namespace Vantrel.Battle;

/// <summary>How long a status effect lasts.</summary>
public enum EEnableType
{
    None,
    Instant,

    /// <summary>For a number of turns, or until a duel ends.</summary>
    Limited,

    /// <summary>Until something removes it.</summary>
    Static,
    Number,

    ValidValue_Begin = 1,
    ValidValue_End = 4,
}

/// <summary>The broad kind of a status effect.</summary>
public enum EStatusEffectType
{
    None = -1,
    StatusUp,
    StatusDown,
    StatusGood,
    StatusBad,
    Number,
}

/// <summary>The ailments that a character can suffer from.</summary>
public enum EStatusBadType
{
    Sleep,
    SleepHigh,
    Poison,
    PoisonHigh,
    WeakAbnormal,
    WeakDamage,
    Dark,
    DarkHigh,
    CanNotUseSkill,
    AttackRecastSpeedDown,
    SkillRecastSpeedDown,
    GetPointDown,
    CoreAttackDamageDown,
    CanNotUseTactics,
    BPCostUp,
    TPCostUp,
    StopCombo,
    CanNotUseAssault,
    CanNotUseHealBp,
    Number,
}
