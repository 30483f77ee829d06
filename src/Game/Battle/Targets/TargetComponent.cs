/*
 * Holds whom a character aims at and keeps that choice usable. Reading Target first runs
 * CheckTarget, which hands a lost target to the subclass through OnLostTarget. Setting Target
 * moves the death subscription from the old target to the new one and then tells the listeners.
 * The death of the target also leads to CheckTarget, while its destruction clears the field
 * directly.
 */
namespace Vantrel.Battle;

/// <summary>Whom a character aims at. A target that falls or leaves is given up.</summary>
public abstract class TargetComponent : BattleCharacterComponent, INullComponent
{
    private readonly BattleManager mManager = BattleManager.Instance;
    private BattleCharacter? mTarget;
    private bool mIsCallingTargetChangeCallback;

    public Action<TargetComponent>? OnTargetChangedCallback;

    protected TargetComponent(BattleCharacter character)
        : base(character)
    {
        // IsNull is virtual and already answers for the subclass here, so the null component never
        // subscribes to the manager.
        if (!IsNull)
            mManager.OnCharacterDestroyedCallback += OnTargetDestroyed;
    }

    public BattleCharacter? UncheckedTarget => mTarget;

    public virtual BattleCharacter? Target
    {
        get
        {
            // While listeners are being told, a read returns the stored target as it is, so it
            // cannot start another search in the middle of the change.
            if (!mIsCallingTargetChangeCallback)
                CheckTarget();
            return mTarget;
        }
        set
        {
            if (value == mTarget)
                return;
            if (mTarget != null)
                OnExitTarget(mTarget);
            mTarget = value;
            if (value != null)
                OnEnterTarget(value);
            // A listener may set Target again: the subscriptions still move, but no nested
            // callback starts.
            if (mIsCallingTargetChangeCallback)
                return;
            mIsCallingTargetChangeCallback = true;
            OnTargetChangedCallback?.Invoke(this);
            mIsCallingTargetChangeCallback = false;
        }
    }

    public virtual bool IsTargetLost => mTarget == null || !mTarget.GetComponent<CharacterEnableComponent>().IsEnable;

    public static BattleCharacterComponent Null(BattleCharacter character) => new NullComponent(character);

    public void CheckTarget()
    {
        if (IsTargetLost)
            OnLostTarget();
    }

    protected override void OnDestroy() => mManager.OnCharacterDestroyedCallback -= OnTargetDestroyed;

    /// <summary>Chooses another target.</summary>
    protected abstract void OnLostTarget();

    protected virtual void OnEnterTarget(BattleCharacter target) =>
        target.GetComponent<DamageableComponent>().OnCharacterDeadCallback += OnTargetCharacterDead;

    protected virtual void OnExitTarget(BattleCharacter target) =>
        target.GetComponent<DamageableComponent>().OnCharacterDeadCallback -= OnTargetCharacterDead;

    private void OnTargetCharacterDead(DamageableComponent damageable) => CheckTarget();

    private void OnTargetDestroyed(BattleCharacter character)
    {
        // Skips the setter, so neither OnExitTarget nor the callback runs. The next read of Target
        // finds null and asks OnLostTarget for another.
        if (character == mTarget)
            mTarget = null;
    }

    private sealed class NullComponent(BattleCharacter character) : TargetComponent(character)
    {
        public override bool IsNull => true;

        protected override void OnLostTarget() { }
    }
}
