/*
 * Builds an enemy from its static data: first the master data and the values taken from it, then
 * the components, then the passive skills and last the model. Spawn position and rotation are not
 * stored but looked up at each read, from the character id and the place that the formation
 * component holds.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>An enemy that the computer plays.</summary>
public class BattleCharacter_Enemy : BattleCharacter
{
    public BattleCharacter_Enemy(StaticBattleCharacter_EnemyData data) : base(data)
    {
        StaticEnemyData = data;
        // The four lines below read from this. While the base constructor runs, the name, force
        // and gender still have their default values.
        MasterData = data._EnemyMaster;
        Name = MasterData.Name;
        ForceType = (EForceType)MasterData.ForceType;
        GenderType = (EGenderType)MasterData.Sex;
        AddOrReplaceComponent(new AttackableComponent(this, data.StaticAttackableComponentData));
        AddOrReplaceComponent(new QuestDamageableComponent(this, data.StaticDamageableComponentData));
        AddOrReplaceComponent(new QuestStatusComponent(this, data.StaticStatusComponentData));
        AddOrReplaceComponent(new EnemySkillComponent(this, data.StaticSkillComponentData));
        AddOrReplaceComponent(new QuestFormationComponent(this, data.FormationId));
        AddOrReplaceComponent(new CharacterInfoComponent(this));
        AddOrReplaceComponent(new QuestCharacterEnableComponent(this));
        AddOrReplaceComponent(new EscapeableComponent(this));
        AddOrReplaceComponent(new DropComponent_Private(this, data));
        // This comes after the components are attached, so that a passive skill can find those it
        // looks up.
        GetComponent<StatusComponent>().InitializePassiveSkill();
        // The model arrives through the callback, so gameObject is not set by this class before
        // that is called.
        BattleModels.CreateEnemy(MasterData.Prefab, model => gameObject = model);
    }

    public StaticBattleCharacter_EnemyData StaticEnemyData { get; }
    public EnemyMasterData MasterData { get; }

    public override string Name { get; }
    public override EForceType ForceType { get; }
    public override EGenderType GenderType { get; }
    public override CharacterId _CharacterId => (CharacterId)StaticEnemyData._CharacterId;
    /// <summary>
    /// Whole division drops the last two digits, so ids 12301 and 12302 both give 123.
    /// </summary>
    public override int GameObjectPrototypeId => MasterData.Id / 100;

    public override Vector3 SpawnPosition => QuestBattleManager.Instance.GetSpawnPoint(_CharacterId, Place).Position;
    public override Quaternion SpawnRotation => QuestBattleManager.Instance.GetSpawnPoint(_CharacterId, Place).Rotation;

    private FormationId Place => GetComponent<FormationComponent>()._FormationId;

    private sealed class DropComponent_Private(BattleCharacter character, StaticBattleCharacter_EnemyData data) : DropComponent(character)
    {
        /// <summary>
        /// Both values are read once, when the component is made.
        /// </summary>
        public override int DropId { get; } = data.DropId;
        public override float DropValue { get; } = data.DropValue;
    }
}
