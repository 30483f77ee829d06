namespace Vantrel.Battle;

/// <summary>Whom an art aims at, seen from who uses it.</summary>
public enum ETargetRoleType
{
    Common_Self,
    Common_AllyAll,
    Common_AllyDeadOne,
    Common_AllyOne,
    Common_AllyTarget,
    Common_OpponentOne,
    Common_OpponentTarget,
    Common_OpponentAll,
    Tactics_AllyCore,
    Tactics_OpponentDead,
    Tactics_OpponentAllDead,
    Tactics_OpponentCore,
    Number,

    Common_Range_Begin = 0,
    Common_Range_End = 8,
    Tactics_Range_Begin = 8,
    Tactics_Range_End = 12,
}

/// <summary>A doll's role in its team.</summary>
public enum ERoleType
{
    None,
    Attack,
    Defense,
    Support,
    Heal,
    Burst,
    Number,

    ValidValue_Begin = 1,
    ValidValue_End = 6,
    ValidValue_Number = 5,
}

/// <summary>A side of the battle, seen from who acts.</summary>
public enum ETargetSide
{
    Ally,
    Opponent,
    Number,
}

/// <summary>How a target is picked among those that a priority ranks.</summary>
public enum ETargetActionCode
{
    /// <summary>The best one.</summary>
    Limit,
    /// <summary>Any of the best few.</summary>
    Random,
}

/// <summary>What makes a character a good target.</summary>
public enum ETargetPriorityType
{
    None,
    GreaterAttackPoint,
    LessAttackPoint,
    GreaterDefencePoint,
    LessDefencePoint,
    GreaterHp,
    LessHp,
    GreaterDamage,
    LessDamage,
    GreaterMaxHp,
    LessMaxHp,
    GreaterStatusBad,
    LessStatusBad,
    GreaterStatusUp,
    LessStatusUp,
    GreaterStatusDown,
    LessStatusDown,
    GreaterBp,
    LessBp,
    GreaterTp,
    LessTp,
    GreaterGvgPoint,
    LessGvgPoint,
    GreaterActionCount,
    LessActionCount,
    GreaterDamageAndCanHeal,
    LessDamageAndCanHeal,
    GreaterMaxHpAndCanHeal,
    LessMaxHpAndCanHeal,
    GreaterStatusGood,
    LessStatusGood,
    NotUse,
    TotalGreaterAttackPoint,
    TotalLessAttackPoint,
    TotalGreaterDefencePoint,
    TotalLessDefencePoint,
    TotalGreaterHp,
    TotalLessHp,
    GreaterScore,
    LessScore,
    Number,
}
