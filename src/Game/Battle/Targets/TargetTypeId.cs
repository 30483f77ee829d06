using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>An art's choice of targets, packed into one number: role, allowed forces, genders and doll roles, priority.</summary>
public readonly record struct TargetTypeId(int mId)
{
    public const int ForceTypeOffset = 3;
    public const int GenderTypeOffset = ForceTypeOffset + 9;
    public const int RoleTypeOffset = GenderTypeOffset + 3;
    public const int TargetPriorityTypeOffset = RoleTypeOffset + 5;

    private const int RoleMask = 0x1F;

    public TargetTypeId(ETargetRoleType role, bool[] forces, bool[] genders, bool[] roles, ETargetPriorityType priority)
        : this(GenerateId(role, forces, genders, roles, priority)) { }

    public ETargetRoleType TargetRoleType => GetTargetRoleType(mId);
    public ETargetPriorityType TargetPriorityType => GetTargetPriorityType(mId);

    public static ETargetRoleType GetTargetRoleType(int id) => (ETargetRoleType)(id & RoleMask);

    // The two lowest force flags are also the highest bits of the role.
    public static int GetForceTypeFlags(int id) => id >> ForceTypeOffset & 0x1FF;

    public static int GetGenderTypeFlags(int id) => id >> GenderTypeOffset & 0x7;

    public static int GetRoleTypeFlags(int id) => id >> RoleTypeOffset & 0x1F;

    public static ETargetPriorityType GetTargetPriorityType(int id) =>
        (ETargetPriorityType)(id >> TargetPriorityTypeOffset & 0xFF);

    // Without a flag everyone is allowed.
    public bool IsExistForceType(EForceType force) => Allows(GetForceTypeFlags(mId), (int)force - 1);

    public bool IsExistGenderType(EGenderType gender) => Allows(GetGenderTypeFlags(mId), (int)gender);

    public bool IsExistRoleType(ERoleType role) => Allows(GetRoleTypeFlags(mId), (int)role - 1);

    /// <summary>Packs a choice. A limit to red or blue also makes the role another one.</summary>
    public static int GenerateId(
        ETargetRoleType role,
        bool[] forces,
        bool[] genders,
        bool[] roles,
        ETargetPriorityType priority
    ) =>
        (int)role
        | BoolArrayToInt(forces) << ForceTypeOffset
        | BoolArrayToInt(genders) << GenderTypeOffset
        | BoolArrayToInt(roles) << RoleTypeOffset
        | (int)priority << TargetPriorityTypeOffset;

    public static explicit operator TargetTypeId(int id) => new(id);

    public static explicit operator int(TargetTypeId id) => id.mId;

    private static bool Allows(int flags, int bit) => flags == 0 || (flags >> bit & 1) != 0;

    private static int BoolArrayToInt(bool[] flags)
    {
        int bits = 0;
        for (int i = 0; i < flags.Length; i++)
            if (flags[i])
                bits |= 1 << i;
        return bits;
    }
}
