using Vantrel.Media;

namespace Vantrel.Battle;

public partial class BattleManager
{
    private const string CameramanController = "Cameraman/Cam_1001";
    private const string ReplacedClip = "Cam_1001";

    /// <summary>Carries the camera through skills and bursts; each of them brings its own moves.</summary>
    public SceneObject _CameramanObject { get; }

    private Animator? CameramanAnimator => _CameramanObject.GetInChildren<Animator>();

    /// <summary>Gives the camera man the moves of another controller and starts them.</summary>
    public void InitializeCameraMan(AnimatorController controller, int state)
    {
        var clip = controller.Clips.FirstOrDefault(clip => clip.Name.Contains("cam", StringComparison.OrdinalIgnoreCase));
        if (clip != null && CameramanAnimator?.Controller is AnimatorOverrideController overrides)
        {
            var replaced = overrides.Clips.FirstOrDefault(own => own.Name == ReplacedClip);
            if (replaced != null)
                overrides.ApplyOverrides([KeyValuePair.Create(replaced, clip)]);
        }
        Start(state);
    }

    /// <summary>Gives the camera man back its own moves.</summary>
    public void ResetCameraMan()
    {
        if (CameramanAnimator?.Controller is AnimatorOverrideController overrides)
            overrides.ApplyOverrides(overrides.Clips.Select(own => KeyValuePair.Create(own, own)));
        Start(0);
    }

    private void PrepareCameraMan()
    {
        if (
            CameramanAnimator is { } animator
            && ResourceManager.Instance.LoadPrototype<AnimatorController>(CameramanController) is { } controller
        )
            animator.Controller = new AnimatorOverrideController(controller);
    }

    private void Start(int state)
    {
        CameramanAnimator?.Step(0);
        CameramanAnimator?.SetInteger(AnimatorKey.CurrentState, state);
    }
}
