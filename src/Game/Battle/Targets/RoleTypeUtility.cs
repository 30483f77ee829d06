using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>What each target role means.</summary>
public static class RoleTypeUtility
{
    // In the order of ETargetRoleType.
    private static readonly Info[] sInfoList =
    [
        new(ETargetSide.Ally), // self
        new(ETargetSide.Ally), // all allies
        new(ETargetSide.Ally, IsTargetDead: true), // a dead ally
        new(ETargetSide.Ally), // an ally
        new(ETargetSide.Ally, IsNeedTarget: true), // the chosen ally
        new(ETargetSide.Opponent), // an opponent
        new(ETargetSide.Opponent, IsNeedTarget: true), // the chosen opponent
        new(ETargetSide.Opponent), // all opponents
        new(ETargetSide.Ally), // the own core
        new(ETargetSide.Opponent, IsTargetDead: true), // a dead opponent
        new(ETargetSide.Opponent, IsTargetDead: true), // all dead opponents
        new(ETargetSide.Opponent), // the opponents' core
    ];

    public static bool IsKnown(ETargetRoleType role) => (uint)role < (uint)sInfoList.Length;

    /// <summary>True when a player or an AI must choose the target.</summary>
    public static bool IsNeedTarget(ETargetRoleType role) => Find(role).IsNeedTarget;

    public static bool IsTargetDead(ETargetRoleType role) => Find(role).IsTargetDead;

    public static ETargetSide GetTargetSide(ETargetRoleType role) => Find(role).TargetSide;

    private static Info Find(ETargetRoleType role) => IsKnown(role) ? sInfoList[(int)role] : default;

    private readonly record struct Info(ETargetSide TargetSide, bool IsNeedTarget = false, bool IsTargetDead = false);
}
