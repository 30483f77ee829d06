using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>Points that hits wear down; without any, a character is stunned for some phases.</summary>
public abstract class StunnableComponent(BattleCharacter character, int maxStunPoint)
    : BattleCharacterComponent(character),
        INullComponent
{
    private int mStunPoint = maxStunPoint;

    public Action<StunnableComponent>? OnStunPointChangedCallback;
    public Action<StunnableComponent>? OnStunStatusChangedCallback;

    public static int MaxStunCount => BattleConfig.Instance.StunPhaseCount;
    public int MaxStunPoint { get; } = maxStunPoint;

    /// <summary>The phases of stun that are still to go.</summary>
    public int StunCount { get; protected set; }

    public virtual bool IsStun => StunPoint < 1;

    public int StunPoint
    {
        get => mStunPoint;
        set
        {
            if (value == mStunPoint)
                return;
            bool wasStunned = IsStun;
            mStunPoint = value;
            OnStunPointChangedCallback?.Invoke(this);
            if (IsStun != wasStunned)
                OnStunStatusChangedCallback?.Invoke(this);
        }
    }

    public static BattleCharacterComponent Null(BattleCharacter character) => new Stunnable_Null(character);

    public virtual void SubStunPoint(int points)
    {
        if (IsStun)
            return;
        StunPoint = Math.Max(StunPoint - points, 0);
        if (IsStun)
            StunCount = MaxStunCount;
    }

    public virtual void RecoverStun()
    {
        if (StunCount > 0 && --StunCount == 0)
            StunPoint = MaxStunPoint;
    }

    public void Reset()
    {
        StunCount = 0;
        StunPoint = MaxStunPoint;
    }

    /// <summary>Each result that does damage takes points, one of an advantageous force more of them.</summary>
    internal static void OnDamageShown(IDamageResultData result, bool isLastDamage, int dividedDamage)
    {
        if (!isLastDamage || !result.HasDamage || result.Attacker == result.Target)
            return;
        bool isWeak = result.ForceDamageType is DamageType.Up or DamageType.HighUp;
        result
            .Target.FindComponent<StunnableComponent>()
            ?.SubStunPoint(isWeak ? BattleConfig.Instance.WeakStunPointDamageRate : 1);
    }

    private sealed class Stunnable_Null(BattleCharacter character) : StunnableComponent(character, 0)
    {
        public override bool IsNull => true;
        public override bool IsStun => false;

        public override void SubStunPoint(int points) { }

        public override void RecoverStun() { }
    }
}

/// <summary>An enemy whose size keeps it on its feet for so many hits. Then it hangs its head until it has recovered.</summary>
public class StunnableComponent_Enemy : StunnableComponent
{
    public StunnableComponent_Enemy(BattleCharacter enemy, int size)
        : base(enemy, size) => OnStunStatusChangedCallback += ShowPose;

    /// <summary>Brings back a saved state.</summary>
    public void ApplySaveData(int stunPoint, int stunCount)
    {
        StunCount = stunCount;
        StunPoint = stunPoint;
    }

    private void ShowPose(StunnableComponent stun)
    {
        _BattleCharacter.CurrentAnimatorIdleState = IsStun
            ? ECharacterIdleAnimationState.Tired
            : ECharacterIdleAnimationState.Idle;
        if (IsStun)
            QuestBattleManager.Instance.Surroundings.PlaySound("impact");
    }
}
