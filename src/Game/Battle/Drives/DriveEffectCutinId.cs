using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Names what the three attacks of a chain are together, for the picture that announces it.</summary>
public readonly record struct DriveEffectCutinId(short mId)
{
    public const int OverDriveFlag = 0x1000;
    public const int SynchroDriveFlag = 0x2000;
    public const int TandemDriveFlag = 0x4000;

    public static readonly DriveEffectCutinId None = new(0);

    /// <summary>One doll attacks three times.</summary>
    public static readonly DriveEffectCutinId OverDrive = new(OverDriveFlag);

    /// <summary>Three dolls attack, and then strike together.</summary>
    public static readonly DriveEffectCutinId SynchroDrive = new(SynchroDriveFlag);

    /// <summary>Two dolls share the attacks.</summary>
    public static readonly DriveEffectCutinId TandemDrive = new(TandemDriveFlag);

    public static readonly IReadOnlyList<short> ValidIdList = [OverDriveFlag, SynchroDriveFlag, TandemDriveFlag];

    /// <summary>Three drive types by themselves have no picture, so this is always <see cref="None"/>.</summary>
    public DriveEffectCutinId(EDriveType first, EDriveType second, EDriveType third)
        : this(CreateId(first, second, third))
    {
        if (!ValidIdList.Contains(mId))
            mId = None.mId;
    }

    public bool IsOverDrive => (mId & OverDriveFlag) != 0;
    public bool IsSynchroDrive => (mId & SynchroDriveFlag) != 0;

    /// <summary>Packs the drive types of three attacks into one number, four bits each.</summary>
    public static short CreateId(EDriveType first, EDriveType second, EDriveType third) =>
        unchecked((short)((int)first << 8 | (int)second << 4 | (int)third));

    public static explicit operator DriveEffectCutinId(short id) => new(id);

    public static explicit operator DriveEffectCutinId(int id) => new(unchecked((short)id));

    public static explicit operator short(DriveEffectCutinId id) => id.mId;

    public static explicit operator int(DriveEffectCutinId id) => id.mId;

    public override string ToString()
    {
        string? name = (int)mId switch
        {
            0 => nameof(None),
            OverDriveFlag => nameof(OverDrive),
            SynchroDriveFlag => nameof(SynchroDrive),
            TandemDriveFlag => nameof(TandemDrive),
            _ => null,
        };
        GDebug.Assert(name != null, $"Unexcepted id({mId})");
        return name ?? "";
    }
}

/// <summary>Tells what planned attacks are together.</summary>
public static class DriveEffectCutinIdUtility
{
    /// <summary>The first three attacks decide; a joint blow after them does not count.</summary>
    public static DriveEffectCutinId CreateId(List<NormalAttackInformation> attacks) =>
        CountAttackers(attacks.Take(3)) switch
        {
            1 => DriveEffectCutinId.OverDrive,
            2 => DriveEffectCutinId.TandemDrive,
            _ => DriveEffectCutinId.SynchroDrive,
        };

    public static int CountAttackers(IEnumerable<NormalAttackInformation> attacks) =>
        attacks.Select(attack => attack.AttackerCharacterId.Id).ToHashSet().Count;
}
