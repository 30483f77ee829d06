/*
 * Builds a doll from her data and handles a model that can come, change and go while she stays the
 * same object. Her components are made once, in the constructor; models are loaded in groups by
 * LoadModels or swapped by ResetGameObject. Between scenes she is hidden beneath her owner's
 * transform. The nested classes tie her status to her owner's, turn her fall and revival into
 * queued commands, and take health and burst points from the network data.
 */
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>
/// A doll in a guild battle. The battle knows all hundred from the start, but only the local player's have a model, and an
/// opponent's for the length of a duel.
/// </summary>
public class BattleCharacter_Doll_Gvg : BattleCharacter_Doll
{
    /// <summary>
    /// The order counts. CharacterEnableComponent_Private looks up the damageable component when it
    /// is made, so that must already be the private one. The passive skills need the status
    /// component, and IsInitialized comes last, when all components are in place.
    /// </summary>
    public BattleCharacter_Doll_Gvg(StaticBattleCharacter_Doll_GvgData data, BattleCharacter_Player? owner)
        : base(data, owner, isGameObjectOwner: true)
    {
        Level = data.Level;
        var skills = data.StaticSkillComponentData.As<StaticBattleComponentData_Skill_Doll_Gvg>();
        AddOrReplaceComponent(new SkillComponent_Doll_Gvg(this, skills));
        AddOrReplaceComponent(new StatusComponent_Private(this, data.StaticStatusComponentData));
        AddOrReplaceComponent(new GvgDollBurstPointComponent(this, MasterData.BurstCorrection));
        AddOrReplaceComponent(new BurstComponent_Doll_Gvg(this, data.StaticBurstComponentData));
        AddOrReplaceComponent(new AttackableComponent(this, data.StaticAttackableComponentData));
        AddOrReplaceComponent(new NormalAttackComponent_Doll_Gvg(this, data.StaticNormalAttackComponentData));
        AddOrReplaceComponent(new DamageableComponent_Private(this, data.StaticDamageableComponentData));
        AddOrReplaceComponent(new NetworkCharacterComponent_Private(this));
        AddOrReplaceComponent(new CharacterEnableComponent_Private(this));
        AddOrReplaceComponent(new NormalAttackTriggerComponent_Doll_Gvg(this));
        AddOrReplaceComponent(new GvgAiComponent(this));
        AddOrReplaceComponent(new CharacterInfoComponent(this));
        // A doll without an owner gives null here, which is not true, so she gets no such
        // component.
        if (owner?.IsLocalPlayer() == true)
            AddOrReplaceComponent(new DriveComponent_Doll_Gvg(this));
        GetComponent<StatusComponent>().InitializePassiveSkill();
        IsInitialized = true;
    }

    public int Level { get; }
    public int BpCost => MasterData.CostBp;

    /// <summary>Once only: her components must not listen anew for each model that she gets.</summary>
    public sealed override bool IsInitialized
    {
        // Once it is true, each later assignment is dropped, even one of false.
        set
        {
            if (!IsInitialized)
                base.IsInitialized = value;
        }
    }

    /// <summary>Gives a model to those who have none.</summary>
    public static void LoadModels(List<BattleCharacter> dolls, string resourceTag, Action onLoaded)
    {
        // A doll whose model is still on its way also counts as having none, so a second call
        // before it arrives would ask for another.
        var bare = dolls.Where(doll => doll.gameObject == null).Cast<BattleCharacter_Doll_Gvg>().ToList();
        // Counted in full before the first request: a model that arrives at once then cannot bring
        // the count to zero early. With three dolls it goes 3, 2, 1, 0, and onLoaded runs once, at
        // the third.
        int coming = bare.Count;
        // With nothing to load, no model would ever report back. The loop below then has no
        // rounds, so onLoaded is not called twice.
        if (coming == 0)
            onLoaded();
        using var _ = ResourceManager.Instance.For(resourceTag);
        foreach (var doll in bare)
            doll.Models.CreateDoll(
                doll.GameObjectPrototypeId,
                model =>
                {
                    // Before the count, so that every doll has her model when onLoaded runs.
                    doll.OnModelArrived(model);
                    if (--coming == 0)
                        onLoaded();
                }
            );
    }

    /// <summary>Gives up the model that she has, if any, for another or none.</summary>
    public void ResetGameObject(SceneObject? model)
    {
        // Remembered because SetGameObject replaces it. The old model is destroyed last, when she
        // no longer uses it; with null she is left without one.
        var old = gameObject;
        SetVisible(true);
        SetGameObject(model);
        if (old != null)
            DestroyGameObject(old);
    }

    /// <summary>Out of sight, she goes wherever her player goes.</summary>
    public void ReturnToOwner()
    {
        Body.Transform.SetParent(Owner?.transform, keepWorld: false);
        Body.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        SetVisible(false);
        // The renderers and the animation are reset while she is hidden, so that her next scene
        // does not begin with what the last one left. Without a model there may be no animator.
        EnableRenderers(true);
        _Animator?.Play(AnimatorKey.Wait);
    }

