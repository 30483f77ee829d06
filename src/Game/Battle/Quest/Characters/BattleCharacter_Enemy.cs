/*
 * Sets up a computer-played enemy of a quest battle from its battle record and its master record.
 * The constructor keeps both records, registers the components and then takes the given model or
 * requests one, which arrives later through InitializeGameObject. OnInitialize attaches one voice
 * or, for an enemy that is a user with a doll, up to two. Escaping and changing form are only
 * passed on to QuestCommands, so the nested components hold no battle logic of their own.
 */
using Vantrel.Media;
using Vantrel.Records;
using EEnemyType = Vantrel.Battle.Quest.QuestBattleManager.EEnemyType;

namespace Vantrel.Battle.Quest;

/// <summary>An enemy that the computer plays.</summary>
public class BattleCharacter_Enemy : BattleCharacter
{
    /// <summary>Where an enemy that is a user has its doll.</summary>
    private static readonly int sDollBone = HashCodeUtility.GetHashCode("Doll_attach");

    /// <param name="model">Without one the enemy loads its own, which stays unseen until the battle shows it.</param>
    public BattleCharacter_Enemy(StaticBattleCharacter_EnemyData data, SceneObject? model = null)
        : base(data)
    {
        // Both records must be set before the components are made: EnemySkillComponent reads
        // MasterData in its constructor, and _CharacterId reads StaticEnemyData.
        StaticEnemyData = data;
        MasterData = data._EnemyMaster;
        Name = MasterData.Name;
        ForceType = (EForceType)MasterData.ForceType;
        GenderType = (EGenderType)MasterData.Sex;
        AddOrReplaceComponent(new AttackableComponent_Enemy(this, data.StaticAttackableComponentData));
        AddOrReplaceComponent(new QuestDamageableComponent(this, data.StaticDamageableComponentData));
        AddOrReplaceComponent(new NormalAttackComponent(this));
        AddOrReplaceComponent(new StatusComponent_Enemy(this, data.StaticStatusComponentData));
        AddOrReplaceComponent(new EnemySkillComponent(this, data.StaticSkillComponentData));
        AddOrReplaceComponent(new QuestFormationComponent(this, data.FormationId));
        AddOrReplaceComponent(new TargetComponent_Enemy(this));
        AddOrReplaceComponent(new NormalAttackTriggerComponent_Enemy(this));
        AddOrReplaceComponent(new QuestCharacterInfoComponent(this));
        AddOrReplaceComponent(new QuestCharacterEnableComponent(this));
        AddOrReplaceComponent(new EscapeableComponent_Private(this));
        AddOrReplaceComponent(new AiComponent_Enemy(this));
        AddOrReplaceComponent(new ChangeableComponent_Private(this, data.StaticChangeableComponentData));
        AddOrReplaceComponent(new DropComponent_Private(this, data));
        AddOrReplaceComponent(new DriveIconSpriteComponent(this));
        // An enemy of size 2 can be stunned, while one of size 1 gets no such component.
        if (data.Size > 1)
            AddOrReplaceComponent(new StunnableComponent_Enemy(this, data.Size));
        // Comes after the registrations, so that passive skills find the components they look up.
        GetComponent<StatusComponent>().InitializePassiveSkill();
        // A requested model is handed to a callback, so don't count on gameObject right after
        // construction. A given model is taken as it is, without hiding its renderers.
        if (model == null)
            Models.CreateEnemy(MasterData.Prefab, InitializeGameObject);
        else
            gameObject = model;
    }

    public StaticBattleCharacter_EnemyData StaticEnemyData { get; }
    public EnemyMasterData MasterData { get; }

    public int EnemyId => StaticEnemyData.EnemyId;
    public bool IsBoss => StaticEnemyData.IsBoss != 0;
    public EEnemyType EnemyType => (EEnemyType)_CharacterId.CharacterType;
    public int EthnicType => MasterData.EthnicType;
    public string DangerousId => MasterData.DangerousId;

    /// <summary>How often it may act in one phase.</summary>
    public int AttackCount => MasterData.AttackCount;

