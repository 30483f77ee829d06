/*
 * Builds the root scene in code: overlay, main and thumbnail cameras below one root object, an
 * optional tap-effect camera cloned from its template, then the components on the root itself.
 */
using Vantrel.Assets;
using Vantrel.Runtime.Clips;
using Vantrel.Startup;

namespace Vantrel.Engine;

/// <summary>The root scene without the way to the logo, for tools and tests that go elsewhere.</summary>
public static class RootScene
{
    public const string Name = LoadingManager.SceneGameManagerName;

    public static void Build()
    {
        var root = new SceneObject("GameManager");
        new SceneObject("OverlayCamera", root).Add<Stage>();
        new SceneObject("MainCamera", root) { Tag = "MainCamera" }.Add<Camera>();
        var thumbnails = new SceneObject(ThumbnailCameraBehaviour.ObjectName, root);
        thumbnails.SetActive(false);
        thumbnails.Add(new Camera { Enabled = false, CullingMask = 1 << Layers.Thumbnail });
        thumbnails.Add<ThumbnailCameraBehaviour>();
        if (App.Content.Template("TapEffectCamera") is { } tap)
            tap.Clone(root).Name = tap.Name;
        root.Add<HostConfig>();
        root.Add<OnGameInitialized_Vantrel>();
        // Added after the cameras, since GameManager's Wake looks up its child by the name
        // "MainCamera" and keeps the result for later.
        root.Add<GameManager>();
    }
}
