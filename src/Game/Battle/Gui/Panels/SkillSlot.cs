using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>What is in one of a doll's skill slots. Her skills are counted without the slots that hold none.</summary>
/// <param name="Index">Among her skills, as commands name it.</param>
internal readonly record struct SkillSlot(DollActiveSkillStatus Status, SkillBase? Skill = null, int Index = -1, int Recast = 0)
{
    /// <param name="repeatsLast">Whether a slot that she has not got is like her last one. Otherwise it is locked.</param>
    public static SkillSlot Of(BattleCharacter doll, int slot, bool repeatsLast = false)
    {
        var skills = doll.GetComponent<SkillComponent_Doll>();
        var own = skills.SkillStatusList;
        var beyond = repeatsLast && own.Count > 0 ? own[^1] : DollActiveSkillStatus.Locked;
        var status = StatusOf(slot);
        if (status != DollActiveSkillStatus.Equiped)
            return new(status);
        int index = 0;
        for (int before = 0; before < slot; before++)
            if (StatusOf(before) == DollActiveSkillStatus.Equiped)
                index++;
        return index < skills.GetSkillCount()
            ? new(status, skills.GetSkill(index), index, skills.GetRecastList()[index])
            : new(DollActiveSkillStatus.Locked);

        DollActiveSkillStatus StatusOf(int place) => place < own.Count ? own[place] : beyond;
    }
}
