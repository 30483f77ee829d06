namespace Vantrel.Records;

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
