namespace Vantrel.Engine;

/// <summary>
/// The root of the game: hosts the routines that span frames and passes on the frames and the events of the application.
/// </summary>
public partial class GameManager : Component
{
    private static readonly PerGame<GameManager> sInstance = new();

    public readonly EventSystem _EventSystem = new();
    public Action<bool>? ApplicationFocusAction;
    public Action<bool>? ApplicationPauseAction;
    public Action? OnUpdateCallback;

    /// <summary>After all updates of the frame.</summary>
    public Action? OnLateUpdateCallback;
    public Action? OnApplicationQuitCallback;

    private SceneObject? mMainCamera;
    private bool mIsMemoryShort;

    public static GameManager Instance => sInstance.Value;

    /// <summary>
    /// Brings the main camera back below the root. It is the root's own one, which may be switched off and so be found
    /// nowhere else.
    /// </summary>
    public void ResetMainCamera()
    {
        var camera = mMainCamera.Exists() ? mMainCamera : Camera.Main?.Object;
        if (camera == null)
            return;
        camera.Transform.SetParent(Transform);
        camera.Name = "MainCamera";
        camera.SetActive(true);
    }

    /// <summary>Nothing: the root prepares itself when it wakes.</summary>
    public void Initialize() { }

    protected override void Update() => Multicast.Raise(OnUpdateCallback);

    protected override void LateUpdate() => Multicast.Raise(OnLateUpdateCallback);

    protected override void OnFocus(bool focused) => Multicast.Raise(ApplicationFocusAction, focused);

    /// <summary>It takes a moment, which nobody notices behind the next change of scene.</summary>
    protected override void OnLowMemory() => mIsMemoryShort = true;

    protected override void OnQuit() => Multicast.Raise(OnApplicationQuitCallback);
}
