/*
 * Fades one renderer by changing its global alpha while it is drawn in the transparent queue.
 * BeginFade notes the old queue and switches over, ShowAlpha sets the alpha for each step, and
 * EndFade puts the queue back. Subclasses call these from their own OnBegin, Show and OnEnd, and
 * share the state through FadeRuntimeData.
 */
namespace Vantrel.Cutscene;

/// <summary>The renderer that a command fades, and the queue in which it was drawn before.</summary>
public class FadeRuntimeData : GradualRuntimeData
{
    private Renderer? mTargetRenderer;

    /// <summary>
    /// Set only if BeginFade was given a renderer; EndFade reads it only while that renderer
    /// exists.
    /// </summary>
    public int OldRenderQueue;

    public Renderer? TargetRenderer
    {
        // A renderer may be destroyed during the fade. It then reads as null, and the remaining
        // steps do nothing.
        get => mTargetRenderer.Exists() ? mTargetRenderer : null;
        set => mTargetRenderer = value;
    }
}

/// <summary>A command that fades something in or out.</summary>
public abstract class FadeCommand<TData> : CurvedCommand<TData>
    where TData : FadeRuntimeData, new()
{
    protected void BeginFade(TData data, Renderer? renderer, float alpha)
    {
        data.TargetRenderer = renderer;
        if (renderer == null)
            return;
        // Read before SetBlendMode replaces it, or EndFade would restore the transparent queue.
        data.OldRenderQueue = BlendMode.GetRenderQueue(renderer);
        SetBlendMode(renderer, Material.Transparent, isFading: true);
        BlendMode.SetGlobalAlpha(renderer, alpha);
    }

    /// <summary>Shows the final alpha and draws the renderer as before.</summary>
    protected void EndFade(TData data, float alpha)
    {
        if (data.TargetRenderer is not { } renderer)
            return;
        BlendMode.SetGlobalAlpha(renderer, alpha);
        SetBlendMode(renderer, data.OldRenderQueue, isFading: false);
    }

    protected virtual void SetBlendMode(Renderer renderer, int queue, bool isFading) => BlendMode.SetBlendMode(renderer, queue);

    protected static void ShowAlpha(TData data, float begin, float end, float progress)
    {
        // From 0.2 to 0.8, a progress of 0.5 gives alpha 0.5.
        if (data.TargetRenderer is { } renderer)
            BlendMode.SetGlobalAlpha(renderer, Scalars.Lerp(begin, end, progress));
    }
}

/// <summary>Fades an actor between two degrees of visibility. It stays see-through afterwards.</summary>
public sealed class FadeInOut : FadeCommand<FadeRuntimeData>
{
    public static readonly string StaticName = "Effect/FadeInOut";

    [Authored]
    private float mBeginAlpha;

    [Authored]
    private float mEndAlpha;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, FadeRuntimeData data)
    {
        base.OnBegin(thread, data);
        if (data.TargetObject is { } actor)
            thread.Process.Remember(actor.Transform);
        BeginFade(data, data.TargetObject?.GetInChildren<SkinnedMeshRenderer>(), mBeginAlpha);
    }

    /// <summary>
    /// Ends at exactly mEndAlpha even if the curve ends elsewhere. EndFade is not called, so the
    /// renderer stays in the transparent queue, which a partial alpha needs.
    /// </summary>
    protected override void OnEnd(Thread thread, FadeRuntimeData data) => Show(thread, data, 1);

    protected override void Show(Thread thread, FadeRuntimeData data, float progress) =>
        ShowAlpha(data, mBeginAlpha, mEndAlpha, progress);
}
