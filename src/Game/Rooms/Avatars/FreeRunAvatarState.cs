/*
 * Holds the one action an avatar is carrying out and advances it frame by frame. SetMovePosition
 * and SetMoveRotation only store a goal and a callback; the model moves in OnUpdate, which steps
 * it according to Action and ends in FinishAction. Derived states add work at their start, in each
 * frame and at their end, and an override of OnUpdate has to call the base for a walk or a turn to
 * progress.
 */
namespace Vantrel.Rooms;

/// <summary>An avatar that stands until it is told to walk or to turn. Either takes the place of what it was doing.</summary>
public class FreeRunAvatarState(FreeRunAvatar avatar)
{
    private const float MoveSpeed = 10;
    private const float MovePositionCorrection = 0.1f;
    private const float RotationTime = 0.5f;

    private Vector3 mMovePosition;
    private Quaternion mMoveStartRotation;
    private Quaternion mMoveRotation;
    private float mMoveRotationTime;
    /// <summary>
    /// Belongs to the action under way. A new action overwrites it, so the callback of an
    /// interrupted one does not run.
    /// </summary>
    private Action? mFinishAction;

    public enum ActionType
    {
        Wait = 0,
        MovePosition = 1,
        MoveRotation = 2,
    }

    public ActionType Action { get; private set; }
    public bool IsEnableTouch { get; set; }

    protected FreeRunAvatar Avatar => avatar;
    protected FreeRunAvatarModel Model => avatar.Model;
    protected FreeRunService Room => avatar.Room;

    /// <summary>Runs once the avatar is in this state. The state may end here already.</summary>
    public virtual void OnStart() { }

    public virtual void OnDestroy() { }

    public virtual void OnUpdate()
    {
        if (Action == ActionType.MovePosition)
            UpdateMovePosition();
        else if (Action == ActionType.MoveRotation)
            UpdateRotation();
    }

    /// <summary>A walk to where it stands keeps its facing.</summary>
    public void SetMovePosition(Vector3 position, Action? onArrived = null)
    {
        var way = position - Model.Position;
        // The limit also keeps a zero-length way, which has no direction, out of Rotations.Look.
        mMoveRotation = way.Length() <= MovePositionCorrection ? Model.Rotation : Rotations.Look(way, Vector3.UnitY);
        Action = ActionType.MovePosition;
        mMovePosition = position;
        mFinishAction = onArrived;
    }

    public void SetMoveRotation(Quaternion rotation, Action? onTurned = null)
    {
        mMoveStartRotation = Model.Rotation;
        mMoveRotation = rotation;
        mMoveRotationTime = App.Clock.Time;
        Action = ActionType.MoveRotation;
        mFinishAction = onTurned;
    }

    private void UpdateMovePosition()
    {
        Model.Position = Scalars.MoveTowards(Model.Position, mMovePosition, MoveSpeed * App.Clock.Delta);
        Model.Rotation = mMoveRotation;
        // Being within 0.1 counts as arrival, so the model may come to rest slightly short of the
        // goal.
        if (Vector3.Distance(Model.Position, mMovePosition) <= MovePositionCorrection)
            FinishAction();
    }

    private void UpdateRotation()
    {
        // A quarter of a second after the start this is 0.25 / 0.5 = 0.5, half of the turn.
        float share = (App.Clock.Time - mMoveRotationTime) / RotationTime;
        Model.Rotation = share < 1 ? Quaternion.Slerp(mMoveStartRotation, mMoveRotation, share) : mMoveRotation;
        if (share >= 1)
            FinishAction();
    }

    private void FinishAction()
    {
        // Has to come before the callback, which may start the next action; setting Wait
        // afterwards would cancel that.
        Action = ActionType.Wait;
        mFinishAction?.Invoke();
    }
}
