/*
 * Turns touch input into walking, turning and camera work for the local avatar. The input
 * callbacks record the press and the pinch, while OnUpdate reads the pointer in each frame and
 * applies the drag. When a press ends, EndPress either starts a walk or passes on the new facing,
 * depending on whether the finger left the tap range. Moves and rotations go out through two
 * separate rate limiters, which only send while OnUpdate runs.
 */
using Vantrel.Gui;

namespace Vantrel.Rooms;

/// <summary>
/// The player's own avatar: a tap walks, a drag turns it and tilts the camera that follows it, a pinch or the wheel zooms.
/// </summary>
internal sealed class FreeRunAvatarStateManualInput(FreeRunAvatar avatar) : FreeRunAvatarState(avatar)
{
    /// <summary>Pixels that a finger may slip in a tap.</summary>
    private const float EffectiveTouchRange = 20;
    private const float AvatarRotationSpeed = -4;

    private readonly FollowCamera mCamera = new();
    private readonly FreeRunMoveTarget mMoveTarget = new();
    private readonly FreeRunAvatarRequestData<Vector3> mRequestMoveData = new(
        avatar.Room.AvatarManager.RequestSendAvatarMovePosition
    );
    private readonly FreeRunAvatarRequestData<Quaternion> mRequestRotationData = new(
        avatar.Room.AvatarManager.RequestSendAvatarRotation
    );
    /// <summary>
    /// Stays fixed during a press, so drag distances are measured from its start and not from the
    /// last frame.
    /// </summary>
    private Vector2 mTouchDownPos;
    private float mPinchDistance;
    private bool mIsHold;
    private bool mIsPinch;

    /// <summary>The press is still a tap.</summary>
    private bool mIsEffectiveRange;

    private static Finger Pointer => App.Input.Pointer;

    private FreeRunInputManager Input => Room.InputManager;

    private bool IsCameraLocked => Input.CameraMode == FreeRunInputManager.CameraModeType.Lock;

    public override void OnStart()
    {
        IsEnableTouch = true;
        Input.TouchDownAction += OnTouchDownCallback;
        Input.TouchUpAction += OnTouchUpCallback;
        Input.PinchBeginAction += OnPinchBeginCallback;
        Input.PinchEndAction += OnPinchEndCallback;
        Input.PinchLengthChangedAction += OnPinchLengthChangedCallback;
        Input.WheelAction += OnWheel;
    }

    /// <summary>
    /// Has to undo each subscription of OnStart, or the input manager would go on calling a state
    /// that has ended.
    /// </summary>
    public override void OnDestroy()
    {
        Input.TouchDownAction -= OnTouchDownCallback;
        Input.TouchUpAction -= OnTouchUpCallback;
        Input.PinchBeginAction -= OnPinchBeginCallback;
        Input.PinchEndAction -= OnPinchEndCallback;
        Input.PinchLengthChangedAction -= OnPinchLengthChangedCallback;
        Input.WheelAction -= OnWheel;
        mMoveTarget.Destroy();
    }

    public override void OnUpdate()
    {
        // Moves the avatar first, so that the camera then follows its position of this frame.
        base.OnUpdate();
        // A finger that is lifted over a widget is not reported, and must not turn the avatar for ever.
        if (mIsHold && !Pointer.IsHeld && !Pointer.IsUp)
            EndPress(canWalk: false);
        if (FreeRunCamera.IsControl && IsCameraLocked)
            UpdateRotationCamera();
        else if (FreeRunCamera.IsControl)
            UpdateMoveCamera();
        mMoveTarget.Update();
        mRequestMoveData.Update();
        mRequestRotationData.Update();
    }

    private static float Spread(Vector2 span) => MathF.Abs(span.X) + MathF.Abs(span.Y);

    private void OnTouchDownCallback(Widget background)
    {
        if (!IsEnableTouch)
            return;
        mTouchDownPos = Pointer.Position;
        mIsHold = true;
        // Once a drag clears this it stays cleared until the next press, so returning to the start
        // does not make it a tap again.
        mIsEffectiveRange = true;
        mCamera.BeginTilt();
    }

    private void OnTouchUpCallback(Widget background)
    {
        if (mIsHold)
            EndPress(canWalk: true);
    }

    /// <summary>
    /// OnUpdate passes false for canWalk when the release went unreported: a turn is still sent,
    /// but no walk begins.
    /// </summary>
    private void EndPress(bool canWalk)
    {
        // Cleared before the checks, so that a press also ends while touch is disabled or the
        // camera is locked.
        mIsHold = false;
        if (!IsEnableTouch || IsCameraLocked)
            return;
        Model.StopEmotion();
        if (!mIsEffectiveRange)
            mRequestRotationData.Set(Model.Rotation);
        else if (canWalk)
            MoveTargetPosition();
    }

    private void MoveTargetPosition()
    {
        // A tap beside the field changes nothing, and a walk under way goes on.
        if (!Room.FieldManager.IsHitFieldArea(Pointer.Position, out var target))
            return;
        mMoveTarget.Show(target);
        // The marker disappears on arrival. A new tap replaces the callback and moves the same
        // marker.
        SetMovePosition(target, mMoveTarget.Hide);
        mRequestMoveData.Set(target);
        Avatar.StateManager.TouchMove?.Invoke(Avatar);
    }

    private void UpdateMoveCamera()
    {
        if (mIsHold && !mIsPinch)
        {
            var delta = Pointer.Position - mTouchDownPos;
            if (delta.Length() >= EffectiveTouchRange)
                mIsEffectiveRange = false;
            // Turning needs 20 pixels sideways: a drag of (5, 30) is no longer a tap, but it only
            // tilts the camera.
            if (MathF.Abs(delta.X) >= EffectiveTouchRange)
                Turn(delta);
            // Under a tap the picture must stand still, or it would hit another place than the player meant.
            if (!mIsEffectiveRange)
                mCamera.Tilt(delta.Y);
        }
        mCamera.Follow(Model.BaseObject.Transform);
    }

    private void UpdateRotationCamera()
    {
        var delta = Pointer.Position - mTouchDownPos;
        if (mIsHold && delta.Length() >= EffectiveTouchRange)
            Turn(delta);
    }

    /// <summary>
    /// Only the direction of the drag counts, not its length: (30, 40) normalizes to X = 0.6 and
    /// gives -4 * 0.6 = -2.4 degrees per frame. Both callers ensure at least 20 pixels, so a zero
    /// vector is not normalized.
    /// </summary>
    private void Turn(Vector2 delta) =>
        Model.Rotation =
            Rotations.AngleAxis(AvatarRotationSpeed * Vector2.Normalize(delta).X, Model.BaseObject.Transform.Up) * Model.Rotation;

    private void OnPinchBeginCallback(Vector2 span)
    {
        if (IsEnableTouch)
        {
            mIsPinch = true;
            mPinchDistance = Spread(span);
        }
    }

    private void OnPinchEndCallback(Vector2 span) => mIsPinch = false;

    private void OnPinchLengthChangedCallback(Vector2 span)
    {
        // The change is counted from the start of the pinch: a span of (30, -40) spreads 70, and
        // growing to 100 passes 30.
        if (IsEnableTouch)
            mCamera.Pinch(Spread(span) - mPinchDistance);
    }

    private void OnWheel(float notches)
    {
        if (IsEnableTouch)
            mCamera.Zoom(notches);
    }
}
