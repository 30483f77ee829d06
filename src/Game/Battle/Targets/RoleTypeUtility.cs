namespace Vantrel.Battle;

/// <summary>What each target role means.</summary>
public static class RoleTypeUtility
{
    private static readonly Info[] InfoList =
    [
        new(ETargetSide.Ally, false, false), // self
        new(ETargetSide.Ally, false, false), // all allies
        new(ETargetSide.Ally, false, true), // a dead ally
        new(ETargetSide.Ally, false, false), // an ally
        new(ETargetSide.Ally, true, false), // the chosen ally
        new(ETargetSide.Opponent, false, false), // an opponent
        new(ETargetSide.Opponent, true, false), // the chosen opponent
        new(ETargetSide.Opponent, false, false), // all opponents
        new(ETargetSide.Ally, false, false), // the own core
        new(ETargetSide.Opponent, false, true), // a dead opponent
        new(ETargetSide.Opponent, false, true), // all dead opponents
        new(ETargetSide.Opponent, false, false), // the opponents' core
    ];

    public static bool IsKnown(ETargetRoleType role) => (uint)role < (uint)InfoList.Length;

    /// <summary>True when a player or an AI must choose the target.</summary>
    public static bool IsNeedTarget(ETargetRoleType role) => Find(role).IsNeedTarget;

    public static bool IsTargetDead(ETargetRoleType role) => Find(role).IsTargetDead;

    public static ETargetSide GetTargetSide(ETargetRoleType role) => Find(role).TargetSide;

    private static Info Find(ETargetRoleType role) => IsKnown(role) ? InfoList[(int)role] : default;

    private readonly record struct Info(ETargetSide TargetSide, bool IsNeedTarget, bool IsTargetDead);
}
