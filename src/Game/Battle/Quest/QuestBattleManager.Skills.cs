using Vantrel.Records;

namespace Vantrel.Battle.Quest;

public partial class QuestBattleManager
{
    private const int PlaceholderTargetTypeId = 1;

    private readonly Dictionary<int, ArtData> mArtDataMap = [];
    private readonly Dictionary<(Type, int), SkillData> mSkillDataMap = [];

    /// <summary>An art of the battle's set-up; for one that it lacks, an art that does nothing.</summary>
    public override ArtData GetArtData(int id)
    {
        if (mArtDataMap.TryGetValue(id, out var art)) return art;
        GDebug.LogError($"Missing art data : {id}");
        return MakeRecord<ArtData>(new ArtDataGenerator { Id = id, TargetTypeId = PlaceholderTargetTypeId });
    }

    /// <summary>A skill of the battle's set-up; for one that it lacks, a skill without arts.</summary>
    public override T GetSkillData<T>(int id)
    {
        if (mSkillDataMap.TryGetValue((typeof(T), id), out var skill)) return (T)skill;
        GDebug.ScreenLog($"Missing Skill Data: {typeof(T).Name}  {id}");
        const string name = "TestSkill";
        // This record is the longest, so it can be read as any kind of skill.
        return MakeRecord<T>(new SkillData_QuestSkillGenerator
        {
            Id = id, Name = name, Caption = name, Description = name, ArtParameterRawData = [],
        });
    }

    // When an id repeats, the first record stays.
    private void MapSkills(QuestBattleInitializeData data)
    {
        foreach (var art in data._ArtDataList)
            if (!mArtDataMap.TryAdd(art.Id, art)) GDebug.LogWarning($"the same art id in data: {art.Id}");
        IEnumerable<SkillData>[] kinds =
        [
            data._ActiveSkillDataList, data._EnemySkillDataList, data._PlayerSkillDataList,
            data._BurstSkillDataList, data._PassiveSkillDataList, data._EnemyPassiveSkillDataList,
        ];
        foreach (var skill in kinds.SelectMany(kind => kind))
            if (!mSkillDataMap.TryAdd((skill.GetType(), skill.Id), skill)) GDebug.LogWarning($"the same skill id in data: {skill.Id}");
    }

    internal static T MakeRecord<T>(BinarizedDataGenerator generator) where T : BinarizedData, new()
    {
        var writer = new ByteBufferWriter();
        generator.Generate(writer);
        return new BinarizedData(writer.Buffer, 0).As<T>();
    }
}
