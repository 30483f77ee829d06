/*
 * Holds authored values that SetSceneConfig copies to the main camera when a scene's manager
 * wakes; a scene without one gets the defaults.
 */
namespace Vantrel.Engine;

/// <summary>How the shared main camera stands in a scene.</summary>
public class SceneConfig : Component
{
    [Authored]
    private Vector3 mCameraPosition;

    [Authored]
    private Vector3 mCameraRotation;

    [Authored]
    private ClearMode mCameraClearFlags = ClearMode.SolidColour;

    /// <summary>
    /// Goes through ConvertFieldOfViewForScreenFit before the camera gets it.
    /// </summary>
    [Authored]
    private float mCameraFieldOfView = 60;

    public Vector3 CameraPosition => mCameraPosition;
    public Vector3 CameraRotation => mCameraRotation;
    public ClearMode _CameraClearFlags => mCameraClearFlags;
    public float CameraFieldOfView => mCameraFieldOfView;
}
