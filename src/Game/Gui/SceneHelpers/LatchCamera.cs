namespace Vantrel.Gui;

/// <summary>Keeps a camera turned as it was, however its parents turn.</summary>
public class LatchCamera : Component
{
    private Quaternion m_latchRotation;

    protected override void OnEnable() => m_latchRotation = Transform.LocalRotation;

    protected override void LateUpdate() => Transform.LocalRotation = m_latchRotation;
}
