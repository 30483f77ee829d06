using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>The arts and skills of a battle's set-up by their ids. When an id repeats, the first record stays.</summary>
public sealed class SkillCatalogue
{
    private readonly Dictionary<int, ArtData> mArtDataMap = [];
    private readonly Dictionary<(Type, int), SkillData> mSkillDataMap = [];

    /// <summary>An art that does nothing.</summary>
    public static ArtData PlaceholderArt(int id, int targetTypeId) =>
        new ArtDataGenerator { Id = id, TargetTypeId = targetTypeId }.ToView<ArtData>();

    /// <summary>A skill without arts.</summary>
    // This record is the longest, so it can be read as any kind of skill.
    public static T PlaceholderSkill<T>(int id, string caption)
        where T : SkillData, new() =>
        new SkillData_QuestSkillGenerator
        {
            Id = id,
            Name = "TestSkill",
            Caption = caption,
            Description = "TestSkill",
            ArtParameterRawData = [],
        }.ToView<T>();

    public void Add(IEnumerable<ArtData> arts, params IEnumerable<SkillData>[] kinds)
    {
        foreach (var art in arts)
            if (!mArtDataMap.TryAdd(art.Id, art))
                GDebug.LogError($"the same art id in data: {art.Id}");
        foreach (var skill in kinds.SelectMany(kind => kind))
            if (!mSkillDataMap.TryAdd((skill.GetType(), skill.Id), skill))
                GDebug.LogError($"the same skill id in data: {skill.Id}");
    }

    public ArtData? FindArt(int id)
    {
        if (!mArtDataMap.TryGetValue(id, out var art))
            GDebug.LogError($"Missing art data : {id}");
        return art;
    }

    public T? FindSkill<T>(int id)
        where T : SkillData
    {
        if (!mSkillDataMap.TryGetValue((typeof(T), id), out var skill))
            GDebug.ScreenLog($"Missing Skill Data: {typeof(T).Name}  {id}");
        return (T?)skill;
    }
}
