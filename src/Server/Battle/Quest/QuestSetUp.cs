/*
 * Builds the record from which the game runs a quest battle: fields, missions, the player's team,
 * waves, drops and the skills involved. The overloads of Write that take a quest id look up what
 * they need and end in the one that takes a Quest, while a Tale gets a record with empty lists.
 * That last overload first collects the skills and enemies that can appear, then writes only
 * those, so each id used by a fighter or a wave finds its entry. Chest draws come from the shared
 * Random, so writing the same quest twice gives different draws. Mission and PracticeGoals also
 * serve the code that writes results.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle;

/// <summary>Writes everything that the game needs to fight a quest's battle.</summary>
internal sealed class QuestSetUp(World world, Random random)
{
    // Two stand side by side, in this pattern of the scene's places.
    private const int PairOfEnemies = 3;

    /// <param name="supporter">A borrowed doll for the team's slot.</param>
    public QuestBattleInitializeDataGenerator Write(int questId, Account account, int teamId, Fighter? supporter = null) =>
        Write(
            questId,
            account.Get<Player>().Name,
            account.Get<Wardrobe>().Worn,
            Lineup.Of(account, teamId, supporter),
            account.Get<QuestProgress>().MissionsOf(questId)
        );

    /// <param name="met">The missions that the player has met before.</param>
    public QuestBattleInitializeDataGenerator Write(
        int questId,
        string playerName,
        Look look,
        IReadOnlyList<Fighter> team,
        IReadOnlyList<MissionCode>? met = null
    ) => Write(world.QuestOf(questId), playerName, look, team, [.. world.All<PlayerSkill>().Take(1)], met);

    /// <param name="own">The player's skill, if he has one.</param>
    public QuestBattleInitializeDataGenerator Write(
        Quest quest,
        string playerName,
        Look look,
        IReadOnlyList<Fighter> team,
        PlayerSkill[] own,
        IReadOnlyList<MissionCode>? met
    )
    {
        // Groups the levels of the team's films by skill, so a skill borne by several films is
        // written once. If two films bring the same skill at levels 2 and 5, the group holds both
        // and Min later writes level 2. A group has at least one level, so Min cannot fail.
        var films = team.SelectMany(fighter => fighter.Films)
            .ToLookup(film => world.Get<Film>(film.FilmId).Skill, Values.SkillLevel);
        var bursts = team.Select(fighter => fighter.Doll).ToLookup(doll => world.Get<Doll>(doll.DollId).Burst, Values.BurstLevel);
        // OfType drops the nulls of dolls that have no passive skill.
        var passives = team.Select(fighter => world.Get<Doll>(fighter.Doll.DollId).Passive).OfType<Passive>().Distinct().ToList();
        // Includes the forms that enemies can change into, so their skills, passives and drop
        // tables are sent along as well.
        var enemies = EnemiesOf(quest);
        var enemySkills = enemies.SelectMany(enemy => enemy.Skills).Select(move => move.Skill).Distinct().ToList();
        var enemyPassives = enemies.SelectMany(enemy => enemy.Passives).Distinct().ToList();
        // Gathers every kind of skill written below, because _ArtData is derived from it. A new
        // kind of skill has to be added here too, or the game would get skills that refer to arts
        // it was not sent.
        IEnumerable<Skill> inUse =
        [
            .. films.Select(levels => levels.Key),
            .. bursts.Select(levels => levels.Key),
            .. passives,
            .. enemySkills,
            .. enemyPassives,
            .. own,
        ];
        // Without a list of met missions, each mission is written as not cleared. A wave that has
        // no entry in Patterns, or a quest without Patterns, gets pattern 0, which Wave may still
        // replace.
        return new()
        {
            StoryId = StoryId.FromMaster(quest.Id),
            Title = quest.Title,
            MusicId = [.. quest.Music],
            _Field =
            [
                .. quest.Fields.Select(field => new FieldInformationGenerator
                {
                    FieldId = field,
                    InsideFlag = quest.Inside ? 1 : 0,
                }),
            ],
            MissionReference = [.. quest.Missions.Select(goal => Mission(world, goal, met?.Contains(goal.Code) == true))],
            _PlayerData = [Player(playerName, look, team, own.FirstOrDefault())],
            _WaveData =
            [
                .. quest.Waves.Select((wave, index) => Wave(wave, quest.Patterns?.ElementAtOrDefault(index) ?? 0, quest.Power)),
            ],
            _DropData = new() { _DropTable = [.. enemies.Select(enemy => enemy.Drop).Distinct().Select(Drops)] },
            _ArtData = [.. inUse.SelectMany(skill => skill.Arts).Select(use => use.Art).Distinct().Select(BattleSkills.Write)],
            // A skill has one text for the whole team, so it promises what its weakest bearer keeps.
            _ActiveSkillData = [.. films.Select(levels => BattleSkills.Write(levels.Key, levels.Min()))],
            _BurstSkillData = [.. bursts.Select(levels => BattleSkills.Write(levels.Key, levels.Min()))],
            _PassiveSkillData = [.. passives.Select(BattleSkills.Write)],
            _EnemySkillData = [.. enemySkills.Select(BattleSkills.Write)],
            _EnemyPassiveSkillData = [.. enemyPassives.Select(BattleSkills.Write)],
            _PlayerSkillData = [.. own.Select(BattleSkills.Write)],
        };
    }

    /// <summary>A quest that is only a story has nothing to fight with.</summary>
    public static QuestBattleInitializeDataGenerator Write(Tale tale) =>
        new()
        {
            StoryId = StoryId.FromMaster(tale.Id),
            Title = tale.Title,
            MusicId = [],
            _Field = [],
            MissionReference = [],
            _PlayerData = [],
            _WaveData = [],
            _DropData = new() { _DropTable = [] },
            _ArtData = [],
            _ActiveSkillData = [],
            _BurstSkillData = [],
            _PassiveSkillData = [],
            _EnemySkillData = [],
            _EnemyPassiveSkillData = [],
            _PlayerSkillData = [],
        };

    /// <summary>The missions of a practice battle, which is no quest of the world's tables.</summary>
    public static QuestGoal[] PracticeGoals(World world) =>
        [Goal(world, MissionCode.Dead, 0), Goal(world, MissionCode.Action, 10), Goal(world, MissionCode.NotContinue, 0)];

    /// <summary>The second parameter is where a mission that counts begins.</summary>
    public static QuestMissionDataGenerator Mission(World world, QuestGoal goal, bool isMet) =>
        new()
        {
            Id = (int)goal.Code,
            Param = [goal.Value, 0],
            Text = goal.TextIn(world),
            Status = isMet ? MissionConst.MISSION_STATE_CLEARED : MissionConst.MISSION_STATE_NOT_CLEAR,
        };

    /// <summary>
    /// Puts each enemy ahead of its forms and keeps equal ones once: a wave of A and A, where A can
    /// turn into B, gives A, B.
    /// </summary>
    private List<Enemy> EnemiesOf(Quest quest) =>
        [.. quest.Waves.SelectMany(wave => wave).SelectMany(enemy => enemy.FormsIn(world).Prepend(enemy)).Distinct()];

    /// <summary>
    /// The chests keep the order of the table, and Limit goes out unscaled as Probability.
    /// </summary>
    private static DropTableGenerator Drops(Drop drop) =>
        new()
        {
            DropId = drop.Id,
            _DropItem =
            [
                .. drop.Chests.Select(chest => new DropItemGenerator
                {
                    Probability = chest.Limit,
                    TreasureType = (int)chest.Type,
                }),
            ],
        };

    /// <summary>
    /// Without a skill the id is -1 and the number of uses 0. A doll's index is its position in the
    /// team list, so the order of the team decides where each doll is placed.
    /// </summary>
    private StaticBattleCharacter_PlayerData_QuestGenerator Player(
        string name,
        Look look,
        IReadOnlyList<Fighter> team,
        PlayerSkill? skill
    ) =>
        AvatarRecords.InBattle(
            look,
            new StaticBattleCharacter_PlayerData_QuestGenerator
            {
                Name = name,
                PositionPatternId = DollPlaces.PatternFor(team.Count),
                StaticPlayerSkillComponentData = new() { SkillId = skill?.Id ?? -1, PlayerSkillUsageMaxCount = skill?.Uses ?? 0 },
                _DollData = [.. team.Select((fighter, index) => BattleDoll.InQuest(world, fighter, index))],
            }
        );

    // The game builds a changed form from the first entry of its id, so all entries of one id share their draw.
    private WaveDataGenerator Wave(Enemy[] enemies, int pattern, int power)
    {
        // The draws are made up front, once per distinct form. If two enemies can turn into the
        // same form and it draws 0.4, both entries carry 0.4. Distinct is also needed because
        // ToDictionary throws on a repeated key. The lookup below calls FormsIn again, so it must
        // yield forms equal to these. As the forms draw before the enemies, changing this order
        // changes what a seeded Random produces.
        var draws = enemies
            .SelectMany(enemy => enemy.FormsIn(world))
            .Distinct()
            .ToDictionary(form => form, _ => random.NextSingle());
        // A form is written with the index of the enemy that it comes from, not one of its own.
        // The draw is looked up by the form as FormsIn gives it, before At applies the power. The
        // pair pattern applies only when the quest sets none: two enemies with pattern 0 get 3,
        // while two with pattern 5 keep 5.
        return new()
        {
            _StaticEnemyData =
            [
                .. enemies.Select((enemy, index) => QuestEnemy.Write(enemy.At(power), enemy, index, random.NextSingle())),
            ],
            ExtraEnemyData =
            [
                .. enemies.SelectMany(
                    (enemy, index) =>
                        enemy.FormsIn(world).Select(form => QuestEnemy.Write(form.At(power), enemy, index, draws[form]))
                ),
            ],
            Pattern = pattern == 0 && enemies.Length == 2 ? PairOfEnemies : pattern,
        };
    }

    /// <summary>
    /// Takes the first row with this code and throws if there is none, so the world's table must
    /// contain each code that PracticeGoals uses. The value becomes the mission's first parameter.
    /// </summary>
    private static QuestGoal Goal(World world, MissionCode code, int value) =>
        new(world.All<QuestMission>().First(row => row.Code == code), value);
}
