/*
 * Turns the records of active skills into objects that can be asked for reactions, recast time,
 * icon, voice and message. Icon and message stay 0 unless a subclass overrides them. CreateArt
 * decides which art goes with the skill, and the base version passes the skill's level on to it.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A skill that a character uses at will, with turns of rest after it.</summary>
public abstract class Skill_Active(SkillData_Active data, int level) : SkillBase(data, level)
{
    public override int AttackerReactionId { get; } = data.AttackerReactionId;
    public override int DefenderReactionId { get; } = data.DefenderReactionId;
    public int RecastTime { get; } = data.RecastTime;
    public virtual int IconId => 0;
    public virtual int VoiceId { get; } = data.VoiceId;
    public virtual int MessageId => 0;

    protected override Art CreateArt(ArtData data, ArtParameterRawData parameter) =>
        new Art_ActiveSkill(data, new Art_ActiveSkill.Parameter(parameter.As<ArtParameterRawData_Active>(), Level));
}

/// <summary>An active skill of a doll.</summary>
public class Skill_ActiveQuest(SkillData_QuestSkill data, int level) : Skill_Active(data, level)
{
    public override int IconId { get; } = data.IconId;
}

/// <summary>The player's own skill.</summary>
public class Skill_Player(SkillData_PlayerSkill data) : Skill_Active(data, 0)
{
    public override int IconId { get; } = data.IconId;

    /// <summary>
    /// Replaces the base version because the player's art reads its own raw parameter type and
    /// takes no level.
    /// </summary>
    protected override Art CreateArt(ArtData data, ArtParameterRawData parameter) =>
        new Art_PlayerSkill(data, new Art_PlayerSkill.Parameter(parameter.As<ArtParameterRawData_PlayerSkill>()));
}
