namespace Vantrel.Gui;

/// <summary>Keeps a camera turned as it was, however its parents turn.</summary>
public class LatchCamera : Component
{
    private Quaternion mLatchRotation;

    protected override void OnEnable() => mLatchRotation = Transform.LocalRotation;

    protected override void LateUpdate() => Transform.LocalRotation = mLatchRotation;
}
