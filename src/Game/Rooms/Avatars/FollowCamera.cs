namespace Vantrel.Rooms;

/// <summary>Keeps the camera behind an avatar, at the pitch and the distance that the player has chosen.</summary>
internal sealed class FollowCamera
{
    private const float CameraDistance = 10;
    private const float MinCameraDistance = 8;
    private const float MaxCameraDistance = 14;
    private const float CameraAngle = 30;
    private const float MinCameraRotation = -10;
    private const float MaxCameraRotation = 64;
    private const float MinLookPosition = 0.6f;
    private const float MaxLookPosition = 5;
    private const float CameraMoveSpeed = 6;
    private const float NearEnough = 0.005f;
    private const float DegreesPerPixel = 0.05f;
    private const float UnitsPerPixel = 0.01f;
    private const float UnitsPerNotch = 0.75f;

    private float mCameraDistance = CameraDistance;
    private float mBaseCameraRotation = CameraAngle;
    private float mCameraRotation = CameraAngle;
    private Vector3 mLookPosition = new(0, MinLookPosition, 0);
    private float mWantedLookHeight = MinLookPosition;
    private Vector3 mEye;

    private float LookHeight =>
        Scalars.Lerp(
            MaxLookPosition,
            MinLookPosition,
            (mCameraRotation - MinCameraRotation) / (MaxCameraRotation - MinCameraRotation)
        );

    public void BeginTilt() => mBaseCameraRotation = mCameraRotation;

    /// <summary>The lower the camera, the higher it looks.</summary>
    /// <param name="pixels">How far the finger has gone up since the tilt began.</param>
    public void Tilt(float pixels)
    {
        float before = LookHeight;
        mCameraRotation = Math.Clamp(mBaseCameraRotation + pixels * DegreesPerPixel, MinCameraRotation, MaxCameraRotation);
        mWantedLookHeight = LookHeight;
        // At once with the finger. Only the way up from where the camera looks at first is eased.
        mLookPosition.Y = Math.Max(mLookPosition.Y + mWantedLookHeight - before, MinLookPosition);
    }

    /// <summary>Every pinch counts from the usual distance.</summary>
    public void Pinch(float pixels) => SetCameraDistance(CameraDistance - pixels * UnitsPerPixel);

    public void Zoom(float notches) => SetCameraDistance(mCameraDistance - notches * UnitsPerNotch);

    public void Follow(Transform avatar)
    {
        float share = MathF.Min(CameraMoveSpeed * App.Clock.Delta, 1);
        mLookPosition = Approach(mLookPosition, Vector3.UnitY * mWantedLookHeight, share);
        var look = avatar.Position + mLookPosition;
        var back = Vector3.Transform(-avatar.Forward, Rotations.AngleAxis(mCameraRotation, avatar.Right));
        var eye = FreeRunCamera.GetPosition();
        // When a scene before the avatar has had the camera, the way back would lead through his head.
        bool isCut = Vector3.Distance(eye, mEye) > NearEnough && Vector3.Dot(eye - avatar.Position, avatar.Forward) > 0;
        FreeRunCamera.SetPosition(Approach(eye, look + back * mCameraDistance, isCut ? 1 : share));
        mEye = FreeRunCamera.GetPosition();
        var sight = look - mEye;
        FreeRunCamera.SetRotation(Rotations.Look(sight, Vector3.UnitY, FreeRunCamera.GetRotation()));
    }

    // It really arrives: the field costs nearly nothing to draw while the camera rests.
    private static Vector3 Approach(Vector3 from, Vector3 to, float share) =>
        Vector3.Distance(from, to) < NearEnough ? to : Vector3.Lerp(from, to, share);

    private void SetCameraDistance(float distance) =>
        mCameraDistance = Math.Clamp(distance, MinCameraDistance, MaxCameraDistance);
}
