/*
 * Builds the record from which the game runs a quest battle. Film skills and bursts are limited to
 * those of the team, while drops, arts, passives and enemy skills are sent as whole tables,
 * whichever enemies appear. Each wave draws its chest values from the shared Random, so two
 * records of one quest differ in them.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Growth;

namespace Vantrel.Server.Battles;

/// <summary>Writes everything that the game needs to fight a quest's battle.</summary>
internal sealed class QuestSetUp(World world, Random random)
{
    public QuestBattleInitializeDataGenerator Write(int questId, Account account, int teamId) =>
        Write(questId, account.Get<Player>().Name, account.Get<Wardrobe>().Worn, Lineup.Of(account, teamId));

    /// <summary>
    /// Needs no account, so a battle can be written for any name, look and team.
    /// </summary>
    public QuestBattleInitializeDataGenerator Write(int questId, string playerName, Look look, IReadOnlyList<Fighter> team)
    {
        var quest = world.Get<Quest>(questId);
        // Groups levels by skill id, so a skill shared by several films is written once, at the
        // lowest level: levels 3 and 1 give 1. The id is resolved to the skill again when it is
        // written.
        var films = team.SelectMany(fighter => fighter.Films).ToLookup(film => world.Get<Film>(film.FilmId).Skill.Id, Values.SkillLevel);
        var bursts = team.Select(fighter => fighter.Doll).ToLookup(doll => world.Get<Doll>(doll.DollId).Burst.Id, Values.BurstLevel);
        return new()
        {
            StoryId = StoryId.FromMaster(questId),
            Title = quest.Title,
            MusicId = [.. quest.Music],
            _Field = [.. quest.Fields.Select(field => new FieldInformationGenerator { FieldId = field })],
            MissionReference = [.. quest.Missions.Zip(quest.MissionTexts, Mission)],
            _PlayerData = [Player(playerName, look, team)],
            _WaveData = [.. quest.Waves.Select(Wave)],
            _DropData = new() { _DropTable = [.. world.All<Drop>().Select(Drops)] },
            _ArtData = [.. world.All<Art>().Select(BattleSkills.Write)],
            // A skill has one text for the whole team, so it promises what its weakest bearer keeps.
            _ActiveSkillData = [.. films.Select(levels => BattleSkills.Write(world.Get<FilmSkill>(levels.Key), levels.Min()))],
            _BurstSkillData = [.. bursts.Select(levels => BattleSkills.Write(world.Get<Burst>(levels.Key), levels.Min()))],
            _PassiveSkillData = [.. world.All<Passive>().Select(BattleSkills.Write)],
            _EnemySkillData = [.. world.All<EnemySkill>().Select(BattleSkills.Write)],
            _EnemyPassiveSkillData = [.. world.All<EnemyPassive>().Select(BattleSkills.Write)],
            _PlayerSkillData = [],
        };
    }

    /// <summary>
    /// The first number of a row is the mission's id and the rest are its parameters: [7, 10, 0]
    /// gives id 7 and parameters 10 and 0. Rows are paired with texts by position, and Zip stops at
    /// the shorter list, so a mission without a text would be left out.
    /// </summary>
    private static QuestMissionDataGenerator Mission(int[] mission, string text) =>
        new() { Id = mission[0], Param = [.. mission[1..]], Text = text, Status = MissionConst.MISSION_STATE_NOT_CLEAR };

    /// <summary>
    /// A chest is a row of numbers: the first is the probability, the second the treasure type, cut
    /// to a whole number.
    /// </summary>
    private static DropTableGenerator Drops(Drop drop) => new()
    {
        DropId = drop.Id,
        _DropItem = [.. drop.Chests.Select(chest => new DropItemGenerator { Probability = chest[0], TreasureType = (int)chest[1] })],
    };

    /// <summary>
    /// The skill id -1 stands for a player without a skill, which matches the empty
    /// _PlayerSkillData.
    /// </summary>
    private StaticBattleCharacter_PlayerData_QuestGenerator Player(string name, Look look, IReadOnlyList<Fighter> team) =>
        AvatarRecords.InBattle(look, new StaticBattleCharacter_PlayerData_QuestGenerator
        {
            Name = name,
            StaticPlayerSkillComponentData = new() { SkillId = -1 },
            _DollData = [.. team.Select((fighter, index) => BattleDoll.InQuest(world, fighter, index))],
        });

    /// <summary>
    /// The index starts again at 0 in each wave, and each enemy gets its own draw, in the order of
    /// the list.
    /// </summary>
    private WaveDataGenerator Wave(Enemy[] enemies) => new()
    {
        _StaticEnemyData = [.. enemies.Select((enemy, index) => QuestEnemy.Write(enemy, index, random.NextSingle()))],
        ExtraEnemyData = [],
    };
}