    public override string Name { get; }
    public override EForceType ForceType { get; }
    public override EGenderType GenderType { get; }
    public override CharacterId _CharacterId => (CharacterId)StaticEnemyData._CharacterId;
    /// <summary>
    /// Whole-number division drops the last two digits, so ids 120301 and 120302 share prototype
    /// 1203.
    /// </summary>
    public override int GameObjectPrototypeId => MasterData.Id / 100;

    public override Vector3 SpawnPosition => QuestBattleManager.Instance.GetSpawnPoint(_CharacterId, Place).Position;
    public override Quaternion SpawnRotation => QuestBattleManager.Instance.GetSpawnPoint(_CharacterId, Place).Rotation;

    public int MasterSkillInfoCount => MasterData._SkillListListCount;

    private FormationId Place => GetComponent<FormationComponent>()._FormationId;

    /// <summary>
    /// Counts through the master list as it stands, including entries with id 0, which
    /// EnemySkillComponent leaves out. With ids 0, 7 and 9, skill 7 has index 1 here but 0 there.
    /// </summary>
    public Enemy_Skill GetMasterSkillInfo(int index) => MasterData.Get_SkillList(index);

    protected override void OnInitialize()
    {
        // Runs before the base initialises, so gameObject and Body must be set by then.
        AddVoices();
        base.OnInitialize();
    }

    private void AddVoices()
    {
        // The type also tells which kind of voice record is present, so this test must match the
        // type asked of As.
        if (EnemyType != EEnemyType.VantrelUser)
        {
            AddVoice(gameObject, StaticEnemyData.VoiceComponent.As<NormalEnemyVoiceComponent>().VoiceId);
            return;
        }
        var voices = StaticEnemyData.VoiceComponent.As<VantrelUserEnemyVoiceComponent>();
        AddVoice(gameObject, voices.MainVoiceId);
        // A model without the bone answers with itself, and would speak with the doll's voice.
        var bones = Body.GetInChildren<SpecialBoneDictionary>();
        // Without a bone dictionary the pattern gets null and only the main voice is added.
        if (bones?[sDollBone] is { } doll && doll != bones.Transform)
            AddVoice(doll.Object, voices.SubVoiceId);
    }

    private void InitializeGameObject(SceneObject model)
    {
        // Hidden before the arrival is announced, so whatever OnModelArrived sets off meets an
        // unseen model.
        BattleModels.EnableRenderers(model, false);
        OnModelArrived(model);
    }

    private void AddVoice(SceneObject? speaker, int voiceId)
    {
        // A voice id of 0 means that there is nothing to add.
        if (speaker != null && voiceId != 0)
            Models.AddVoice(speaker, voiceId, _CharacterId);
    }

    /// <summary>How hard the enemy hits, and how readily it would use its skills by its record.</summary>
    public class AttackableComponent_Enemy(BattleCharacter enemy, StaticBattleComponentData_Attackable_Enemy data)
        : AttackableComponent(enemy, data)
    {
        /// <summary>
        /// This is the fixed figure of the record, apart from the changing rates that
        /// EnemySkillComponent keeps for each skill.
        /// </summary>
        public float SkillTriggerPercentage => data.SkillTriggerPercentage;
    }

    private sealed class EscapeableComponent_Private(BattleCharacter character) : EscapeableComponent(character)
    {
        public override void Trigger() => QuestCommands.Escape(_BattleCharacter);
    }

    private sealed class ChangeableComponent_Private(BattleCharacter character, StaticBattleComponentData_Changeable data)
        : ChangeableComponent_Enemy(character)
    {
        /// <summary>
        /// Only 1 counts as yes, whereas IsBoss accepts any value but 0.
        /// </summary>
        public override bool IsChangeable => data.IsChangeable == 1;

        /// <summary>
        /// Sends the order only; Forms, and with it IsChanged, stays as it was here.
        /// </summary>
        public override void TriggerChange(int enemyId) => QuestCommands.Change(_BattleCharacter, enemyId);
    }

    private sealed class DropComponent_Private(BattleCharacter character, StaticBattleCharacter_EnemyData data)
        : DropComponent(character)
    {
        public override int DropId { get; } = data.DropId;
        public override float DropValue { get; } = data.DropValue;
    }
}
