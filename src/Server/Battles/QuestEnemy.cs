/*
 * Converts an enemy of the world's tables into the record that the game fights with, along with
 * its master data, moves and passives. Moves and passives are written only as references by id, so
 * the set-up must send the skills themselves separately.
 */
using Vantrel.Records;

namespace Vantrel.Server.Battles;

/// <summary>Writes an enemy as it enters a quest battle.</summary>
internal static class QuestEnemy
{
    /// <summary>
    /// Index 5 gives row 5 / 3 = 1 and place 5 % 3 = 2. The character id takes the index as it is,
    /// from 0, whereas dolls count from 1.
    /// </summary>
    private const int RowLength = 3;
    /// <summary>
    /// A value of Enemy.Kind, which is also cast to the character type in the id.
    /// </summary>
    private const int Boss = 4;

    /// <param name="drop">Decides from 0 to 1 which chest the enemy leaves.</param>
    public static StaticBattleCharacter_EnemyDataGenerator Write(Enemy enemy, int index, float drop) => new()
    {
        _CharacterId = new CharacterId(1, 0, index, (CharacterId.ECharacterType)enemy.Kind).Id,
        FormationId = (int)new FormationId(index / RowLength, index % RowLength),
        EnemyId = enemy.Id,
        IsBoss = enemy.Kind == Boss ? 1 : 0,
        Type = enemy.Kind,
        ForceType = enemy.Force,
        GroupId = 1,
        Size = 1,
        DropId = enemy.Drop.Id,
        DropValue = drop,
        StaticDamageableComponentData = new() { MaxHp = enemy.Hp, DefPoint = enemy.Def },
        StaticAttackableComponentData = new() { AtkPoint = enemy.Atk },
        StaticSkillComponentData = new(),
        StaticBurstComponentData = new(),
        StaticStatusComponentData = new() { SkillData = [.. enemy.Passives.Select(Passive)] },
        StaticChangeableComponentData = new(),
        VoiceComponent = new NormalEnemyVoiceComponentGenerator(),
        _EnemyMaster = Master(enemy),
    };

    /// <summary>
    /// The id here is enemy.Master, while the battle record carries enemy.Id as EnemyId; the two
    /// must not be mixed up.
    /// </summary>
    private static EnemyMasterDataGenerator Master(Enemy enemy) => new()
    {
        Id = enemy.Master,
        Name = enemy.Name,
        Prefab = enemy.Model,
        EthnicType = enemy.Ethnic,
        ForceType = enemy.Force,
        AttackCount = enemy.Attacks,
        DangerousId = "C",
        _SkillList = [.. enemy.Skills.Select(Move)],
    };

    /// <summary>
    /// Carries when the enemy may use the skill, not what the skill does.
    /// </summary>
    private static Enemy_SkillGenerator Move(EnemyMove move) =>
        new() { Id = move.Skill.Id, TriggerStart = move.Start, TriggerTurn = move.Gain, TriggerReset = move.Reset };

    private static PassiveSkillDataGenerator Passive(EnemyPassive skill) =>
        new() { SkillId = skill.Id, PassiveType = (int)EPassiveSkillType.Enemy };
}
