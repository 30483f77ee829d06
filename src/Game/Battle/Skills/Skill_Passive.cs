using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A skill that is always at work.</summary>
public abstract class Skill_Passive(SkillData_Passive data) : SkillBase(data, 0)
{
    public virtual int MessageId => 0;

    protected override Art CreateArt(ArtData data, ArtParameterRawData parameter) =>
        new Art_Passive(data, new Art_Passive.Parameter(parameter.As<ArtParameterRawData_Passive>()));
}

/// <summary>A passive skill of a doll.</summary>
public class Skill_QuestPassive(SkillData_QuestPassive data) : Skill_Passive(data);

/// <summary>A passive skill of an enemy.</summary>
public class Skill_EnemyPassive(SkillData_EnemyPassive data) : Skill_Passive(data);
