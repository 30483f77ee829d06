namespace Vantrel.Runtime;

/// <summary>
/// Takes a wall out of the picture, with all that hangs on it, while the camera is behind it. The wall's face looks along -z.
/// </summary>
public sealed class Cutaway : Component
{
    private List<Renderer> mRenderers = [];
    private bool mIsShown = true;

    /// <summary>How far the wall's things reach into the room.</summary>
    [Authored]
    public float Depth { get; set; } = 1;

    protected override void Start() => mRenderers = Object.GetAllInChildren<Renderer>();

    protected override void LateUpdate()
    {
        bool isShown = Camera.Main is not { } camera || Transform.InversePoint(camera.Transform.Position).Z < -Depth;
        if (isShown == mIsShown)
            return;
        mIsShown = isShown;
        foreach (var renderer in mRenderers)
            renderer.Enabled = isShown;
    }
}
