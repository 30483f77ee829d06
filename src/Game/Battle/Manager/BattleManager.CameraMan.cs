using System.Diagnostics.CodeAnalysis;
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
            overrides.ApplyOverrides(new AnimationClipOverrides(overrides) { [ReplacedClip] = clip });
        Start(state);
    }

    /// <summary>Gives the camera man back its own moves.</summary>
    public void ResetCameraMan()
    {
        if (CameramanAnimator?.Controller is AnimatorOverrideController overrides)
            overrides.ApplyOverrides(new AnimationClipOverrides(overrides));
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

    /// <summary>Each clip of a controller with the one that plays in its place, at first itself.</summary>
    public sealed class AnimationClipOverrides : List<KeyValuePair<AnimationClip, AnimationClip>>
    {
        public AnimationClipOverrides(AnimatorController controller)
            : base(controller.Clips.Select(own => KeyValuePair.Create(own, own))) { }

        /// <summary>What replaces the clip of a name; a name that no clip has is ignored.</summary>
        [DisallowNull]
        public AnimationClip? this[string name]
        {
            get => Find(pair => pair.Key.Name == name).Value;
            set
            {
                int index = FindIndex(pair => pair.Key.Name == name);
                if (index >= 0)
                    this[index] = KeyValuePair.Create(this[index].Key, value);
            }
        }
    }
}
