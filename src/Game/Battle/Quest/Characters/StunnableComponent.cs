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
    public int StunCount { get; private set; }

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

    public void RecoverStun()
    {
        if (StunCount > 0 && --StunCount == 0)
            StunPoint = MaxStunPoint;
    }

    public void Reset() => (StunCount, StunPoint) = (0, MaxStunPoint);

    private sealed class Stunnable_Null(BattleCharacter character) : StunnableComponent(character, 0)
    {
        public override bool IsNull => true;
        public override bool IsStun => false;

        public override void SubStunPoint(int points) { }
    }
}
