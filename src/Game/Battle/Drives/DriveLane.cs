using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>One lane of a chain: what a drive along it does, and its force.</summary>
public readonly record struct DriveLane(EDriveType DriveType, EForceType Force);

/// <summary>Relates drives to the kinds of actions.</summary>
public static class DriveTypes
{
    /// <summary>The kind of action that an attack counts as; drives that name none are normal attacks.</summary>
    public static EBattleTriggerType ToTriggerType(this EDriveType driveType) =>
        driveType switch
        {
            EDriveType.Smash => EBattleTriggerType.Smash,
            EDriveType.Tribute => EBattleTriggerType.Tribute,
            EDriveType.Impact => EBattleTriggerType.Impact,
            EDriveType.Force => EBattleTriggerType.Force,
            EDriveType.Chain => EBattleTriggerType.Chain,
            EDriveType.Heal => EBattleTriggerType.Heal,
            _ => EBattleTriggerType.Normal,
        };
}
