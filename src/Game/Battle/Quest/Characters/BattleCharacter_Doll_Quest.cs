/*
 * Builds the player's doll for a quest battle out of components and a model. The constructor
 * registers the components, sets up the passive skills and then loads or takes over the model;
 * OnInitialize adds the animator, voice and sound effects, which need the body. A triggered skill
 * or burst settles its recast or points here and leaves the action itself to QuestCommands. The
 * nested components recompute what the doll may do when a phase, her status or the input flags
 * change, and her stance follows the drive picks of the player who owns her.
 */
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>A doll of the player in a quest battle.</summary>
public class BattleCharacter_Doll_Quest : BattleCharacter_Doll
{
    /// <param name="borrowed">A model that outlives the battle; without one the doll loads her own.</param>
    public BattleCharacter_Doll_Quest(
        StaticBattleCharacter_Doll_QuestData data,
        BattleCharacter_Player? owner,
        SceneObject? borrowed = null
    )
        : base(data, owner, borrowed == null)
    {
        // Place reads this component, so SpawnPosition and SpawnRotation work only once it is
        // registered.
        AddOrReplaceComponent(new QuestFormationComponent(this, data.FormationId));
        AddOrReplaceComponent(new AttackableComponent(this, data.StaticAttackableComponentData));
        AddOrReplaceComponent(new ActiveSkillComponent_Private(this, data.StaticSkillComponentData));
        AddOrReplaceComponent(new BurstComponent_Private(this, data.StaticBurstComponentData));
        AddOrReplaceComponent(new BurstPointComponent_Private(this, MasterData.BurstCorrection));
        AddOrReplaceComponent(new NormalAttackComponent_Private(this, MasterData));
        AddOrReplaceComponent(new NormalAttackTriggerComponent_Doll(this));
        AddOrReplaceComponent(new StatusComponent_Private(this, data.StaticStatusComponentData));
        AddOrReplaceComponent(new QuestDamageableComponent(this, data.StaticDamageableComponentData));
        AddOrReplaceComponent(new DriveComponent_Private(this, MasterData));
        AddOrReplaceComponent(new QuestCharacterInfoComponent(this));
        AddOrReplaceComponent(new QuestCharacterEnableComponent(this));
        AddOrReplaceComponent(new DriveIconSpriteComponent(this));
        AddOrReplaceComponent(new SkillCutinIconSpriteComponent(this));
        // Runs after the registrations above, so that whatever the passive skills look up among
        // these components is there.
        GetComponent<StatusComponent>().InitializePassiveSkill();
        // The base constructor got the result of the same test, so both agree on whether the model
        // is the doll's own.
        if (borrowed == null)
            LoadModel();
        else
            gameObject = borrowed;
    }

    /// <summary>
    /// Gives null instead of throwing when the record is of another kind.
    /// </summary>
    public StaticBattleCharacter_Doll_QuestData? StaticQuestDollData =>
        StaticCharacterData as StaticBattleCharacter_Doll_QuestData;

    /// <summary>
    /// Looked up anew at every read, so a changed formation place shows at once.
    /// </summary>
    public override Vector3 SpawnPosition => QuestBattleManager.Instance.GetSpawnPoint(_CharacterId, Place).Position;
    public override Quaternion SpawnRotation => QuestBattleManager.Instance.GetSpawnPoint(_CharacterId, Place).Rotation;

