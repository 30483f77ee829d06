/*
 * Tracks whether a character may start its burst and announces each change. Once the character is
 * initialized, the component listens to its BurstPointComponent and asks GetCanUseBurst again
 * whenever the points change. Subclasses supply the skill, the input gate and the effect in
 * OnTriggered. The nested null variant has no skill and does nothing when triggered.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A character's burst and whether it is ready.</summary>
public abstract class BurstComponent : BattleCharacterComponent, INullComponent
{
    private bool mCanUseBurst;

    public Action<bool>? OnCanUseBurstChangedCallback;
    public Action<BurstComponent>? OnTriggeredCallback;

    protected BurstComponent(BattleCharacter character, StaticBattleComponentData_Burst? staticData)
        : base(character)
    {
        StaticComponentData = staticData;
        // The null variant returns a constant from IsNull, so the override already works when
        // called from this base constructor. It never subscribes, and its flag stays false.
        if (!IsNull)
            character.OnInitializedCallback += OnCharacterInitialized;
    }

    public StaticBattleComponentData_Burst? StaticComponentData { get; }
    public float BurstAttackRate => StaticComponentData?.BurstAttackRate ?? 0;
    public bool CanUseBurst => mCanUseBurst;
    public abstract Skill_Burst? BurstSkill { get; }

    /// <summary>Closed while the character must not start its burst.</summary>
    public abstract RecordableObject<bool>? CanAcceptBurstAttackInput { get; }
    public virtual string BurstAttackName => BurstSkill?.Name ?? "";
    public virtual string BurstAttackDescription => BurstSkill?.Description ?? "";

    public static BattleCharacterComponent Null(BattleCharacter character) => new BurstAttackComponent_Null(character);

    public void Trigger(BattleCharacter? target, RandomValue randomValue)
    {
        // The subclass carries out the burst before listeners hear of it. CanUseBurst is not
        // checked here, so that is up to the caller.
        OnTriggered(target, randomValue);
        OnTriggeredCallback?.Invoke(this);
    }

    public void UpdateCanUseBurst()
    {
        bool could = mCanUseBurst;
        // Stored before the callback, so a listener that reads CanUseBurst sees the new value.
        mCanUseBurst = GetCanUseBurst();
        if (mCanUseBurst != could)
            OnCanUseBurstChangedCallback?.Invoke(mCanUseBurst);
    }

    protected abstract void OnTriggered(BattleCharacter? target, RandomValue randomValue);

    /// <summary>By itself, a full gauge is enough.</summary>
    protected virtual bool GetCanUseBurst()
    {
        var gauge = GetComponent<BurstPointComponent>();
        return gauge.BurstPoint >= gauge.BurstPointMax;
    }

    protected virtual void OnCharacterInitialized(BattleCharacter character)
    {
        GetComponent<BurstPointComponent>().OnBurstPointChangedCallback += _ => UpdateCanUseBurst();
        // A gauge filled before the subscription raises no further change, so it is checked once
        // here. The flag starts false, so only a true is announced.
        UpdateCanUseBurst();
    }

    private sealed class BurstAttackComponent_Null(BattleCharacter character) : BurstComponent(character, null)
    {
        public override bool IsNull => true;
        public override Skill_Burst? BurstSkill => null;
        public override RecordableObject<bool>? CanAcceptBurstAttackInput => null;

        protected override bool GetCanUseBurst() => false;

        protected override void OnTriggered(BattleCharacter? target, RandomValue randomValue) { }
    }
}
