/*
 * Turns an Enemy row of the world into the record that a quest battle's set-up sends. Write fills
 * in position and fighting values, and calls Passive for each passive and Master for name, model
 * and moves. It takes two rows: enemy gives the values, while first gives the character type
 * within the id and the kind of voice, which keeps the id the same when an enemy changes form.
 */
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle;

/// <summary>Writes an enemy as it enters a quest battle.</summary>
internal static class QuestEnemy
{
    /// <summary>
    /// Places in a row of the formation: index 4 stands in row 4 / 3 = 1 at place 4 % 3 = 1.
    /// </summary>
    private const int RowLength = 3;

    /// <summary>The number of the scenes that skills without one of their own are shown by.</summary>
    private const int CommonScenes = 2000;

    /// <param name="first">The enemy that stands there when the wave begins; all its forms have its character id.</param>
    /// <param name="drop">Decides from 0 to 1 which chest the enemy leaves.</param>
    public static StaticBattleCharacter_EnemyDataGenerator Write(Enemy enemy, Enemy first, int index, float drop) =>
        new()
        {
            _CharacterId = new CharacterId(1, 0, index, (CharacterId.ECharacterType)first.Kind).Id,
            FormationId = (int)new FormationId(index / RowLength, index % RowLength),
            EnemyId = enemy.Id,
            IsBoss = enemy.IsBoss ? 1 : 0,
            Type = enemy.Kind,
            ForceType = enemy.Force,
            GroupId = 1,
            Size = enemy.Size,
            DropId = enemy.Drop.Id,
            DropValue = drop,
            StaticDamageableComponentData = new() { MaxHp = enemy.Hp, DefPoint = enemy.Def },
            StaticAttackableComponentData = new() { AtkPoint = enemy.Atk },
            StaticSkillComponentData = new(),
            StaticBurstComponentData = new(),
            StaticStatusComponentData = new() { SkillData = [.. enemy.Passives.Select(Passive)] },
            StaticChangeableComponentData = new() { IsChangeable = enemy.Changes.Any() ? 1 : 0 },
            VoiceComponent = first.IsUser
                ? new VantrelUserEnemyVoiceComponentGenerator { MainVoiceId = enemy.Voice, SubVoiceId = enemy.SubVoice }
                : new NormalEnemyVoiceComponentGenerator { VoiceId = enemy.Voice },
            _EnemyMaster = Master(enemy),
        };

    /// <summary>
    /// The id here is enemy.Master, while the outer record carries enemy.Id as EnemyId. The latter
    /// is what QuestBattleCalls looks the row up by, so they cannot be swapped.
    /// </summary>
    private static EnemyMasterDataGenerator Master(Enemy enemy) =>
        new()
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
    /// The scene follows from the skill's Blow and not from its id: a Blow of 3 gives 2003.
    /// </summary>
    private static Enemy_SkillGenerator Move(EnemyMove move) =>
        new()
        {
            Id = move.Skill.Id,
            CutsceneId = CommonScenes + move.Skill.Blow,
            TriggerStart = move.Start,
            TriggerTurn = move.Gain,
            TriggerReset = move.Reset,
        };

    private static PassiveSkillDataGenerator Passive(EnemyPassive skill) =>
        new() { SkillId = skill.Id, PassiveType = (int)EPassiveSkillType.Enemy };
}
