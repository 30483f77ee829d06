/*
 * Keeps an idle player moving on an ellipse about his spawn position and turns him smoothly
 * towards the ball or his chosen target. Each update works out the next point from where he stands
 * now; no angle is stored, so he can be picked up anywhere after a command.
 */
namespace Vantrel.Battle.Gvg;

/// <summary>
/// A player who has nothing to do circles about his place with an eye on the ball, and runs back there from anywhere.
/// </summary>
public class BattleCharacterAi_Player_Gvg(BattleCharacter player) : Ai
{
    private readonly GvgBattleManager mBattle = GvgBattleManager.Instance;
    private readonly BasicInformationComponent_Player mInformation = player.GetComponent<BasicInformationComponent_Player>();

    /// <summary>The next point of the ellipse, from its middle.</summary>
    public Vector3 GetOffsetPosition(Vector3 position, Vector3 spawnPosition)
    {
        float distanceX = mInformation.IdleTimeMoveDistanceX;
        float distanceZ = mInformation.IdleTimeMoveDistanceZ;
        float deltaRadian = mInformation.IdleTimeMoveDeltaRadian;
        var offset = position - spawnPosition;
        float distance = offset.Length();
        // The further out he is, the smaller the step: with distanceZ 2 and a delta of 0.1 he gets
        // 0.1 at distance 2, but 0.05 at distance 4. From far away he thus runs almost straight
        // back. In the very middle there is no direction and no distance to divide by, so the
        // delta alone is the angle.
        float angle = distance > 0 ? MathF.Atan2(offset.Z, offset.X) + distanceZ / distance * deltaRadian : deltaRadian;
        var (z, x) = MathF.SinCos(angle);
        // Stretches the direction to the ellipse's edge: with distances 4 and 2, angle 0 gives x =
        // 4 and a quarter turn gives z = 2. Neither distance may be zero.
        return new Vector3(x, 0, z) / MathF.Sqrt(z * z / (distanceZ * distanceZ) + x * x / (distanceX * distanceX));
    }

    public override void Update()
    {
        if (mBattle.CurrentStateType != BattleManager.EStateType.BattleLoop)
            return;
        // A command that uses Act sets another animation state, which keeps this from pulling him
        // away.
        if (!player.IsFreeInFront() || player.CurrentAnimatorState != ECharacterAnimationState.Idle)
            return;
        var place = player.Body.Transform;
        var home = player.SpawnPosition;
        player.RunTowards(home + GetOffsetPosition(place.Position, home));

        var aim =
            player.IsLocalPlayer() && mBattle.Option.IsManualTarget
                ? player.GetComponent<TargetComponent>().Target?.transform
                : null;
        var way = (aim ?? mBattle.FieldObject_BallOnly.Transform).Position - place.Position;
        var facing = Rotations.Look(way with { Y = 0 }, Vector3.UnitY, place.Rotation);
        // The share of the turn is capped at 1, for a long frame would otherwise turn him past his
        // aim.
        place.Rotation = Quaternion.Slerp(
            place.Rotation,
            facing,
            Math.Min(App.Clock.Delta * GvgConfig.IdleTimeCharacterRotationFactor, 1)
        );
    }
}
