/*
 * Gives a doll's burst its icon and builds burst arts from the raw burst parameters together with
 * the skill's level.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A doll's burst.</summary>
public class Skill_Burst(SkillData_Burst data, int level) : SkillBase(data, level)
{
    public int IconId { get; } = data.IconId;

    protected override Art CreateArt(ArtData data, ArtParameterRawData parameter) =>
        new Art_BurstSkill(data, new Art_BurstSkill.Parameter(parameter.As<ArtParameterRawData_Burst>(), Level));
}
