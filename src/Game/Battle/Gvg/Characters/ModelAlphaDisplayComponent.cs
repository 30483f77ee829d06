/*
 * Fades another player's model by its distance to the camera while the local player has a target.
 * Update runs on the battle's timer from construction to OnDestroy, works out the wanted alpha and
 * touches the material only when that value has changed.
 */
namespace Vantrel.Battle.Gvg;

/// <summary>While the local player attacks, another one fades the nearer he stands to the camera.</summary>
public class ModelAlphaDisplayComponent : BattleCharacterComponent
{
    private const float LeastAlpha = 0.1f;
    /// <summary>
    /// Both limits are squared distances, which saves a square root: about 3.2 and exactly 20
    /// units.
    /// </summary>
    private const float NearSquared = 10;
    private const float FarSquared = 400;

    private readonly BattleManager mBattle = BattleManager.Instance;
    /// <summary>
    /// Starts at 1, so a model that has not faded yet is left untouched.
    /// </summary>
    private float mLastTargetAlpha = 1;

    public ModelAlphaDisplayComponent(BattleCharacter player)
        : base(player) => GvgBattleManager.Timers.RegisterUpdate(Update, EUpdateFrequency.Frequency_10);

    public RecordableObject<bool> IsEnable { get; } = new(true);

    /// <summary>
    /// The target himself stays solid, and without a target nobody fades. Either of the two battle
    /// states will do.
    /// </summary>
    private bool IsFading =>
        IsEnable.Value
        && mBattle.CurrentStateType is BattleManager.EStateType.BattleLoop or BattleManager.EStateType.CoreAttack
        && mBattle.OwnPlayer.GetComponent<GvgLocalPlayerAttackingTargetComponent>().AttackingTarget is { } target
        && target != _BattleCharacter;

    /// <summary>
    /// The timers would otherwise go on calling Update for a destroyed character.
    /// </summary>
    protected override void OnDestroy() => GvgBattleManager.Timers.UnregisterUpdate(Update);

    private void Update()
    {
        float alpha = IsFading
            ? AlphaAt(Vector3.DistanceSquared(_BattleCharacter.Body.Transform.Position, Camera.RequireMain().Transform.Position))
            : 1;
        if (alpha == mLastTargetAlpha)
            return;
        mLastTargetAlpha = alpha;

        // What is see-through costs more to draw, so he is solid whenever he can be.
        if (_BattleCharacter.Body.GetInChildren<SkinnedMeshRenderer>() is { } renderer)
            Vantrel.Common.CommonUtility.Instance.SetBlendModeForCharacter(
                renderer,
                alpha < 1 ? Material.Transparent : Material.Opaque,
                alpha
            );
    }

    /// <summary>
    /// Linear in the squared distance, not in the distance: 10 or less gives 0.1, 205 (some 14.3
    /// units) gives 0.1 + 0.9 * 195 / 390 = 0.55, and 400 or more gives 1.
    /// </summary>
    private static float AlphaAt(float distanceSquared) =>
        distanceSquared >= FarSquared
            ? 1
            : LeastAlpha + (1 - LeastAlpha) * Math.Max(distanceSquared - NearSquared, 0) / (FarSquared - NearSquared);
}
