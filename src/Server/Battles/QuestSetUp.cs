using Vantrel.Records;

namespace Vantrel.Server.Battles;

/// <summary>Writes everything that the game needs to fight a quest's battle.</summary>
internal sealed class QuestSetUp(World world, Random random)
{
    private const int TargetPriorityShift = 20;
    private static readonly int[] sAvatar = [10011, 20011, 30001, 40001, 50001];

    public QuestBattleInitializeDataGenerator Write(int questId, string playerName, params int[] dollIds)
    {
        var quest = world.Quests.Single(known => known.Id == questId);
        return new()
        {
            StoryId = StoryId.FromMaster(questId),
            Title = quest.Title,
            MusicId = [.. quest.Music],
            _Field = [.. quest.Fields.Select(field => new FieldInformationGenerator { FieldId = field })],
            MissionReference = [.. quest.Missions.Zip(quest.MissionTexts, Mission)],
            _PlayerData = [Player(playerName, dollIds)],
            _WaveData = [.. quest.Waves.Select(Wave)],
            _DropData = new() { _DropTable = [.. world.Drops.Select(Drops)] },
            _ArtData = [.. world.Arts.Select(Art)],
            _ActiveSkillData = Skills("doll", skill => new SkillData_QuestSkillGenerator { RecastTime = skill.Recast, ArtParameterRawData = Active(skill) }),
            _EnemySkillData = Skills("enemy", skill => new SkillData_EnemySkillGenerator { ArtParameterRawData = Active(skill) }),
            _PlayerSkillData = Skills("player", skill => new SkillData_PlayerSkillGenerator { ArtParameterRawData = OfPlayer(skill) }),
            _BurstSkillData = Skills("burst", skill => new SkillData_QuestBurstGenerator { ArtParameterRawData = Burst(skill) }),
            _PassiveSkillData = Skills("passive", skill => new SkillData_QuestPassiveGenerator { ArtParameterRawData = Passive(skill) }),
            _EnemyPassiveSkillData = Skills("enemyPassive", skill => new SkillData_EnemyPassiveGenerator { ArtParameterRawData = Passive(skill) }),
        };
    }

    private static QuestMissionDataGenerator Mission(int[] mission, string text) =>
        new() { Id = mission[0], Param = [.. mission[1..]], Text = text, Status = MissionConst.MISSION_STATE_NOT_CLEAR };

    private static DropTableGenerator Drops(Drop drop) => new()
    {
        DropId = drop.Id,
        _DropItem = [.. drop.Chests.Select(chest => new DropItemGenerator { Probability = chest[0], TreasureType = (int)chest[1] })],
    };

    private static ArtDataGenerator Art(Art art) =>
        new() { Id = art.Id, VerbCode = art.Verb, EffectCode = art.Effect, TargetTypeId = art.Role | art.Priority << TargetPriorityShift };

    private List<T> Skills<T>(string kind, Func<Skill, T> write) where T : SkillDataGenerator
    {
        var records = new List<T>();
        foreach (var skill in world.Skills.Where(skill => skill.Kind == kind))
        {
            var record = write(skill);
            record.Id = skill.Id;
            record.Name = record.Caption = skill.Name;
            record.Description = skill.Description;
            records.Add(record);
        }
        return records;
    }

    // An art of a skill: its id, the turns that its effect lasts, and its values.
    private static List<ArtParameterRawDataGenerator> Active(Skill skill) => [.. skill.Arts.Select(art =>
        new ArtParameterRawData_ActiveGenerator { ArtId = (int)art[0], Enable = (int)art[1], Effect = [.. art[2..]], Grow = [0, 0] })];

    private static List<ArtParameterRawDataGenerator> Burst(Skill skill) => [.. skill.Arts.Select(art =>
        new ArtParameterRawData_BurstGenerator { ArtId = (int)art[0], Enable = (int)art[1], Effect = [.. art[2..]], Grow = [0, 0] })];

    private static List<ArtParameterRawDataGenerator> Passive(Skill skill) =>
        [.. skill.Arts.Select(art => new ArtParameterRawData_PassiveGenerator { ArtId = (int)art[0], Effect = [.. art[2..]] })];

    private static List<ArtParameterRawDataGenerator> OfPlayer(Skill skill) =>
        [.. skill.Arts.Select(art => new ArtParameterRawData_PlayerSkillGenerator { ArtId = (int)art[0], Effect = art[2] })];

    private StaticBattleCharacter_PlayerData_QuestGenerator Player(string name, int[] dollIds) => new()
    {
        AvatarPartsId_Hair = sAvatar[0],
        AvatarPartsId_Face = sAvatar[1],
        AvatarPartsId_Upper = sAvatar[2],
        AvatarPartsId_Lower = sAvatar[3],
        AvatarPartsId_Accessory = sAvatar[4],
        Name = name,
        StaticPlayerSkillComponentData = new() { SkillId = -1 },
        _DollData = [.. dollIds.Select((id, index) => QuestDoll.Write(world.Dolls.Single(doll => doll.Id == id), index))],
    };

    private WaveDataGenerator Wave(int[] enemyIds) => new()
    {
        _StaticEnemyData = [.. enemyIds.Select((id, index) => QuestEnemy.Write(world.Enemies.Single(enemy => enemy.Id == id), index, random.NextSingle()))],
        ExtraEnemyData = [],
    };
}