    private FormationId Place => GetComponent<FormationComponent>()._FormationId;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        AddOrReplaceComponent(new AnimatorComponent_Private(this));
        Models.AddVoice(Body, GameObjectPrototypeId, _CharacterId);
        Models.AddSoundEffects(Body, GameObjectPrototypeId, _CharacterId);
    }

    private sealed class ActiveSkillComponent_Private : SkillComponent_Doll
    {
        private readonly RecordableObject<bool> mCanAcceptSkillInput = new(true);
        private readonly PhaseProviderBase mPhases = ServiceLocator.Require<PhaseProviderBase>();

        public ActiveSkillComponent_Private(BattleCharacter character, StaticBattleComponentData_Skill_Doll data)
            : base(character, data)
        {
            // Both the input flag and the recast decide whether a skill can be used, so a change
            // of either recomputes it.
            mCanAcceptSkillInput.OnValueChangedCallback += _ => UpdateCanUseSkill();
            OnRecastTurnChangedCallback += _ => UpdateCanUseSkill();
            // The phase provider is a shared service and would keep this component alive and
            // calling, so OnDestroy takes the handler off again.
            mPhases.OnEnterPhaseCallback += OnEnterPhase;
        }

        public override RecordableObject<bool> CanAcceptSkillInput => mCanAcceptSkillInput;

        protected override void OnTriggered(BattleCharacter? target, int index, RandomValue randomValue)
        {
            // An index out of range is pulled to the nearest skill: with two skills, 5 becomes 1
            // and -1 becomes 0. The doll needs at least one skill, as Math.Clamp throws when the
            // upper bound is -1.
            index = Math.Clamp(index, 0, GetSkillCount() - 1);
            QuestCommands.Skill(_BattleCharacter, target, (Skill_Active)GetSkill(index), randomValue);
            // Takes the clamped index, so the recast that restarts belongs to the skill just
            // ordered.
            ResetRecast(index);
        }

        protected override void OnDestroy() => mPhases.OnEnterPhaseCallback -= OnEnterPhase;

        private void OnEnterPhase(BattleManager.Phase phase)
        {
            if (phase is not QuestBattleManager.PlayerPhase)
                return;
            // Recast runs down only on entering a player phase, by one turn or by the quick amount
            // if the status holds at that moment.
            ReduceRecast(GetComponent<QuestStatusComponent>().IsSkillQuick ? BattleFormulas.ReduceRecastTurnOnSkillQuick : 1);
        }
    }

    private sealed class BurstComponent_Private : BurstComponent
    {
        private readonly RecordableObject<bool> mCanAcceptBurstAttackInput = new(true);

        public BurstComponent_Private(BattleCharacter_Doll_Quest doll, StaticBattleComponentData_Burst data)
            : base(doll, data) =>
            BurstSkill = new Skill_Burst(
                BattleManager.Instance.GetSkillData<SkillData_QuestBurst>(doll.MasterData.BurstSkillId),
                data.Level
            );

        public override Skill_Burst BurstSkill { get; }
        public override RecordableObject<bool> CanAcceptBurstAttackInput => mCanAcceptBurstAttackInput;

        /// <summary>
        /// The constructor would be too early for this: the doll registers her status and
        /// damageable components after the burst component.
        /// </summary>
        protected override void OnCharacterInitialized(BattleCharacter character)
        {
            base.OnCharacterInitialized(character);
            mCanAcceptBurstAttackInput.OnValueChangedCallback += _ => UpdateCanUseBurst();
            var damageable = GetComponent<DamageableComponent>();
            damageable.OnCharacterDeadCallback += _ => UpdateCanUseBurst();
            damageable.OnCharacterReviveCallback += _ => UpdateCanUseBurst();
            GetComponent<StatusComponent>().OnIsSleepChangedCallback += _ => UpdateCanUseBurst();
        }

        /// <summary>
        /// Each condition named here has an event in OnCharacterInitialized that recomputes the
        /// result. A new condition needs one too, or the stored answer goes stale.
        /// </summary>
        protected override bool GetCanUseBurst() =>
            mCanAcceptBurstAttackInput.Value
            && !GetComponent<DamageableComponent>().IsDead
            && !GetComponent<StatusComponent>().IsSleep
            && base.GetCanUseBurst();

        protected override void OnTriggered(BattleCharacter? target, RandomValue randomValue)
        {
            // The points are spent before the command goes out, so its handlers already see the
            // lower balance.
            GetComponent<BurstPointComponent>().BurstPoint -= BattleConfig.BurstCost;
            QuestCommands.Burst(_BattleCharacter, target, BurstSkill, randomValue);
        }
    }

    private sealed class BurstPointComponent_Private(BattleCharacter character, float burstCorrection)
        : BurstPointComponent(character)
    {
        public override float BurstCorrection => burstCorrection;
    }

    private sealed class NormalAttackComponent_Private(BattleCharacter character, DollMasterData data)
        : NormalAttackComponent_Doll_Quest(character)
    {
        public override int AttackCount { get; } = data.AttackCount;
        public override int HitCount { get; } = data.HitCount;
    }

    private sealed class StatusComponent_Private : QuestStatusComponent
    {
        /// <summary>
        /// The cast needs GetEffectedParameter to give a DollStatusEffectParameter, the type that
        /// CreateStatusEffectParameter makes below.
        /// </summary>
        public StatusComponent_Private(BattleCharacter character, StaticBattleComponentData_Status_Doll data)
            : base(character, data) => ((DollStatusEffectParameter)GetEffectedParameter()).SetStaticData(data);

        protected override StatusEffectParameter CreateStatusEffectParameter() => new DollStatusEffectParameter();
    }

    private sealed class DriveComponent_Private(BattleCharacter character, DollMasterData data) : DriveComponent(character)
    {
        /// <summary>
        /// Converted once, on construction. PlayerDriveComponent_Quest draws the lane of a phase
        /// from these, and passes over one whose length differs from the number of picks.
        /// </summary>
        public override List<DriveLane[]> DriveLaneList { get; } = [.. data._DriveLaneList.Select(ReadLane)];

        private static DriveLane[] ReadLane(DriveLaneData lane) =>
            [.. lane._DriveLaneList.Select(drive => new DriveLane((EDriveType)drive.DriveType, (EForceType)drive.ForceType))];
    }

    /// <summary>The doll stands ready while one of her drives is picked.</summary>
    private sealed class AnimatorComponent_Private : AnimatorComponent
    {
        private readonly PlayerDriveComponent? mDrives;

        public AnimatorComponent_Private(BattleCharacter doll)
            : base(doll)
        {
            // The player adds his drive component in his own OnInitialize, so he must be
            // initialised before his dolls. If none is found, the doll simply doesn't follow the
            // picks.
            mDrives = doll.Owner?.FindComponent<PlayerDriveComponent>();
            mDrives?.OnSelectedCharacterChanged += OnSelectedCharacterChanged;
        }

        /// <summary>
        /// The event belongs to the player's component, which can outlive this one.
        /// </summary>
        protected override void OnDestroy() => mDrives?.OnSelectedCharacterChanged -= OnSelectedCharacterChanged;

        /// <summary>
        /// The picks arrive complete each time, so the stance is worked out afresh and also ends
        /// when her last pick is taken back.
        /// </summary>
        private void OnSelectedCharacterChanged(int[] picks) => _Animator?.SetBool(AnimatorKey.WaitAttack, picks.Any(IsOwn));

        /// <summary>
        /// The test for an empty pick comes first because its value is no place in ViewerDrives.
        /// Ids are compared, so a smash of hers counts as well as a normal drive.
        /// </summary>
        private bool IsOwn(int pick) =>
            pick != PlayerDriveComponent.UnSelectedIndex
            && mDrives?.ViewerDrives[pick]._CharacterId == _BattleCharacter._CharacterId;
    }
}

/// <summary>How a quest doll's normal attack is made up, by which its scripts are chosen.</summary>
public abstract class NormalAttackComponent_Doll_Quest(BattleCharacter doll) : NormalAttackComponent(doll)
{
    /// <summary>
    /// NormalAttackComponent is concrete and enemies use it as it is; declaring the counts abstract
    /// again forces each doll's version to supply its own.
    /// </summary>
    public abstract override int AttackCount { get; }
    public abstract override int HitCount { get; }
}
