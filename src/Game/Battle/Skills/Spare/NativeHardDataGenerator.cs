/*
 * Builds master records of dolls, enemies and arts from plain arguments, and empty records of
 * skills. The methods share no state, so they can be called in any order, and each call returns a
 * new object. Doll creation calls GetLane once for each of its three lane codes, while enemy
 * creation turns EnemySkillParameter values into skill generators. Arguments are stored without
 * range checks.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Makes battle records by hand, for tests and development.</summary>
public static class NativeHardDataGenerator
{
    /// <summary>
    /// Must stay even, since GetLane cuts the digits into pairs; an odd count would leave a last
    /// chunk of one digit, and reading drive[1] would throw.
    /// </summary>
    private const int LaneDigits = 6;

    /// <summary>
    /// The awakening codes are copied into a new collection, so later changes to the caller's array
    /// do not reach the record; a null array throws.
    /// </summary>
    public static DollMasterDataGenerator CreateDollMasterData(
        int id,
        int groupId,
        string name,
        int rarity,
        int forceType,
        int dollType,
        int sex,
        int attackCount,
        int hitCount,
        int costBp,
        int targetId,
        float burstCorrection,
        int lane1,
        int lane2,
        int lane3,
        int burstSkillId,
        int passiveId,
        int growType,
        int awakeningType,
        int[] awakeningCode
    ) =>
        new()
        {
            Id = id,
            GroupId = groupId,
            DollName = name,
            Rarity = rarity,
            ForceType = forceType,
            DollType = dollType,
            Sex = sex,
            AttackCount = attackCount,
            HitCount = hitCount,
            CostBp = costBp,
            TargetId = targetId,
            BurstCorrection = burstCorrection,
            _DriveLane = [GetLane(lane1), GetLane(lane2), GetLane(lane3)],
            BurstSkillId = burstSkillId,
            PassiveId = passiveId,
            GrowType = growType,
            AwakeningType = awakeningType,
            AwakeningCode = [.. awakeningCode],
        };

    /// <summary>A lane of three drives from six decimal digits: the type and the force of each.</summary>
    public static DriveLaneDataGenerator GetLane(int code)
    {
        var digits = new int[LaneDigits];
        // Peels digits off the low end and fills the array from right to left: 123456 gives the
        // drives (1,2), (3,4) and (5,6). Short codes get leading zeros, so 203 gives (0,0), (0,2)
        // and (0,3).
        for (int i = LaneDigits - 1; i > 0; i--)
        {
            digits[i] = code % 10;
            code /= 10;
        }
        // Takes all that is left, without a modulo: a seven-digit code such as 1234567 puts 12
        // into the type of the first drive.
        digits[0] = code;
        return new()
        {
            _DriveLane =
            [
                .. digits.Chunk(2).Select(drive => new DriveDataGenerator { DriveType = drive[0], ForceType = drive[1] }),
            ],
        };
    }

    /// <summary>
    /// An empty skills array gives an enemy without skills; a null one throws.
    /// </summary>
    public static EnemyMasterDataGenerator CreateEnemyMasterData(
        int id,
        string name,
        int forceType,
        int prefab,
        int ethnicType,
        string dangerousId,
        int attackCount,
        EnemySkillParameter[] skills
    ) =>
        new()
        {
            Id = id,
            Name = name,
            ForceType = forceType,
            Prefab = prefab,
            EthnicType = ethnicType,
            DangerousId = dangerousId,
            AttackCount = attackCount,
            _SkillList =
            [
                .. skills.Select(skill => new Enemy_SkillGenerator
                {
                    Id = skill.Id,
                    TriggerStart = skill.TriggerStart,
                    TriggerTurn = skill.Triggerturn,
                    TriggerReset = skill.TriggerReset,
                }),
            ],
        };

    /// <summary>
    /// The priority is shifted up by TargetPriorityTypeOffset before it is stored, which leaves the
    /// bits below it zero.
    /// </summary>
    public static ArtDataGenerator CreateArtData(
        int id,
        EVerbCode verbCode,
        EEffectCode effectCode,
        ETargetPriorityType priorityId,
        int graphicEffect,
        int soundEffect
    ) =>
        new()
        {
            Id = id,
            VerbCode = (int)verbCode,
            EffectCode = (int)effectCode,
            TargetTypeId = (int)priorityId << TargetTypeId.TargetPriorityTypeOffset,
            GraphicEffect = graphicEffect,
            SoundEffect = soundEffect,
        };

    // Empty records, to be filled by who asks for them.
    public static SkillData_QuestSkillGenerator CreateQuestSkillData() => new();

    public static SkillData_PlayerSkillGenerator CreateAvatarSkill() => new();

    public static SkillData_EnemySkillGenerator CreateEnemySkill() => new();

    public static SkillData_BurstGenerator CreateBurstSkill() => new();

    public static SkillData_QuestPassiveGenerator CreateQuestPassive() => new();

    public static SkillData_EnemyPassiveGenerator CreateEnemyPassive() => new();

    public static SkillData_AbilityGenerator CreateAbilitySkill() => new();

    public static SkillData_GuildGenerator CreateGuildSkill() => new();

    public static SkillData_TacticsGenerator CreateTacticsSkill() => new();

    /// <summary>One skill of an enemy: its chance at the start, the gain of a turn, and the chance after its use.</summary>
    public record struct EnemySkillParameter(int Id, float TriggerStart, float Triggerturn, float TriggerReset);
}
