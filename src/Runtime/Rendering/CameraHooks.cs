namespace Vantrel.Runtime;

/// <summary>Changes the picture of the camera on the same object before it is shown.</summary>
public interface IImageEffect
{
    /// <summary>Paints the source into the target; no target is the window.</summary>
    void OnRenderImage(Texture source, Texture? target);
}

/// <summary>Is told when the camera on the same object has drawn.</summary>
public interface IAfterRender
{
    void OnPostRender(Camera camera);
}

/// <summary>A component that is told each time a camera is about to draw the renderer on its object.</summary>
public abstract class DrawnComponent : Component
{
    private static readonly PerGame<List<DrawnComponent>> sAll = new(() => []);
    private static readonly PerGame<CameraView> sView = new(() => new CameraView());

    protected abstract void OnWillRender(Camera camera);

    protected override void OnEnable() => sAll.Value.Add(this);

    protected override void OnDisable() => sAll.Value.Remove(this);

    internal static void Tell(Camera camera)
    {
        var all = sAll.Value;
        for (int i = 0; i < all.Count; i++)
            if (
                (camera.CullingMask >> all[i].Object.Layer & 1) != 0
                && all[i].Get<Renderer>() is { IsActiveAndEnabled: true } renderer
                && IsInView(camera, renderer)
            )
                all[i].OnWillRender(camera);
    }

    private static bool IsInView(Camera camera, Renderer renderer)
    {
        sView.Value.FindEdges(camera.View * camera.Projection);
        return sView.Value.IsSeen(renderer.Bounds);
    }
}
