namespace Vantrel.Assets;

/// <summary>
/// What a model changes for the moment of its picture: only the thumbnail camera sees it, with open eyes and no outline.
/// </summary>
internal sealed class Sitting(SceneObject model)
{
    private static readonly int sOutlineWidth = ShaderValues.Id("_OutlineWidth");

    private Renderer? mRenderer;
    private int mLayer;
    private Vector4? mOutline;

    public void Begin()
    {
        model.Get<IFace>()?.IsBlinking = false;
        mRenderer = model.GetInChildren<SkinnedMeshRenderer>(inactiveToo: true);
        if (mRenderer == null)
            return;
        mLayer = mRenderer.Object.Layer;
        mRenderer.Object.Layer = ThumbnailCameraBehaviour.TargetLayer;
        mOutline = mRenderer.Properties.TryGet(sOutlineWidth, out Vector4 width) ? width : null;
        mRenderer.Properties.Set(sOutlineWidth, 0f);
    }

    public void End()
    {
        if (mRenderer == null)
            return;
        mRenderer.Object.Layer = mLayer;
        if (mOutline is { } width)
            mRenderer.Properties.Set(sOutlineWidth, width);
        else
            mRenderer.Properties.Remove(sOutlineWidth);
    }
}
