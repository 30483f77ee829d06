/*
 * Supplies the behaviour tree of the battle camera with its conditions and its movements. The
 * conditions ask for the battle's state and the local player's row. The movements share
 * Leaf_UpdateTansformBase, whose OnUpdate calls Move once per update and reports Running; Move in
 * turn combines Turn and Follow. The order of those two matters, because a direction may depend on
 * the camera's position and a position on its rotation. While IsResetTransform is set, both jump
 * to their goal instead of easing.
 */
using Vantrel.Battle.BehaviourTrees;

namespace Vantrel.Battle.Gvg;

/// <summary>May the camera follow the battle now?</summary>
public class Leaf_CheckState()
    : AiLeaf_Condition(() =>
        BattleManager.Instance.CurrentStateType
            is BattleManager.EStateType.BattleLoop
                or BattleManager.EStateType.CoreAttackStartPrepare
                or BattleManager.EStateType.BurstBattleStartPrepare
    );

/// <summary>Does the local player stand in front?</summary>
public class Leaf_CheckFormation_Forward() : AiLeaf_Condition(() => BattleManager.Instance.OwnPlayer.IsForward());

/// <summary>Does he stand in the back row?</summary>
public class Leaf_CheckFormation_Backward() : AiLeaf_Condition(() => !BattleManager.Instance.OwnPlayer.IsForward());

/// <summary>Has everything been shown? No camera asks.</summary>
public class Leaf_CheckCutsceneCommand : AiLeaf_CheckCutsceneCommand;

/// <summary>Eases the camera towards a place and a direction. It never ends.</summary>
public abstract class Leaf_UpdateTansformBase : Leaf
{
    protected static GvgBattleManager Battle => GvgBattleManager.Instance;
    protected static int OwnTeam => Battle.LocalPlayerId.TeamId;
    protected static GvgSpawnPointList Places => Battle.Places;

    protected sealed override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        Move(tree.GetTarget<BattleCharacter_Camera_Gvg>());
        return ENodeReturn.Running;
    }

    protected abstract void Move(BattleCharacter_Camera_Gvg camera);

    /// <summary>
    /// Measured from where the camera is now, so a caller that moves the camera first gets a
    /// different direction. The length is left as it is.
    /// </summary>
    protected static Vector3 TowardsField(BattleCharacter_Camera_Gvg camera) =>
        Places.GetBackwardPlayerLookAtPosition(OwnTeam, 0) - camera.Body.Transform.Position;

    protected static void Turn(BattleCharacter_Camera_Gvg camera, Vector3 direction)
    {
        var place = camera.Body.Transform;
        // The part of the remaining angle covered in this frame: a Delta of 0.02 with a ratio of 5
        // would give a tenth. The cap of 1 keeps a long frame from turning past the goal.
        float share = camera.IsResetTransform ? 1 : Math.Min(App.Clock.Delta * GvgConfig.CameraLookAtRotationRatio, 1);
        var goal = Rotations.Look(direction, Vector3.UnitY, place.Rotation);

        // A camera that rests lets the stadium be drawn from the last picture.
        if (Rotations.Angle(place.Rotation, goal) > 0.1f)
            place.Rotation = Quaternion.Slerp(place.Rotation, goal, share);
    }

    protected static void Follow(BattleCharacter_Camera_Gvg camera, Vector3 goal)
    {
        var place = camera.Body.Transform;
        float distance = Vector3.Distance(place.Position, goal);
        // Close enough: the position is not written at all, so the camera comes to rest instead of
        // creeping.
        if (distance < 0.005f)
            return;
        // Far away the speed is constant, and near the goal it shrinks with the distance. With a
        // speed of 10 and a ratio of 2 the change would come at a distance of 5: at 8 it moves at
        // 10, at 1 it moves at 2.
        float step = App.Clock.Delta * Math.Min(GvgConfig.CameraFollowSpeed, distance * GvgConfig.CameraFollowRatio);
        place.Position = camera.IsResetTransform ? goal : Scalars.MoveTowards(place.Position, goal, step);
    }
}

