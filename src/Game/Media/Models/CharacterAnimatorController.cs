/*
 * Measures in Update how far the character moved and turned since the previous call, smooths the
 * three values and writes them to the animator found in Start. Start also stores the pose against
 * which the first Update measures, so no jump from the origin is seen. The filter stages and the
 * last pose carry over from frame to frame.
 */
namespace Vantrel.Media;

/// <summary>Tells a character's animator how fast the character moves and turns, smoothed over some frames.</summary>
public sealed class CharacterAnimatorController : Component
{
    public static readonly int KeyMoveSpeedX = Animator.Hash("MoveSpeedX");
    public static readonly int KeyMoveSpeedZ = Animator.Hash("MoveSpeedZ");
    public static readonly int KeyRotationSpeed = Animator.Hash("RotationSpeed");

    private const int Position_LowPassFilterLevel = 2;
    private const float Position_LowPassFilterFactor = 0.3f;
    private const float Position_TargetValueFactor = 10;
    private const int Rotation_LowPassFilterLevel = 2;
    private const float Rotation_LowPassFilterFactor = 0.1f;
    private const float Rotation_TargetValueFactor = 0.2f;

    private readonly float[] mCurrentPositionSpeedX = new float[Position_LowPassFilterLevel];
    private readonly float[] mCurrentPositionSpeedZ = new float[Position_LowPassFilterLevel];
    private readonly float[] mCurrentRotationSpeed = new float[Rotation_LowPassFilterLevel];
    private Animator? mAnimator;
    private Vector3 mLastPosition;
    private Quaternion mLastRotation;

    public event Action<CharacterAnimatorController, bool>? OnEnableChangedCallback;

    /// <summary>While false the movement is still measured, but the animator hears nothing of it.</summary>
    public bool IsEnableToChangeParameter { get; set; }

    /// <summary>
    /// Zeroes only the animator's values. The filter stages keep theirs, so the next Update that
    /// may write replaces these zeros with the smoothed movement.
    /// </summary>
    public void ResetParameter()
    {
        mAnimator?.SetFloat(KeyMoveSpeedX, 0);
        mAnimator?.SetFloat(KeyMoveSpeedZ, 0);
        mAnimator?.SetFloat(KeyRotationSpeed, 0);
    }

    protected override void OnEnable() => OnEnableChangedCallback?.Invoke(this, true);

    protected override void OnDisable() => OnEnableChangedCallback?.Invoke(this, false);

    protected override void Start()
    {
        mAnimator = Object.GetInChildren<Animator>();
        IsEnableToChangeParameter = true;
        mLastPosition = Transform.Position;
        mLastRotation = Transform.Rotation;
    }

    protected override void Update()
    {
        var position = Transform.Position;
        var rotation = Transform.Rotation;
        // The inverse rotation turns the world step into the character's own axes: 0.05 along its
        // own Z in one frame gives a target of 0.5, whichever way it faces.
        var step = Vector3.Transform(position - mLastPosition, Quaternion.Inverse(rotation)) * Position_TargetValueFactor;
        Feed(KeyMoveSpeedX, step.X, mCurrentPositionSpeedX, Position_LowPassFilterFactor);
        Feed(KeyMoveSpeedZ, step.Z, mCurrentPositionSpeedZ, Position_LowPassFilterFactor);

        float yaw = Rotations.ToEuler(Quaternion.Inverse(mLastRotation) * rotation).Y;
        // Takes the short way round: a yaw of 350 becomes 530 % 360 - 180 = -10, and so a target
        // of -2.
        float turn = ((yaw + 180) % 360 - 180) * Rotation_TargetValueFactor;
        Feed(KeyRotationSpeed, turn, mCurrentRotationSpeed, Rotation_LowPassFilterFactor);
        mLastPosition = position;
        mLastRotation = rotation;
    }

    private void Feed(int key, float target, float[] stages, float factor)
    {
        // Filters in place even while writing is off, so that the last stage is up to date when
        // writing resumes.
        GMath.LowPassFilterRef(target, stages, factor);
        if (IsEnableToChangeParameter)
            mAnimator?.SetFloat(key, stages[^1]);
    }
}
