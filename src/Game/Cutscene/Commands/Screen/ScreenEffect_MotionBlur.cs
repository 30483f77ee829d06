/*
 * Drives a motion blur component on the target camera, taking the amount from a curve over the
 * command's progress. OnBegin finds or adds the component and keeps it in the runtime data, where
 * Show and OnEnd pick it up.
 */
namespace Vantrel.Cutscene;

/// <summary>Smears the picture of a camera.</summary>
public sealed class ScreenEffect_MotionBlur : GradualCommand<ScreenEffect_MotionBlur.PrivateRuntimeData>
{
    public static readonly string StaticName = "Screen Effect/Motion Blur";

    /// <summary>
    /// The default is a flat line, a constant amount of 0.8.
    /// </summary>
    [Authored]
    private Curve mBlurAmountCurve = Curve.Linear(0, 0.8f, 1, 0.8f);

    [Authored]
    private bool mDisableEffectOnExit = true;

    [Authored]
    private Shader? mShader;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        base.OnBegin(thread, data);
        data.Effect = data.TargetObject?.Get<MotionBlur>();
        // A component that is already there keeps its shader; the authored one goes only to a
        // component added here.
        if (data.Effect == null && data.TargetObject is { } camera)
        {
            data.Effect = camera.Add<MotionBlur>();
            if (mShader != null)
                data.Effect.Shader = mShader;
        }
        data.Effect?.Enabled = true;
    }

    protected override void Show(Thread thread, PrivateRuntimeData data, float progress) =>
        data.Effect?.BlurAmount = mBlurAmountCurve.Evaluate(progress);

    protected override void OnEnd(Thread thread, PrivateRuntimeData data)
    {
        // The component may have been destroyed while the command ran.
        if (mDisableEffectOnExit && data.Effect.Exists())
            data.Effect.Enabled = false;
    }

    public sealed class PrivateRuntimeData : GradualRuntimeData
    {
        public MotionBlur? Effect;
    }
}