/// <summary>For a player in front: over his shoulder at the other club, or from high behind his own.</summary>
public class Leaf_UpdateTansform_Forward : Leaf_UpdateTansformBase
{
    protected override void Move(BattleCharacter_Camera_Gvg camera)
    {
        if (camera.ViewIndex == (int)ECameraViewIndex.Far)
        {
            // On a reset the jump has to come before the turn, or the direction would be taken
            // from the old place. The second Follow then finds the camera at its goal and does
            // nothing.
            if (camera.IsResetTransform)
                Follow(camera, GvgConfig.FarForwardCameraPositionList[OwnTeam]);
            Turn(camera, TowardsField(camera));
            Follow(camera, GvgConfig.FarForwardCameraPositionList[OwnTeam]);
            return;
        }
        // Turns first, because the offset below is rotated by the camera's new rotation; that
        // keeps the player at the same spot in the picture.
        Turn(camera, CalculateLookatDirectionWithTarget(camera.Body.Transform.Position, Battle.OwnPlayer));
        var offset = Vector3.Transform(GvgConfig.cameraPositionOffsetsForIdle[camera.ViewIndex], camera.Body.Transform.Rotation);
        Follow(camera, Battle.OwnPlayer.Body.Transform.Position + offset);
    }

    /// <summary>
    /// Drops the height, so that directions are compared on the ground only. Points straight above
    /// each other give zero.
    /// </summary>
    private static Vector3 Level(Vector3 way) => (way with { Y = 0 }).Direction();

    /// <summary>
    /// Adds one unit vector for each opponent in the front row, so a near one weighs no more than a
    /// far one. One along X and one along Z give the diagonal, about (0.71, 0, 0.71). An empty row,
    /// or directions that cancel out, give zero.
    /// </summary>
    private static Vector3 CalculateLookatDirectionWithoutTarget(BattleCharacter own) =>
        Battle
            .OpponentTeam.FrontRow.Aggregate(
                Vector3.Zero,
                (sum, one) => sum + Level(one.Player.Body.Transform.Position - own.Body.Transform.Position)
            )
            .Direction();

    /// <summary>Leans towards a target that would be out of the picture.</summary>
    private static Vector3 CalculateLookatDirectionWithTarget(Vector3 eye, BattleCharacter own)
    {
        var ahead = CalculateLookatDirectionWithoutTarget(own);
        // Without a target, or with one that has no transform, the view stays on the front row as
        // a whole.
        if (own.GetComponent<TargetComponent>().Target?.transform is not { } target)
            return ahead;
        var toTarget = Level(target.Position - eye);
        var lens = Camera.RequireMain();
        // Half the picture's width as an angle, taken as field of view times aspect: 40 degrees at
        // an aspect of 1.5 give 30.
        var (sinView, cosView) = MathF.SinCos(float.DegreesToRadians(lens.FieldOfView * lens.Aspect / 2));
        float cos = Vector3.Dot(toTarget, ahead);
        float sin = Vector3.Cross(toTarget, ahead).Length();
        // A cosine at least as large means that the target lies within that half angle, so no
        // leaning is needed. A sine of 0 would divide by zero below; it occurs with a target
        // exactly behind, or when either direction is zero.
        if (cos >= cosView || sin == 0)
            return ahead;
        // The weight of the target's direction grows with how far it is aside. With a half angle
        // of 30 degrees and a target at 90, the weight is about 0.87 and the view turns some 41
        // degrees towards it.
        return (ahead + toTarget * (cosView * sin + MathF.Abs(sinView * cos)) / sin).Direction();
    }
}

/// <summary>For a player in the back row: from the stands.</summary>
public class Leaf_UpdateTranform_Backward : Leaf_UpdateTansformBase
{
    protected override void Move(BattleCharacter_Camera_Gvg camera)
    {
        // Moves first, since TowardsField measures from the camera's position; on a reset the turn
        // then already starts from the new place.
        Follow(camera, Places.GetBackwardPlayerPosition(OwnTeam, camera.ViewIndex));
        Turn(camera, TowardsField(camera));
    }
}
