/*
 * Converts a doll of the world's tables into the record that the game fights with, and nests the
 * doll's master data in it. Skill and burst are written at level 1, since only the table row is
 * known here and not a player's own copy.
 */
using Vantrel.Records;

namespace Vantrel.Server.Battles;

/// <summary>Writes a doll as it enters a quest battle.</summary>
internal static class QuestDoll
{
    /// <summary>
    /// Splits the index into row and place: index 4 gives row 4 / 3 = 1 and place 4 % 3 = 1. The
    /// character id counts from 1 instead, so this doll has number 5.
    /// </summary>
    private const int RowLength = 3;

    /// <param name="index">The doll's place in the team: three stand in front, the others behind.</param>
    public static StaticBattleCharacter_Doll_QuestDataGenerator Write(Doll doll, int index) => new()
    {
        _CharacterId = new CharacterId(0, 0, index + 1, CharacterId.ECharacterType.Normal).Id,
        FormationId = (int)new FormationId(index / RowLength, index % RowLength),
        DollId = doll.Id,
        Rarity = doll.Rarity,
        ForceType = doll.Force,
        StaticAttackableComponentData = new() { AtkPoint = doll.Atk },
        StaticDamageableComponentData = new() { MaxHp = doll.Hp, DefPoint = doll.Def },
        StaticSkillComponentData = new() { _SkillParameter = [new() { SkillId = doll.Skill, Level = 1 }], ActiveSkillInformation = [(int)DollActiveSkillStatus.Equiped] },
        StaticBurstComponentData = new() { BurstAttackRate = 0.2f, Level = 1 },
        StaticStatusComponentData = new() { SkillData = [] },
        _MasterData = Master(doll),
    };

    /// <summary>
    /// Each lane is a string of digits that is cut into pairs, one drive per pair.
    /// </summary>
    private static DollMasterDataGenerator Master(Doll doll) => new()
    {
        Id = doll.Id,
        GroupId = doll.Id,
        DollName = doll.Name,
        Rarity = doll.Rarity,
        ForceType = doll.Force,
        DollType = doll.Role,
        Sex = doll.Sex,
        WeaponType = doll.Weapon,
        AttackCount = 1,
        HitCount = doll.Hits,
        BurstCorrection = doll.Gauge,
        BurstSkillId = doll.Burst,
        AwakeningCode = [],
        _DriveLane = [.. doll.Lanes.Select(lane => new DriveLaneDataGenerator { _DriveLane = [.. lane.Chunk(2).Select(Drive)] })],
    };

    /// <summary>
    /// The pair "12" becomes DriveType 1 and ForceType 2. A lane needs an even number of digits, as
    /// a single one left over would throw here.
    /// </summary>
    private static DriveDataGenerator Drive(char[] digits) => new() { DriveType = digits[0] - '0', ForceType = digits[1] - '0' };
}
