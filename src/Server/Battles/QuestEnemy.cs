using Vantrel.Records;

namespace Vantrel.Server.Battles;

/// <summary>Writes an enemy as it enters a quest battle.</summary>
internal static class QuestEnemy
{
    private const int RowLength = 3;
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
        DropId = enemy.Drop,
        DropValue = drop,
        StaticDamageableComponentData = new() { MaxHp = enemy.Hp, DefPoint = enemy.Def },
        StaticAttackableComponentData = new() { AtkPoint = enemy.Atk },
        StaticSkillComponentData = new(),
        StaticBurstComponentData = new(),
        StaticStatusComponentData = new() { SkillData = [.. enemy.Passives.Select(id => new PassiveSkillDataGenerator { SkillId = id, PassiveType = (int)EPassiveSkillType.Enemy })] },
        StaticChangeableComponentData = new(),
        VoiceComponent = new NormalEnemyVoiceComponentGenerator(),
        _EnemyMaster = Master(enemy),
    };

    private static EnemyMasterDataGenerator Master(Enemy enemy) => new()
    {
        Id = enemy.Master,
        Name = enemy.Name,
        Prefab = enemy.Model,
        EthnicType = enemy.Ethnic,
        ForceType = enemy.Force,
        AttackCount = enemy.Attacks,
        DangerousId = "C",
        _SkillList = [.. enemy.Skills.Select(skill => new Enemy_SkillGenerator { Id = (int)skill[0], TriggerStart = skill[1], TriggerTurn = skill[2], TriggerReset = skill[3] })],
    };
}
