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
        var beyond = repeatsLast
            ? skills.SkillStatusList.LastOrDefault(DollActiveSkillStatus.Locked)
            : DollActiveSkillStatus.Locked;
        List<DollActiveSkillStatus> slots =
        [
            .. skills.SkillStatusList,
            .. Enumerable.Repeat(beyond, Math.Max(slot + 1 - skills.SkillStatusList.Count, 0)),
        ];
        var status = slots[slot];
        if (status != DollActiveSkillStatus.Equiped)
            return new(status);
        int index = slots.Take(slot).Count(before => before == DollActiveSkillStatus.Equiped);
        return index < skills.GetSkillCount()
            ? new(status, skills.GetSkill(index), index, skills.GetRecastList()[index])
            : new(DollActiveSkillStatus.Locked);
    }
}
