using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>A screen for developers with one widget of every kind.</summary>
public class WidgetGallery : Component
{
    public const string SceneName = "WidgetGallery";

    public static void Build() => new SceneObject(SceneName).Add<WidgetGallery>();

    // The logo would follow once the game is prepared, and cover the gallery.
    protected override void Wake() => GameManager.Instance.Get<SceneLoader>()?.Destroy();

    protected override void Start() => ServiceLocator.Require<GuiManager>().Root_Hud.AddChild(new GalleryScreen());
}
