/*
 * Builds a complete quest battle from fixed values: one player with five dolls against a single
 * enemy in one wave. At its Start the component writes that battle into a byte buffer, wraps the
 * buffer as the record that the battle reads, and leaves it in SceneInitializationData. A battle
 * already set there is kept. Code that asks for the battle before this Start has run finds only
 * what was set earlier.
 */
using Vantrel.Battle;
using Vantrel.Records;

namespace Vantrel.DevTools;

/// <summary>
/// Lets a test scene start a quest battle without a server: it hands over a fixed one unless a battle waits already.
/// </summary>
public class QuestBattleData : Component
{
    /// <summary>
    /// Ties the enemy to the drop table: the same number stands in the table's entry and in the
    /// enemy's data, so both must change together.
    /// </summary>
    private const int DropId = 101;

    // Model and force of each doll.
    private static readonly (int DollId, int ForceType)[] sDolls = [(1014, 1), (1020, 5), (1031, 1), (1035, 2), (1051, 6)];

    /// <summary>
    /// Builds a new generator at each call, so a caller may alter the result without touching the
    /// next one. Lists for which the test has no content are set to empty ones and not left unset.
    /// The wave names its enemy through GetEnemy, and the dolls come in with GetPlayer.
    /// </summary>
    public static QuestBattleInitializeDataGenerator GetBattleInitializeData() =>
        new()
        {
            Title = "TestTitle",
            _Field = [new() { FieldId = 1001 }],
            _PlayerData = [GetPlayer()],
            _WaveData = [new() { _StaticEnemyData = [GetEnemy()], ExtraEnemyData = [] }],
            _DropData = new()
            {
                _DropTable = [new() { DropId = DropId, _DropItem = [new() { Probability = 0.1f, TreasureType = 2 }] }],
            },
            MusicId = [],
            MissionReference = [],
            _ArtData = [],
            _ActiveSkillData = [],
            _EnemySkillData = [],
            _PlayerSkillData = [],
            _BurstSkillData = [],
            _PassiveSkillData = [],
            _EnemyPassiveSkillData = [],
        };

    protected override void Start()
    {
        // Must come first: without it, a battle prepared by another scene would be replaced by the
        // test battle.
        if (SceneInitializationData.Get() != null)
            return;
        var writer = new ByteBufferWriter();
        // The generator only describes the battle; Generate turns it into the bytes that the
        // record below is made from.
        GetBattleInitializeData().Generate(writer);
        // The 0 is the record's place in the buffer, which holds nothing but this battle.
        SceneInitializationData.Set(new QuestBattleInitializeData(writer.Buffer, 0));
    }

    /// <summary>
    /// The order of sDolls matters, since each doll's index goes on to GetDoll and decides its
    /// character id, its place in the formation and whether it has a cut-in. A doll put in front of
    /// the others therefore shifts all of these.
    /// </summary>
    private static StaticBattleCharacter_PlayerData_QuestGenerator GetPlayer() =>
        new()
        {
            AvatarPartsId_Hair = 10011,
            AvatarPartsId_Face = 20011,
            AvatarPartsId_Upper = 30001,
            AvatarPartsId_Lower = 40001,
            AvatarPartsId_Accessory = 50001,
            Name = "ロスト",
            StaticPlayerSkillComponentData = new() { SkillId = 1001, PlayerSkillUsageMaxCount = 1 },
            _DollData = [.. sDolls.Select((doll, index) => GetDoll(index, doll.DollId, doll.ForceType))],
        };

    /// <summary>
    /// The index gives each doll its own character id, counted from 1. The first three stand in the
    /// forward row at 0, 1 and 2, the next two in the backward row at 0 and 1; index 4, for
    /// example, gives backward and 4 % 3 = 1. Only the first has a BuddyCutinId. DollId, ForceType
    /// and the skill's id vary with the table, while strength, rarity and the master data are the
    /// same for all.
    /// </summary>
    private static StaticBattleCharacter_Doll_QuestDataGenerator GetDoll(int index, int dollId, int forceType) =>
        new()
        {
            _CharacterId = new CharacterId(0, 0, index + 1, CharacterId.ECharacterType.Normal).Id,
            DollId = dollId,
            ForceType = forceType,
            Rarity = 41,
            BuddyCutinId = index == 0 ? 1001 : 0,
            StaticAttackableComponentData = new() { AtkPoint = 10850 },
            StaticSkillComponentData = new StaticBattleComponentData_Skill_Doll_QuestGenerator
            {
                _SkillParameter = [new() { SkillId = dollId }],
                ActiveSkillInformation = [],
                SkillAttackRate = 0.5f,
            },
            StaticBurstComponentData = new(),
            StaticDamageableComponentData = new() { MaxHp = 32550, DefPoint = 10850 },
            StaticStatusComponentData = new() { SkillData = [] },
            FormationId = (int)new FormationId(index > 2 ? FormationId.Backward : FormationId.Forward, index % 3),
            _MasterData = NativeHardDataGenerator.CreateDollMasterData(
                id: 1007,
                groupId: 1007,
                name: "ニール",
                rarity: 2,
                forceType: 2,
                dollType: 0,
                sex: 0,
                attackCount: 1,
                hitCount: 1,
                costBp: 10,
                targetId: 4,
                burstCorrection: 5,
                lane1: 502000,
                lane2: 2050,
                lane3: 502050,
                burstSkillId: 1024,
                passiveId: 1236,
                growType: 0,
                awakeningType: 3,
                awakeningCode: [1201, 1202, 1202, 1204, 1205, 1209]
            ),
        };

    /// <summary>
    /// The character id takes 1 as its first argument where the dolls take 0, which sets the enemy
    /// apart from them. Its DropId must name an entry of the drop table in GetBattleInitializeData.
    /// </summary>
    private static StaticBattleCharacter_EnemyDataGenerator GetEnemy() =>
        new()
        {
            _CharacterId = new CharacterId(1, 0, 0, CharacterId.ECharacterType.Normal).Id,
            EnemyId = 500400,
            StaticDamageableComponentData = new() { MaxHp = 36000, DefPoint = 12000 },
            StaticAttackableComponentData = new() { AtkPoint = 12000 },
            StaticSkillComponentData = new(),
            StaticBurstComponentData = new(),
            StaticStatusComponentData = new() { SkillData = [] },
            StaticChangeableComponentData = new(),
            ForceType = 1,
            GroupId = 1,
            DropValue = 0.05f,
            DropId = DropId,
            Size = 1,
            _EnemyMaster = NativeHardDataGenerator.CreateEnemyMasterData(
                401101,
                "監獄兵",
                3,
                4011,
                6,
                "C",
                1,
                [new(27157, 0.4f, 0, 0)]
            ),
            VoiceComponent = new NormalEnemyVoiceComponentGenerator(),
        };
}
