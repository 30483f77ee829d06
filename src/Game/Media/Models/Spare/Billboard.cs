/*
 * Turns and scales its object in LateUpdate from the main camera's transform at that moment.
 * Without a main camera the rotation stays as it is and the scale factor is 1.
 */
namespace Vantrel.Media;

/// <summary>Keeps an object turned like the main camera, and perhaps at one size on the screen.</summary>
public sealed class Billboard : Component
{
    [Authored]
    public bool ConstantSize = true;

    /// <summary>It stays upright.</summary>
    [Authored]
    public bool LimitYAxis;

    [Authored]
    public Vector3 OriginalLocalScale = Vector3.One;

    public void UpdateRotation()
    {
        if (Camera.Main?.Transform is not { } eye)
            return;
        Transform.Rotation = LimitYAxis ? Rotations.Euler(0, eye.EulerAngles.Y, 0) : eye.Rotation;
    }

    public void UpdateScale()
    {
        if (ConstantSize)
            Transform.LocalScale = OriginalLocalScale * CalculateConstantSizeScale();
    }

    /// <summary>
    /// Half the extent of the view at this distance: 10 away with a field of view of 60 gives 10 *
    /// tan(30°), about 5.77. Growing by it offsets the shrinking with distance.
    /// </summary>
    public float CalculateConstantSizeScale() =>
        Camera.Main is { } camera
            ? Vector3.Distance(camera.Transform.Position, Transform.Position)
                * MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2))
            : 1;

    protected override void LateUpdate()
    {
        UpdateRotation();
        UpdateScale();
    }
}
