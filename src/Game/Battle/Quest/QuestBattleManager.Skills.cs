using Vantrel.Records;

namespace Vantrel.Battle.Quest;

public partial class QuestBattleManager
{
    private const int PlaceholderTargetTypeId = 1;

    private readonly SkillCatalogue mSkills = new();

    /// <summary>An art of the battle's set-up; for one that it lacks, an art that does nothing.</summary>
    public override ArtData GetArtData(int id) =>
        mSkills.FindArt(id) ?? SkillCatalogue.PlaceholderArt(id, PlaceholderTargetTypeId);

    /// <summary>A skill of the battle's set-up; for one that it lacks, a skill without arts.</summary>
    public override T GetSkillData<T>(int id) => mSkills.FindSkill<T>(id) ?? SkillCatalogue.PlaceholderSkill<T>(id, "TestSkill");

    private void MapSkills(QuestBattleInitializeData data) =>
        mSkills.Add(
            data._ArtDataList,
            data._ActiveSkillDataList,
            data._EnemySkillDataList,
            data._PlayerSkillDataList,
            data._BurstSkillDataList,
            data._PassiveSkillDataList,
            data._EnemyPassiveSkillDataList
        );
}