    public override string ToString() =>
        $"{_CharacterId}-Name : {Name}, HP : {DuelBeginInfo.HpOf(this)}, BurstPoint : {DuelBeginInfo.BurstPointOf(this)}\n";

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Models.AddVoice(Body, GameObjectPrototypeId, _CharacterId);
        Models.AddSoundEffects(Body, GameObjectPrototypeId, _CharacterId);
        // Last, so that a new model starts out hidden at her owner's side.
        ReturnToOwner();
    }

    protected override void DestroyGameObject(SceneObject model)
    {
        // She hangs beneath her owner's transform, so the model is taken off it before it is given
        // up.
        model.Transform.SetParent(null);
        base.DestroyGameObject(model);
    }

    private sealed class StatusComponent_Private : GvgStatusComponent
    {
        private readonly BattleManager mBattle = BattleManager.Instance;

        public StatusComponent_Private(BattleCharacter doll, StaticBattleComponentData_Status_Doll data)
            : base(doll, data)
        {
            Rates.SetStaticData(data);
            mBattle.OnStateTypeChangedCallback += OnStateTypeChanged;
        }

        /// <summary>
        /// The cast holds because CreateStatusEffectParameter makes this very type; change the two
        /// together.
        /// </summary>
        private GvgDollStatusEffectParameter Rates => (GvgDollStatusEffectParameter)GetEffectedParameter();

        protected override StatusEffectParameter CreateStatusEffectParameter() => new GvgDollStatusEffectParameter();

        /// <summary>
        /// The owner's effects are passed in along with her own data; a doll without an owner
        /// passes null.
        /// </summary>
        protected override void UpdateStatusEffectParameterData(StatusEffectParameterData data) =>
            Rates.SetDynamicData(_BattleCharacter.Owner?.GetComponent<StatusComponent>().GetEffectedParameter(), data);

        /// <summary>
        /// The battle's callback would otherwise go on holding and calling the component of a doll
        /// that is gone.
        /// </summary>
        protected override void OnDestroy() => mBattle.OnStateTypeChangedCallback -= OnStateTypeChanged;

        /// <summary>
        /// Passive skills are set anew for each duel, on every doll and not only on those who take
        /// part.
        /// </summary>
        private void OnStateTypeChanged(BattleManager.EStateType type)
        {
            if (type == BattleManager.EStateType.DuelPrepare)
                ForceResetPassiveSkill();
        }
    }

    private sealed class DamageableComponent_Private(BattleCharacter doll, StaticBattleComponentData_Damageable data)
        : DamageableComponent(doll, data)
    {
        /// <summary>
        /// Queued like other commands, not shown on the spot, so her fall waits its turn.
        /// </summary>
        protected override void ProcessDead() => _BattleCharacter.Queue(new Command_Dead_Doll.InitialData(_BattleCharacter));

        protected override void ProcessRevive() => _BattleCharacter.Queue(new Command_Revive.InitialData(_BattleCharacter));
    }

    private sealed class NetworkCharacterComponent_Private(BattleCharacter doll) : NetworkCharacterComponent(doll)
    {
        /// <summary>
        /// Sets only the burst points; health is first taken over with an update.
        /// </summary>
        public override void InitializeDynamicData(float time, DynamicBattleCharacterData data) =>
            GetComponent<BurstPointComponent>().BurstPoint = data.As<DynamicDollData>().BurstPoint;

        protected override void UpdateDynamicDataInternal(float time, DynamicBattleCharacterData data)
        {
            GetComponent<DamageableComponent>().Hp = data.As<DynamicDollData>().Hp;
            InitializeDynamicData(time, data);
        }
    }

    private sealed class CharacterEnableComponent_Private : CharacterEnableComponent
    {
        private bool mIsEnable = true;

        public CharacterEnableComponent_Private(BattleCharacter doll)
            : base(doll)
        {
            GetComponent<DamageableComponent>().OnCharacterDeadCallback += Evaluate;
            GetComponent<DamageableComponent>().OnCharacterReviveCallback += Evaluate;
        }

        public override bool IsEnable => mIsEnable;

        /// <summary>
        /// Acts only when the flag no longer fits. Enabled and alive compares true with false and
        /// returns; enabled and dead compares true with true, so the flag turns to false. Reviving
        /// turns it back the same way, and a repeated report changes nothing. The flag is turned
        /// before the callback, so listeners who read IsEnable see the new value.
        /// </summary>
        private void Evaluate(DamageableComponent damageable)
        {
            if (mIsEnable != damageable.IsDead)
                return;
            mIsEnable = !mIsEnable;
            OnEnableStateChangedCallback?.Invoke(_BattleCharacter, mIsEnable);
        }
    }
}
