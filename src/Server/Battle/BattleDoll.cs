/*
 * Builds the record with which a doll enters a battle, from the fighter's own values and the rows
 * of the world's tables. InQuest and InGuild each make the record of their kind with the fields
 * that only it needs, then hand it to Fill, which adds the shared part and returns the same
 * object. Fill in turn uses Skills for the films and their slots, and Master for the data of the
 * doll's row.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle;

/// <summary>Writes a doll as she enters a battle.</summary>
internal static class BattleDoll
{
    /// <summary>
    /// Splits the team index into row and place: index 4 stands in row 1 at place 1 and has the
    /// character number 5, as those numbers start from 1.
    /// </summary>
    private const int RowLength = 3;
    /// <summary>
    /// The state of this many slots is written for each doll, even if she has fewer; the rest show
    /// as locked.
    /// </summary>
    private const int SkillSlots = 2;

    /// <param name="index">The doll's place in the team: three stand in front, the others behind.</param>
    public static StaticBattleCharacter_Doll_QuestDataGenerator InQuest(World world, Fighter fighter, int index) =>
        Fill(
            world,
            fighter,
            new StaticBattleCharacter_Doll_QuestDataGenerator
            {
                _CharacterId = new CharacterId(0, 0, index + 1, fighter.Type).Id,
                FormationId = (int)new FormationId(index / RowLength, index % RowLength),
            }
        );

    /// <summary>
    /// Unlike in a quest, the caller chooses the character id, and no formation is set here.
    /// </summary>
    public static StaticBattleCharacter_Doll_GvgDataGenerator InGuild(World world, Fighter fighter, int characterId) =>
        Fill(
            world,
            fighter,
            new StaticBattleCharacter_Doll_GvgDataGenerator
            {
                _CharacterId = characterId,
                Level = fighter.Doll.Level,
                StaticNormalAttackComponentData = new(),
            }
        );

    /// <summary>Adds what is the same in all kinds of battles.</summary>
    public static T Fill<T>(World world, Fighter fighter, T record)
        where T : StaticBattleCharacter_DollDataGenerator
    {
        // The doll holds what the account has made of her, the row what is the same for all of her
        // kind; the record mixes both.
        var doll = fighter.Doll;
        var row = world.Get<Doll>(doll.DollId);
        record.DollId = row.Id;
        record.Rarity = Values.Rarity(world, doll);
        record.ForceType = (int)row.Force;
        record.FriendShipLevel = Values.ClosenessLevel(doll);
        // A flag written as a number: 1 from the second awakening on, otherwise 0.
        record.FinalAwakened = doll.AwakeCount >= (int)AwakeCategoryValue.AwakeSecond ? 1 : 0;
        // Attack, HP and defence are taken from the fighter's status as they stand; nothing is
        // added to them here.
        record.StaticAttackableComponentData = new() { AtkPoint = fighter.Status.Atk };
        record.StaticDamageableComponentData = new() { MaxHp = fighter.Status.Hp, DefPoint = fighter.Status.Def };
        record.StaticSkillComponentData = Skills(world, fighter);
        record.StaticBurstComponentData = new() { BurstAttackRate = row.BurstRate, Level = Values.BurstLevel(doll) };
        // A doll without a passive gets an empty list, while the master data below writes her
        // passive's id as 0.
        record.StaticStatusComponentData = new()
        {
            SkillData =
                row.Passive == null ? [] : [new() { SkillId = row.Passive.Id, PassiveType = (int)EPassiveSkillType.Quest }],
        };
        // Needs the rarity set above, so that the master data shows this doll's present rarity and
        // agrees with the record.
        record._MasterData = Master(row, record.Rarity);
        return record;
    }

    // The skill panel takes a slot's place for the number of its skill, so the filled slots have to come first.
    private static StaticBattleComponentData_Skill_DollGenerator Skills(World world, Fighter fighter) =>
        new()
        {
            _SkillParameter =
            [
                .. fighter.Films.Select(film => new SkillParameterGenerator
                {
                    SkillId = world.Get<Film>(film.FilmId).Skill.Id,
                    Level = Values.SkillLevel(film),
                }),
            ],
            ActiveSkillInformation = [.. Enumerable.Range(0, SkillSlots).Select(slot => (int)Status(fighter, slot))],
        };

    /// <summary>
    /// The order of the tests matters. With one film and room for two, the slots are Equiped and
    /// Unequipped; with one film and room for one, Equiped and Locked.
    /// </summary>
    private static DollActiveSkillStatus Status(Fighter fighter, int slot) =>
        slot < fighter.Films.Length ? DollActiveSkillStatus.Equiped
        : slot < Values.FilmSlots(fighter.Doll) ? DollActiveSkillStatus.Unequipped
        : DollActiveSkillStatus.Locked;

    /// <summary>
    /// Rarity is passed in because it belongs to the owned doll; the rest comes from the row or is
    /// the same for every doll. The row's id serves as the group's id too.
    /// </summary>
    private static DollMasterDataGenerator Master(Doll doll, int rarity) =>
        new()
        {
            Id = doll.Id,
            GroupId = doll.Id,
            DollName = doll.Name,
            Rarity = rarity,
            ForceType = (int)doll.Force,
            DollType = (int)doll.Role,
            Sex = (int)EGenderType.Female,
            WeaponType = (int)doll.Weapon,
            AttackCount = 1,
            HitCount = doll.Hits,
            CostBp = doll.Bp,
            BurstCorrection = doll.Gauge,
            BurstSkillId = doll.Burst.Id,
            PassiveId = doll.Passive?.Id ?? 0,
            AwakeningCode = [],
            _DriveLane = [.. doll.Lanes.Select(Lane)],
        };

    /// <summary>
    /// Drives keep the order they have in the row.
    /// </summary>
    private static DriveLaneDataGenerator Lane(Lane lane) =>
        new()
        {
            _DriveLane =
            [
                .. lane.Drives.Select(drive => new DriveDataGenerator
                {
                    DriveType = (int)drive.Type,
                    ForceType = (int)drive.Force,
                }),
            ],
        };
}
