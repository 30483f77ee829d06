/*
 * Turns rows of arts and skills into the records that a battle reads. Each overload for a skill
 * makes the record of its own kind, sets the fields that only this kind has, and names a writer
 * for its arts. Fill then adds what all skills share and runs the writer over the arts in their
 * order. Nothing is kept between calls.
 */
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle;

/// <summary>Writes arts and skills as a battle looks them up.</summary>
internal static class BattleSkills
{
    /// <summary>
    /// The target takes the low 20 bits and the priority those above, so a target must stay below
    /// 1048576. Target 3 with priority 2 gives 2 * 1048576 + 3 = 2097155.
    /// </summary>
    private const int TargetPriorityShift = 20;
    private const int SkillVoice = 21;

    /// <summary>The scripts of those whom a skill helps.</summary>
    private const int Cheers = 3;

    public static ArtDataGenerator Write(Art art) =>
        new()
        {
            Id = art.Id,
            GraphicEffect = art.Particle,
            SoundEffect = art.Sound,
            VerbCode = (int)art.Verb,
            EffectCode = (int)art.Effect,
            TargetTypeId = (int)art.Target | (int)art.Priority << TargetPriorityShift,
        };

    /// <param name="level">That which the text tells of. The battle works the values out from each doll's own.</param>
    public static SkillData_QuestSkillGenerator Write(FilmSkill skill, int level) =>
        Fill(
            skill,
            level,
            Active,
            new SkillData_QuestSkillGenerator
            {
                RecastTime = skill.Recast,
                IconId = skill.Id,
                VoiceId = SkillVoice,
                DefenderReactionId = skill.Blow,
            }
        );

    /// <summary>
    /// The level goes no further than the description; the values and their growth are written
    /// apart, as OfBurst does.
    /// </summary>
    public static SkillData_QuestBurstGenerator Write(Burst skill, int level) =>
        Fill(skill, level, OfBurst, new SkillData_QuestBurstGenerator { IconId = skill.Id });

    public static SkillData_QuestPassiveGenerator Write(Passive skill) =>
        Fill(skill, 0, Lasting, new SkillData_QuestPassiveGenerator { IconId = skill.Id });

    public static SkillData_TacticsGenerator Write(Tactics skill, int level) =>
        Fill(
            skill,
            level,
            OfTactics,
            new SkillData_TacticsGenerator
            {
                IconId = skill.Id,
                VoiceId = SkillVoice,
                UsageCount = skill.Uses,
                TpCost = skill.Tp,
                LimitType = (int)skill.Limit,
            }
        );

    /// <summary>
    /// Shares the writer of the film skills, but takes no level, so its text is the one for level
    /// 0.
    /// </summary>
    public static SkillData_EnemySkillGenerator Write(EnemySkill skill) =>
        Fill(
            skill,
            0,
            Active,
            new SkillData_EnemySkillGenerator
            {
                MessageId = skill.Message,
                VoiceId = SkillVoice,
                DefenderReactionId = skill.Blow,
            }
        );

    public static SkillData_PlayerSkillGenerator Write(PlayerSkill skill) =>
        Fill(skill, 0, OfPlayer, new SkillData_PlayerSkillGenerator { IconId = skill.Icon });

    public static SkillData_EnemyPassiveGenerator Write(EnemyPassive skill) =>
        Fill(skill, 0, Lasting, new SkillData_EnemyPassiveGenerator());

    /// <summary>
    /// Fills the record it was given and hands back that same object, so the caller keeps its exact
    /// type. The name serves as the caption too.
    /// </summary>
    private static T Fill<T>(Skill skill, int level, Func<ArtUse, ArtParameterRawDataGenerator> write, T record)
        where T : SkillDataGenerator
    {
        record.Id = skill.Id;
        record.Name = skill.Name;
        record.Caption = skill.Name;
        record.Description = skill.TextAt(level);
        record.ArtParameterRawData = [.. skill.Arts.Select(write)];
        // Tested on the record's class, so a new kind of skill gets the reaction just by deriving
        // from the active record.
        if (record is SkillData_ActiveGenerator active)
            active.AttackerReactionId = Cheers;
        return record;
    }

    /// <summary>
    /// Grow runs parallel to Effect: the first value grows by use.Grow, the second by 0.
    /// </summary>
    private static ArtParameterRawData_ActiveGenerator Active(ArtUse use) =>
        new()
        {
            ArtId = use.Art.Id,
            Enable = use.Turns,
            Effect = [use.Value, use.SecondValue],
            Grow = [use.Grow, 0],
        };

    private static ArtParameterRawData_BurstGenerator OfBurst(ArtUse use) =>
        new()
        {
            ArtId = use.Art.Id,
            Enable = use.Turns,
            Effect = [use.Value, use.SecondValue],
            Grow = [use.Grow, 0],
        };

    /// <summary>
    /// One value and one growth; a second value of the use does not reach the record.
    /// </summary>
    private static ArtParameterRawData_TacticsGenerator OfTactics(ArtUse use) =>
        new()
        {
            ArtId = use.Art.Id,
            Enable = use.Turns,
            Effect = [use.Value],
            Grow = [use.Grow],
        };

    private static ArtParameterRawData_PlayerSkillGenerator OfPlayer(ArtUse use) =>
        new() { ArtId = use.Art.Id, Effect = use.Value };

    /// <summary>
    /// Both values, but neither turns nor growth: those fields stay as the record has them.
    /// </summary>
    private static ArtParameterRawData_PassiveGenerator Lasting(ArtUse use) =>
        new() { ArtId = use.Art.Id, Effect = [use.Value, use.SecondValue] };
}
