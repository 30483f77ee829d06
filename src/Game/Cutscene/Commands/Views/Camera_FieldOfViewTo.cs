/*
 * Blends a camera's field of view from its value at the start to an authored one. OnBegin looks up
 * the camera, stores the start value and registers a finalize command for it with the process;
 * Show then writes the blend.
 */
using Vantrel.Gui;

namespace Vantrel.Cutscene;

/// <summary>Changes a camera's angle of view, given for the reference screen.</summary>
public sealed class Camera_FieldOfViewTo : CurvedCommand<Camera_FieldOfViewTo.PrivateRuntimeData>
{
    public static readonly string StaticName = "Camera/Field Of View To";

    [Authored]
    private float mTargetFieldOfView;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        base.OnBegin(thread, data);
        data.TargetCamera = data.TargetObject?.Get<Camera>();
        if (data.TargetCamera == null)
        {
            GDebug.LogWarning(data.TargetObject == null ? "No Target Object" : "No Camera Object");
            // With no camera to change, the command completes instead of running out its time.
            data.IsCompleted = true;
            return;
        }
        data.StartFieldOfView = data.TargetCamera.FieldOfView;
        thread.Process.RegistFinalizeCommand(new FinalizeCommand_ResetCameraFov(data.TargetCamera));
    }

    protected override void Show(Thread thread, PrivateRuntimeData data, float progress)
    {
        // Only the authored target is converted for the screen, as the start value comes from the
        // camera itself. The conversion is made anew at each step, not stored at the beginning.
        if (data.TargetCamera.Exists())
            data.TargetCamera.FieldOfView = Mix(
                data.StartFieldOfView,
                GuiManager.ConvertFieldOfViewForScreenFit(mTargetFieldOfView),
                progress
            );
    }

    public sealed class PrivateRuntimeData : GradualRuntimeData
    {
        public Camera? TargetCamera;
        public float StartFieldOfView;
    }
}
