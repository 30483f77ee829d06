namespace Vantrel.Engine;

/// <summary>How the shared main camera stands in a scene.</summary>
public class SceneConfig : Component
{
    [Authored]
    private Vector3 m_cameraPosition;

    [Authored]
    private Vector3 m_cameraRotation;

    [Authored]
    private ClearMode m_cameraClearFlags = ClearMode.SolidColour;

    [Authored]
    private float m_cameraFieldOfView = 60;

    public Vector3 CameraPosition => m_cameraPosition;
    public Vector3 CameraRotation => m_cameraRotation;
    public ClearMode _CameraClearFlags => m_cameraClearFlags;
    public float CameraFieldOfView => m_cameraFieldOfView;
}
