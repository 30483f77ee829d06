using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>What is in one of a doll's skill slots. Her skills are counted without the slots that hold none.</summary>
/// <param name="Index">Among her skills, as commands name it.</param>
internal readonly record struct SkillSlot(DollActiveSkillStatus Status, SkillBase? Skill = null, int Index = -1, int Recast = 0)
{
    public static SkillSlot Of(BattleCharacter doll, int slot)
    {
        var skills = doll.GetComponent<SkillComponent_Doll>();
        var status = slot < skills.SkillStatusList.Count ? skills.SkillStatusList[slot] : DollActiveSkillStatus.Locked;
        if (status != DollActiveSkillStatus.Equiped)
            return new(status);
        int index = skills.SkillStatusList.Take(slot).Count(before => before == DollActiveSkillStatus.Equiped);
        return index < skills.GetSkillCount()
            ? new(status, skills.GetSkill(index), index, skills.GetRecastList()[index])
            : new(DollActiveSkillStatus.Locked);
    }
}
