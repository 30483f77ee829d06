/*
 * Stores burst points between 0 and the maximum of the current battle type and tells listeners
 * when they change. BurstComponent listens here to learn when the burst becomes ready.
 */
namespace Vantrel.Battle;

/// <summary>A character's burst gauge.</summary>
public abstract class BurstPointComponent(BattleCharacter character) : BattleCharacterComponent(character), INullComponent
{
    private float mBurstPoint;

    public Action<BurstPointComponent>? OnBurstPointChangedCallback;

    /// <summary>Told the old and the new points.</summary>
    public Action<float, float>? BurstPointChangedCallback;

    /// <summary>How fast the gauge fills, 1 being normal.</summary>
    public abstract float BurstCorrection { get; }
    public float BurstPointMax => BattleConfig.BurstPointMax;

    public virtual float BurstPoint
    {
        get => mBurstPoint;
        set
        {
            float old = mBurstPoint;
            // With a maximum of 1000, setting 1200 stores 1000. Setting 1200 again gives the same
            // 1000 and returns below without any callback.
            float points = Math.Clamp(value, 0, BurstPointMax);
            if (points == old)
                return;
            mBurstPoint = points;
            // Both callbacks run after the new value is stored; the one with the old and new
            // points comes first.
            BurstPointChangedCallback?.Invoke(old, points);
            OnBurstPointChangedCallback?.Invoke(this);
        }
    }

    public static BattleCharacterComponent Null(BattleCharacter character) => new BurstPointComponent_Null(character);

    public void Debug_SetBurstPointToMax() => BurstPoint = BurstPointMax;

    private sealed class BurstPointComponent_Null(BattleCharacter character) : BurstPointComponent(character)
    {
        public override bool IsNull => true;
        public override float BurstCorrection => 0;
    }
}
